/*
 * Drives buttons with simulated touches and checks what they send and how they look. Events are
 * gathered in arrays by `record`, while `advance` lets time pass so that the zoom can move. Most
 * buttons stand at the same spot, 200, 200, so where two are made, the later one lies over the
 * earlier.
 */
import { describe, expect, test } from 'vitest';
import { Component } from '../component';
import type { Node } from '../node';
import { component } from '../registry';
import { Sprite } from '../sprite';
import { SpriteFrame } from '../spriteFrame';
import { advance, record, stand, tap, touch } from '../testStage';
import { Texture } from '../texture';
import { Button } from './Button';
import { InputBlocker } from './InputBlocker';

/**
 * The widths differ from frame to frame because `toEqual` compares by content: two frames of the
 * same size could pass for each other.
 */
const frame = (width: number) => new SpriteFrame(new Texture({ width, height: 50, source: null }));

function makeButton(parent?: Node): Button {
  return stand({ x: 200, y: 200, width: 100, height: 50 }, parent).addComponent(Button);
}

describe('Button', () => {
  test('clicks after touch-end, and keeps the touch from a button above it in the tree', () => {
    const outer = makeButton();
    const inner = stand({ width: 100, height: 50 }, outer.node).addComponent(Button);
    const heard = record(inner.node, 'click', 'touch-start', 'touch-end');
    const above = record(outer.node, 'click');
    tap(inner.node);
    expect(heard).toEqual(['touch-start', 'touch-end', 'click']);
    expect(above).toEqual([]);
  });

  // The upper button returns from `onTouch` before any press is noted, so it sends no click
  // itself, and the lower one hears nothing until the upper is disabled.
  test('one that is not interactable takes the touch without a click; a disabled one is not there', () => {
    const below = makeButton();
    const above = makeButton();
    const clicks = record(below.node, 'click');
    above.interactable = false;
    tap(above.node);
    expect(clicks).toEqual([]);
    above.enabled = false;
    tap(above.node);
    expect(clicks).toEqual(['click']);
  });

  test('no click for a touch let go outside, nor after a listener of touch-end has hidden it', () => {
    const button = makeButton();
    const clicks = record(button.node, 'click');
    touch('start', { x: 200, y: 200 });
    touch('end', { x: 400, y: 200 });
    // Hiding the node runs `onDisable`, which clears `isPressed`, so no press is left that could
    // become a click.
    button.node.once('touch-end', () => {
      button.node.active = false;
    });
    tap(button.node);
    expect(clicks).toEqual([]);
  });

  // The button hears touches through `onTouch` and not as a listener on its node, so `off` without
  // a callback can't cut it off.
  test('works on after all listeners were taken off', () => {
    const button = makeButton();
    button.node.on('touch-end', () => {});
    button.node.off('touch-end');
    const clicks = record(button.node, 'click');
    tap(button.node);
    expect(clicks).toEqual(['click']);
  });

  test('calls the handlers that its prefab names', () => {
    const calls: unknown[] = [];
    @component('ClickTaker')
    class ClickTaker extends Component {
      onPick(_: unknown, data: string) {
        calls.push(data);
      }
    }
    const button = makeButton();
    button.node.addComponent(ClickTaker);
    const handler = { target: button.node, component: 'ClickTaker', data: '3' };
    // The second entry names a method that the component lacks; it must be passed over without an
    // error and without spoiling the first.
    button.clickEvents = [
      { ...handler, handler: 'onPick' },
      { ...handler, handler: 'missing' },
    ];
    tap(button.node);
    expect(calls).toEqual(['3']);
  });

  test('shows its state by scale, and leaves a scale alone that its own click has set', () => {
    const button = makeButton();
    button.transition = 'scale';
    button.zoomScale = 0.5;
    touch('start', { x: 200, y: 200 });
    advance(0.2);
    expect([button.node.scaleX, button.node.scaleY]).toEqual([0.5, 0.5]);
    touch('end', { x: 200, y: 200 });
    advance(0.2);
    expect(button.node.scale).toBe(1);

    // The release comes halfway, at share 0.5 and scale 0.75. The click then sets 3, which differs
    // from the last scale the zoom wrote, so `zoomTo` gives up its way back and 3 stays.
    button.node.once('click', () => {
      button.node.scale = 3;
    });
    touch('start', { x: 200, y: 200 });
    advance(0.05);
    touch('end', { x: 200, y: 200 });
    advance(0.2);
    expect(button.node.scale).toBe(3);

    button.node.scale = 1;
    touch('start', { x: 200, y: 200 });
    advance(0.05);
    // Disabling doesn't wait for frames: `onDisable` calls `zoomTo(0)`, which takes the scale from
    // 0.75 to 1 at once.
    button.enabled = false;
    expect(button.node.scale).toBe(1);
  });

  test('one that stops being interactable under the finger lets go', () => {
    const button = makeButton();
    button.transition = 'scale';
    const clicks = record(button.node, 'click');
    touch('start', { x: 200, y: 200 });
    advance(0.2);
    // `changed()` releases the press here, so the later touch-end finds the button not awake, and
    // only the zoom back to 1 is left to run.
    button.interactable = false;
    touch('end', { x: 200, y: 200 });
    advance(0.2);
    expect([button.node.scale, clicks]).toEqual([1, []]);
  });

  test('shows its state by pictures, by gray and by its caption', () => {
    const button = makeButton();
    const caption = stand({ color: 0x5e2a08 }, button.node);
    const sprite = button.node.addComponent(Sprite);
    const [normal, pressed, disabled] = [frame(100), frame(101), frame(102)];
    sprite.frame = normal;
    // `caption` isn't watched, so setting it redraws nothing; the change of `interactable` below
    // does, and remembers the caption's colour before paling it.
    Object.assign(button, { autoGray: true, caption });
    button.interactable = false;
    expect([sprite.material, caption.opacity < 255, caption.color === 0x5e2a08]).toEqual([
      'gray',
      true,
      false,
    ]);

    // A picture for the disabled state replaces the gray. The same refresh keeps the sprite's
    // present frame as `normalFrame`, which is what the button returns to later.
    button.disabledFrame = disabled;
    expect([sprite.frame, sprite.material]).toEqual([disabled, '']);
    Object.assign(button, { transition: 'sprite', pressedFrame: pressed });
    button.interactable = true;
    expect([caption.opacity, caption.color]).toEqual([255, 0x5e2a08]);
    touch('start', { x: 200, y: 200 });
    expect(sprite.frame).toBe(pressed);
    touch('end', { x: 200, y: 200 });
    expect(sprite.frame).toBe(normal);
    // The button writes the material only when its gray state changes, so one set from outside
    // outlives both the press and the hiding.
    sprite.material = 'round';
    touch('start', { x: 200, y: 200 });
    button.node.active = false; // under the finger
    expect([sprite.frame, sprite.material]).toEqual([normal, 'round']);
  });
});

// The blocker is made after the button and covers it wholly, so the tap reaches the button only
// once the blocker is disabled.
test('an input blocker keeps touches from what lies below', () => {
  const button = makeButton();
  const clicks = record(button.node, 'click');
  const blocker = stand({ x: 200, y: 200, width: 400, height: 400 }).addComponent(InputBlocker);
  tap(button.node);
  expect(clicks).toEqual([]);
  blocker.enabled = false;
  tap(button.node);
  expect(clicks).toEqual(['click']);
});
