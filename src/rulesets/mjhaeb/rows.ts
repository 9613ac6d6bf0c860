/** What a build has to know of these rules: its bundles. Their code is fetched with the first table. */
export const mjhaeb = {
  module_mjhaeb: {
    depends: ['module_mahjonglocal_common'],
    'startGameCodeNode_mjhaeb.prefab': () => import('./startGameCodeNode_mjhaeb.prefab'),
    'HAEBHelpView.prefab': () => import('./HAEBHelpView.prefab'),
    'HaebCharacterInfo.prefab': () => import('./HaebCharacterInfo.prefab'),
    'mjhaebScene.prefab': () => import('./mjhaebScene.prefab'),
    'exchangeview.prefab': () => import('./exchangeview.prefab'),
  },
};
