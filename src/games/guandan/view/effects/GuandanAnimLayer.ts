import { assign } from '../../../../engine/assign';
import { Component } from '../../../../engine/component';
import { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Skeleton } from '../../../../engine/skeleton';
import type { SkeletonData } from '../../../../engine/skeletonData';
import type { Point } from '../../../../engine/transform';
import { loadFrom } from '../../../../table/loads';
import type { SeatSlot } from '../../../../table/seats/slots';
import { GuandanResultState as Result, GuandanProtoCardType as Type } from '../../rules/GuandanDef';
import { GuandanAudio } from './GuandanAudio';

/** Next to the cards that were played, so much above their middle. */
const plays: Partial<Record<Type, { file: string; y: number }>> = {
  [Type.SEQUENCE]: { file: 'shunzi/shunzi_guandan', y: -18 },
  [Type.THREE_PAIRS]: { file: 'sanliandui/sanliandui', y: -18 },
  [Type.TRIPLE_CHAIN]: { file: 'gangban/gangban', y: -30 },
  [Type.TRIPLE_PAIR]: { file: 'sandaier/sandaier', y: -14 },
  [Type.FLUSH]: { file: 'tonghuashun/eff_tonghuashun', y: 0 },
};
const FUSE = 'cj_boom1/baozha_path';
const BLAST = 'blast/guandan_blast';
const JIEFENG = 'jiefeng/eff_jiefeng';

const results: Record<Result, string> = {
  [Result.DOUBLE_UP]: 'shuangshang/shuangShang',
  [Result.SINGLE_UP]: 'danshang/danShang',
  [Result.WIN]: 'success/shengLi',
  [Result.DOUBLE_DOWN]: 'shuangxia/shuangXia',
  [Result.SINGLE_DOWN]: 'danxia/danXia',
  [Result.LOSE]: 'fail/shiBai',
};

/** In front of the seats. */
const places: Record<SeatSlot, Point> = {
  self: { x: 0, y: -80 },
  right: { x: 280, y: 40 },
  top: { x: 0, y: 200 },
  left: { x: -280, y: 40 },
};
const CENTRE = { x: 0, y: 0 };
const BANNER = { x: 0, y: 40 };

/** A fuse burns from the player's head to the middle of the table; each seat has an animation of its own. */
const fuses: Record<SeatSlot, string> = { self: 'down', right: 'right', top: 'top', left: 'left' };

/** The effects over the Guandan table. Each goes when it's over, and one that can't be loaded is left out. */
@component('GuandanAnimLayer')
export class GuandanAnimLayer extends Component {
  /** What explodes at the moment: there is one bomb at most. */
  private bomb: Node | null = null;

  /** The effects of plays, so that the first of each needn't wait. */
  override onLoad(): void {
    for (const file of [...Object.values(plays).map(({ file }) => file), FUSE, BLAST, JIEFENG])
      loadEffect(file);
  }

  /** Most plays have one. `at`: the middle of the played cards. */
  playCardType(slot: SeatSlot, type: Type, at: Point): void {
    const effect = plays[type];
    if (type === Type.BOMB) this.playBomb(slot);
    else if (type === Type.KING_BOMB) this.playJokerBomb(at);
    else if (effect) this.play(effect.file, { x: at.x, y: at.y + effect.y });
  }

  playJiefeng(slot: SeatSlot): void {
    GuandanAudio.playJiefeng();
    this.play(JIEFENG, places[slot]);
  }

  playResult(state: Result, done: () => void): void {
    GuandanAudio.playResult(state);
    this.play(results[state], BANNER, {}, done);
  }

  playFanShanSuccess(done: () => void): void {
    this.play('fanshanSuccess/fanshanchenggong', BANNER, {}, done);
  }

  playFanShanFail(done: () => void): void {
    this.play('fansahnFail/fanshanshibai', BANNER, {}, done);
  }

  clear(): void {
    this.node.destroyAllChildren();
  }

  private playBomb(slot: SeatSlot): void {
    const { width, height } = this.node;
    const starts: Record<SeatSlot, Point> = {
      self: { x: 70 - width / 2, y: 70 - height / 2 },
      right: { x: width / 2 - 70, y: 125 },
      top: { x: 0, y: height / 2 - 60 },
      left: { x: 70 - width / 2, y: 125 },
    };
    this.explode(FUSE, starts[slot], { animation: fuses[slot] }, () =>
      this.explode(BLAST, CENTRE, { animation: 'blast_landmine', timeScale: 1.45 }),
    );
  }

  /** It takes off where the jokers lie, and comes down in the middle of the table. */
  private playJokerBomb(at: Point): void {
    this.explode(BLAST, at, { animation: 'rocket', timeScale: 1.58 }, () =>
      this.explode(BLAST, CENTRE, { animation: 'blast', timeScale: 1.58 }),
    );
  }

  private explode(...effect: Parameters<GuandanAnimLayer['play']>): void {
    this.bomb?.destroy();
    this.bomb = this.play(...effect);
  }

  /** `done` comes at its end, or at once when it can't be played, but not once it was cleared away. */
  private play(
    file: string,
    { x, y }: Point,
    { animation = 'animation', timeScale = 1 } = {},
    done: () => void = () => {},
  ): Node {
    const node = assign(new Node(file), { x, y });
    this.node.addChild(node);
    const end = () => {
      if (!node.isValid) return;
      node.destroy();
      done();
    };
    loadEffect(file).then((data) => {
      if (!node.isValid) return;
      if (!data?.animations.includes(animation)) {
        end();
        return;
      }
      const skeleton = node.addComponent(Skeleton);
      assign(skeleton, { data, timeScale, onComplete: end });
      skeleton.setAnimation(0, animation);
    });
    return node;
  }
}

const loadEffect = (file: string): Promise<SkeletonData | null> =>
  loadFrom('module_guandan', `effect/${file}`, 'skeleton').catch(() => null);
