import { minBy } from 'es-toolkit';
import type { Random } from '../../../src/cards/deck';
import {
  REQUEST_TYPE_CHI,
  REQUEST_TYPE_DISCARD_TILE,
  REQUEST_TYPE_GANG,
  REQUEST_TYPE_GIVEUP,
  REQUEST_TYPE_PENG,
  REQUEST_TYPE_TING,
  REQUEST_TYPE_WIN,
} from '../../../src/core/defs/MahjongDef';
import type { Move, Player } from './Player';
import { countOf, distance, kinds, neighbour, without } from './tiles';

const find = (moves: readonly Move[], type: number) =>
  moves.find(({ request_type }) => request_type === type);

/** How many kinds of tiles would bring a hand forward. */
const usefulKinds = (tiles: readonly number[], melds: number, away: number): number =>
  kinds.filter((id) => distance([...tiles, id], melds) < away).length;

/** How much a bot misjudges a tile: nobody counts all that a hand could wait for. */
const CARELESSNESS = 150;
/** How often a bot sees a run that it could claim. */
const ATTENTION = 0.25;

/** The tile that the hand misses least, or so it seems. */
function leastUseful(tiles: readonly number[], melds: number, random: Random): number {
  const discards = [...new Set(tiles)].map((tile) => {
    const rest = without(tiles, [tile]);
    return { tile, rest, away: distance(rest, melds) };
  });
  const least = Math.min(...discards.map(({ away }) => away));
  const misjudged = new Map(discards.map(({ tile }) => [tile, CARELESSNESS * random()]));
  const cost = ({ tile, rest, away }: (typeof discards)[number]) => {
    const near = [-2, -1, 1, 2].filter((steps) => rest.includes(neighbour(tile, steps) ?? -1)).length;
    return near + 2 * countOf(rest, tile) - 10 * usefulKinds(rest, melds, away) + misjudged.get(tile)!;
  };
  return minBy(
    discards.filter(({ away }) => away === least),
    cost,
  )!.tile;
}

/** Builds a hand with as few tiles to wait for as it can. */
export function chooseMove(player: Player, moves: readonly Move[], random: Random): Move {
  const sure = find(moves, REQUEST_TYPE_WIN) ?? find(moves, REQUEST_TYPE_GANG);
  if (sure) return sure;
  const { tiles, melds, hasCalled } = player;
  const tile = hasCalled ? player.drawn! : leastUseful(tiles, melds.length, random);
  const call = moves.find((move) => move.request_type === REQUEST_TYPE_TING && move.tile === tile);
  return call && random() < 0.7 ? call : { request_type: REQUEST_TYPE_DISCARD_TILE, tile };
}

/** Claims what brings the hand forward. */
export function chooseClaim(
  { tiles, melds }: Player,
  claims: readonly Move[],
  claimed: number,
  random: Random,
): Move {
  const sure = find(claims, REQUEST_TYPE_WIN) ?? find(claims, REQUEST_TYPE_GANG);
  if (sure) return sure;
  const away = distance(tiles, melds.length);
  const isGain = (move: Move) => distance(without(tiles, ownTiles(move, claimed)), melds.length + 1) < away;
  const seen = random() < ATTENTION ? REQUEST_TYPE_CHI | REQUEST_TYPE_PENG : REQUEST_TYPE_PENG;
  const open = claims.filter(({ request_type }) => (request_type & seen) > 0);
  return open.find(isGain) ?? find(claims, REQUEST_TYPE_GIVEUP)!;
}

/** What leaves the hand for a claim. */
export function ownTiles({ request_type, tile }: Move, claimed: number): number[] {
  if (request_type === REQUEST_TYPE_PENG) return [claimed, claimed];
  if (request_type === REQUEST_TYPE_GANG) return [claimed, claimed, claimed];
  return without(
    [0, 1, 2].map((steps) => neighbour(tile, steps)!),
    [claimed],
  );
}
