/*
 * Lays out the clock: a background, one focus picture for each of the four sides, a red warning
 * and the countdown. The focus pictures and the warning start inactive.
 */
import { range } from 'es-toolkit';
import { label } from '../../../../engine/label';
import { holder, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';

const hidden = { active: false };
/**
 * A function, so that each node gets a sprite of its own.
 */
const picture = () => [sprite(undefined, { sizeMode: 'trimmed' })];

/** By side. The play view adds the component. */
const focus = range(4).map((side) => holder(String(side), {}, [node('focus', hidden, picture())]));

export default prefab(
  'tableClock',
  {},
  [],
  [
    node('bg', {}, picture()),
    ...focus,
    node('redWarning', hidden, picture()),
    node('countdown', { color: 0xffe14d }, [label({ fontSize: 34, bold: true })]),
  ],
);
