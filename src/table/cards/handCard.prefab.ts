export { handCard as default } from './shells';
