/*
 * Holds the art index to what the client asks for, then holds the drawn sheets to limits of form
 * and size. The index is flattened once into rows of name, bundle, path and spot, which the tests
 * on computed and repeated names share. The other index tests read the bundles directly, as they
 * need exact paths or the sheet sizes. The sheet tests draw each SVG as text and inspect it with
 * regular expressions, without a browser.
 */
import { describe, expect, it } from 'vitest';
import { artIndex, drawSheet, sheetFiles } from '.';

const bundles = Object.entries(artIndex);

/** Everything by the name that the client asks for, a row for each place where it lies. */
const named = bundles.flatMap(([bundle, { pictures, atlases }]) => [
  ...Object.entries(pictures).map(([path, spot]) => ({ name: path.split('/').pop()!, bundle, path, spot })),
  ...Object.entries(atlases).flatMap(([path, frames]) =>
    Object.entries(frames).map(([frame, spot]) => ({ name: `${frame}.png`, bundle, path, spot })),
  ),
]);

/**
 * Both ends count: `numbers(0, 20)` gives 21 values.
 */
const numbers = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);
/**
 * Each point is used for two frames, one with `r` and one with `b`, so these 13 entries stand for
 * 26 names.
 */
const points = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '10', 'j', 'q', 'k'];
const calls = ['buchu', 'bujiao', '1fen', '2fen', '3fen'];

describe('the index', () => {
  // The two `%s` in the title take the bundle and the path. The names are passed as third argument
  // but not printed.
  it.each<[bundle: string, path: string, names: string[]]>([
    [
      'module_poker_common',
      'img/card.plist',
      [
        ...['card_face_holder', 'card_back', 'mark_card_win', 'card__lord_bottom_card_mask'],
        ...points.flatMap((point) => [`card_number_r_${point}`, `card_number_b_${point}`]),
        ...['diamond', 'club', 'heart', 'spade'].map((suit) => `card_style_${suit}`),
        ...['card_face_joker1', 'card_face_joker2', 'card_face_jok_mini_r', 'card_face_jok_mini_b'],
      ],
    ],
    [
      'module_ddz',
      'img/lordplayview_ui.plist',
      [
        ...[
          'playview_sign_dz',
          'playview_ui_icon_jiabei',
          'playview_qipao_jiabei',
          'playview_qipao_jiabei_right',
        ],
        ...calls.flatMap((call) => [`playview_qipao_text_${call}`, `playview_qipao_text_${call}_right`]),
      ],
    ],
    ['module_ddz', 'img/module_lord_partner.plist', ['lord_partner_btn_bjb', 'lord_partner_btn_jb']],
  ])('holds the frames of %s %s', (bundle, path, names) => {
    // Further frames are allowed, a lacking one is not. Frame names carry no extension, because an
    // atlas is entered without it. An atlas that is absent altogether makes `Object.keys` throw,
    // which fails the test too.
    expect(Object.keys(artIndex[bundle]!.atlases[path]!)).toEqual(expect.arrayContaining(names));
  });

  it.each<[bundle: string, paths: string[]]>([
    [
      'module_ddz',
      [
        'bg_zyz_1.jpg',
        'button_yellow.png',
        'button_green.png',
        'button_gray.png',
        'btn_red.png',
        'countdown_timer_orange.png',
        'countdown_timer_red.png',
      ],
    ],
    [
      'module_poker_common',
      [
        'topbar_image_bg.png',
        'tv_image_bg.png',
        'card_image_back.png',
        'card_image_Big_joker.png',
        'card_image_small_joker.png',
        'zd_ddz_sp_zd.png',
      ],
    ],
    ['module_game_common', ['common_result_btn_back.png']],
    ['module_login_common', ['tipwindow_btn_qr.png', 'tipwindow_btn_qx.png', 'tipwindow_btn_chongzhi.png']],
  ])('holds the pictures of %s', (bundle, names) => {
    // Single pictures keep their extension and must lie right in `img`; the same name in a
    // subfolder doesn't count.
    expect(Object.keys(artIndex[bundle]!.pictures)).toEqual(
      expect.arrayContaining(names.map((name) => `img/${name}`)),
    );
  });

  it('knows the pictures whose names the client computes', () => {
    // 83 heads, 42 badges and labels, 30 honours and 6 mascots. The zeros in the honours are fixed
    // text, which works as tiers and steps stay below ten: `honor_06_05.png`.
    const computed = [
      ...numbers(1, 83).map((n) => `head_${n}.png`),
      ...numbers(0, 20).flatMap((n) => [`ui_vip_badge_${n}.png`, `ui_vip_label_${n}.png`]),
      ...numbers(1, 6).flatMap((tier) => numbers(1, 5).map((step) => `honor_0${tier}_0${step}.png`)),
      ...[
        'cloud_dreamer',
        'drum_celebrant',
        'fan_strategist',
        'lantern_dancer',
        'tea_host',
        'trophy_sprinter',
      ].map((mascot) => `match_view_mascot_${mascot}.png`),
    ];
    // Bundle and folder are ignored here; it is enough that a name lies somewhere.
    expect(named.map(({ name }) => name)).toEqual(expect.arrayContaining(computed));
  });

  it('gives no name twice', () => {
    const names = named.map(({ name }) => name);
    // `indexOf` finds the first place of a name, so each later one is reported. Frames got `.png`
    // in `named`, so a frame `a` clashes with a picture `a.png`, even across bundles.
    expect(names.filter((name, i) => names.indexOf(name) !== i)).toEqual([]);
  });

  it('keeps the pictures of a sheet apart', () => {
    for (const [bundle, { sheets, pictures, atlases, fonts }] of bundles) {
      // Regions of skeletons are left out, since skeletons can share a picture and would then seem
      // to overlap.
      const spots = [
        ...Object.values(pictures),
        ...Object.values(atlases).flatMap((frames) => Object.values(frames)),
        ...Object.values(fonts).flatMap((font) => Object.values(font.glyphs)),
      ];
      for (const [i, a] of spots.entries()) {
        // A spot names its sheet by its place in the list of its own bundle, so the number means
        // nothing in another bundle.
        const sheet = sheets[a.sheet]!;
        const isInside =
          a.x >= 0 && a.y >= 0 && a.x + a.width <= sheet.width && a.y + a.height <= sheet.height;
        expect(isInside, `${bundle}: spot ${i} lies on its sheet`).toBe(true);
        // `k > i` tries each pair once and keeps a spot from meeting itself. The strict
        // comparisons let neighbours touch: one that covers 0 to 10 and one that starts at 10
        // don't overlap.
        const other = spots.findIndex(
          (b, k) =>
            k > i &&
            a.sheet === b.sheet &&
            a.x < b.x + b.width &&
            b.x < a.x + a.width &&
            a.y < b.y + b.height &&
            b.y < a.y + a.height,
        );
        expect(other, `${bundle}: spot ${i} overlaps another`).toBe(-1);
      }
    }
  });
});

describe('the sheets', () => {
  it('are small enough for phones, which draw them at twice their size', () => {
    const all = bundles.flatMap(([, { sheets }]) => sheets);
    // A side of exactly 2048 passes, which makes 4096 when doubled.
    expect(all.filter(({ width, height }) => Math.max(width, height) > 2048)).toEqual([]);
  });

  it.each(sheetFiles())('%s is sound SVG', (file) => {
    const svg = drawSheet(file);
    expect(openTags(svg)).toEqual([]);
    // The last part finds a bare `&`: `&amp;` passes, `a & b` doesn't.
    expect(svg).not.toMatch(/undefined|NaN|&(?!\w+;)/);
    const ids = [...svg.matchAll(/ id="(\w+)"/g)].map((found) => found[1]);
    const used = [...svg.matchAll(/url\(#(\w+)\)/g)].map((found) => found[1]);
    // A reference must find its id in the same sheet. An id that nothing uses is no failure.
    expect(used.filter((id) => !ids.includes(id))).toEqual([]);
  });

  it('keep the lobby and a table to few and small files', () => {
    const filesOf = (...names: string[]) => [
      ...new Set(names.flatMap((name) => artIndex[name]!.sheets.map((sheet) => sheet.file))),
    ];
    const lobby = filesOf('module_hallscene', 'module_hall_common', 'module_dress', 'module_poker_common');
    // Sheets that came with the lobby, such as those of `module_poker_common`, count once and not
    // again for the table.
    const table = filesOf('module_ddz', 'module_poker_common').filter((file) => !lobby.includes(file));
    expect(lobby.length).toBeLessThanOrEqual(7);
    expect(table.length).toBeLessThanOrEqual(6);
    const bytes = [...lobby, ...table].reduce((sum, file) => sum + Buffer.byteLength(drawSheet(file)), 0);
    expect(bytes).toBeLessThan(1.5 * 1024 * 1024);
  });
});

/** Tags without their end, or the first end that doesn't fit. */
function openTags(svg: string): string[] {
  // A stack: `<g><path/></g>` pushes `g`, skips `path` and pops `g`, which leaves it empty.
  const open: string[] = [];
  for (const [, end, name, empty] of svg.matchAll(/<(\/?)(\w+)(?:\s+[\w:-]+="[^"<]*")*\s*(\/?)>/g)) {
    if (empty) continue;
    if (!end) open.push(name!);
    else if (open.pop() !== name) return [`</${name}>`];
  }
  // The pattern passes over what it can't read, such as an attribute without quotes. Comparing its
  // matches with the number of `<` brings that to light.
  const tags = svg.match(/</g)!.length;
  const read = svg.match(/<(\/?)(\w+)(?:\s+[\w:-]+="[^"<]*")*\s*(\/?)>/g)!.length;
  return tags === read ? open : [...open, `${tags - read} tags can't be read`];
}
