/*
 * Composes the lobby, the match list and a question window as stages 720 high and of any width.
 * Places count from the middle with y up, so whatever is reckoned from `edge`, half the width,
 * keeps its distance to a side, while the rest stays centred. Marks are drawn in the order they
 * are added, so backgrounds come first and flags, fingers and buttons after what they lie on. The
 * window is put over a finished match list. A picture name that the index lacks throws at once.
 */
import { color, skin } from '../theme';
import { Stage } from './stage';

/** Coins and ingots with their plus buttons; `x` is the middle of the first. */
function purses(stage: Stage, x: number, y: number): void {
  // The keys are part of the file names, and their order is the order on the screen.
  const amounts = { gold: '128600', yuanbao: '680' };
  for (const [i, [name, amount]] of Object.entries(amounts).entries()) {
    // With x = 300 the second purse is centred at 518 and its plus button at 598.
    const at = x + i * 218;
    stage
      .picture(`hall_common_${name}.png`, at, y)
      .text(amount, at + 6, y, { size: 25 })
      .picture('ui_add.png', at + 80, y);
  }
}

/** The lobby; the place of the host at the left is taken by one of the guests. */
export function lobbyScreen(width: number): Stage {
  const stage = new Stage(width, 720);
  const edge = width / 2;
  // The background grows with the width, and the figure's distance from the left edge with it: 232
  // at a width of 1280, 290 at 1600. So it keeps its place on the scene.
  const cover = width / 1280;
  const outlined = { align: 'left', outline: color.umber } as const;
  stage
    .picture('hallscene_background.jpg', 0, 0, { scale: cover })
    .picture('match_view_mascot_tea_host.png', 232 * cover - edge, -96, { scale: 1.75 })
    .picture('head_2.png', 62 - edge, 300, { width: 84, height: 84, round: true })
    .picture('txk_m_01.png', 61 - edge, 298)
    .text('竹影清风', 122 - edge, 318, { size: 25, ...outlined })
    .text('ID: 204861', 122 - edge, 284, { size: 20, fill: '#f1d7b0', ...outlined })
    .picture('ui_vip_badge_7.png', 290 - edge, 318)
    .picture('ui_vip_label_7.png', 290 - edge, 319)
    .picture('ui_redflag.png', 330 - edge, 334);
  // Returns nothing, so it stands between two chains instead of inside one.
  purses(stage, 450 - edge, 312);
  // Listed from the right edge inwards: the row below steps by -86, so the second sign stands at
  // edge - 142.
  const signs = ['Activity', 'Welfare', 'SuperVip', 'PiggyBank', 'Mahjong'].map(
    (name) => `hallscene_Btn${name}.png`,
  );
  // Two rows of three, their middles at x = -60, 210 and 480 whatever the width.
  const games = ['Guandan', 'Jdlord', 'Runfast', 'Stare', 'Bxp', 'FD'].map(
    (name) => `hallscene_Btn${name}.png`,
  );
  return stage
    .row(signs, edge - 56, 306, [-86, 0])
    .picture('ui_redflag.png', edge - 112, 338)
    .row(games.slice(0, 3), -60, 105, [270, 0])
    .row(games.slice(3), -60, -125, [270, 0])
    .picture('hallscene_fastplay.png', edge - 170, -302)
    .text('掼蛋-新手场', edge - 152, -322, { size: 21, fill: skin.yellow.text })
    .picture('hallscene_BtnMall.png', 80 - edge, -304);
}

/**
 * Title, mascot as named in its file, players online, and condition of entry or starting time. The
 * order matters: the fourth offer gets a different card by its index.
 */
const offers = [
  ['新手场', 'tea_host', '1,208', '1000 以上'],
  ['初级场', 'fan_strategist', '864', '1 万以上'],
  ['中级场', 'lantern_dancer', '512', '5 万以上'],
  ['好运赛', 'trophy_sprinter', '96', '今日 20:30'],
] as const;

/** The match list of one game. */
export function matchScreen(width: number): Stage {
  const stage = new Stage(width, 720);
  const edge = width / 2;
  stage
    .picture('hall_common_bg.jpg', 0, 0, { scale: width / 1280 })
    .picture('match_topNode.png', 0, 322, { width })
    .picture('ui_back.png', 50 - edge, 324)
    .text('斗地主', 96 - edge, 325, { size: 36, align: 'left', family: 'title', fill: color.glow })
    .picture('ui_help.png', 246 - edge, 324);
  // Reckoned from the middle here, unlike the lobby, where the purses keep their distance to the
  // left edge.
  purses(stage, 300, 324);
  stage.row(
    ['match_toggle_jbc_on.png', 'match_toggle_bsc_off.png', 'match_toggle_dds_off.png'],
    80 - edge,
    134,
    [0, -100],
  );
  for (const [i, [name, mascot, online, condition]] of offers.entries()) {
    // At a width of 1280 the four cards are centred at -328, -45, 238 and 521.
    const x = 312 - edge + i * 283;
    stage
      .picture(i === 3 ? 'match_bgbsc.png' : 'match_bgjbc.png', x, -36)
      .picture(`match_view_mascot_${mascot}.png`, x, 0)
      .text(name, x, 138, { size: 30, fill: color.glow })
      .text(online, x - 62, -148, { size: 22, align: 'left' })
      .text(condition, x, -202, { size: 23, fill: color.lamp });
  }
  return stage.picture('match_guidefinger.png', 380 - edge, -120);
}

/** The match list under a window with a question. */
export const windowScreen = (width: number): Stage =>
  matchScreen(width)
    .picture('ui_mask.png', 0, 0, { width, height: 720 })
    .picture('ui_panel.png', 0, 0, { width: 640, height: 380 })
    .picture('ui_close.png', 300, 170)
    .picture('login_common_tishiTitle.png', 0, 128)
    .text('金币不足，去商城看看？', 0, 30, { size: 28, fill: '#5e3a22' })
    .picture('ui_btn_yellow.png', 155, -110, { width: 230, height: 76 })
    .picture('tipwindow_btn_qr.png', 155, -107)
    .picture('ui_btn_blue.png', -155, -110, { width: 230, height: 76 })
    .picture('tipwindow_btn_qx.png', -155, -107);
