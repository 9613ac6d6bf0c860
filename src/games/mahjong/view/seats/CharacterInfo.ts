import { assetManager } from '../../../../assets/AssetManager';
import { GameType } from '../../../../core/defs/GameDef';
import { Side } from '../../../../core/defs/MahjongDef';
import { sameId } from '../../../../core/utils/sameId';
import { assign } from '../../../../engine/assign';
import { instantiate } from '../../../../engine/instantiate';
import { Label } from '../../../../engine/label';
import { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { stopTweens, tween } from '../../../../engine/tween';
import { resolveAvatarFrameDecoId, showAvatarFrame } from '../../../../hall/AvatarFrameCpnt';
import { formatGold } from '../../../../hall/util/amounts';
import type { GamePlayer } from '../../../../net/records/GamePlayer';
import { userinfo } from '../../../../net/records/UserInfo';
import { userMatch } from '../../../../net/records/UserMatch';
import { showPlayerHead } from '../../../../table/seats/playerHead';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { mahjongData } from '../../state/currentTable';
import { showPart } from '../optionalParts';
import { shortName } from './shortName';

/** Letters of a name that fit between the tiles and the edge, and beside the own head. */
const NAME_LETTERS = { others: 4, own: 8 };

/**
 * One seat: who sits there, what he has, and whether it's his turn. Seats of a rule set's own need only the head, and
 * the dealer's mark.
 */
@component('CharacterInfo')
export class CharacterInfo extends BaseComponent {
  /** Pictures are asked for when another player or head comes. */
  private shownHead = '';
  private player: GamePlayer | null = null;
  /** Of the seats here nobody needs to know it. */
  private side_: Side | null = null;

  get head(): Node {
    return this.node.child('avatar');
  }

  private write(path: string, text: string): void {
    const label = this.node.getChildByPath(path)?.getComponent(Label);
    if (label) label.text = text;
  }

  /** The light around the head. Where the prefab has none, it's made. */
  private get ring(): Node | null {
    const frame = this.node.getChildByPath('avatar/bg_kuang');
    return frame && (frame.getChildByName('discard_effect') ?? newRing(frame));
  }

  setPlayInfo(player: GamePlayer): void {
    this.player = player;
    const isOwn = sameId(player.userId, userinfo.userId);
    const letters = isOwn ? NAME_LETTERS.own : NAME_LETTERS.others;
    this.write('lb_name', shortName(player.nickName.trim(), letters));
    this.refreshAvatar(player);
  }

  refreshAvatar(player: GamePlayer): void {
    const { userId, avatar, figureId, equipped } = player;
    const frame = resolveAvatarFrameDecoId(equipped);
    const look = [userId, avatar, figureId, frame].join();
    if (look === this.shownHead) return;
    this.shownHead = look;
    const face = this.node.getChildByPath('avatar/mask/img')?.getComponent(Sprite);
    if (face) showPlayerHead(player, face);
    const border = this.node.getChildByPath('avatar/frame')?.getComponent(Sprite);
    if (border) showAvatarFrame(border, frame);
  }

  setScore(score: number | null | undefined): void {
    if (score != null) this.write('score', formatGold(this.isUntold(score) ? 0 : score));
  }

  /** At coin tables that play on after a win: debts, and what somebody had who has left. */
  private isUntold(score: number): boolean {
    const isPlayedOn = mahjongData()?.gameType === GameType.MJXZ && userMatch.isCoinTable;
    return Boolean(isPlayedOn) && (score < 0 || !this.player?.userId);
  }

  setDealer(isOn: boolean): void {
    showPart(this, 'dealer', isOn);
  }

  /** His hand has been declared ready. */
  setReady(isOn: boolean): void {
    showPart(this, 'ready', isOn);
  }

  /** He has lost all he had. */
  setBankrupt(isOn: boolean): void {
    showPart(this, 'bankrupt', isOn);
  }

  /** One of the ready phrases, inwards from the head. */
  say(emotionId: number, side: Side): void {
    const isFromLeft = side === Side.SIDE_LEFT || side === Side.SIDE_BOTTOM;
    const prefab = assetManager.getAsset(isFromLeft ? 'chatCell1.prefab' : 'chatCell2.prefab', 'prefab');
    if (!prefab) return;
    const bubble = instantiate(prefab);
    assign(bubble, { x: isFromLeft ? 47 : -47, y: side === Side.SIDE_OPPOSITE ? -28 : 34 });
    this.node.addChild(bubble);
    bubble.emit('chat_play_evt', { emotionId });
  }

  showDiscardEffect(): void {
    const { ring } = this;
    if (!ring || ring.active) return;
    assign(ring, { active: true, scale: 1 });
    tween(ring).to(0.6, { scale: 1.07 }, 'sineInOut').to(0.6, { scale: 1 }, 'sineInOut').forever().start();
  }

  hideDiscardEffect(): void {
    const { ring } = this;
    if (!ring) return;
    stopTweens(ring);
    ring.active = false;
  }

  reset(): void {
    this.write('score', '');
    this.setDealer(false);
    this.setReady(false);
    this.setBankrupt(false);
    this.hideDiscardEffect();
  }

  // ---- @others, whose seats show more

  /** Once, before anybody sits here. */
  onInit(): void {}
  setSide(side: Side): void {
    this.side_ = side;
  }
  getSide(): Side | null {
    return this.side_;
  }
  initMagicTime(): void {}
  countDown(): void {}
  setNickNameVisible(_isVisible: boolean): void {}
  showRecordNickName(): void {}
}

function newRing(frame: Node): Node {
  const ring = assign(new Node('discard_effect'), { active: false });
  ring.addComponent(Sprite).setSFAsyncEx('mahjong_turn.png');
  frame.addChild(ring);
  return ring;
}

/** The same for the games that share their looks. */
@component('MahjongCommonCharacterInfo')
export class MahjongCommonCharacterInfo extends CharacterInfo {}
