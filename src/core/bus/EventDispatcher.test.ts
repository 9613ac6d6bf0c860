import { expect, test } from 'vitest';
import { EventDispatcher } from './EventDispatcher';

test('a one-shot listener is called once, also when it posts its own name or registers others', () => {
  const bus = new EventDispatcher();
  const heard: string[] = [];
  const other = () => heard.push('other');
  const once = () => {
    heard.push('once');
    bus.event('msg');
    // Takes a record out of the pool while this one is still running.
    bus.on('else', {}, other);
  };
  bus.once('msg', {}, once);
  bus.event('msg');
  bus.event('msg');
  bus.event('else');
  bus.event('else');
  expect(heard).toEqual(['once', 'other', 'other']);
  expect(bus.hasListener('msg')).toBe(false);
});
