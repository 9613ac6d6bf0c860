/*
 * Guards two agreements between the shared table code and the rule sets' views. The first test
 * builds a table from very few nodes and takes the seats and the waits through their calls, so a
 * node newly required by those calls makes it fail. The second reads the sources as text and lists
 * the hooks that nobody calls, which must be exactly the few named there.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { Side } from '../../../core/defs/MahjongDef';
import { instantiate } from '../../../engine/instantiate';
import { label } from '../../../engine/label';
import { node, prefab } from '../../../engine/prefab';
import { canvas } from '../../../engine/scene';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { layout } from '../../../engine/widgets/Layout';
import { HandHooks } from './hands/HandHooks';
import { CharacterManager } from './seats/CharacterManager';
import { TableHooks } from './table/TableHooks';
import { h, openTable, tile } from './testTable';
import { TingInfoLayer } from './ting/TingInfoLayer';

test("a rule set's own seats and waits need only what every table has", async () => {
  const { data } = await openTable('1w 1w 1w 2w 3w 4w 5w 6w 7w 8w 9w 9w 9w 9w');
  const head = node(
    'avatar',
    {},
    [],
    [node('bg_kuang'), node('mask', {}, [], [node('img', {}, [sprite()])])],
  );
  // These seats have no labels for name or score, so writing to them must pass quietly.
  const seats = [0, 1, 2, 3].map((side) => node(`character${side}`, {}, [], [head, node('dealer')]));
  const tiles = node('tileGroupView', {}, [layout({})]);
  const waits = [
    node('tingBtn', {}, [button()]),
    node('tingView', {}, [], [tiles, node('totalTile', {}, [label({})])]),
    node('tingViewSmall', {}, [], [tiles]),
  ];
  // Only the nodes are built here; the components are added below, and each needs its `onInit`
  // before use.
  const root = instantiate(prefab('table', {}, [], [...seats, node('tingInfoLayer', {}, [], waits)]));
  canvas.addChild(root);

  const manager = root.addComponent(CharacterManager);
  manager.onInit();
  manager.initData();
  manager.refresDiscardSide(Side.SIDE_LEFT);
  // The light isn't among the nodes above. A seat makes it under 'bg_kuang' when first asked, even
  // if only to hide it, so both lookups find one.
  const isLit = (side: Side) => root.child(`character${side}/avatar/bg_kuang/discard_effect`).active;
  expect([isLit(Side.SIDE_LEFT), isLit(Side.SIDE_RIGHT)]).toEqual([true, false]);

  // Throwing a 9w from these fourteen tiles leaves a wait for 1w. That is the one entry recorded,
  // hence the single tile expected in the group.
  const discard = tile('9w');
  data
    .getMyCallData()
    .setCallTilesAndHuResult(new Map([[discard, [{ huId: tile('1w'), fan: 8, hutypes: [] }]]]));
  data.getMyCallData().setMyCallTileId(discard);
  const layer = root.child('tingInfoLayer').addComponent(TingInfoLayer);
  layer.onInit();
  layer.showAutoHuBtn(true);
  layer.showTingView();
  // Gives the view time to fill its group before the tiles are counted.
  await h.advance(50);
  expect(root.child('tingInfoLayer/tingView/tileGroupView').children).toHaveLength(1);
  layer.reset();
});

test('what a rule set may answer is asked, though here mostly nothing comes of it', () => {
  // The path starts at the working directory, so the tests have to run from the project's root.
  const files = readdirSync('src/games/mahjong', { recursive: true, encoding: 'utf8' });
  // Test files are left out, so a hook that only a test calls still counts as unasked.
  const code = files
    .filter((name) => /(?<!\.test)\.ts$/.test(name))
    .map((name) => readFileSync(`src/games/mahjong/${name}`, 'utf8'))
    .join('\n');
  const hooks = [TableHooks, HandHooks].flatMap(({ prototype }) => Object.getOwnPropertyNames(prototype));
  // A call needs a dot before the name, so a mere definition doesn't count. Neither does a call
  // through `super`, which only passes an override on.
  const unasked = hooks.filter(
    (name) => name !== 'constructor' && !new RegExp(`(?<!super)\\.${name}\\b`).test(code),
  );
  // Only the rules know when: their own views call these.
  expect(unasked.sort()).toEqual(['doBumaDelete', 'doZimoQingPeng', 'doZimoQingYiSe']);
});
