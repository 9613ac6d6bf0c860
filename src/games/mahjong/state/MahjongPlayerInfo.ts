/*
 * Builds the class from which rule sets derive a player record: a seat record that also takes
 * calls meant for its hand, with accessors given as pairs of method name and field name. Written
 * out are the methods that do more than read or set one field, such as working out the time
 * offline or keeping pairs of values together. The last few are defaults for rule sets to
 * override.
 */
import { TILE_COLOR_UNKONWN } from '../../../core/defs/MahjongDef';
import { YuxTime } from '../../../core/utils/YuxTime';
import { withAccess, withPart } from './access';
import { SeatRecord } from './SeatRecord';

/**
 * Names of methods of the hand, which withPart is given along with the way from a player to his
 * hand. `as const` keeps them as literal types instead of plain strings.
 */
const ofHand = ['deleteTile', 'sortHandTile', 'clearLast'] as const;

/**
 * What a rule set derives the record of a player from. Here stand the names that only rule sets know; the
 * program itself lives with `SeatRecord`.
 * @others
 */
export class MahjongPlayerInfo extends withAccess(
  withPart(SeatRecord, (player: SeatRecord) => player.getHand(), ofHand),
  {
    isDealer: 'isDealer_',
    isShowHandTile: 'isShowHandTile_',
    getWinMode: 'winMode_',
    getOfflineTimeCount: 'offlineTimeCount_',
    getInitScore: 'initScore_',
    getnTotalScore: 'nTotalScore_',
    getnHuntNum: 'nHuntNum_',
    getHuntRank: 'nHuntRank_',
    getDiscardTileTimesCount: 'discardTileTimesCount_',
    getPlayerWinType: 'playerWinType_',
    getReliveAddHp: 'reliveAddHpNum_',
    getIsFake: 'isFake_',
    isPlayerSVIP: 'isSVIP_',
  },
  {
    setWinMode: 'winMode_',
    setWinType: 'winType_',
    setOfflineTimeCount: 'offlineTimeCount_',
    setnTotalScore: 'nTotalScore_',
    setHuntNum: 'nHuntNum_',
    setnHuntRank: 'nHuntRank_',
    setPlayerWinType: 'playerWinType_',
    setFanType: 'fanType_',
    setIsFake: 'isFake_',
  },
) {
  getHandCardNum(): number {
    return this.getTileSize();
  }

  adjustOfflineTime(): void {
    // Without a start time the sum is NaN, and NaN >= 1 is false, so the count stays as it was.
    // Parts of a second are cut off: 2.9 seconds count as 2.
    const seconds = Math.floor(
      (YuxTime.getCurrentServerTime() - (this.offlineStartTime_ ?? Number.NaN)) / 1000,
    );
    if (seconds >= 1) this.offlineTimeCount_ = seconds;
  }

  setFixMissingColor(suit: number = TILE_COLOR_UNKONWN): void {
    this.fixMissingColor_ = suit;
  }

  setIsSendAddFriend(userId: number | string, isSent: boolean): void {
    // A Map tells 7 from '7', so ids are turned into strings on writing and on reading alike.
    this.isHasSendAddFriend_.set(String(userId), isSent);
  }

  /**
   * Undefined, not false, for a user about whom nothing has been stored.
   */
  getIsSendAddFriend(userId: number | string): boolean | undefined {
    return this.isHasSendAddFriend_.get(String(userId));
  }

  setMagicEmotionStartTime(start: number, length: number): void {
    this.magicEmotionStartTime_ = start;
    this.magicCountTime_ = length;
  }

  getMagicEmotionStartTime(): [start: number, length: number] {
    return [this.magicEmotionStartTime_, this.magicCountTime_];
  }

  pushReliveAddHp(count: number): void {
    this.reliveAddHpNum_ += count;
  }

  // Hooks
  isBankrupt(): boolean {
    return false;
  }
  getDefaultRecord(): void {}
  addWinInfo(): void {}
}
