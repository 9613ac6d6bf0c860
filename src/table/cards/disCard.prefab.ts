export { disCard as default } from './shells';
