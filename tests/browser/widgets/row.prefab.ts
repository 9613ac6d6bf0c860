import { prefab } from '../../../src/engine/prefab';
import { plate, text } from './kit';

/** A row of the long list. */
export default prefab(
  'row',
  { width: 264, height: 40 },
  [plate('ui_row.png')],
  [text('number', { x: -120, anchorX: 0, color: 0xc9410c }), text('player', { x: 120, anchorX: 1 })],
);
