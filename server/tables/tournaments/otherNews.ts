/*
 * Ready-made messages, in the order in which a player placed ninth of twelve would hear them: the
 * cutoff, the wait, going out and the end.
 */
import { type Message, message } from '../../wire/messages';

const rounds = [
  { format: 'swiss', count: 12, games: 1 },
  { format: 'knockout', count: 3, games: 1 },
];
const stage = { rank: 9, player_count: 12, round: 0, rounds, group: '', remain_tables: 1, name: '十分钟赛' };
/**
 * Of the outcomes used below, 2 is pending and 3 is out.
 */
const result = (outcome: number): Message =>
  message('cproto.StageResultAck', {
    stage_info: { ...stage, result: outcome, win_count: 0, lose_count: 1 },
  });

/** What a player hears of a tournament that goes on without him. */
export const otherNews: readonly Message[] = [
  message('cproto.KnockoutCutoffAck', { cutoff_count: 3, player_count: 12, remain_tables: 2, stage_id: 1 }),
  result(2),
  result(3),
  message('cproto.StageOverAck', { rank: 9, score: -20, bonus: {}, name: stage.name }),
];
