/*
 * Plays the treasure in three timed steps on one stage: the cards turn, the multiple is read, and
 * the name is called out if there is one. The waits run on the shared Steps, so once those are
 * stopped during a wait, play neither goes on nor resolves. Clearing alone empties the stage but
 * ends no wait, so breaking off needs both.
 */
import { assign } from '../../../../engine/assign';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import type { Skeleton } from '../../../../engine/skeleton';
import { tween } from '../../../../engine/tween';
import { loadFrom } from '../../../../table/loads';
import { StareCardAdapter } from '../../rules/StareCardAdapter';
import { StarePokerCardColor as Color, StarePokerCardValue as Value } from '../../rules/StarePokerDef';
import type { StareData } from '../../state/StareData';
import { playOnce } from './playOnce';
import { StareAudio } from './StareAudio';
import type { Steps } from './Steps';

const bundle = 'module_stare_crazyres';
const folder = 'skeleton/crazy/';

/** By `StareTreasureType`; first the cards that turn. */
const files = [
  'fanpai',
  'weiwoduzun',
  'wanguolaichao',
  'youfenglaiyi',
  'longtengsihai',
  'fulushuangquan',
  'fenghuaxueyue',
  'fengchidianche',
  'sanzudingli',
  'shuanglongxizhu',
  'tianshengyidui',
];

/** Of the signs on the cards: a large and a small one for each suit. */
const suitSigns: Record<Color, string> = {
  [Color.DIAMOND]: 'fang',
  [Color.CLUB]: 'hua',
  [Color.HEART]: 'hong',
  [Color.SPADE]: 'hei',
  [Color.JOKER]: 'nai',
};

/** Seconds: until all cards are turned, while the multiple is read, and for the name at most. */
const TURNED = 2;
const READ = 0.9;
const LONGEST = 5;

/** The five cards of the treasure turn over, and what they make is called out. */
export class TreasureReveal {
  private readonly title: Node;
  private readonly multiple: Label;
  private readonly stage: Node;

  constructor(
    private readonly node: Node,
    private readonly steps: Steps,
  ) {
    this.title = node.child('imgTitle');
    this.multiple = node.child('lblbpMultiple', Label);
    this.stage = node.child('spineFanPai');
  }

  /** Long before it plays: all its pictures are large. */
  load(): void {
    // A failed load is dropped here, as playOnce loads the file again and copes with a failure
    // itself.
    for (const file of files) loadFrom(bundle, folder + file, 'skeleton').catch(() => {});
  }

  async play({ treasureType: type, treasureMultiplier, treasureCards }: StareData): Promise<void> {
    const { node, title, multiple, stage, steps } = this;
    this.clear();
    node.active = title.active = true;
    StareAudio.playTreasureTurn(type);
    // Not awaited, so the two seconds count from here even while the skeleton still loads.
    playOnce(stage, {
      bundle,
      path: folder + files[0],
      animation: 'start',
      // Runs before the animation is set, so the cards already have their faces when they turn.
      prepare: (skeleton) => showFaces(skeleton, treasureCards),
    });
    await steps.wait(TURNED);
    title.active = false;
    multiple.text = `${treasureMultiplier} 倍`;
    assign(multiple.node, { active: true, opacity: 0, scale: 1.6 });
    tween(multiple.node).to(0.1, { opacity: 255, scale: 1 }).start();
    await steps.wait(READ);
    multiple.node.active = false;
    // The name plays on the same stage, so the turned cards have to go first.
    stage.destroyAllChildren();
    // Type 0 has no name, and its entry in files is the turning of the cards. A type past the end
    // of the list finds no file and is skipped.
    if (type > 0 && files[type]) {
      StareAudio.playTreasure(type);
      const name = playOnce(stage, { bundle, path: folder + files[type], animation: 'animation' });
      // Whichever comes first, so a name that loads slowly holds up the table for five seconds at
      // most.
      await Promise.race([name, steps.wait(LONGEST)]);
    }
    this.clear();
  }

  clear(): void {
    this.stage.destroyAllChildren();
    this.node.active = this.title.active = this.multiple.node.active = false;
  }
}

function showFaces(skeleton: Skeleton, cards: readonly number[]): void {
  for (const [i, { color, value, isWild }] of StareCardAdapter.toStareCards(cards).entries()) {
    const suit = suitSigns[color];
    const shade = color === Color.SPADE || color === Color.CLUB ? 1 : 2;
    // Ace and two have values of their own, but their signs are numbered 1 and 2. An ace of hearts
    // gets shuzi_1_2, hua_hong_1 and hua_hong_2.
    const rank = value === Value.PA ? 1 : value === Value.P2 ? 2 : value;
    const signs = {
      shuzi: isWild ? 'shuzi_nai_3' : `shuzi_${rank}_${shade}`,
      hua_1: `hua_${suit}_1`,
      hua_2: `hua_${suit}_2`,
    };
    for (const [part, sign] of Object.entries(signs)) {
      // Slots count the cards from 1. Where the skeleton lacks the slot or the sign, that part
      // stays as it was.
      const slot = skeleton.findSlot(`paizhang/pai${i + 1}_${part}`);
      const attachment = skeleton.getAttachment(`paizhang/pai${i + 1}_${part}`, `paizhang/${sign}`);
      if (slot && attachment) slot.attachment = attachment;
    }
  }
}
