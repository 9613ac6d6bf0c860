/*
 * Answers what the client asks about tournaments: the lists, the details of one, the player's own
 * signups, the conditions of entry and the bonuses. Nothing is changed here; the handlers only
 * translate entries of `tourneys` into the fields of the messages. The lists are narrowed by the
 * game the request names, the single answers go through `findTourney`, and start times are worked
 * out against the world's clock.
 */
import type { Call, Handlers } from '../accounts/Call';
import { Item } from '../accounts/Item';
import { message } from '../wire/messages';
import { findTourney, isTournament, nextStart, type Tourney, tourneys } from './tourneys';

/**
 * A game without tournaments gives an empty list and not a refusal.
 */
const ofGame = ({ sent }: Call) => tourneys.filter(({ game }) => game === sent.text('game_type'));

/**
 * Serves both the list and the single answer, so their entries have the same shape. Only the kinds
 * 'island' and 'wheel' state conditions: at least `least` coins to enter, and `fee` coins as the
 * price. The other kinds send an empty list.
 */
const signEntry = ({ id, game, kind, least, fee, most }: Tourney) => ({
  game_type: game,
  matchid: id,
  sign_conds:
    kind === 'island' || kind === 'wheel'
      ? [
          {
            name: '',
            conds: [
              { cond_type: 'ge', cond_vals: { [Item.coin]: least } },
              { cond_type: 'fee', cond_vals: { [Item.coin]: fee } },
            ],
          },
        ]
      : [],
  cont_conds: [],
  carry_max: most,
});

export const tourneyRequests: Handlers = {
  'cproto.TouneyListReq': (call) =>
    call.answer(
      message('cproto.TouneyListAck', {
        tounreys: ofGame(call).map(({ id, name, game, kind, server, online }) => ({
          id,
          name,
          game_type: game,
          match_type: kind,
          serverid: server,
          diamond: 0,
          online,
        })),
      }),
    ),
  'cproto.MatchMetaReq': ({ world, sent, answer }) => {
    const tourney = findTourney(sent.number('matchid'));
    answer(
      message('cproto.MatchMetaAck', {
        matchid: tourney.id,
        game_type: tourney.game,
        format_desc: tourney.rules,
        next_start_ts: nextStart(tourney, world.clock.now),
        schedule_period: '',
        start_mode: '',
        start_players: 0,
      }),
    );
  },
  'cproto.MySignupReq': ({ world, account, answer }) => {
    // `signups` holds ids, which are resolved on each request, so the start times are current.
    // `map` also passes the index, so `findTourney` must not gain a second parameter without a
    // change here.
    const entries = [...account.signups].map(findTourney).map((tourney) => ({
      server_type: tourney.kind,
      server_id: tourney.server,
      match_id: tourney.id,
      game_type: tourney.game,
      next_start_ts: nextStart(tourney, world.clock.now),
    }));
    answer(message('cproto.MySignupAck', { entries }));
  },
};

export const signRequests: Handlers = {
  'cproto.SignListReq': (call) =>
    call.answer(message('cproto.SignListAck', { match_signs: ofGame(call).map(signEntry) })),
  'cproto.MatchSignReq': ({ sent, answer }) =>
    answer(message('cproto.MatchSignAck', signEntry(findTourney(sent.number('matchid'))))),
};

/**
 * Tournaments by `isTournament` are announced with bonuses by rank, all others with fixed ones.
 */
export const bonusRequests: Handlers = {
  'cproto.MatchBonusReq': ({ sent, answer }) => {
    const tourney = findTourney(sent.number('matchid'));
    answer(
      message('cproto.MatchBonusAck', {
        matchid: tourney.id,
        game_type: tourney.game,
        bonus_type: isTournament(tourney) ? 'rank' : 'fixed',
        desn: '',
        win_bonus: {},
        bonus: tourney.bonus,
      }),
    );
  },
};
