/*
 * Draws the half-length figures of the court cards and the jokers as SVG fragments in a space of
 * 104 x 140. A court letter picks the drawing function and the suit picks the colours it is given;
 * the jokers bring their own palette. The figures share one face at a fixed place, so hair, beards
 * and headgear are fitted to those coordinates. The order of the shapes is the order of the
 * layers, from robe and back hair to hat and hands, and moving a line can hide a part or uncover
 * it.
 */
import { color } from '../theme';
import { paint } from './paints';
import { drawSuit, type Suit } from './suits';

/**
 * The same letters as the court entries of `points` in the card drawing, where a point without
 * symbols is cast to this type unchecked.
 */
export type Court = 'j' | 'q' | 'k';

const SKIN = '#fde2c2';
/**
 * Trims the robes of the courts and of the big joker; the small joker puts a grey in its place.
 */
const GOLD = '#e2a83f';

/** The half-length figure of a court card, 104 x 140. */
export function drawCourt(court: Court, suit: Suit): string {
  // The table holds functions, so only the chosen figure is built. The suit goes along beside its
  // colours because the figure also wears the suit's sign on its crown or cap. A letter outside
  // the three would throw here.
  return { j: jack, q: queen, k: king }[court](houses[suit], suit);
}

/**
 * `main` is the robe, `dark` its folds or cuff, and `other` the contrast for panels, jewels or
 * half of the jack's coat. `hair` also colours the brows.
 */
interface Cloth {
  main: string;
  dark: string;
  other: string;
  hair: string;
}

/** Each suit is a family with its own colours and hair. */
const houses: Record<Suit, Cloth> = {
  heart: { main: '#cf3528', dark: '#8d1c1c', other: '#2c4a7c', hair: '#7a4222' },
  diamond: { main: '#dd6a2a', dark: '#9a3a14', other: '#1f7361', hair: '#c98a3a' },
  spade: { main: '#2b4372', dark: '#17233f', other: '#c2372b', hair: '#2b2430' },
  club: { main: '#2a6b58', dark: '#123f35', other: '#7b2f4a', hair: '#5b3a2c' },
};

/**
 * The face spans x 37 to 67 and y 34 to 75, about the middle line x 52. `mouth` is path data in
 * the same coordinates and gets filled, not stroked, so it should be a closed shape. Back hair has
 * to be drawn before this and beard, fringe and hat after it, or the skin would cover them.
 */
const face = (brow: string, mouth: string) => `
  <path d="M37 52C37 40 43 34 52 34C61 34 67 40 67 52C67 65 60 75 52 75C44 75 37 65 37 52Z" fill="${SKIN}"/>
  <path d="M52 53L50.5 61H53.5" fill="none" stroke="#c98a62" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round"/>
  <ellipse cx="42" cy="60" rx="3.6" ry="2.4" fill="#f29c84" opacity=".55"/><ellipse cx="62" cy="60" rx="3.6" ry="2.4" fill="#f29c84" opacity=".55"/>
  <path d="M40.5 53Q44.5 49.5 48 53M56 53Q59.5 49.5 63.5 53" fill="none" stroke="${color.ink}" stroke-width="1.9" stroke-linecap="round"/>
  <circle cx="44.6" cy="53.4" r="1.9" fill="${color.ink}"/><circle cx="59.6" cy="53.4" r="1.9" fill="${color.ink}"/>
  <path d="M40 47.5Q44 45 48 47.2M56 47.2Q60 45 64 47.5" fill="none" stroke="${brow}" stroke-width="1.9" stroke-linecap="round"/>
  <path d="${mouth}" fill="#c4423a"/>`;

/** A row of lozenges down the front of a robe. */
const lozenges = (x: number, from: number, count: number, fill: string) =>
  Array.from({ length: count }, (_, i) => {
    // The middles lie 13 apart and a lozenge is 12 tall, which leaves a gap of 1. The king's two,
    // from 118, stand at 118 and 131 and end at 137, just inside the figure's 140.
    const y = from + i * 13;
    return `<path d="M${x} ${y - 6}L${x + 4.5} ${y}L${x} ${y + 6}L${x - 4.5} ${y}Z" fill="${fill}"/>`;
  }).join('');

/**
 * The beard is one path with a second outline inside it, and the even-odd rule leaves that inner
 * part open. The red mouth already painted by `face` shows through the hole, so the beard must
 * follow the face and keep its hole over the mouth. The moustache comes after both.
 */
function king({ main, dark, other, hair }: Cloth, suit: Suit): string {
  // The sceptre and its hand form the last group, moved by (-9, 4): the staff drawn at x 91 stands
  // at 82. The hand follows the staff within the group, so that the fingers close over it.
  return `
  <path d="M4 140C4 108 18 92 52 88C86 92 100 108 100 140Z" fill="${main}"/>
  <path d="M4 140C4 118 12 103 27 95L36 140ZM100 140C100 118 92 103 77 95L68 140Z" fill="${dark}"/>
  <path d="M14 118L22 140M22 104L32 140M90 118L82 140M82 104L72 140" stroke="${GOLD}" stroke-width="2"/>
  <path d="M40 92H64V140H40Z" fill="${GOLD}"/><path d="M43 92H61V140H43Z" fill="${other}"/>
  ${lozenges(52, 118, 2, GOLD)}
  <path d="M20 100C28 82 40 78 52 78C64 78 76 82 84 100C76 106 64 108 52 108C40 108 28 106 20 100Z" fill="#fff7e6"/>
  <path d="M30 97L32 101L28 101ZM41 101L43 105L39 105ZM63 101L65 105L61 105ZM74 97L76 101L72 101Z" fill="${color.ink}"/>
  <path d="M34 44C28 52 30 66 34 76C36 84 32 88 30 90C40 94 44 84 44 78ZM70 44C76 52 74 66 70 76C68 84 72 88 74 90C64 94 60 84 60 78Z" fill="${hair}"/>
  ${face(hair, 'M48 67.5H56L52 70Z')}
  <path d="M37 58C38 72 42 94 52 98C62 94 66 72 67 58C64 65 60 65 52 64C44 65 40 65 37 58ZM47 68Q52 65.5 57 68Q52 72.5 47 68Z" fill="${hair}" fill-rule="evenodd"/>
  <path d="M44 76Q46 86 51 92M60 76Q58 86 53 92" stroke="#fff" stroke-opacity=".25" stroke-width="1.5" fill="none"/>
  <path d="M52 64.5C47 62 42 63 39 67C44 69 49 68.5 52 66.5C55 68.5 60 69 65 67C62 63 57 62 52 64.5Z" fill="${hair}"/>
  <path d="M32 40L27 14L40 25L52 7L64 25L77 14L72 40Z" fill="${paint.brass}" stroke="${color.brassDark}" stroke-width="1.5" stroke-linejoin="round"/>
  <path d="M32 40C44 36 60 36 72 40L71.5 33C60 29.5 44 29.5 32.5 33Z" fill="${other}"/>
  <circle cx="52" cy="7" r="3.5" fill="${other}"/><circle cx="27" cy="14" r="3" fill="${other}"/><circle cx="77" cy="14" r="3" fill="${other}"/>
  ${drawSuit(suit, 52, 23, 11, '#fff7e6')}
  <g transform="translate(-9 4)"><path d="M91 140V62" stroke="${GOLD}" stroke-width="4.5"/><path d="M91 62V60" stroke="${color.brassDark}" stroke-width="4.5"/>
  <circle cx="91" cy="52" r="8" fill="${paint.brass}" stroke="${color.brassDark}" stroke-width="1.2"/><path d="M83.5 52H98.5M91 44V34M87 38.5H95" stroke="${other}" stroke-width="2.4"/>
  <ellipse cx="90" cy="112" rx="7" ry="8.5" fill="${SKIN}"/><path d="M84 109H96M84 113H96M85 117H95" stroke="#c98a62" stroke-width="1.2"/></g>`;
}

/**
 * The hair comes in two pieces: the long mass is the first shape, behind robe and neck, while the
 * parted front is laid over the face and then under the crown. The single lozenge at 134 reaches
 * from 128 to 140 and so starts right at the tip of the golden collar.
 */
function queen({ main, dark, other, hair }: Cloth, suit: Suit): string {
  // The pearls are one curved stroke: dashes of .1 with round caps turn into dots 3 wide, one
  // every 4.3 units. The flower's stem is drawn before the hand, which then seems to hold it.
  return `
  <path d="M52 20C30 20 24 38 26 56C28 74 18 84 18 98C34 108 70 108 86 98C86 84 76 74 78 56C80 38 74 20 52 20Z" fill="${hair}"/>
  <path d="M6 140C6 112 20 98 40 92L52 104L64 92C84 98 98 112 98 140Z" fill="${main}"/>
  <path d="M6 140C6 120 14 107 26 99C32 112 32 126 30 140ZM98 140C98 120 90 107 78 99C72 112 72 126 74 140Z" fill="${dark}"/>
  <path d="M26 99C32 112 32 126 30 140M78 99C72 112 72 126 74 140" stroke="${GOLD}" stroke-width="2.5" fill="none"/>
  <path d="M44 74H60V88C60 92 66 94 70 96L52 118L34 96C38 94 44 92 44 88Z" fill="${SKIN}"/>
  <path d="M44 80Q52 87 60 80V76H44Z" fill="#eab995"/>
  <path d="M33 95L52 118L71 95L76 99L52 128L28 99Z" fill="${GOLD}"/>
  ${lozenges(52, 134, 1, GOLD)}
  ${face(hair, 'M47.5 67C49.5 65.5 51 65.7 52 66.4C53 65.7 54.5 65.5 56.5 67C55 70 49 70 47.5 67Z')}
  <path d="M52 30C40 30 34 42 36 58C40 50 44 44 52 38C60 44 64 50 68 58C70 42 64 30 52 30Z" fill="${hair}"/>
  <path d="M30 62C27 74 24 82 27 92M74 62C77 74 80 82 77 92" stroke="#fff" stroke-opacity=".18" stroke-width="2" fill="none"/>
  <path d="M34 31C34 24 32 18 30 13C36 17 40 18 43 20C45 14 48 9 52 5C56 9 59 14 61 20C64 18 68 17 74 13C72 18 70 24 70 31C58 26 46 26 34 31Z" fill="${paint.brass}" stroke="${color.brassDark}" stroke-width="1.4" stroke-linejoin="round"/>
  ${drawSuit(suit, 52, 18, 10, other)}
  <circle cx="36" cy="66" r="2.6" fill="${GOLD}"/><circle cx="68" cy="66" r="2.6" fill="${GOLD}"/>
  <path d="M40 94Q52 103 64 94" fill="none" stroke="#fff7e6" stroke-width="3" stroke-linecap="round" stroke-dasharray=".1 4.2"/>
  <path d="M20 140C18 124 18 112 20 96" stroke="#3f8f5d" stroke-width="3" fill="none" stroke-linecap="round"/>
  <path d="M19 118C12 116 9 111 9 106C15 107 19 111 19 118Z" fill="#3f8f5d"/>
  <path d="M20 98C11 96 9 86 13 80C15 82 17 82 20 79C23 82 25 82 27 80C31 86 29 96 20 98Z" fill="${other}"/><path d="M20 94C16 92 16 87 20 85C24 87 24 92 20 94Z" fill="#fff7e6" opacity=".55"/>
  <ellipse cx="21" cy="124" rx="7" ry="8" fill="${SKIN}"/><path d="M15 121H27M15 125H27M16 129H26" stroke="#c98a62" stroke-width="1.2"/>`;
}

/**
 * The coat is painted whole in `main` and its right half, from x 52 on, is covered with `other`,
 * so the order of the first two shapes makes the two-coloured dress. The suit's sign sits left of
 * the middle to leave room for the feather.
 */
function jack({ main, dark, other, hair }: Cloth, suit: Suit): string {
  // The dark cuff is the last shape and stands outside the moved group, since it has to overlap
  // both the weapon's shaft and the lower part of the hand.
  return `
  <path d="M8 140C8 112 22 97 52 92C82 97 96 112 96 140Z" fill="${main}"/>
  <path d="M52 92C82 97 96 112 96 140H52Z" fill="${other}"/>
  <path d="M52 104L70 140H58L52 128ZM78 102L94 134L95 140H88L68 98Z" fill="${GOLD}"/>
  <path d="M52 104L34 140H46L52 128ZM26 102L10 134L9 140H16L36 98Z" fill="${GOLD}"/>
  <path d="M30 46C26 60 26 74 30 84C38 86 66 86 74 84C78 74 78 60 74 46Z" fill="${hair}"/>
  <path d="M44 72H60V90L52 98L44 90Z" fill="#eab995"/>
  <path d="M26 98C32 88 42 86 52 96C62 86 72 88 78 98C70 106 60 106 52 100C44 106 34 106 26 98Z" fill="#fff7e6"/>
  <path d="M34 92L36 101M44 91L45 101M60 91L59 101M70 92L68 101" stroke="#d9c7a4" stroke-width="1.5"/>
  ${face(hair, 'M47.5 67.2Q52 70.5 56.5 67.2Q52 72 47.5 67.2Z')}
  <path d="M36 56C35 46 38 40 44 39H60C66 40 69 46 68 56C65 50 64 46 62 44H42C40 46 39 50 36 56Z" fill="${hair}"/>
  <path d="M26 38C24 24 36 14 54 14C72 14 82 24 78 36C74 42 30 46 26 38Z" fill="${main}"/>
  <path d="M27 40C40 34 64 34 77 38L76.5 44C62 40 42 40 28 45Z" fill="${paint.brass}" stroke="${color.brassDark}" stroke-width="1"/>
  <path d="M66 26C74 8 90 2 100 6C100 18 88 30 70 32Z" fill="#fff7e6"/><path d="M68 30C78 20 86 13 97 8M78 20L77 13M84 15.5L84 9M82 17L90 18M75 23L84 25" stroke="#cdb58c" stroke-width="1.4" fill="none" stroke-linecap="round"/>
  ${drawSuit(suit, 45, 26, 13, '#fff7e6')}
  <g transform="translate(5 4)"><path d="M15 140V70" stroke="${color.brassDark}" stroke-width="4"/>
  <path d="M15 46L20 62L15 72L10 62Z" fill="${paint.silver}" stroke="#6d7783" stroke-width="1"/><path d="M18 66C26 62 30 66 30 76C26 72 22 74 18 78ZM12 66H4V74H12Z" fill="${paint.silver}" stroke="#6d7783" stroke-width="1"/>
  <ellipse cx="16" cy="116" rx="7" ry="8" fill="${SKIN}"/><path d="M10 113H22M10 117H22M11 121H21" stroke="#c98a62" stroke-width="1.2"/></g>
  <path d="M8 140C8 130 12 124 18 122L28 140Z" fill="${dark}"/>`;
}

/** The joker's figure, as large as a court. The small joker has no colour. */
export function drawJoker(isBig: boolean): string {
  // Only the position ties a colour to its name, so both lists must keep this order. It differs
  // from the order in `Cloth`: here `other` comes before `dark`.
  const [main, other, dark, gold, hair] = isBig
    ? ['#d23c2a', '#2f7d6b', '#8d1c1c', GOLD, '#c97a2b']
    : ['#3d4254', '#8b92a3', '#20232e', '#c9ced9', '#5b6072'];
  // Takes the middle of the bell and sets the slit 1.5 below it. The callers place the bells by
  // hand at the tips of collar and cap, such as (20, 106) under the collar's tip at (20, 104), so
  // a change to those outlines means moving the bells as well.
  const bell = (x: number, y: number) =>
    `<circle cx="${x}" cy="${y}" r="5.5" fill="${isBig ? paint.brass : paint.silver}" stroke="${dark}" stroke-width="1"/><path d="M${x - 3} ${y + 1.5}H${x + 3}" stroke="${dark}" stroke-width="1.3"/>`;
  // The brows take `dark` instead of the hair colour. White teeth and stronger cheeks are laid
  // over the finished face, and the two halves of the cap and its middle peak cover the forehead.
  // Skin and mouth have fixed colours in `face`, so they stay the same for the small joker.
  return `
  <path d="M6 140C8 114 22 100 52 96C82 100 96 114 98 140Z" fill="${main}"/><path d="M52 96C82 100 96 114 98 140H52Z" fill="${other}"/>
  ${lozenges(52, 122, 2, gold)}${lozenges(30, 126, 1, gold)}${lozenges(74, 126, 1, gold)}
  <path d="M44 72H60V92H44Z" fill="#eab995"/>
  <path d="M52 88L66 90L82 88L84 104L70 102L62 114L52 104L42 114L34 102L20 104L22 88L38 90Z" fill="${gold}" stroke="${dark}" stroke-width="1" stroke-linejoin="round"/>
  ${bell(20, 106)}${bell(42, 116)}${bell(62, 116)}${bell(84, 106)}
  <path d="M34 48C29 56 31 66 34 74L42 66ZM70 48C75 56 73 66 70 74L62 66Z" fill="${hair}"/>
  ${face(dark, 'M42 64.5Q52 69.5 62 64.5Q58 73.5 52 73.5Q46 73.5 42 64.5Z')}
  <path d="M44.5 66Q52 69 59.5 66L58.5 68Q52 70.5 45.5 68Z" fill="#fff"/>
  <circle cx="42" cy="60" r="3.6" fill="${main}" opacity=".45"/><circle cx="62" cy="60" r="3.6" fill="${main}" opacity=".45"/>
  <path d="M33 47C31 35 32 28 26 24C18 20 10 28 9 42C0 26 8 6 26 6C38 6 46 16 52 30C52 38 48 44 33 47Z" fill="${main}"/>
  <path d="M71 47C73 35 72 28 78 24C86 20 94 28 95 42C104 26 96 6 78 6C66 6 58 16 52 30C52 38 56 44 71 47Z" fill="${other}"/>
  <path d="M38 45C40 28 44 12 52 3C60 12 64 28 66 45Z" fill="${gold}"/><path d="M52 3C60 12 64 28 66 45H52Z" fill="${dark}" opacity=".18"/>
  <path d="M32 48C42 41 62 41 72 48L71 41C62 35.5 42 35.5 33 41Z" fill="#fff7e6"/>
  ${bell(9, 46)}${bell(95, 46)}${bell(52, 4)}`;
}
