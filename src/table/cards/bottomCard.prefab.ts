export { bottomCard as default } from './shells';
