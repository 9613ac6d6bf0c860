/*
 * Builds the rule pages of the help window as pictures. A page is a list of blocks handed to
 * rulePage in reading order: a heading, a paragraph of text, or an example that pairs a name with
 * cards and sometimes a note. The pages pass one common width and no height, whereas the table
 * background among them states both its measures itself. The pages for Stare form a list of their
 * own, apart from those of the other games.
 */
import { rulePage } from '../draw/page';
import { drawTable } from '../draw/table';
import { windowTitle } from '../draw/titles';
import { picture, type Recipe } from '../recipe';

/**
 * Common width of the rule pages. In their examples cards are words separated by spaces, suit
 * letter first and rank after it: 's10' is the ten of spades and 'sj' the jack, while 'j1' and
 * 'j2', with the j in front, are the jokers. An example has to agree with its note: 's5 h5 d6 c6'
 * shows just the two pairs that '两对起' asks for. A card may occur twice in the Guandan examples, as
 * 's8' does in the bomb of six, because that game uses two packs.
 */
const WIDTH = 800;

/** The rule pages of the help window; those of Guandan and Stare have no other text. */
export const rulePages: Recipe[] = [
  windowTitle('help_title.png', '规则说明'),
  rulePage('productview_ld_rule_01.png', WIDTH, [
    { heading: '牌型' },
    { example: '火箭', cards: 'j1 j2', note: '两张王，最大的牌' },
    { example: '炸弹', cards: 's8 h8 c8 d8', note: '除火箭外，可管任何牌型' },
    { example: '三带一', cards: 's9 h9 c9 d4', note: '也可带一对' },
    { example: '顺子', cards: 'd5 s6 h7 c8 s9', note: '五张起，2 和王不能连' },
    { example: '连对', cards: 'h3 s3 d4 c4 h5 s5', note: '三对起' },
    { example: '飞机', cards: 's10 h10 d10 sj hj cj d3 s6', note: '可带同数量的单张或对子' },
  ]),
  rulePage('module_productview.png', WIDTH, [
    { heading: '叫分与胜负' },
    {
      text: '轮流叫 1 至 3 分，分高者为地主，多拿三张底牌并先出牌。地主先出完则地主胜，任一农民先出完则农民胜。',
    },
    { text: '每出一个炸弹或火箭，倍数翻倍。' },
  ]),
  rulePage('module_productview_new.png', WIDTH, [
    { heading: '不洗牌' },
    { text: '叫分与经典玩法相同。牌不彻底打乱，成套的牌更多，炸弹也更多。' },
    { example: '炸弹', cards: 'sk hk ck dk' },
  ]),
  rulePage('module_runfast_rule.png', WIDTH, [
    { heading: '常见牌型' },
    { example: '连对', cards: 's5 h5 d6 c6', note: '两对起' },
    { example: '三带二', cards: 's9 h9 c9 d4 s6' },
    { example: '顺子', cards: 'h3 s4 d5 c6 h7', note: '五张起，2 不能连' },
    { example: '炸弹', cards: 's8 h8 c8 d8' },
  ]),
  rulePage('productrule_guandan.png', WIDTH, [{ heading: '掼蛋：四人两副牌，对家是队友' }]),
  rulePage('productrule_guandan_img_jbgz.png', WIDTH, [
    { heading: '基本规则' },
    {
      text: '两副牌共 108 张，每人 27 张。坐在对面的两人为一队，先把牌出完的人为头游，然后是二游、三游、末游。',
    },
    { heading: '级牌' },
    { text: '每局有一个级数，同点数的牌叫级牌，比 A 大，比王小。' },
    { example: '逢人配', cards: 'h2', note: '红桃级牌，可当王以外的任意牌' },
  ]),
  rulePage('productrule_guandan_img_pxjs01.png', WIDTH, [
    { heading: '普通牌型' },
    { example: '三带二', cards: 's9 h9 c9 d4 s4' },
    { example: '顺子', cards: 'd5 s6 h7 c8 s9', note: '必须是五张' },
    { example: '连对', cards: 'h3 s3 d4 c4 h5 s5', note: '必须是三对' },
    { example: '钢板', cards: 's6 h6 d6 s7 h7 c7', note: '两个相连的三张' },
  ]),
  rulePage('productrule_guandan_img_pxjs02.png', WIDTH, [
    { heading: '炸弹，从大到小' },
    { example: '天王炸', cards: 'j1 j1 j2 j2' },
    { example: '六张以上', cards: 's8 h8 c8 d8 s8 h8', note: '张数多的更大' },
    { example: '同花顺', cards: 's5 s6 s7 s8 s9' },
    { example: '五张', cards: 'sq hq cq dq sq' },
    { example: '四张', cards: 'sa ha ca da' },
  ]),
  rulePage('productrule_guandan_img_xsjx.png', WIDTH, [
    { heading: '升级' },
    { text: '打升级的牌桌上，头游一队升级：队友是二游升三级，是三游升两级，是末游升一级。金币场一直打 2。' },
  ]),
  rulePage('productrule_guandan_img_jggz.png', WIDTH, [
    { heading: '进贡与还贡' },
    {
      text: '下一局开始时，上局的末游把最大的一张牌（红桃级牌除外）贡给头游，头游还一张 10 或更小的牌。一队两人都落在最后时，两人都要进贡。',
    },
    { heading: '抗贡' },
    { text: '进贡的一方拿到两张大王，可以不进贡，由头游先出牌。' },
  ]),
  rulePage('productrule_guandan_img_tssm.png', WIDTH, [
    { heading: '接风' },
    { text: '一人出完最后的牌而无人管上时，由他的队友接着出牌。' },
  ]),
  picture('new_product_bg_gdyx.jpg', 820, 420, () =>
    drawTable(820, 420, { light: '#7d5cae', main: '#4d3684', deep: '#20153f', line: '#f0cf94' }),
  ),
];

/**
 * Blocks cannot be copied over from the other games, since the same names have other limits here:
 * three equal cards are already a bomb, a straight starts at three cards and a run of pairs at two
 * pairs, where the first page above asks for four, five and three. The numbers stand in plain text
 * and are drawn into the picture, so nothing ties them to the rules that the game applies; when
 * those change, the strings have to be edited by hand.
 */
export const stareRulePages: Recipe[] = [
  rulePage('productview_gdy_rule_txt2.png', WIDTH, [
    { heading: '玩法' },
    {
      text: '三人对局，庄家拿 6 张牌先出，另外两家拿 5 张。其他两家都接不上时，每人摸一张牌，由最后出牌的人再出。先出完手牌的人获胜。',
    },
    { heading: '怎么接牌' },
    {
      text: '接牌要同牌型、同张数，并且正好大一点：上家出 5，只能接 6、2 或炸弹。一对 2 可以管任意对子，炸弹可以管任何牌。',
    },
    { heading: '倍数' },
    {
      text: '每出一个炸弹，倍数翻倍。一张牌都没出（庄家只出过一次）的人输双倍。最后翻开五张宝牌，凑成牌型再加倍。',
    },
  ]),
  rulePage('productview_gdy_rule_txt3.png', WIDTH, [
    { heading: '赖子' },
    { text: '王是赖子，可以当作任意一张牌。先出时不能只出王，除非手里只剩王；接牌时，三张以上的王是炸弹。' },
    { heading: '牌型' },
    { example: '炸弹', cards: 's9 h9 d9', note: '三张起，张数多的更大，能管其他任何牌型' },
    { example: '顺子', cards: 's4 h5 d6', note: '三张起，2 不能连' },
    { example: '连对', cards: 's7 h7 d8 c8', note: '两对起' },
  ]),
];
