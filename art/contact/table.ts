/*
 * Composes a Dou Di Zhu table from single frames: background and top bar, bottom cards, three
 * seats, the cards just played, clock, buttons and the own hand. Cards are given as short codes, a
 * suit letter and a point, from which the names of their pictures are built. The helpers take the
 * middle of what they draw, counted from the middle of the stage with y up. The order of calls is
 * the order of drawing, so in a fan each card lies over the one to its left.
 */
import { type Suit, suits } from '../draw/suits';
import { color, type SkinName, skin } from '../theme';
import { Stage } from './stage';

/**
 * Finds a suit by its first letter. A letter that fits none gives undefined, and the picture names
 * built from it have no match in the index.
 */
const suitOf = (letter: string): Suit => suits.find((suit) => suit.startsWith(letter))!;
const colorOf = (suit: Suit) => (suit === 'heart' || suit === 'diamond' ? 'r' : 'b');

/** Places of a card's frames, from its middle, as the tables lay them out. */
const layouts = {
  hand: { scale: 1, number: [-65, 95], large: [30, -40], small: [-45, 20] },
  played: { scale: 0.7, number: [-47, 64], large: [15, -24], small: [-33, 10] },
} as const;

/** A card put together from its frames: "s10" is the ten of spades, "big" and "small" are the jokers. */
function card(stage: Stage, code: string, x: number, y: number, kind: keyof typeof layouts): void {
  const { scale, number, large, small } = layouts[kind];
  // The number hangs from its upper left corner, so "7" and "10" start at the same left edge; the
  // suit signs are placed by their middles.
  const corner = { scale, anchor: [0, 0] as [number, number] };
  stage.picture('card_face_holder.png', x, y, { scale });
  // Has to come before the suit is read: "small" would otherwise pass as a spade with the point
  // "mall".
  if (code === 'big' || code === 'small') {
    stage.picture(`card_face_joker${code === 'big' ? 1 : 2}.png`, x + number[0], y + number[1], corner);
    return;
  }
  const suit = suitOf(code[0]!);
  const point = code.slice(1);
  // "hk" shows card_court_heart_k.png, while "h10" shows the large suit sign,
  // card_style_heart.png. The ace is written as 1.
  const picture = 'jqk'.includes(point) ? `card_court_${suit}_${point}.png` : `card_style_${suit}.png`;
  stage
    .picture(picture, x + large[0], y + large[1], { scale })
    .picture(`card_style_${suit}.png`, x + small[0], y + small[1], { scale: scale / 2 })
    .picture(`card_number_${colorOf(suit)}_${point}.png`, x + number[0], y + number[1], corner);
}

/**
 * The small cards in the top bar show only a number and a suit sign. The code needs a suit letter;
 * jokers have no branch here.
 */
function bottomCard(stage: Stage, code: string, x: number, y: number): void {
  const suit = suitOf(code[0]!);
  // Width and height are both set, so the card is squeezed to 54 x 40 whatever its own
  // proportions.
  stage
    .picture('card_face_holder.png', x, y, { width: 54, height: 40 })
    .picture(`card_number_${colorOf(suit)}_${code.slice(1)}.png`, x - 12, y, { scale: 0.56 })
    .picture(`card_style_${suit}.png`, x + 12, y - 1, { scale: 0.3 });
}

interface Seat {
  x: number;
  y: number;
  head: number;
  name: string;
  score: string;
  isLandlord?: boolean;
  /** Remaining cards, and on which side of the head they stand. */
  cards?: { count: number; dx: number };
}

/**
 * The ring comes after the round head to cover its rim, and the landlord's sign after both.
 */
function seat(stage: Stage, { x, y, head, name, score, isLandlord, cards }: Seat): void {
  stage
    .picture(`head_${head}.png`, x, y, { width: 92, height: 92, round: true })
    .picture('txk_m_01.png', x - 1, y - 2)
    .picture('tv_image_bg.png', x, y - 88, { width: 132, height: 62 })
    .text(name, x, y - 74, { size: 21 })
    .text(score, x, y - 102, { size: 21, fill: color.lamp });
  if (isLandlord) stage.picture('playview_sign_dz.png', x - 36, y + 36);
  // The own seat gives no count, as its cards lie open below.
  if (!cards) return;
  stage
    .picture('ddz_handNumBg.png', x + cards.dx, y - 34)
    .text(`${cards.count}`, x + cards.dx, y - 33, { size: 27, outline: color.night });
}

/**
 * The text sits 4 units above the middle of the button.
 */
const button = (stage: Stage, tone: SkinName, text: string, x: number) =>
  stage.picture(`button_${tone}.png`, x, -72).text(text, x, -68, { size: 32, fill: skin[tone].text });

/**
 * Seventeen cards. The ninth, at index 8, is the middle of the fan, which runs from -552 to 552.
 */
const hand = 'big small s2 h2 s1 d1 hk cq dq sj h10 c10 d10 s8 d7 c5 sk'.split(' ');
/**
 * Chosen cards, three tens and a five, stand 35 units higher than the rest. They are found by
 * code, so each must be spelled as in `hand`.
 */
const raised = ['h10', 'c10', 'd10', 'c5'];

/** A Dou Di Zhu table in the middle of a hand, the own seat to follow. */
export function tableScreen(width: number): Stage {
  const stage = new Stage(width, 720);
  const edge = width / 2;
  stage
    .picture('bg_zyz_1.jpg', 0, 0, { width })
    .picture('topbar_image_bg.png', 0, 328, { width: 340 })
    .picture('ddz_baseScoreNode.png', -121, 328)
    .text('10', -104, 328, { size: 26 })
    .picture('ddz_multiNumNode.png', 121, 328)
    .text('12', 138, 328, { size: 26 });
  // Centred at -55, 0 and 55.
  for (const [i, code] of ['h7', 'sq', 'd3'].entries()) bottomCard(stage, code, (i - 1) * 55, 328);

  seat(stage, {
    x: 92 - edge,
    y: 186,
    head: 2,
    name: '竹影清风',
    score: '12.6万',
    isLandlord: true,
    cards: { count: 14, dx: 78 },
  });
  seat(stage, {
    x: edge - 92,
    y: 186,
    head: 5,
    name: '小狐仙',
    score: '8,430',
    cards: { count: 11, dx: -78 },
  });
  seat(stage, { x: 92 - edge, y: -12, head: 49, name: '灯下客', score: '25,800' });
  for (const [i, code] of ['s9', 'h9', 'c9', 'dk'].entries())
    card(stage, code, 250 - edge + i * 43, 158, 'played');
  stage.picture('playview_qipao_text_buchu_right.png', edge - 236, 214);

  stage
    .picture('countdown_timer_orange.png', 0, 12)
    .figures('module_ddz', 'fnt/playview_clock_num_normal_fnt.fnt', '12', 0, 8);
  button(stage, 'yellow', '不出', -190);
  button(stage, 'yellow', '提示', 0);
  button(stage, 'green', '出牌', 190);
  // Drawn from left to right: the numbers sit at the left of the cards, where the next card
  // doesn't hide them.
  for (const [i, code] of hand.entries())
    card(stage, code, (i - 8) * 69, raised.includes(code) ? -217 : -252, 'hand');
  return stage;
}
