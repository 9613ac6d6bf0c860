/*
 * Describes four tabs and a column of pictures for each. A page must bear the name of its tab's
 * key, since GuanDanRuleView shows the page whose name equals the chosen tab.
 */
import { node } from '../../engine/prefab';
import { GuanDanRuleView } from './GuanDanRuleView';
import { column, rulePicture, togglePage } from './rulePage';

/**
 * The empty part of the basic page gives "productrule_guandan.png".
 */
const page = (name: string, ...pictures: string[]) =>
  node(
    name,
    { width: 800 },
    [column()],
    pictures.map((part) => rulePicture(`productrule_guandan${part}.png`)),
  );

export default togglePage(
  'GuanDanRuleView',
  GuanDanRuleView,
  { basic: '基本规则', cardtype: '牌型介绍', jsfs: '升级接风', jggz: '进贡规则' },
  [
    page('basic', '', '_img_jbgz'),
    page('cardtype', '_img_pxjs01', '_img_pxjs02'),
    page('jsfs', '_img_xsjx', '_img_tssm'),
    page('jggz', '_img_jggz'),
  ],
);
