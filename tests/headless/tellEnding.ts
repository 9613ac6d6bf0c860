import { uniq } from 'es-toolkit';
import type { Harness } from '../../src/engine/headless/headless';
import { canvas } from '../../src/engine/scene';
import { contentOf } from '../screens/contentOf';
import { onSound } from './onSound';

const STEP_MS = 200;
/** What goes sooner may be gone before anybody reads it. */
const BRIEF_STEPS = 3;
/** Until the figures have rolled to their ends. */
const REST_MS = 4000;

/** Cards and tiles, whose turn it is, and what all results have. */
const OTHERS =
  /^\S*(card|Card|Tile|tile|hand|clock|Clock|countdown|bg_kuang)|^(\d|landResult|bg_back|btn_exit|btns|crazyjpq): /;
/** Which of several takes is heard is left to chance. */
const TAKE = /(_0?\d|(?<=hu)2)?(\.mp3)?$/;

const look = () => [...contentOf(canvas, () => false).values()].filter((line) => !OTHERS.test(line));

/** What a player sees and hears from now on until a hand's result stands: each line that is new, and the voices. */
export async function tellEnding(h: Harness, isOver: () => boolean): Promise<string> {
  const former = new Set(look());
  const heard: string[] = [];
  const stopListening = onSound((name) => heard.push(name.replace(TAKE, '')));
  const seen = new Map<string, number>();
  for (let rest = REST_MS; rest > 0; rest -= isOver() ? STEP_MS : 0) {
    await h.advance(STEP_MS);
    for (const line of new Set(look())) seen.set(line, (seen.get(line) ?? 0) + 1);
  }
  const news = [...seen].filter(([line, steps]) => steps >= BRIEF_STEPS && !former.has(line));
  stopListening();
  return [...news.map(([line]) => line), `heard: ${uniq(heard).join(' ')}`].join('\n');
}
