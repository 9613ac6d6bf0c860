/*
 * Plays whole hands through a test server, with one client in seat 0, bots in the other two and a
 * clock that moves only when told. Most tests order a hand of five bombs, take it past the auction
 * with asLandlord and then answer the play questions. They check the multiplier, the coins,
 * refused answers, absent players and draws. Others compare hands dealt from the same seed, or
 * deal twice at one table without shuffling.
 */
import { describe, expect, it } from 'vitest';
import { CardCodec, CardSuit } from '../../../src/cards/CardCodec';
import { clock } from '../../../src/engine/headless/clock';
import { ddzDeck } from '../../../src/games/ddz/rules/deck';
import { newServer, sitDown, type TestClient } from '../../testClient';

const SECOND = 1000;
const MINUTE = 60 * SECOND;

const ofPoint = (point: number) => ddzDeck.filter((card) => CardCodec.point(card) === point);
const bombs = [3, 4, 5, 6, 7].map(ofPoint);
/**
 * The sevens are split: one is dealt to seat 0 and the other three lie at the bottom, so the bomb
 * is complete only for the landlord.
 */
const [diamond7, ...otherSevens] = bombs[4]!;
const [smallJoker] = ofPoint(16);
const isDiamondOrClub = (card: number) => CardCodec.suit(card) <= CardSuit.Club;
/** Seat 0 holds four bombs and finds the fifth at the bottom; nobody else has one. */
const fiveBombs = {
  firstCall: 0,
  hands: [
    [...bombs.slice(0, 4).flat(), diamond7!],
    [...ddzDeck.filter((card) => CardCodec.point(card) >= 8 && isDiamondOrClub(card)), smallJoker!],
  ],
  bottom: otherSevens,
};

/**
 * Takes the id from the latest question of that name, as the server ignores answers with another
 * id. The ten seconds after it let the bots move and the next question arrive.
 */
async function answer(client: TestClient, question: string, request: string, fields: object) {
  client.play(`pb.${request}`, { requestid: client.last(question).requestid, ...fields });
  await clock.advance(10 * SECOND);
}

/** The landlord, about to lead. */
async function asLandlord(server = newServer()) {
  // The hand and the farmers' answers are ordered before the client sits down, so they are ready
  // when the hand begins.
  server.next('ddz', fiveBombs);
  for (const farmer of [1, 2]) server.bot(farmer, { doubled: false });
  const client = await sitDown(server);
  await clock.advance(2 * SECOND);
  // Calling 3 ends the auction at once, so neither farmer is asked. With both refusing to double,
  // the multiplier starts at 3.
  await answer(client, 'DdzCallRequestAck', 'DdzCallReq', { score: 3 });
  return client;
}

const saidInGame = (client: TestClient) => client.heard.filter(({ name }) => name.startsWith('Ddz'));

describe('a hand', () => {
  it('doubles with each bomb, and once more when the farmers never play', async () => {
    const client = await asLandlord();
    // Five bombs are exactly the landlord's 20 cards, so the fifth ends the hand.
    for (const cards of bombs) await answer(client, 'DdzPlayRequestAck', 'DdzPlayReq', { cards });

    const plays = client.all('DdzPlayAck').filter(({ cards }) => cards.length > 0);
    // From the call of 3 each bomb doubles: 3 × 2 = 6, and so on up to 96. As the farmers never
    // played, the end doubles it again to 192.
    expect(plays.map(({ multiplier }) => multiplier)).toEqual([6, 12, 24, 48, 96]);
    const over = client.last('DdzGameOverAck');
    expect(over).toMatchObject({ over_type: 1, winner_role: 1, spring_type: 1, multiplier: 192 });
    // Each farmer loses 192 × 10 = 1920, and the landlord wins both amounts.
    expect(over.results).toMatchObject([{ win_scores: 3840 }, { win_scores: -1920 }, { win_scores: -1920 }]);
    const ending = ['BonusRewardAck', 'DdzGameOverAck', 'GameOverAck', 'ItemsAck', 'RestAck'];
    expect(client.names.slice(-5)).toEqual(ending);
    // The winnings are added to the 9,950 coins held during the hand, which makes 13,790.
    expect(client.last('ItemsAck').items[1000]).toBe(10_000 - 50 + 3840);
    expect(client.heard.at(-1)!.beside).toEqual({ matchid: 702, serverid: 'ddz-1' });
  });

  it('wins nobody more coins than they hold', async () => {
    const server = newServer();
    const client = await asLandlord(server);
    // Lowered only after the client has sat down, so that the limit works on what is held at the
    // end of the hand.
    server.setItems('10001', { 1000: 100 });
    for (const cards of bombs) await answer(client, 'DdzPlayRequestAck', 'DdzPlayReq', { cards });
    // The bombs would win 3840, but holding 100 limits the win to 100. The farmers share that loss
    // evenly, and the landlord ends with 200.
    const won = [{ win_scores: 100, cur_scores: 200 }, { win_scores: -50 }, { win_scores: -50 }];
    expect(client.last('DdzGameOverAck').results).toMatchObject(won);
  });

  it.each([
    ['a pass on the lead', []],
    ['cards that are no pattern', [17, 33]],
    ['a card of another hand', [97]],
    ['one card twice', [17, 17]],
  ])('asks again after %s', async (_, cards) => {
    const client = await asLandlord();
    const question = client.last('DdzPlayRequestAck');
    await answer(client, 'DdzPlayRequestAck', 'DdzPlayReq', { cards });
    expect(client.names.slice(-2)).toEqual(['ErrorAck', 'DdzPlayRequestAck']);
    // The id stays the same because the question is still open; a refused answer doesn't use it
    // up.
    expect(client.last('DdzPlayRequestAck').requestid).toBe(question.requestid);
    expect(client.all('DdzPlayAck')).toEqual([]);
  });

  it('ignores what comes late or out of turn', async () => {
    const client = await asLandlord();
    const { requestid } = client.last('DdzPlayRequestAck');
    const heard = client.heard.length;
    // One request carries an id from before the open question, the other an id that hasn't been
    // given out yet.
    client.play('pb.DdzCallReq', { requestid: requestid - 2, score: 3 });
    client.play('pb.DdzPlayReq', { requestid: requestid + 1, cards: [17] });
    await clock.advance(0);
    // Not even an error comes back, unlike after a wrong answer to the open question.
    expect(client.heard.length).toBe(heard);
  });

  it('goes on without a player who never answers', async () => {
    const client = await asLandlord();
    // Long enough for each of the silent player's questions to run out and the hand to finish.
    await clock.advance(20 * MINUTE);
    const own = client.all('DdzPlayAck').filter(({ seat }) => seat === 0);
    // When the time for leading is over, a single card is played for the seat, although it holds
    // bombs.
    expect(own[0]!.cards).toEqual([17]);
    expect(client.names.at(-1)).toBe('RestAck');
  });

  it('is drawn when three deals find no landlord', async () => {
    const server = newServer();
    server.next('ddz', { firstCall: 1 });
    // Each bot gets one refusal to call for each of the three deals. The client stays silent,
    // which counts as 0 as well.
    for (const bot of [1, 2]) server.bot(bot, { score: 0 }, { score: 0 }, { score: 0 });
    const client = await sitDown(server);
    await clock.advance(3 * MINUTE);
    expect(client.all('DdzDealAck')).toHaveLength(3);
    const unchanged = { win_scores: 0, cur_scores: 9950 };
    // Nobody wins or loses in a draw, so the client still holds 9,950.
    expect(client.last('DdzGameOverAck')).toMatchObject({ over_type: 2, results: [unchanged, {}, {}] });
  });

  it('is the same for the same seed', async () => {
    const playWith = async (seed: number) => {
      const client = await sitDown(newServer(seed));
      await clock.advance(2 * SECOND);
      // Hands the seat over, so the hand plays to its end without answers from the test.
      client.play('pbbase.TrustReq', { trust: true });
      await clock.advance(5 * MINUTE);
      return saidInGame(client);
    };
    const hand = await playWith(3);
    // Makes sure that the hand was finished; otherwise two equal beginnings would pass as equal
    // hands.
    expect(hand.at(-1)!.name).toBe('DdzGameOverAck');
    expect(await playWith(3)).toEqual(hand);
    expect(await playWith(4)).not.toEqual(hand);
  });
});

describe('without shuffling', () => {
  it('deals the cards on as they were left lying', async () => {
    const server = newServer();
    const client = await sitDown(server, 802);
    /** How often two neighbours in the dealt hand have the same point. */
    const pairsDealt = () => {
      const points = client.last('DdzDealAck').hand_cards.map(CardCodec.point);
      // The last card is compared with undefined and never counts. Points 3, 3, 3, 5 give 2.
      return points.filter((point: number, index: number) => point === points[index + 1]).length;
    };
    await clock.advance(2 * SECOND);
    expect(pairsDealt()).toBeGreaterThan(8);
    client.play('pbbase.TrustReq', { trust: true });
    await clock.advance(5 * MINUTE);
    // The second deal needs both steps: going on at the same table, then entering the game again.
    client.ask('island', 'ContinueReq', { confirm: false }, { matchid: 802 });
    await clock.advance(0);
    client.atTable('EnterGameReq');
    await clock.advance(2 * SECOND);
    // Shows that a new deal has come, since pairsDealt would otherwise count the first one again.
    expect(client.all('DdzDealAck')).toHaveLength(2);
    expect(pairsDealt()).toBeGreaterThan(4);
  });
});
