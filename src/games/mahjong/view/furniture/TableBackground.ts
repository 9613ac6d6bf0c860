import { msgCenter } from '../../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../../core/bus/viewMsg';
import { EventId } from '../../../../core/defs/EventDef';
import { GameType } from '../../../../core/defs/GameDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { ProjectDef } from '../../../../hall/defs/ProjectDef';
import { faceMgr } from '../../../../hall/dress/FaceMgr';
import { userMatch } from '../../../../net/records/UserMatch';
import { MatchEconomyDisplay } from '../../../../table/MatchEconomyDisplay';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { uiManager } from '../../../../ui/UIManagerEx';
import { mahjongData } from '../../state/currentTable';
import { TablePress } from '../table/TablePress';
import { TableBackgroundSpine } from './TableBackgroundSpine';

/** So few tiles in the wall are worth a warning. */
const FEW = 12;

/** What is printed on the cloth of each skin. */
const inks: Readonly<Record<number, number>> = { 1: 0xc8c8c8, 2: 0x2d5f6c, 3: 0xfff5eb, 4: 0x969691 };

/**
 * The cloth, with the game, its stakes and the tiles left in the wall printed on it. A press beside the tiles shows
 * what has been seen of them, and after the hand how everybody stands.
 */
@component('TableBackground')
export class TableBackground extends BaseComponent {
  private _tbSpine: TableBackgroundSpine | null = null;
  private _isnormal = true;
  private readonly press = new TablePress();
  private readonly grounds = new Set<Node>();

  private get cloth(): Node {
    return this.node.child('play_bg_table');
  }

  /** The tiles left in the wall. */
  getRemainNode(): Node {
    return this.cloth.child('remainTilesView');
  }

  onInit(): void {
    this._tbSpine ??= this.cloth.getChildByName('spine')?.addComponent(TableBackgroundSpine) ?? null;
    this.clearRemainTiles();
    this.refreshRule();
    this.updateTableBackground();
  }

  override addEvent(): void {
    const views: [string, () => void][] = [
      [EventId.RULER_INFO_EX_ACK, this.refreshRule],
      [EventId.HISTORY_BEGIN_ACK, this.refreshRule],
      [EventId.ENTER_MATCH_ACK, this.refreshRule],
      [EventId.BEGIN_HAND_ACK, this.setRank],
      [EventId.ENTER_ROUND_ACK, this.clearRemainTiles],
    ];
    for (const [name, hear] of views) msgCenter.on(convertMsg2ViewMsg(name), this, hear);
    msgCenter.on(EventId.START_CLIENT_ACK, this, this.refreshRule);
    msgCenter.on(MahjongEventDef.MJE_ACTION_WIN, this, this.onHuAck);
    msgCenter.on(MahjongEventDef.MJE_UPDATE_TABLE_BACKGROUND, this, this.updateTableBackground);
    msgCenter.on(MahjongEventDef.REFRESH_MAHJONG_TILE, this, this.refreshRemainTileFace);
    for (const event of [MahjongEventDef.CUSTOM_MATCH_CLEAR, MahjongEventDef.GAME_REFRESH_TILE_START])
      msgCenter.on(event, this, this.clearRemainTiles);
    msgCenter.on(MahjongEventDef.GAME_LAND_RESULT_OPEN, this, this.followResult);
    this.follow(this.node.getChildByName('grayMask'));
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
    for (const ground of this.grounds) ground.offOwner(this);
    this.grounds.clear();
    this.press.drop();
  }

  /** The result covers the table, and is pressed in its place. */
  private followResult(): void {
    this.follow(uiManager.getNodeByName('landResult.prefab')?.getChildByName('bg_back'));
  }

  private follow(ground: Node | null | undefined): void {
    if (!ground || this.grounds.has(ground)) return;
    this.grounds.add(ground);
    ground.on('touch-start', () => this.press.begin(), this);
    ground.on('touch-end', () => this.press.end(), this);
    ground.on('touch-cancel', () => this.press.end(), this);
  }

  // ---- What is printed on the cloth

  /** A rule set's own cloth may have no place for it. */
  private write(name: string, text: string): void {
    const label = this.cloth.getChildByPath(`layout/${name}`)?.getComponent(Label);
    if (!label) return;
    label.text = text;
    label.node.active = text !== '';
  }

  /** The game; at a coin table with what it's played for. */
  refreshRule(): void {
    const data = mahjongData();
    const match = userMatch.current;
    if (!data) return;
    const isZyz = match?.isZyzMatch() ?? false;
    const name = ProjectDef.getGameName(data.gameType);
    const rules = data.gameType === GameType.MJXZ ? data.getTableDesc() : '';
    this.write('lb_water', isZyz ? '' : name + rules);
    const fee = isZyz && MatchEconomyDisplay.resolveFeeText();
    this.write('lb_game_desc', isZyz ? `${name}${rules}  基数：${match!.scoreBase}  服务费：${fee}` : '');
  }

  /** In a friend room which game is on, elsewhere how much a hand can pay at most. */
  setRank(): void {
    const data = mahjongData();
    const game = Math.max(1, userMatch.current?.curGameCount ?? 0);
    const isRoom = userMatch.isFdTable && data?.roomData;
    this.write('rankNode', isRoom ? `${game}/${data.roomData!.totalGameCount}局` : '');
    const cap = data && ProjectDef.showFengDing(data.gameType) ? data.getMyCallData().getFanCapNum() : 0;
    this.write('lb_fengding', cap > 0 && !isRoom ? `${cap}倍封顶` : '');
  }

  // ---- The skin

  updateTableBackground(): void {
    this.cloth.getComponent(Sprite)?.setSFAsyncEx(faceMgr.composeSceneFace('play_bg_table.jpg'));
    for (const text of this.cloth.getChildByName('layout')?.children ?? [])
      text.color = inks[faceMgr.getCurSceneID()] ?? 0x6978a0;
    this._tbSpine?.onLoadSpine(() => this.refreshPlayAnima());
    this.refreshRemainTileFace();
  }

  /** The decoration of a rare cloth is glad with the player. */
  updateIsHu(isWin: boolean): void {
    if (this._isnormal !== isWin) return;
    this._isnormal = !isWin;
    this.refreshPlayAnima();
  }

  private refreshPlayAnima(): void {
    if (this._isnormal) this._tbSpine?.onPlayAnimaNormal();
    else this._tbSpine?.onPlayAnimaHu();
  }

  private onHuAck(): void {
    const data = mahjongData();
    if (data?.isSelfWin() || data?.getWinSeats().includes(data.selfSeat)) this.updateIsHu(true);
  }

  // ---- The wall

  private refreshRemainTileFace(): void {
    const back = this.getRemainNode().getChildByName('back')?.getComponent(Sprite);
    const name = faceMgr.composeTileFace('top_cover_8.png');
    if (name) back?.setSFAsyncEx(name);
  }

  /** For rule sets. */
  refreshRemainTileCount(): void {
    this.setRemainNum(mahjongData()?.getLeftTileCount() ?? 0);
  }

  setRemainNum(count: number): void {
    this.getRemainNode().child('remainNumber', Label).text = String(count);
    this.setRemainColor(count);
    this.getRemainNode().active = true;
  }

  setRemainColor(count: number): void {
    this.getRemainNode().child('remainNumber').color = count <= FEW ? 0xf63535 : 0x7af459;
  }

  clearRemainTiles(): void {
    this.getRemainNode().active = false;
  }
}
