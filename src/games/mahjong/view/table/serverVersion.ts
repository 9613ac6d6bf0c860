/*
 * Puts a small label with the noted server version on the table, in the test environment only. The
 * node is made once and found by name later, so further calls just renew the text.
 */
import { Environment } from '../../../../core/defs/GameDef';
import { GameConfig } from '../../../../core/GameConfig';
import { kept } from '../../../../core/kept';
import { assign } from '../../../../engine/assign';
import { Label } from '../../../../engine/label';
import { Node } from '../../../../engine/node';

const NAME = 'svrVersion';

/** Testers see under the clock which server they have noted down. */
export function showServerVersion(table: Node): void {
  if (GameConfig.Env !== Environment.TEST) return;
  let node = table.getChildByName(NAME);
  if (!node) {
    node = assign(new Node(NAME), { y: -36 });
    node.addComponent(Label).fontSize = 20;
    table.addChild(node);
    // Right behind the clock among the children.
    node.setSiblingIndex(table.children.indexOf(table.child('tableClock')) + 1);
  }
  node.requireComponent(Label).text = `svrVersion：${kept(NAME, '').value}`;
}
