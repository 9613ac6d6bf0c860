import { clamp } from 'es-toolkit';
import { assign } from '../../../../engine/assign';
import { Component } from '../../../../engine/component';
import type { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import type { Sprite } from '../../../../engine/sprite';
import { GUANDAN_CARD_RANK_NAME, GUANDAN_CARD_RANK as Rank } from '../../rules/GuandanCardDefine';
import { GuandanUiAtlas } from '../cards/GuandanUiAtlas';

/** Above it the partner's open hand needs the room. */
const ASIDE = { scale: 0.8, x: -2, y: -4 };
const AT_HOME = { scale: 1, x: 0, y: 0 };

/** The bar at the upper left: what is played for, or in matches for levels how far each team is. */
@component('GuandanTopInfoBarView')
export class GuandanTopInfoBarView extends Component {
  // From the prefab.
  land!: Node;
  quick!: Node;
  level!: Sprite;
  baseScore!: Label;
  multiple!: Label;
  ownLevel!: Sprite;
  otherLevel!: Sprite;
  /** At the team whose level is played. */
  ownStar!: Node;
  otherStar!: Node;

  setVisible(isOn: boolean): void {
    this.node.active = isOn;
  }

  useLandStyle(): void {
    this.land.active = true;
    this.quick.active = false;
  }

  useQuickStyle(): void {
    this.land.active = false;
    this.quick.active = true;
  }

  setLevel(rank: Rank): void {
    showRank(this.level, 'bjd', rank);
  }

  setBaseScore(score: number): void {
    this.baseScore.text = String(score);
  }

  setMultiple(multiple: number): void {
    this.multiple.text = String(multiple);
  }

  setTeamLevels(own: Rank, other: Rank, isOwnLevel: boolean): void {
    showRank(this.ownLevel, 'wf', own);
    showRank(this.otherLevel, 'df', other);
    this.ownStar.active = isOwnLevel;
    this.otherStar.active = !isOwnLevel;
  }

  setShuangMingLayout(isOn: boolean): void {
    assign(this.land, isOn ? ASIDE : AT_HOME);
  }
}

function showRank(sprite: Sprite, family: string, rank: Rank): void {
  const name = GUANDAN_CARD_RANK_NAME[clamp(rank, Rank.TWO, Rank.ACE)];
  GuandanUiAtlas.apply(sprite, `guandan_txt_${family}_${name}.png`);
}
