import type { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import type { RichText } from '../../engine/richText';
import { Sprite } from '../../engine/sprite';
import { Button } from '../../engine/widgets/Button';

/** Calls a method of a component by name. @others */
export function bindButtonEvents(
  button: Button | null,
  target: Node,
  component: string,
  data: string,
  handler: string,
): void {
  if (button?.isValid) button.clickEvents = [...button.clickEvents, { target, component, handler, data }];
}

/** @others */
export function bindNodeVisiable(node: Node | null | undefined, isVisible: boolean): void {
  if (node?.isValid) node.active = isVisible;
}

/** @others */
export function bindNodeImg(node: Node | null | undefined, name: string): void {
  if (node?.isValid && name) node.getComponent(Sprite)?.setSFAsyncEx(name);
}

/** @others */
export function bindLabelText(label: Label | null | undefined, text: string): void {
  if (label) label.text = text;
}

/** @others */
export function bindRichLabel(label: RichText | null | undefined, text: string): void {
  if (label?.isValid) label.text = text;
}

/** @others */
export function bindNodeColor(node: Node | null | undefined, color: number): void {
  if (node) node.color = color;
}

/** @others */
export function bindNodeBtnInteract(node: Node | null | undefined, isInteractable: boolean): void {
  const button = node?.isValid && node.getComponent(Button);
  if (button) button.interactable = isInteractable;
}

/** "a/b/c", from direct child to direct child. @others */
export function getChildNodeByPath(root: Node | null | undefined, path: string): Node | null {
  return (path && root?.getChildByPath(path)) || null;
}

/** A direct child before any deeper node; then the subtrees, from the last child to the first. */
export function getChildNodeByName(root: Node, name: string): Node | null {
  const direct = root.getChildByName(name);
  if (direct) return direct;
  for (const child of [...root.children].reverse()) {
    const found = getChildNodeByName(child, name);
    if (found) return found;
  }
  return null;
}
