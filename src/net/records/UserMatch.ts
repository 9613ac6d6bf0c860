import { sameId } from '../../core/utils/sameId';
import { stageInfoSchema } from '../replies/match';
import type { Reply } from '../replies/Schema';
import type { MatchInfo } from './MatchInfo';
import type { StageInfo } from './stage';

export interface StageResult {
  stage_info: StageInfo;
}

/** The player's matches. From entering a table until the next table start both records are the same one. */
export class UserMatch {
  /** Where the player sits: none until the table has answered. */
  matchinfo: MatchInfo | null = null;
  /** Where the last table start has led him. One that only calls him away from his table is none; see `matchCall`. */
  startMatchinfo: MatchInfo | null = null;
  /** Never cleared: whoever reads it looks at the match type first. */
  stageResult: StageResult | null = null;

  /** The match being played, or else the one being entered. */
  get current(): MatchInfo | null {
    return this.matchinfo ?? this.startMatchinfo;
  }

  /** A hand is being played. Either record may have heard of it. */
  get isPlaying(): boolean {
    return Boolean(this.matchinfo?.isPlaying || this.startMatchinfo?.isPlaying);
  }
  set isPlaying(isPlaying: boolean) {
    for (const match of [this.matchinfo, this.startMatchinfo]) if (match) match.isPlaying = isPlaying;
  }

  get activityId(): string {
    const id = (this.matchinfo?.activityId || this.startMatchinfo?.activityId || '').trim();
    return id === '0' ? '' : id;
  }

  /** There he has no seat yet, and at any other match none any more. */
  lead(match: MatchInfo): void {
    this.startMatchinfo = match;
    if (!sameId(this.matchinfo?.matchId, match.matchId)) this.matchinfo = null;
  }

  ensureStageResult(): StageResult {
    this.stageResult ??= { stage_info: stageInfoSchema(undefined) };
    return this.stageResult;
  }

  /** Of a table start. One that leaves the player without a table keeps the outcome that came before it. */
  applyStartStageInfo(info: StageInfo): void {
    const result = this.ensureStageResult();
    const former = result.stage_info;
    if (!this.startMatchinfo?.tableid && former.result && !info.result) {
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
