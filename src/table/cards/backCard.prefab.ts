export { backCard as default } from './shells';
