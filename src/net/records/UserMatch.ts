import { type Id, sameId } from '../../core/utils/sameId';
import { stageInfoSchema } from '../replies/match';
import type { Reply } from '../replies/Schema';
import { MatchInfo, type MatchStart } from './MatchInfo';
import type { StageInfo } from './stage';

export interface StageResult {
  stage_info: StageInfo;
}

/** The match that the player plays, or is led to. How far he is on the way there, `way` knows. */
export class UserMatch {
  /** As the last table start has named it. One that only calls him away from his table is another one. */
  current: MatchInfo | null = null;
  /** Where he was led before. */
  formerTable: Id | null = null;
  /** Its table has answered him. */
  isSeated = false;
  /** How far he is in that match; null until it has told him. */
  stageResult: StageResult | null = null;

  // The same record by the names that others know: where he is led, and where he sits.
  /** @others */
  get startMatchinfo(): MatchInfo | null {
    return this.current;
  }
  set startMatchinfo(match: MatchInfo | null) {
    this.current = match;
  }
  get matchinfo(): MatchInfo | null {
    return this.isSeated ? this.current : null;
  }
  set matchinfo(match: MatchInfo | null) {
    if (match) this.current = match;
    this.isSeated = match !== null;
  }

  /** A hand is being played at his table. */
  get isPlaying(): boolean {
    return this.matchinfo?.isPlaying ?? false;
  }

  get isCoinTable(): boolean {
    return this.current?.isZyzMatch() ?? false;
  }

  get isHandByHand(): boolean {
    return this.current?.isHandByHand ?? false;
  }

  /** It's a friend room: tables ask wherever that differs from a coin table. */
  get isFdTable(): boolean {
    return this.current?.isFdTableMatch() ?? false;
  }

  get activityId(): string {
    const id = (this.current?.activityId ?? '').trim();
    return id === '0' ? '' : id;
  }

  /**
   * What the table has told of itself still holds when the server only names it again, or none in its place. `isNew`:
   * it's another match, though it may have the ids of the last one.
   */
  lead(start: MatchStart, isNew: boolean): MatchInfo {
    const former = this.current;
    if (former?.tableid && !sameId(former.tableid, start.tableid)) this.formerTable = former.tableid;
    if (isNew) {
      this.isSeated = false;
      if (former) this.stageResult = null; // to a fresh page its outcome may have been told first
    } else if (start.tableid && this.stageResult) {
      this.stageResult.stage_info.result = 0; // he plays again
    }
    // A hand at a coin table may begin before that has a number.
    const isNamedLate = this.isPlaying && former?.isBetweenHands && sameId(former.matchId, start.matchId);
    this.isSeated &&= isNamedLate || (former?.isNamedBy(start) ?? false);
    const known = this.isSeated && former;
    this.current = Object.assign(new MatchInfo(), known, start);
    if (known) {
      this.current.scoreBase ||= known.scoreBase;
      this.current.server_id ||= known.server_id;
    }
    // Asked for by a start whose scene has not opened yet.
    this.current._showZuZhuoFirst = former?._showZuZhuoFirst ?? false;
    return this.current;
  }

  ensureStageResult(): StageResult {
    this.stageResult ??= { stage_info: stageInfoSchema(undefined) };
    return this.stageResult;
  }

  /** Of a table start. One that leaves the player without a table keeps the outcome that came before it. */
  applyStartStageInfo(info: StageInfo): void {
    const result = this.ensureStageResult();
    const former = result.stage_info;
    if (!this.current?.tableid && former.result && !info.result) {
      info.result = former.result;
      info.remain_tables ||= former.remain_tables;
      info.win_count ||= former.win_count;
      info.lose_count ||= former.lose_count;
      info.name ||= former.name;
    }
    result.stage_info = info;
  }

  applyStageResultAck({ stage_info }: Reply<'cproto.StageResultAck'>): void {
    this.ensureStageResult().stage_info = stage_info;
  }
}

export const userMatch = new UserMatch();
