import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { EventId } from '../../core/defs/EventDef';
import { GameType, GameUtil } from '../../core/defs/GameDef';
import { MahjongUIEvent } from '../../core/defs/MahjongUIEvent';
import { Label } from '../../engine/label';
import { component } from '../../engine/registry';
import { Button } from '../../engine/widgets/Button';
import { lastSignedGame, signDataManager } from '../../net/records/SignDataManager';
import { type TourneyInfo, tourneyManager } from '../../net/records/TourneyManager';
import { matchSystem } from '../../net/systems/MatchSystem';
import { askAtLogin } from '../../net/systems/onLogin';
import { BaseComponent } from '../../ui/BaseComponent';
import { bindPath, useBind } from '../../ui/bindPath';
import { uiManager } from '../../ui/UIManagerEx';
import { ProjectDef } from '../defs/ProjectDef';
import { signUp } from '../match/signUp';
import { strClamp } from '../util/names';
import { onTap } from '../util/onTap';

/** The game that the player last signed up for; at first Guandan. */
const getGameType = (): GameType => lastSignedGame.value || GameType.GUANDAN;
const gameWord = (): string => GameUtil.GameTypeType2String(getGameType())!;

const chooseTable = (): TourneyInfo | undefined =>
  tourneyManager.findAnyTourneyByMatchId(gameWord(), signDataManager.getSignableMatchId(getGameType()));

/** One tap to the table that suits the player's purse. */
@component('FastPlayBtn')
@useBind
export class FastPlayBtn extends BaseComponent {
  @bindPath(Label, 'lbl_match_name') lblMatchName!: Label;
  private hasNamedTable = false;

  override onLoad(): void {
    onTap(this, this.node, this.onClickFastPlay);
  }

  override onEnable(): void {
    super.onEnable();
    this.requestMatchData();
  }

  override addEvent(): void {
    msgCenter.on(EventId.SIGNUP_COND_ACK_MSG, this, this.onTermsKnown);
    msgCenter.on(convertMsg2ViewMsg('cproto.ItemsAck'), this, this.onTermsChange);
    msgCenter.on(MahjongUIEvent.EVENT_EXIT_MATCHVIEW, this, this.onMatchViewExit);
    askAtLogin(this, this.requestMatchData);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
  }

  private onTermsKnown(games: readonly string[]): void {
    if (games.length > 0 && !games.includes(gameWord())) return;
    if (!this.hasNamedTable) this.lblMatchName.text = '暂无牌桌';
    this.onTermsChange();
  }

  /** The tables' conditions or the player's purse are others now. */
  private onTermsChange(): void {
    if (!this.isMatchViewOpen()) this.refreshFastPlayBtn();
  }

  /** The list's answer brings the sign-up conditions after it. */
  private requestMatchData(): void {
    if (!this.isMatchViewOpen()) matchSystem.TouneyListReq(gameWord());
  }

  private onMatchViewExit(): void {
    if (tourneyManager.getByGameType(gameWord()).length > 0) this.refreshFastPlayBtn();
    else this.requestMatchData();
  }

  /** The match list covers the button, and asks for lists of its own. */
  private isMatchViewOpen(): boolean {
    return uiManager.hasInView('matchview.prefab');
  }

  /** Without a table the label keeps the last one's name. */
  private refreshFastPlayBtn(): void {
    const table = chooseTable();
    this.node.requireComponent(Button).interactable = table !== undefined;
    if (!table) return;
    this.hasNamedTable = true;
    const name = `${ProjectDef.getGameName(getGameType())}-${table.name}`;
    this.lblMatchName.text = strClamp(name, 10); // so much the button holds
  }

  private onClickFastPlay(): void {
    const table = chooseTable();
    if (table) signUp(table);
  }
}
