import { chatButton, exchangeLayer, missingLayer, peekNodes, recommendNode, usualTable } from '../index';
import './HaebPlayView';

export default usualTable('mjhaebScene', 'HaebPlayView', {
  // These rules have no exchange, missing suit or peek: here they can be tried by their events.
  bord: [...peekNodes, exchangeLayer, missingLayer],
  buttons: [chatButton],
  above: [recommendNode],
});
