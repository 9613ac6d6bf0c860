/*
 * Offers the rule set with openings as entries that are built when asked for; the scene names its
 * view only by the string 'OpeningPlayView', so that file is imported just to register the class.
 */
import { exchangeLayer, GameType, missingLayer, startNode, usualTable } from '../../../../src/rulesets';
import exchangeview from '../../../../src/rulesets/mjhaeb/exchangeview.prefab';
import { OpeningSystem } from './OpeningSystem';
import './OpeningPlayView';

const system = new OpeningSystem('mjhaebScene.prefab');
const table = { bord: [exchangeLayer], above: [missingLayer] };

export const rows = {
  module_openings: {
    depends: ['module_mahjonglocal_common'],
    'startGameCodeNode_mjhaeb.prefab': async () => ({ default: startNode(GameType.MJHAEB, system) }),
    'mjhaebScene.prefab': async () => ({ default: usualTable('mjhaebScene', 'OpeningPlayView', table) }),
    'exchangeview.prefab': async () => ({ default: exchangeview }),
  },
};
