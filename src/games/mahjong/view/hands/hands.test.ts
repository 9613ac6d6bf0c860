/*
 * Plays hands on a test table and compares what is seen with what the record says. Moves go into
 * the record through the shared `dao` and are then drawn by the board; the clock is moved on until
 * the tiles have landed, and `seen` turns the table into lines of text. Many tests then call
 * `initData`, which draws the table from the record alone, and expect the same lines. Others
 * compare two ways to the same position, or look for single tiles.
 */
import { expect, test } from 'vitest';
import { seededRandom, shuffled } from '../../../../cards/deck';
import { MahjongUtil } from '../../../../cards/MahjongUtil';
import { GangType, MeldType, Side, TileSuit } from '../../../../core/defs/MahjongDef';
import { MahjongAckDao } from '../../state/MahjongAckDao';
import { h, openTable, seen, type TestTable, tiles } from '../testTable';
import type { OtherHandView } from './OtherHandView';

const dao = new MahjongAckDao();

/** Everything that a table shows of play, as the server tells it and the board draws it. */
function play({ data, bord }: TestTable) {
  // In each move the record comes first: `doPeng` and `doChi` get no more than the seat, so the
  // meld must be known before they draw it.
  return {
    draw(seat: number, id: number) {
      dao.handleDrawTileData(data, seat, id, {});
      bord.doDrawTile(seat, id);
    },
    discard(seat: number, id: number) {
      dao.handleDiscardTileData(data, seat, id);
      bord.doDiscard(seat, id, true);
    },
    peng(seat: number, from: number, id: number) {
      dao.handlePengData(data, seat, from, id);
      bord.doPeng(seat);
    },
    chi(seat: number, from: number, lowest: number, id: number) {
      dao.handleChiData(data, seat, from, lowest, id);
      bord.doChi(seat);
    },
    gang(seat: number, from: number, id: number, type: GangType) {
      dao.handleGangData(data, seat, from, id, type);
      bord.doGang(seat, id, type);
    },
    // One winner for each call. A `pao_seat` of -1 means that no other seat gave the tile, as
    // after an own draw.
    win(seat: number, pao_seat: number, id: number) {
      const hu_data = [{ seat, gen: 0, multi: 1, hu_types: [], tiles: [] }];
      const won = { '@type': '', pao_seat, tile: id, hu_data };
      data.handleHuAck(won);
      dao.handleWinData(data, won);
      data.addWinSeat(seat);
      bord.doWinTile(false, won);
    },
  };
}

/**
 * 27 ids, ordered by suit and then rank, so an index is suit * 9 + rank: `kinds[4]` is 5w, and
 * `kinds[20]` is rank index 2 of the third suit.
 */
const kinds = [0, 1, 2].flatMap((suit) =>
  Array.from({ length: 9 }, (_, rank) => MahjongUtil.TileId(suit, rank)),
);

test.each([1, 2, 3, 4])('however play goes on, the table shows its record: %i', async (seed) => {
  const random = seededRandom(seed);
  // Four of each kind, 108 tiles; the seed fixes their order and the discards, so a failing run
  // can be repeated.
  const wall = shuffled([...kinds, ...kinds, ...kinds, ...kinds], random);
  const table = await openTable('');
  const { data, bord, player } = table;
  const { draw, discard, peng, chi, gang } = play(table);
  dao.handleOpenDoorData(data, 0, wall.splice(0, 13));
  bord.initData();
  const own = player(0).getHand();
  const happened: string[] = [];

  // Compares the table that grew move by move with the same table drawn anew. The next move then
  // starts from the redrawn one, so a difference belongs to the last move in the message.
  const settle = async (what: string) => {
    happened.push(what);
    await h.advance(1200);
    const now = seen(bord);
    bord.initData();
    expect(now, happened.join(', ')).toEqual(seen(bord));
  };
  const discardFrom = async (seat: number) => {
    const ids = own.getTiles().map((tile) => tile.id!);
    // The own seat gives up a random tile of its hand. The hands of the others aren't known here,
    // so their discard comes off the wall, besides the tile they have just drawn.
    const id = seat === 0 ? ids[Math.floor(random() * ids.length)]! : wall.pop()!;
    discard(seat, id);
    await settle(`${seat} discards ${id}`);
    return id;
  };

  // A turn takes at most three tiles: a draw, another seat's discard and the tile after an own
  // kong. With more than four left, `pop` can't come back empty. The seat follows from the count
  // alone, whoever has claimed something.
  for (let turn = 0; turn < 40 && wall.length > 4; turn++) {
    const seat = turn % 4;
    const drawn = wall.pop()!;
    draw(seat, drawn);
    await settle(`${seat} draws ${drawn}`);
    const four = kinds.find((id) => own.getSpecifyTileIdCount(id) === 4);
    const added = own.getTiles().find((tile) => own.hasPengMeld(tile.id));
    // Four alike in the hand go before a fourth tile added to a triplet, if both are there.
    if (seat === 0 && (four || added)) {
      gang(0, 0, four ?? added!.id!, four ? GangType.GANG_TYPE_AN : GangType.GANG_TYPE_BU);
      await settle('own kong');
      draw(0, wall.pop()!);
      await settle('its tile');
    }
    const id = await discardFrom(seat);
    if (seat === 0 && turn % 3 === 0) {
      if (turn % 2) peng(2, 0, id);
      else gang(2, 0, id, GangType.GANG_TYPE_ZHI);
      await settle('2 claims it');
      if (turn % 2) await discardFrom(2);
    } else if (seat !== 0 && own.getSpecifyTileIdCount(id) === 3) {
      // A kong needs another tile before the discard, the triplet and the run below don't. From 13
      // tiles the kong leaves 10, and 11 with the draw; the triplet leaves 11 at once.
      gang(0, seat, id, GangType.GANG_TYPE_ZHI);
      await settle('own kong of it');
      draw(0, wall.pop()!);
      await settle('its tile');
      await discardFrom(0);
    } else if (seat !== 0 && own.getSpecifyTileIdCount(id) === 2) {
      peng(0, seat, id);
      await settle('own triplet');
      await discardFrom(0);
    } else if (seat === 3 && own.getChiMelds(id)?.length) {
      // Runs are claimed from seat 3 alone, the one before the own seat. The first tile of the run
      // tells which of the possible runs is meant.
      chi(0, 3, own.getChiMelds(id)![0]!.getTileByIndex(0)!.id!, id);
      await settle('own run');
      await discardFrom(0);
    }
  }
});

test('a winning tile leaves the river and lies beside each winner; then the hands lie open', async () => {
  const table = await openTable('1w 1w 1w 2w 2w 2w 3w 3w 3w 4w 4w 4w 5w');
  const { data, bord } = table;
  const id = MahjongUtil.TileId(0, 4);
  play(table).discard(1, id);
  await h.advance(1000);
  const won = { pao_seat: 1, tile: id, hu_data: [{ seat: 0 }, { seat: 2 }] };
  Object.assign(data, { paoSeat_: 1, paoTileId_: id, winSeats_: [0, 2] });
  bord.doWinTile(false, won);
  await h.advance(2000);
  // The own hand has a 5w standing in it as well, which must not count as a winning tile.
  const ofWin = () => seen(bord).filter((line) => line.startsWith(`${id} `) && !line.includes('STAND'));
  // The own seat comes first after the discarder: only the other one shares its tile.
  expect(ofWin()).toEqual([
    expect.stringMatching(/^\d+ at 1235 50 .*TILE_STATE_LAY tileBase tileTexture tileArrow$/),
    expect.stringMatching(/^\d+ at 316 674 .*TILE_STATE_LAY tileBase tileTexture tileArrow mask$/),
  ]);
  data.setResultStage(true);
  bord.initData();
  const lines = seen(bord);
  expect(lines.filter((line) => /back|STAND/.test(line))).toEqual([]);
  // The 13 tiles of the own hand and the one it has won with.
  expect(lines.filter((line) => line.includes(' 50 1 0 255'))).toHaveLength(14);
});

test('when others have won the own hand plays on, and each winner shows his own tile', async () => {
  const table = await openTable('1w 1w 2w 2w 2w 3w 3w 3w 4w 4w 4w 5w 5w');
  const { discard, peng, win } = play(table);
  // The first tile is of another suit, the second makes a triplet with the own pair of 1w, and the
  // third completes the hand with 5w.
  const [first, second, third] = [kinds[9]!, kinds[0]!, kinds[4]!];
  discard(1, first);
  win(2, 1, first);
  discard(3, second);
  peng(0, 3, second);
  await h.advance(2000);
  expect(table.bord.getHandView(Side.SIDE_BOTTOM)!.canTouch).toBe(true);
  discard(0, kinds[1]!);
  discard(1, third);
  win(0, 1, third);
  await h.advance(2000);
  table.data.setResultStage(true);
  table.bord.initData();
  // The arrow marks what was taken from another seat, so the 1w claimed for the triplet is among
  // them and not just the two winning tiles.
  const taken = seen(table.bord).filter((line) => line.endsWith('tileArrow'));
  expect(new Set(taken.map((line) => Number.parseInt(line, 10)))).toEqual(new Set([first, second, third]));
  expect(taken.at(-1)).toMatch(/ at 1154 50 /); // beside the open row, which has moved up
});

test('who is declared ready has discarded once, though the table has shown that before', async () => {
  const id = kinds[0]!;
  // Either the discard is recorded and drawn before the declaration, or the declaration has to
  // bring it along. Both must end in the same table.
  const declare = async (isShown: boolean) => {
    const table = await openTable('1w 1w 1w 2w 2w 2w 3w 3w 3w 4w 4w 4w 5w 6w');
    const own = table.bord.getHandView(Side.SIDE_BOTTOM)!;
    if (isShown) {
      table.player(0).discardTile(id);
      table.data.setSelfTakeOutTile(id);
      own.doDiscard(id, false);
      await h.advance(1000);
    }
    dao.handleCallTileData(table.data, 0, id);
    own.doCall(id);
    await h.advance(1000);
    return seen(table.bord);
  };
  expect(await declare(true)).toEqual(await declare(false));
});

test('who is declared ready as he was dealt discards nothing', async () => {
  const table = await openTable('1w 1w 1w 2w 2w 2w 3w 3w 3w 4w 4w 4w 5w');
  play(table).draw(2, kinds[0]!);
  play(table).discard(2, kinds[0]!);
  await h.advance(1000);
  // Backs are left out, since the declaration of seat 1 turns its hand over. All other lines must
  // stay as they were, the own hand and the river included.
  const known = () => seen(table.bord).filter((line) => !line.startsWith('back'));
  const before = known();
  for (const seat of [0, 1]) {
    dao.handleCallTileData(table.data, seat, 0);
    table.bord.doCallTile(seat, 0);
  }
  await h.advance(1000);
  const after = seen(table.bord);
  expect([known(), after.filter((line) => line.includes('COVERED')).length]).toEqual([before, 13]);
  table.bord.initData();
  expect(seen(table.bord)).toEqual(after);
});

// Tried with 13 and with 14 tiles in the hand, as either can be there when the win comes.
test.each(['5w', '5w 6w'])('a win that names no tile puts none beside the hand: %s', async (last) => {
  const own = `1w 1w 1w 2w 2w 2w 3w 3w 3w 4w 4w 4w ${last}`;
  const table = await openTable(own);
  const { data, bord } = table;
  const shown = () => {
    const lines = seen(bord).filter((line) => /^\d+ .* TILE_STATE_(STAND|LAY) /.test(line));
    // As many places as lines: no two tiles lie on top of each other.
    expect(new Set(lines.map((line) => / at \S+ \S+/.exec(line)![0])).size).toBe(lines.length);
    // Sorted as text and not by number, which does no harm as the expected ids are sorted the same
    // way.
    return lines.map((line) => Number.parseInt(line, 10)).sort();
  };
  // No giver and tile 0: this win names nothing that could be laid down.
  for (const seat of [0, 2]) play(table).win(seat, -1, 0);
  await h.advance(2000);
  expect(shown()).toEqual(tiles(own).sort());
  const other = kinds[20]!;
  play(table).win(3, 1, other);
  for (const seat of [0, 2]) dao.handleHandTiles(data, seat, tiles(own));
  data.setResultStage(true);
  bord.initData();
  // Two open hands with nothing added, and one tile for seat 3, whose win did name one.
  expect(shown()).toEqual([...tiles(own), ...tiles(own), other].sort());
});

test('while others play on, what each has won with stays beside his hand after a return', async () => {
  const table = await openTable('1w 1w 2w 2w 2w 3w 3w 3w 4w 4w 4w 5w 5w');
  const { draw, discard, win } = play(table);
  const [first, second, third] = [kinds[9]!, kinds[20]!, kinds[4]!];
  draw(1, first);
  discard(1, first);
  win(2, 1, first);
  draw(3, second);
  // Won by an own draw, like the one of seat 0 below; the first win came from a discard.
  win(3, -1, second);
  draw(0, third);
  win(0, -1, third);
  await h.advance(2000);
  const before = seen(table.bord);
  expect(before.filter((line) => line.includes('tileArrow'))).toHaveLength(3);
  table.bord.initData();
  expect(seen(table.bord)).toEqual(before);
});

test('a table that is drawn afresh waits for no tile that was on its way', async () => {
  const table = await openTable('1w 1w 2w 2w 2w 3w 3w 3w 4w 4w 4w 5w 5w');
  const { bord } = table;
  const { draw, discard } = play(table);
  const waiting: string[] = [];
  for (const side of [Side.SIDE_BOTTOM, Side.SIDE_RIGHT]) {
    // Holds the actions that have begun and not ended: a start adds its name, and the end takes it
    // out again.
    bord.setMahjongActionStartListener(side, (action) => waiting.push(`${side} ${action}`));
    bord.setMahjongActionEndListener(side, (action) =>
      waiting.splice(waiting.indexOf(`${side} ${action}`), 1),
    );
  }
  for (const seat of [0, 1])
    for (const act of [draw, discard]) {
      act(seat, kinds[0]!);
      expect(waiting).toHaveLength(1);
      // Redrawn while the tile is still on its way. Its end must be reported all the same, or the
      // list would keep the entry, and the own hand must take touches again.
      await h.advance(50);
      bord.initData();
      await h.advance(500);
      expect(waiting).toEqual([]);
      expect(bord.getHandView(Side.SIDE_BOTTOM)!.canTouch).toBe(true);
    }
});

test('a rule set that draws a win by itself gets the same table', async () => {
  const id = MahjongUtil.TileId(0, 4);
  const won = { pao_seat: 1, tile: id, hu_data: [{ seat: 2 }] };
  const winBy = async (draw: (table: TestTable) => void) => {
    const table = await openTable('1w 1w 1w 2w 2w 2w 3w 3w 3w 4w 4w 4w 5w');
    play(table).discard(1, id);
    await h.advance(1000);
    Object.assign(table.data, { paoSeat_: 1, paoTileId_: id, winSeats_: [2] });
    draw(table);
    await h.advance(2000);
    return seen(table.bord);
  };
  const byBoard = await winBy(({ bord }) => bord.doWinTile(false, won));
  const byRules = await winBy(({ bord, data }) => {
    // The steps that the board's own call is compared with: clean up, take the tile from the
    // giver, then draw it at the winner.
    bord.doClean();
    const giver = bord.getHandView(data.getSideBySeat(1)) as OtherHandView;
    const winner = bord.getHandView(data.getSideBySeat(2)) as OtherHandView;
    // A tile that isn't the discard is refused and must leave the river alone, or the right one
    // couldn't be taken next.
    expect(giver.consumePaoTileWithValidation(false, id + 1)).toBe(false);
    expect(giver.consumePaoTileWithValidation(false, id)).toBe(true);
    if (winner.prepareOtherWinFlow()) winner.drawWinTile();
  });
  expect(byRules).toEqual(byBoard);
});

test('a rule set finds melds by what they are', async () => {
  const table = await openTable('1w 1w 1w 2w 3w 4w 5w 6w 7w 8w 9w 1b 2b');
  const { bord } = table;
  const own = bord.getHandView(Side.SIDE_BOTTOM)!;
  // Without melds the answer is undefined; once there is one, a suit that has none gives an empty
  // list.
  expect(own.getPengMeldsBySuit(TileSuit.TILE_SUIT_WAN)).toBeUndefined();
  play(table).discard(2, MahjongUtil.TileId(0, 0));
  play(table).peng(0, 2, MahjongUtil.TileId(0, 0));
  await h.advance(1000);
  expect(own.getPengMeldsBySuit(TileSuit.TILE_SUIT_WAN)).toHaveLength(1);
  expect(own.getPengMeldsBySuit(TileSuit.TILE_SUIT_WIND)).toEqual([]);
  expect(own.getNewMeldData(MeldType.MELD_TYPE_KE, MahjongUtil.TileId(0, 0))?.isPeng()).toBe(true);
  // The same tile with another kind of meld finds nothing: both have to match.
  expect(own.getNewMeldData(MeldType.MELD_TYPE_SHUN, MahjongUtil.TileId(0, 0))).toBeUndefined();
});
