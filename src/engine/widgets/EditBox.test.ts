/*
 * Opens edit boxes by a tap and plays the part of the platform's text entry, whose state the tests
 * read from `stage.ports.field`: an object while editing goes on, null otherwise. Text comes in by
 * its `onChange`, and the editing ends by its `onEnd`, by `endEditing`, or by what happens in the
 * scene around the box.
 */
import { expect, test } from 'vitest';
import { Label } from '../label';
import { advance, record, stage, stand, tap } from '../testStage';
import { Button } from './Button';
import { EditBox } from './EditBox';

const makeBox = () => stand({ x: 640, y: 360, width: 400, height: 60 }).addComponent(EditBox);
/**
 * Null means that the label is switched off, as it is while the text entry lies over the box.
 */
function shown(box: EditBox): string | null {
  const { enabled, text } = box.node.getChildByName('text')!.requireComponent(Label);
  return enabled ? text : null;
}

test('a touch opens the text entry over the box, and its end is told once', () => {
  const box = makeBox();
  const heard = record(box.node, 'edit-ended');
  box.keys = 'numeric';
  tap(box.node);
  const place = { x: 440, y: 330, width: 400, height: 60 };
  expect(stage.ports.field).toMatchObject({ text: '', keys: 'numeric', box: place });
  expect(shown(box)).toBeNull();
  // Both callbacks are taken out now because `field` is null after the end; calling them late must
  // change neither the text nor the count of events.
  const { onChange, onEnd } = stage.ports.field!;
  onChange('张三😀丰');
  onEnd();
  onEnd();
  onChange('late');
  expect([box.text, shown(box), heard]).toEqual(['张三😀丰', '张三😀丰', ['edit-ended']]);
  expect(stage.ports.field).toBeNull();
});

test('the text entry stays over the box when a keyboard makes the window smaller', () => {
  const box = makeBox();
  tap(box.node);
  stage.resize(640, 360);
  // The window is half the design's size, so a pixel is two units and the box's left edge at 440
  // comes to 220.
  expect(stage.ports.field!.box).toEqual({ x: 220, y: 165, width: 200, height: 30, fontSize: 14 });
  box.endEditing();
  // The view is shared by the tests, so the design's size is put back for those that follow.
  stage.resize(1280, 720);
});

test('a touch elsewhere ends the editing before it does its own work', () => {
  const box = makeBox();
  const button = stand({ x: 640, y: 100, width: 100, height: 50 }).addComponent(Button);
  const order: string[] = [];
  box.node.on('edit-ended', () => order.push('edit-ended'));
  button.node.on('click', () => order.push('click'));
  tap(box.node);
  tap(button.node);
  expect(order).toEqual(['edit-ended', 'click']);
});

test('a window that opens by itself ends the editing, and the text stays', () => {
  const box = makeBox();
  tap(box.node);
  stage.ports.field!.onChange('张三');
  // Time alone must not end the editing; only the node that then covers the box and listens for
  // touches does, without any touch being sent.
  advance(0.1);
  expect(stage.ports.field).not.toBeNull();
  stand({ x: 640, y: 360, width: 1280, height: 720 }).on('touch-start', () => {});
  advance(0.1);
  expect([stage.ports.field, shown(box)]).toEqual([null, '张三']);
});

test('the text outlives a stay outside the scene, which ends the editing', () => {
  const box = makeBox();
  const parent = box.node.parent!;
  box.text = 'abc';
  tap(box.node);
  box.node.removeFromParent();
  expect(stage.ports.field).toBeNull();
  parent.addChild(box.node);
  expect([box.text, shown(box)]).toEqual(['abc', 'abc']);
});

// The placeholder is shown in plain letters even in a masked box, and it never enters the text
// entry, which opens empty.
test('passwords are dots, and the placeholder stands in for no text', () => {
  const box = makeBox();
  Object.assign(box, { masked: true, placeholder: '密码', text: 'abc' });
  expect(shown(box)).toBe('●●●');
  box.text = '';
  expect(shown(box)).toBe('密码');
  tap(box.node);
  expect(stage.ports.field).toMatchObject({ text: '', masked: true });
});
