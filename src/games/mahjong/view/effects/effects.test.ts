/*
 * Checks how an effect number leads to a picture, where the effect then stands, and which plate
 * lies behind a win's name. One plain manager and one with a rule set's overrides are shared by
 * the tests, which only ask them questions and play nothing.
 */
import { expect, test } from 'vitest';
import { Side } from '../../../../core/defs/MahjongDef';
import { Node } from '../../../../engine/node';
import { EffectManager } from './EffectManager';
import { type EffectConfig, MahjongLocalEffectCfg } from './MahjongCommonEffectDef';
import { MahjongEffectDef as Effect } from './MahjongEffectDef';
import { plateOf } from './plateOf';

/** A rule set's. */
class OwnEffects extends EffectManager {
  /**
   * The case with effect 2 goes through this map and has to end at the picture of `EFFECT_QI_DUI`.
   */
  override getEffectIdRemap() {
    return { 1: 2, 2: Effect.EFFECT_QI_DUI };
  }
  override getLocalOverrideEffectConfig(effect: number): EffectConfig | null {
    return effect === 3 ? { imgPath: 'own.png' } : null;
  }
  override mapLocalToCommonEffectId(effect: number): number | null {
    return effect === 4 ? Effect.EFFECT_LIU_JU : null;
  }
}
const [usual, own] = [new Node().addComponent(EffectManager), new Node().addComponent(OwnEffects)];
/**
 * A record names either an image or the file of a skeleton; the image wins if both are there, and
 * a null record stays null.
 */
const shows = (config: EffectConfig | null) => config && (config.imgPath ?? config.url);

test.each([
  ['a claim', usual, Effect.EFFECT_ANGANG, 'effect_texiaozi_gang.png'],
  ['one that only the table knows', usual, Effect.EFFECT_CHANGEFLOWER, 'mj_wt_bh.json'],
  ['none', usual, Effect.EFFECT_KAI_MEN_HONG, null],
  ['a rule set’s own', own, 3, 'own.png'],
  ['another in its place', own, 2, 'qidui_zhongdeng.png'],
  ['a common one', own, 4, 'liuju.png'],
])('%s', (_, manager, effect, picture) => {
  expect(shows(manager.resolveEffectConfig(effect))).toBe(picture);
});

// An offset is added to the side's own place: (-320, 30) with (5, -5) gives (-315, 25). On the
// right a `posY` of 7 replaces the height, while a `posX` of 0 leaves the side's 320.
test('an effect stands at its player’s side, unless its record says more', () => {
  const place = (config: EffectConfig, side: Side) => {
    const node = new Node();
    usual.setEffectNodePos(config, node, side);
    return [node.x, node.y];
  };
  const offset = { [Side.SIDE_LEFT]: { x: 5, y: -5 } };
  expect([
    place({ offset }, Side.SIDE_LEFT),
    place({ offset, posX: 0, posY: 7 }, Side.SIDE_RIGHT),
    place({}, Side.SIDE_UNKNOW),
    place({ ignorePos: true }, Side.SIDE_LEFT),
  ]).toEqual([
    [-315, 25],
    [320, 7],
    [0, 0],
    [0, 0],
  ]);
});

// Two, three and four characters choose the width, but level 1 stops at the width for three, so
// its name of four gets `lv1_sanzi.png`.
test('the plate is as wide as the name, and there is none without both', () => {
  const plates = [
    plateOf({ fanLevel: 2, displayName: '七对' }),
    plateOf({ fanLevel: 3, displayName: '清一色' }),
    plateOf({ fanLevel: 3, displayName: '十八罗汉' }),
    plateOf({ fanLevel: 1, displayName: '四个字的' }),
    plateOf({ fanLevel: 1, displayName: '' }),
  ];
  expect(plates).toEqual(['lv2_erzi.png', 'lv3_sanzi.png', 'lv3_sizi.png', 'lv1_sanzi.png', null]);
  // A record added or lost by accident shows up here; change the number along with the table.
  expect(Object.keys(MahjongLocalEffectCfg)).toHaveLength(89);
});
