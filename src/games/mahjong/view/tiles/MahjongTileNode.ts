/*
 * Shows, places and hides the marks on a face-up tile, and keeps its lift, touch and pool state.
 * The record given to initData says which side and state the tile is in, and most marks depend on
 * it. onInit looks up the child nodes once; until then the fields are null and the methods that
 * use them do nothing. File names pass through the current skin, so updateFcae loads the pictures
 * again. Between two uses, reset clears the marks, while initData clears lift, touch and fan
 * count.
 */
import { MaskType, TileState } from '../../../../cards/layout/MahjongLayoutDef';
import { Side } from '../../../../core/defs/MahjongDef';
import { assign } from '../../../../engine/assign';
import type { Component } from '../../../../engine/component';
import { engine } from '../../../../engine/engine';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import type { Point } from '../../../../engine/transform';
import type { Tween } from '../../../../engine/tween';
import { faceMgr } from '../../../../hall/dress/FaceMgr';
import { mahjongTileInfo } from './MahjongTileInfo';
import { TileBody, type TileRecord } from './TileBody';
import type { Tint } from './TileHooks';

/**
 * Types without an entry get plainTint, except MASK_TYPE_HUN, whose colour setTileMask takes from
 * _getHunMaskColor.
 */
const tints: { readonly [type in MaskType]?: Tint } = {
  [MaskType.MASK_TYPE_ENABLE]: { color: 0x000000, opacity: 153 },
  [MaskType.MASK_TYPE_DISCARD]: { color: 0x1cee06, opacity: 90 },
  [MaskType.MASK_TYPE_YIPAOSHUANGXIANG]: { color: 0x000000, opacity: 102 },
  [MaskType.MASK_HANDSELECT_SAME]: { color: 0x540000, opacity: 76.5 },
};
const plainTint: Tint = { color: 0x000000, opacity: 127.5 };

const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM } = Side;
const { TILE_STATE_STAND, TILE_STATE_SHOWGROUP, TILE_STATE_DISCARD } = TileState;

/** Points on the screen at the player who gave the tile, as its face is turned: by own side, then by the giver's. */
const arrows: Readonly<Record<number, Readonly<Record<number, string>>>> = {
  [SIDE_BOTTOM]: { [SIDE_OPPOSITE]: 'hu_up', [SIDE_LEFT]: 'hu_left', [SIDE_RIGHT]: 'hu_right' },
  [SIDE_OPPOSITE]: { [SIDE_BOTTOM]: 'hu_down', [SIDE_LEFT]: 'hu_left', [SIDE_RIGHT]: 'hu_right' },
  [SIDE_LEFT]: { [SIDE_BOTTOM]: 'hu_right', [SIDE_OPPOSITE]: 'hu_left', [SIDE_RIGHT]: 'hu_up' },
  [SIDE_RIGHT]: { [SIDE_BOTTOM]: 'hu_left', [SIDE_OPPOSITE]: 'hu_right', [SIDE_LEFT]: 'hu_up' },
};

/**
 * The usual lift. initData puts it back, since a call with an offset of its own changes the lift
 * of that tile.
 */
const LIFT = 30;

/**
 * One mahjong tile with the marks that the table puts on it, and under the player's finger. `TileViewGenerator` hands
 * them out and takes them back.
 */
@component('MahjongTileNode')
export class MahjongTileNode extends TileBody {
  private arrow: Sprite | null = null;
  private buArrow: Sprite | null = null;
  private callMark: Sprite | null = null;
  private remainMark: Sprite | null = null;
  private tingSign: Sprite | null = null;
  private queSign: Sprite | null = null;
  private fanLabel: Label | null = null;
  private discardArrow: Node | null = null;

  /**
   * Kept with its extension so that updateFcae can load the same arrow again; empty when there is
   * none to load.
   */
  private arrowName = '';
  private fanCount = 0;
  private isLifted = false;
  private lift = LIFT;
  private isWild = false;
  private canTouch = true;
  private isFree = false;

  /**
   * Forgets a lift without moving the node, so whoever reuses the tile has to place it.
   */
  override initData(record: TileRecord): void {
    this.canTouch = true;
    this.isLifted = false;
    this.lift = LIFT;
    this.fanCount = 0;
    super.initData(record);
  }

  protected override onInit(): void {
    super.onInit();
    this.arrow = this.part('tileTexture/tileArrow');
    this.callMark = this.part('tileTexture/callMark');
    this.remainMark = this.part('tileTexture/remainMark');
    this.tingSign = this.part('tingSign');
    this.buArrow = this.part('buArrow');
    this.queSign = this.part('queSign');
    this.fanLabel = this.node.getChildByName('fanLabel')?.getComponent(Label) ?? null;
    this.discardArrow = this.node.getChildByName('discardArrow');
    // Comes last, as it needs the parts found above. It also reads the record, which must be set
    // by now.
    this.initItemImg();
  }

  /**
   * Loads pictures only and leaves visibility alone, so it can run again while marks are showing.
   */
  private initItemImg(): void {
    setPicture(this.buArrow, this.record.isAfterBugang ? this.getGuobuGangRes() : 'arrow_bu.png');
    setPicture(this.callMark, 'ting_mark.png');
    setPicture(this.queSign, 'sign_dingque.png');
    setPicture(this.node.getChildByName('exchangePoint')?.getComponent(Sprite), 'exchange_point.png');
    setPicture(this.discardArrow?.getChildByName('picture')?.getComponent(Sprite), 'ting_sign_common.png');
  }

  override updateFcae(): void {
    if (!this.bodyName) return;
    super.updateFcae();
    this.initItemImg();
    if (this.arrowName) setPicture(this.arrow, this.arrowName);
  }

  // ---- Marks

  /** Says who gave the tile; nobody hides the arrow. */
  updateArrow(giver?: Side | null): void {
    // Both arrows go first, so a call without a giver clears them, and a tile never shows the two
    // together.
    hide(this.arrow);
    hide(this.buArrow);
    // Compared with null and not tested for truth, so that a side whose value is 0 still counts as
    // a giver.
    if (giver == null || !this.face) return;
    const { state, side, isAnGang } = this.record;
    const isOwn = giver === side;
    // In a meld, the owner as giver means a fourth tile added to a triplet: MeldItem passes its
    // own side for that. A concealed kong gets no arrow at all.
    if (state === TILE_STATE_SHOWGROUP && (isOwn || isAnGang)) {
      if (!isAnGang) this.showBuArrow();
      return;
    }
    // A tile of the bottom side given by the left one gets hu_left.png; a tile of the left side
    // given by the bottom one gets hu_right.png, as its face is turned. Outside a meld, the owner
    // as giver means hu_zimo.png.
    this.arrowName = `${isOwn ? 'hu_zimo' : arrows[side]?.[giver]}.png`;
    show(this.arrow, this.arrowName, { x: 0, y: -20 });
  }

  /** On the fourth tile of a kong that its owner made of his own. */
  private showBuArrow(): void {
    const place = mahjongTileInfo.getArrowInfo(TILE_STATE_SHOWGROUP, this.record.side, this.number, true);
    if (!place || !this.buArrow) return;
    show(this.buArrow, this.record.isAfterBugang ? this.getGuobuGangRes() : 'arrow_bu.png', place);
    // Set apart from the rest because show applies only x and y of the place.
    this.buArrow.node.scale = place.scale;
  }

  /** An exact file name. @others */
  setBuArrowTexture(name: string): void {
    // Goes round the skin lookup, so the next updateFcae that loads pictures replaces it.
    this.buArrow?.setSFAsyncEx(name);
  }

  /** @others */
  setArrowPos(place?: Point | null): void {
    if (place && this.arrow) assign(this.arrow.node, { x: place.x, y: place.y });
  }

  /** The discard with which a hand was declared ready. */
  setCallMark(): void {
    if (this.callMark) this.callMark.node.active = true;
  }

  /** @others */
  unCallMark(): void {
    hide(this.callMark);
  }

  setTileMask(type: MaskType): void {
    if (!this.mask || !this.base) return;
    const { color, opacity } =
      type === MaskType.MASK_TYPE_HUN ? this._getHunMaskColor() : (tints[type] ?? plainTint);
    // There is one mask node, so a new type replaces the former tint instead of adding to it, and
    // unTileMask removes whichever is on.
    assign(this.mask.node, { color, opacity, active: true });
  }

  unTileMask(): void {
    hide(this.mask);
  }

  private get isInOwnRow(): boolean {
    return this.record.state === TILE_STATE_STAND && this.record.side === SIDE_BOTTOM;
  }

  /** Without this tile the hand would be ready. */
  showTingSign(isShown: boolean, isRecommended = false): void {
    // This sign and the one of showMultiChiMark share a sprite: the later call wins, and hiding
    // either hides both.
    hide(this.tingSign);
    if (!isShown || !this.isInOwnRow) return;
    show(this.tingSign, isRecommended ? 'ting_sign_recommend.png' : 'ting_sign_common.png', { x: 0, y: 80 });
  }

  showMultiChiMark(isShown: boolean): void {
    hide(this.tingSign);
    if (isShown && this.isInOwnRow) show(this.tingSign, 'chi_mark.png', { x: -20, y: 26 });
  }

  /** How many of its kind are left; at 0 the tile is dimmed. */
  updateRemainMark(count: number): void {
    if (!this.remainMark || typeof count !== 'number') return;
    if (count > 0) {
      show(this.remainMark, `ting_remain_count_${count}.png`);
    } else if (this.remainMark.node.active) {
      // Dims only a tile whose count was showing. One that never had a count stays as it is at 0,
      // and a second 0 does nothing.
      hide(this.remainMark);
      this.setTileMask(MaskType.MASK_TYPE_ENABLE);
    }
  }

  /** Over the latest discard. */
  showDiscardMark(isShown: boolean): void {
    if (!this.discardArrow) return;
    const { state, side, isDrawStage } = this.record;
    // Asking for the mark on a tile that isn't a discard switches it off.
    this.discardArrow.active = isShown && state === TILE_STATE_DISCARD;
    if (!this.discardArrow.active) return;
    const face = mahjongTileInfo.getTileTextureInfo(state, side, this.number, isDrawStage);
    this.discardArrow.x = face?.offsetX ?? 0;
    // Follows the place of the face, raised by 5 for the opposite side: an offsetY of 10 gives 15
    // there and 10 elsewhere. Without face data the arrow sits at the centre.
    this.discardArrow.y = (face?.offsetY ?? 0) + (side === SIDE_OPPOSITE ? 5 : 0);
  }

  /** Nothing hides it. */
  setFanNumber(text: string): void {
    if (!this.fanLabel) return;
    this.fanLabel.text = text;
    // Empty text hides the label, which is how reset clears it.
    this.fanLabel.node.active = Boolean(text);
  }

  /** @others */
  setFanColor(color: number): void {
    if (this.fanLabel) this.fanLabel.node.color = color;
  }

  setFanY(y: number): void {
    if (this.fanLabel) this.fanLabel.node.y = y;
  }

  /** @others */
  setFanCount(count = 0): void {
    this.fanCount = count;
  }

  /** @others */
  getFanCount(): number {
    return this.fanCount;
  }

  // ---- Lift and touch

  liftUp(offset?: number): void {
    // A second call must not raise the tile again, as liftDown takes off just one lift.
    if (this.isLifted) return;
    this.isLifted = true;
    // Remembered for the way down: after liftUp(20), a plain liftDown() lowers by 20.
    if (typeof offset === 'number') this.lift = offset;
    this.node.y += this.lift;
  }

  liftDown(offset?: number): void {
    if (!this.isLifted) return;
    this.isLifted = false;
    // Has to match the height it was raised by: raised by 30 and lowered by 20, the tile would
    // stay 10 too high.
    if (typeof offset === 'number') this.lift = offset;
    this.node.y -= this.lift;
  }

  isUpper(): boolean {
    return this.isLifted;
  }

  getUpTileOffset(): number {
    return this.lift;
  }

  /** The point is one of the parent's space. */
  isTouchInside(x: number, y: number): boolean {
    const { width, height } = this.getTileSize();
    const [dx, dy] = [x - this.node.x, y - this.node.y];
    // Measured from the middle of the tile. The extra 0.1 at the left and lower edges closes
    // rounding gaps between neighbours: a tile 80 wide takes dx from -40.1 to 40. Two touching
    // tiles can therefore both claim a point on their common edge.
    return dx >= -width / 2 - 0.1 && dx <= width / 2 && dy >= -height / 2 - 0.1 && dy <= height / 2;
  }

  getTileSize(): { width: number; height: number } {
    // Hands out the base node itself, so the size read from it later is the current one. The
    // fallback equals the size in the prefab.
    return this.base?.node ?? { width: 80, height: 120 };
  }

  getTileBaseSize(): { width: number; height: number } | undefined {
    return this.base?.node;
  }

  isTouchEnable(): boolean {
    return this.canTouch;
  }

  /**
   * Only recorded. isTouchInside doesn't look at it, so a caller has to ask isTouchEnable as well.
   */
  setTouchEnable(can: boolean): void {
    this.canTouch = can;
  }

  isHun(): boolean {
    return this.isWild;
  }

  setHun(isWild: boolean): void {
    this.isWild = isWild;
  }

  // ---- @others, which know the view and not its node

  setVisible(isShown: boolean): void {
    if (this.isValid) this.node.active = isShown;
    else engine.console.error('error this node is null', this.record.id);
  }

  setPosition(place: Point | number, y?: number): void {
    // With a number first, y must be given too; only a point may stand alone.
    assign(this.node, typeof place === 'number' ? { x: place, y: y! } : { x: place.x, y: place.y });
  }

  getPosition(): Point {
    return { x: this.node.x, y: this.node.y };
  }

  setPositionX(x: number): void {
    this.node.x = x;
  }
  setPositionY(y: number): void {
    this.node.y = y;
  }
  getPositionX(): number {
    return this.node.x;
  }
  getPositionY(): number {
    return this.node.y;
  }
  setOpacity(opacity: number): void {
    this.node.opacity = opacity;
  }
  setAnchorPoint(x: number, y: number): void {
    assign(this.node, { anchorX: x, anchorY: y });
  }
  setZOrder(order: number): void {
    this.node.zIndex = order;
  }
  getZOrder(): number {
    return this.node.zIndex;
  }
  addChild(node: Node): void {
    this.node.addChild(node);
  }
  addView(view: Component): void {
    this.node.addChild(view.node);
  }

  /**
   * Starts the tween as it is and doesn't bind it to this tile, so it must have been made for the
   * right node.
   */
  runAction(action: Tween<Node>): void {
    action.start();
  }

  // ---- Back to the pool

  override reset(): void {
    super.reset();
    for (const mark of [this.tingSign, this.queSign, this.callMark, this.arrow, this.remainMark, this.mask])
      hide(mark);
    hide(this.buArrow);
    this.setFanNumber('');
    if (this.discardArrow) this.discardArrow.active = false;
    this.isWild = false;
    // Otherwise the next updateFcae would load the arrow of the former use.
    this.arrowName = '';
  }

  onRecycled(): void {
    this.reset();
  }

  /**
   * Neither reset nor initData touches this flag, so the one who lends the tile out has to keep it
   * right.
   */
  setIsRecycled(isFree: boolean): void {
    this.isFree = isFree;
  }

  getIsRecycled(): boolean {
    return this.isFree;
  }

  isBackTile(): boolean {
    return false;
  }
}

/** A picture of the present tile skin; none while the tiles are being loaded. */
function setPicture(part: Sprite | null | undefined, name: string): void {
  part?.setSFAsyncEx(faceMgr.composeTileFace(name) ?? '');
}

/**
 * Without a place the mark stays where the prefab or an earlier call put it, as the remaining
 * count does at 27, 47.
 */
function show(part: Sprite | null, name: string, place?: Point): void {
  if (!part) return;
  setPicture(part, name);
  part.node.active = true;
  if (place) assign(part.node, { x: place.x, y: place.y });
}

function hide(part: Sprite | null): void {
  if (part) part.node.active = false;
}
