import type { Fields } from '../../wire/Fields';

/** The rules of a table, in the order of the text that clients get. Times are seconds, switches 0 or 1. */
export interface RunfastRules {
  follow: number;
  lead: number;
  /** Who can beat the last play has to. */
  mustPlay: number;
  scoreType: number;
  /** What each other seat pays for a bomb that nobody beat. */
  bombBase: number;
  tripleABomb: number;
  /** A card turned up after the deal multiplies the scores. */
  adventure: number;
  /** The opening lead holds the heart three. */
  mustHeart3: number;
  /** Who has one card left loses nothing. */
  singleLose: number;
  /** A whole last hand may go out short of wings. */
  shuaiWei: number;
  /** For a turn on which nothing beats the last play. */
  passThink: number;
  /** The opening lead goes round from hand to hand. */
  rotateLead: number;
  hideHandCount: number;
  cardRecorder: number;
}

export const coinTableRules: RunfastRules = {
  follow: 15,
  lead: 20,
  mustPlay: 1,
  scoreType: 0,
  bombBase: 2,
  tripleABomb: 1,
  adventure: 0,
  mustHeart3: 1,
  singleLose: 0,
  shuaiWei: 1,
  passThink: 5,
  rotateLead: 0,
  hideHandCount: 0,
  cardRecorder: 1,
};

/** What the owner of a room has chosen. */
export const roomRules = (asked: Fields): RunfastRules => ({
  ...coinTableRules,
  mustPlay: asked.bit('mustplay'),
  bombBase: Math.max(0, asked.number('bombbase')),
  tripleABomb: asked.bit('tripleabomb'),
  adventure: asked.bit('adventureenabled'),
  mustHeart3: asked.bit('mustheart3'),
  singleLose: asked.bit('singlelose'),
  shuaiWei: asked.bit('shuaiwei'),
  rotateLead: asked.bit('rotatelead'),
  hideHandCount: asked.bit('hidehandcount'),
  cardRecorder: asked.bit('cardrecorder'),
});
