import { readArtFile } from '../../art';
import { createServer, type Server } from '../../server/Server';
import { drawDialect, plain } from '../../server/wire/dialect';
import { launch } from '../../src/app/launch/launch';
import { seededRandom } from '../../src/cards/deck';
import { clock } from '../../src/engine/headless/clock';
import { type Harness, headless } from '../../src/engine/headless/headless';
import type { HeadlessPorts } from '../../src/engine/headless/ports';
import { headlessHost } from '../../src/host/headless/host';
import { type Host, installHost } from '../../src/host/host';
import { sceneManager } from '../../src/ui/SceneManager';

export interface HeadlessClient {
  h: Harness;
  server: Server;
  host: Host;
  /** Waits until that scene is the current one. */
  scene(name: string, ms?: number): Promise<void>;
}

interface ClientOptions {
  seed?: number;
  /** What it runs on, where that's no browser. */
  on?: Partial<Host>;
  /** Activities open by themselves in the lobby. Most journeys go without. */
  hasPopups?: boolean;
  /** On each line the server writes in another way. With an odd seed it has ids of 64 bits. */
  isForeign?: boolean;
}

/** The program has got a name wrong, or nobody handles a message: no bad line and no lost file explains that. */
const slips =
  /资源不存在|dose not exist|Animation: .* not found|slot is null|sf is null|no row for|no handle function/;

/** The program silences its log. These lines are heard all the same, and `quietLog.ts` lets no journey pass with one. */
function hearSlips(ports: HeadlessPorts): void {
  ports.console = new Proxy(ports.console, {
    set(console, name, silent) {
      const level = name as keyof typeof console;
      const write = console[level];
      console[level] = (...items: unknown[]) => (slips.test(items.join(' ')) ? write : silent)(...items);
      return true;
    },
  });
}

/** The whole client without a screen, against a game server in the same process. One in a process. */
export async function openClient({
  seed = 1,
  on = {},
  hasPopups = false,
  isForeign = false,
}: ClientOptions = {}): Promise<HeadlessClient> {
  const hasLongIds = isForeign && seed % 2 === 1;
  const server = createServer({ clock, seed, uidsFrom: hasLongIds ? 7_301_234_567_890_000_000n : 0n });
  const random = seededRandom(seed);
  const connect = () => server.connect(isForeign ? drawDialect(random, hasLongIds) : plain);
  server.activities.isQuiet = !hasPopups;
  const host = headlessHost({ openSocket: connect, ...on });
  installHost(host);
  const h = await headless({
    seed,
    readFile: (address, kind) => {
      if (kind !== 'text') return null;
      const file = readArtFile(address.replace('art/', ''));
      return file ? String(file.data) : null;
    },
  });
  hearSlips(h.ports);
  launch();
  const scene = async (name: string, ms = 10_000) => {
    await h.until(() => sceneManager.getCurSceneData()?.prefabName === `${name}.prefab`, ms);
  };
  return { h, server, host, scene };
}
