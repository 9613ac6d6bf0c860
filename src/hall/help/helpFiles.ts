/*
 * Collects the names of the files that one game's help needs: its rule prefab, the pictures listed
 * for that prefab, and the assets of its card hands. The picture table is keyed by prefab name, so
 * a picture added to a page needs an entry here too.
 */
import type { GameType } from '../../core/defs/GameDef';
import { ProjectDef } from '../defs/ProjectDef';
import { HelpRemoteResourceConfig } from './HelpRemoteResourceConfig';

/** What each rule page shows. */
const pictures: Readonly<Record<string, readonly string[]>> = {
  'LordProductRuleView.prefab': [
    'productview_ld_rule_01.png',
    'module_productview.png',
    'module_productview_new.png',
  ],
  'RFRuleView.prefab': ['module_runfast_rule.png'],
  'GuanDanRuleView.prefab': [
    'productrule_guandan.png',
    'productrule_guandan_img_jbgz.png',
    'productrule_guandan_img_jggz.png',
    'productrule_guandan_img_pxjs01.png',
    'productrule_guandan_img_pxjs02.png',
    'productrule_guandan_img_tssm.png',
    'productrule_guandan_img_xsjx.png',
  ],
  'GdyProductRuleView.prefab': [
    'productview_gdy_rule_txt2.png',
    'productview_gdy_rule_txt3.png',
    'new_product_bg_gdyx.jpg',
  ],
};

/** The files that the help panel finds loaded when it opens. */
export function helpFiles(type: GameType): string[] {
  const page = ProjectDef.getHelpPrefab(type);
  // A game without a help prefab starts from an empty list; a prefab without an entry brings just
  // itself.
  const files = page ? [page, ...(pictures[page] ?? [])] : [];
  const hands = HelpRemoteResourceConfig.collectPxjsAssets(type);
  // The item prefab comes along only if there are hands: a page with one picture and two hand
  // assets gives five names.
  return hands.length > 0 ? [...files, 'pxjsHelpItem.prefab', ...hands] : files;
}
