/*
 * Gathers the skeletons under their asset bundle and path, and offers them in two forms.
 * skeletonShelves lists the pictures of each one together with the sheet they go on, and
 * readSkeleton writes out a single skeleton by its file name. Both draw on the same table, so a
 * new entry there reaches both. The sheet is left undefined for bundles without an entry in sheets
 * and for paths that end with a name in onTables, even if their bundle has one: clock_flame gets
 * none, while blast in the same bundle goes to module_poker_common_effects.
 */
import { mapKeys } from 'es-toolkit';
import { blast } from './blast';
import { boxing, burst, lashBlow, lashDash, lashReturn } from './blows';
import { certificate } from './certificate';
import { climber } from './climber';
import { emotions } from './emotions';
import { tappingFinger } from './finger';
import { bombFlames, clockFlames, handFlames } from './flames';
import { cheer, kiss, sling, splash } from './gifts';
import { guandanEffects } from './guandan';
import { host } from './host';
import { incense } from './incense';
import { ladderLight, landing, podiumLight, takeOffDust } from './ladder';
import { mahjongSkeletons } from './mahjong';
import { matchStart } from './matchStart';
import { plane } from './plane';
import { rewardLight } from './rewardLight';
import { picturesOf, type Skeleton, writeSkeleton } from './rig';
import { runfastSkeletons } from './runfast';
import { runner } from './runner';
import { pairs, straight } from './series';
import { spinner } from './spinner';
import { springBanner } from './spring';
import { closed, closedOthers, manyBombs, startMultiple, treasures } from './stare/banners';
import { cage, cardFlash, chain } from './stare/furniture';
import { turnedCards } from './stare/turnedCards';

/** The skeletons of each asset bundle, by path without extension. */
const skeletons: Record<string, Record<string, Skeleton>> = {
  module_login_common: { 'spine/login_common_loading': spinner },
  module_login_scene: { 'spine/login_scene_runner': runner },
  module_hallscene: { 'spine/hallscene_SpineEffect': host },
  module_match: { 'spine/match_click': tappingFinger },
  module_poker_common: {
    'deps/json/blast': blast,
    'deps/json/plan': plane,
    'deps/json/shunzi': straight,
    'deps/json/liandui': pairs,
    'deps/json/shoupaihuoyan': handFlames,
    'deps/json/zhadanpaixing': bombFlames,
    'deps/json/clock_flame': clockFlames,
    'deps/json/majiangzai1': emotions,
    'deps/json/shaoxiang_baifo01': incense,
  },
  module_ddz: { 'deps/json/Spring01': springBanner },
  module_guandan: guandanEffects,
  module_runfast: runfastSkeletons,
  module_stare: {
    'skeleton/stare_chain': chain,
    'skeleton/stare_cage': cage,
    'skeleton/stare_flash': cardFlash,
    'skeleton/stare_start_multiple': startMultiple,
    'skeleton/stare_closed': closed,
    'skeleton/guan_jia': closedOthers,
    'skeleton/nzha_meishuzi': manyBombs,
  },
  module_stare_crazyres: {
    'skeleton/crazy/fanpai': turnedCards,
    ...mapKeys(treasures, (_, name) => `skeleton/crazy/${name}`),
  },
  module_mahjong_emotion: {
    'spine/emotion_kiss': kiss,
    'spine/emotion_cheer': cheer,
    'spine/emotion_sling': sling,
    'spine/emotion_splash': splash,
    'spine/emotion_boxing': boxing,
    'spine/emotion_burst': burst,
    'spine/emotion_lash_dash': lashDash,
    'spine/emotion_lash_blow': lashBlow,
    'spine/emotion_lash_return': lashReturn,
  },
  ...mahjongSkeletons,
  module_reward: { 'spine/reward_light': rewardLight },
  module_game_begin: { 'spine/mj_bisaikaishi': matchStart },
  module_game_promote: {
    'spine/anim_poker_jinji': climber,
    'spine/jinji_01': takeOffDust,
    'spine/jinji_02': landing,
    'spine/eff_jinji_bg': ladderLight,
    'spine/eff_jinji_loop': podiumLight,
  },
  module_game_tournament: { 'spine/anim_poker_ace': certificate },
};

/** Tables open before most effects are needed, so these have a sheet of their own. */
const sheets: Record<string, string> = {
  module_guandan: 'module_guandan_effects',
  module_mahjong_common: 'module_mahjong_common_effects',
  module_mahjonglocal_common: 'module_mahjonglocal_common_effects',
  module_poker_common: 'module_poker_common_effects',
  module_runfast: 'module_runfast_effects',
  module_stare: 'module_stare_effects',
};

/** These are needed at once. */
const onTables = ['clock_flame', 'guandan_level_tips'];

/** Their pictures, to be laid on sheets like all others. */
export const skeletonShelves = Object.entries(skeletons).flatMap(([bundle, own]) =>
  Object.entries(own).map(([path, skeleton]) => ({
    bundle,
    path,
    kind: 'skeleton' as const,
    sheet: onTables.some((name) => path.endsWith(name)) ? undefined : sheets[bundle],
    recipes: picturesOf(skeleton),
  })),
);

/**
 * Keeps only the last piece of the path and adds .json, so 'effect/blast/guandan_blast' is found
 * as 'guandan_blast.json'. Bundle and folder are lost, which means these last pieces must be
 * unique across all bundles: of two alike, the later replaces the earlier without an error. The
 * map is filled once, when the module loads.
 */
const files = new Map<string, Skeleton>(
  Object.values(skeletons).flatMap((own) =>
    Object.entries(own).map(([path, skeleton]) => [`${path.split('/').pop()}.json`, skeleton]),
  ),
);

/**
 * Expects the bare file name with its extension: 'emotion_kiss.json' is found, but
 * 'spine/emotion_kiss.json' or 'emotion_kiss' gives null. The caller has to handle that null, as
 * an unknown name does not throw.
 */
export function readSkeleton(file: string): string | null {
  const skeleton = files.get(file);
  // The text is written anew on each call, as nothing is kept here between calls.
  return skeleton ? writeSkeleton(skeleton) : null;
}
