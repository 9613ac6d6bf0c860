/*
 * Finds or creates one background node under the scene, sizes it to the window and then chooses
 * between its sprite and a painted rectangle. It can be called again after a resize or once a
 * picture has come, since the node is found by name. The size has to be set before painting, which
 * reads it from the node.
 */
import { assign } from '../../engine/assign';
import { engine } from '../../engine/engine';
import { Graphics } from '../../engine/graphics';
import { Node } from '../../engine/node';
import { Sprite } from '../../engine/sprite';
import { Widget } from '../../engine/widgets/Widget';

const FELT = 0x125c37;

/** Fills the window behind a poker table: with the picture that the scene has, else with plain felt. */
export function ensurePokerSceneTableBg(scene: Node): void {
  const { width, height } = engine.view;
  assign(scene, { width, height });
  const ground =
    scene.getChildByName('tableBackground') ?? scene.getChildByName('SceneTableBg') ?? makeGround(scene);
  assign(ground, { active: true, x: 0, y: 0, width, height });
  ground.getComponent(Widget)?.align();
  // Before the choice, so that old felt neither covers a new picture nor piles up.
  ground.getComponent(Graphics)?.clear();
  const sprite = ground.getComponent(Sprite);
  if (sprite?.frame) assign(sprite, { enabled: true, sizeMode: 'custom', type: 'simple' });
  else paint(ground);
}

function makeGround(scene: Node): Node {
  const ground = new Node('SceneTableBg');
  ground.addComponent(Sprite);
  ground.zIndex = -10;
  scene.addChild(ground);
  return ground;
}

function paint(ground: Node): void {
  const { width, height } = ground;
  const felt = ground.getComponent(Graphics) ?? ground.addComponent(Graphics);
  felt.fillColor = FELT;
  // Drawn around the node's origin: a width of 1600 starts at -800.
  felt.rect(-width / 2, -height / 2, width, height);
  felt.fill();
}
