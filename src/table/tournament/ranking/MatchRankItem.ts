/*
 * Fills one row of the ranking, both in the list and for the player himself, with rank, name,
 * score and status picture.
 */
import { Component } from '../../../engine/component';
import { Label } from '../../../engine/label';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import { formatNickname } from '../../../hall/util/names';
import type { Reply } from '../../../net/replies/Schema';
import { bindPath, useBind } from '../../../ui/bindPath';
import { showStatus } from './statusPicture';

/**
 * All fields are optional, since the player's own row gets an empty object when the reply has no
 * entry for him.
 */
export type Ranked = Partial<Reply<'cproto.RankListAck'>['players'][number]>;

/** Width of a nickname, in Chinese signs. */
const SIGNS = 10;

/** A player in the ranking. */
@component('MatchRankItem')
@useBind
export class MatchRankItem extends Component {
  @bindPath(Label) private lbl_rank!: Label;
  @bindPath(Label) private lbl_nick_name!: Label;
  @bindPath(Label) private lbl_game_score!: Label;
  @bindPath(Sprite, 'status') private sp_status!: Sprite;

  updateView({ rank, nickname, score = 0, result }: Ranked): void {
    // A rank of 0 counts as unknown, just like a missing one.
    this.lbl_rank.text = rank ? String(rank) : '未知';
    this.lbl_nick_name.text = nickname ? formatNickname(nickname, SIGNS) : '';
    this.lbl_game_score.text = String(score);
    showStatus(this.sp_status, result);
  }
}
