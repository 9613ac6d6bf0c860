/*
 * Builds the card room as layered SVG text. `drawRoom` lays wall, doors, floor and window over one
 * another; `drawTallRoom` calls it with extra height above and below, then moves everything down
 * so that the picture starts at 0. Ids such as `paper`, `sheen` and `lantern` are defined in the
 * room's own `defs` while the helpers merely refer to them, so their output belongs in a picture
 * with a room. Fills from `paint` need their definitions added separately.
 */
import { color } from '../theme';
import { paint } from './paints';

/** A lit paper lantern, its cord at the top. */
export const drawLantern = (x: number, y: number, size: number) => `
  <g transform="translate(${x} ${y}) scale(${size})">
    <circle cy="62" r="120" fill="url(#halo)"/>
    <path d="M0 -400V26" stroke="${color.umber}" stroke-width="3"/><path d="M0 26V98" stroke="${color.brass}" stroke-width="2"/>
    <path d="M-17 28H17C42 34 48 50 48 62C48 74 42 90 17 96H-17C-42 90 -48 74 -48 62C-48 50 -42 34 -17 28Z" fill="url(#lantern)"/>
    <path d="M-14 29C-28 46 -28 78 -14 95M14 29C28 46 28 78 14 95M0 28V96M-34 37C-44 50 -44 74 -34 87M34 37C44 50 44 74 34 87" fill="none" stroke="#a32c1c" stroke-opacity=".55" stroke-width="1.8"/>
    <path d="M-18 22H18V30H-18ZM-18 94H18V102H-18Z" fill="${paint.brass}"/><path d="M-7 102V132M0 102V142M7 102V132" stroke="${color.cinnabar}" stroke-width="3.5" stroke-linecap="round"/>
  </g>`;

/**
 * `drawLantern` refers to both ids without defining them. `drawRoom` writes them into its `defs`,
 * which is why a lantern passed as `things` to `drawTallRoom` finds its glow.
 */
const halo = `
  <radialGradient id="halo"><stop stop-color="${color.lamp}" stop-opacity=".5"/><stop offset=".45" stop-color="${color.lamp}" stop-opacity=".16"/><stop offset="1" stop-color="${color.lamp}" stop-opacity="0"/></radialGradient>
  <radialGradient id="lantern" cy=".55" r=".62"><stop stop-color="#ffd98a"/><stop offset=".5" stop-color="#f2773a"/><stop offset="1" stop-color="#c2321f"/></radialGradient>`;

/** The round window: river, hills and moon at dusk, some 470 wide around (x, y). */
function drawWindow(x: number, y: number, radius: number): string {
  // The window is drawn for a radius of 230 and scaled as a whole. A radius of 115 gives 0.5, so
  // the wooden frame of 244 ends 122 from the centre: the frame reaches a little beyond `radius`.
  const s = radius / 230;
  // The scenery runs past the clip circle of 216, the hills as far as 230, so that its cut ends
  // stay hidden. The sky ends at y = 110 but the water starts at 96 and is drawn later, which
  // covers the seam. The rings after the clipped group hide the pane's edge.
  return `
  <defs>
    <clipPath id="pane"><circle r="216"/></clipPath>
    <linearGradient id="sky" x2="0" y2="1"><stop stop-color="#1f2c57"/><stop offset=".42" stop-color="#5a4f8c"/><stop offset=".68" stop-color="#e08a78"/><stop offset=".8" stop-color="#ffc98a"/></linearGradient>
    <linearGradient id="water" x2="0" y2="1"><stop stop-color="#f3ab80"/><stop offset=".5" stop-color="#6a5a92"/><stop offset="1" stop-color="#2a335f"/></linearGradient>
  </defs>
  <g transform="translate(${x} ${y}) scale(${s})">
    <circle r="262" fill="${color.night}" opacity=".3"/><circle r="244" fill="${paint.wood}"/><circle r="232" fill="none" stroke="${color.umber}" stroke-width="3"/><circle r="238" fill="none" stroke="#c98d57" stroke-opacity=".7" stroke-width="2"/>
    <g clip-path="url(#pane)">
      <rect x="-220" y="-220" width="440" height="330" fill="url(#sky)"/>
      <circle cx="86" cy="-96" r="74" fill="#fff0c0" opacity=".16"/><circle cx="86" cy="-96" r="46" fill="#fff3cf"/><circle cx="74" cy="-104" r="8" fill="#f3dca8" opacity=".7"/><circle cx="98" cy="-82" r="11" fill="#f3dca8" opacity=".6"/>
      <path d="M-150 -150h3M-90 -180h3M-40 -130h3M-180 -90h3M10 -170h3M150 -170h3M176 -110h3M-110 -110h3" fill="none" stroke="#fff" stroke-width="3.2" stroke-linecap="round" opacity=".75"/>
      <path d="M-230 60C-190 10 -160 -10 -130 20C-100 -40 -70 -60 -40 0C-10 -30 10 -20 40 24C80 -20 120 -30 150 20C180 0 210 10 230 40V110H-230Z" fill="#6f5a92" opacity=".75"/>
      <path d="M-230 90C-180 50 -150 50 -110 78C-60 40 0 50 40 82C90 50 150 50 230 84V120H-230Z" fill="#463f70"/>
      <rect x="-220" y="96" width="440" height="130" fill="url(#water)"/>
      <path d="M52 108H120M40 122H132M60 136H112M46 152H126M70 168H104" stroke="#fff0c0" stroke-opacity=".6" stroke-width="4" stroke-linecap="round"/>
      <path d="M-176 104H-84M-164 96H-96V70H-164ZM-180 72C-164 68 -152 60 -148 48H-112C-108 60 -96 68 -80 72ZM-146 48H-114V34H-146ZM-158 36C-146 32 -136 24 -130 10C-124 24 -114 32 -102 36Z" fill="#2a2650" stroke="#2a2650" stroke-width="3"/><path d="M-152 76H-142V94H-152ZM-136 76H-124V94H-136ZM-118 76H-108V94H-118ZM-136 38H-124V46H-136Z" fill="#ffc96a"/>
      <path d="M-40 128C-30 140 16 140 26 128Z" fill="#251f42"/><path d="M-14 128V112H8V128" fill="none" stroke="#251f42" stroke-width="4"/><path d="M-18 112Q-3 102 12 112Z" fill="#251f42"/><circle cx="-3" cy="120" r="4.5" fill="#ffc96a"/>
      <path d="M-196 226C-186 90 -190 -60 -176 -226M-150 226C-146 120 -146 20 -152 -100" fill="none" stroke="#2c5a4c" stroke-width="8"/>
      <path d="M-196 120H-182M-194 30H-182M-190 -60H-178M-186 -150H-174M-152 130H-142M-154 30H-144" stroke="#4b8a70" stroke-width="3"/>
      <path d="M-184 -100C-150 -116 -126 -112 -104 -92C-130 -96 -152 -92 -184 -100ZM-184 -96C-156 -92 -138 -76 -128 -54C-148 -70 -164 -78 -184 -96ZM-186 -20C-156 -34 -130 -30 -110 -8C-136 -14 -156 -12 -186 -20ZM-178 -160C-150 -172 -124 -164 -108 -146C-132 -152 -150 -150 -178 -160ZM-150 60C-124 48 -104 56 -92 74C-112 68 -128 68 -150 60Z" fill="#356b58"/>
    </g>
    <circle r="216" fill="none" stroke="${color.umber}" stroke-width="6"/><circle r="221" fill="none" stroke="${color.brass}" stroke-width="2.5"/>
  </g>`;
}

/**
 * Lattice of squares, 48 wide. Drawn line by line: for a tile that repeats, a drawing worker waits until the page has
 * time for it.
 */
function lattice(columns: number, rows: number): string {
  const squares = Array.from({ length: columns * rows }, (_, i) => {
    // Squares are counted row by row. With 3 columns, i = 4 is column 1 of row 1 and starts at
    // (48, 48). A door's 3 x 7 squares fill 144 x 336, just the frame drawn around them from 12 to
    // 156 and from 12 to 348.
    const [x, y] = [(i % columns) * 48, Math.floor(i / columns) * 48];
    // Four arms run from the middles of the sides to a smaller square between 14 and 34. The right
    // arm ends at (48, 24), where the next square's left arm begins, so neighbours join without a
    // gap. The moves are relative: changing one step shifts all that follow it in the square.
    return `M${x} ${y + 24}h14v-10h10v-14m24 24h-14v10h-10v14m0 -34h10v10m-20 0v10h10`;
  });
  return `<path d="${squares.join('')}" fill="none" stroke="${WOOD}" stroke-width="3.5"/>`;
}

/** A sliding door of lattice and paper; the next room is lit. */
const door = (x: number) => `<g transform="translate(${x} 92)">
  <rect x="-7" y="-7" width="182" height="490" fill="${color.umber}"/><rect width="168" height="476" fill="url(#paper)"/>
  <g transform="translate(12 12)">${lattice(3, 7)}</g><path d="M12 12H156V348H12Z" fill="none" stroke="${WOOD}" stroke-width="5"/>
  <rect y="360" width="168" height="116" fill="${paint.wood}"/><path d="M14 376H154V462H14ZM24 386H144V452H24Z" fill="none" stroke="${color.umber}" stroke-opacity=".55" stroke-width="3"/>
  <rect width="168" height="476" fill="none" stroke="${WOOD}" stroke-width="8"/><path d="M-3 -3H171" stroke="#c98d57" stroke-opacity=".6" stroke-width="2"/></g>`;
/**
 * Has to stay above `beam`, which calls `lattice` while the module loads. `lattice` reads this
 * constant, and reading it before its declaration has run would throw.
 */
const WOOD = '#6a3a25';

/** Left edges of the doors along the wall. */
const doors = [-12, 170, 352, 534, 716, 898, 1080, 1262];

/** What the doors' light leaves on the polished floor. */
const sheen = (x: number) => `<path d="M${x - 30} 588H${x + 198}V720H${x - 30}Z" fill="url(#sheen)"/>`;

/** What square windows see more of, above and below. */
const MORE = 120;
/**
 * 720 + 2 × 120 = 960. This is the size that `drawTallRoom` fills: the room reaches from -120 to
 * 840 and is moved down by the same 120.
 */
export const tallRoom = { width: 1280, height: 720 + 2 * MORE };

/** A beam over the doors, with lattice between it and the ceiling. */
const beam = `
  <g transform="translate(0 ${-MORE})" stroke-opacity=".5">${lattice(27, 2)}</g><rect y="-22" width="1280" height="30" fill="${paint.wood}"/>
  <path d="M0 -22H1280M0 8H1280" stroke="${color.umber}" stroke-width="4"/><path d="M0 -18H1280" stroke="#c98d57" stroke-opacity=".5" stroke-width="2"/>`;

/**
 * The card room at evening, 1280 x 720. Its round window stands at `window`, or the wall stays bare for lists and
 * windows.
 */
export function drawRoom(window?: { x: number; y: number; radius: number }, more = 0): string {
  // A door is 168 wide, so x + 84 is its middle. A window at x = 640 with radius 200 clears every
  // door whose middle is 260 or less away: those at 436, 618 and 800 go and five stay. The same
  // list places the sheen, so no light falls on the floor from a door that isn't there.
  const shown = doors.filter((x) => !window || Math.abs(x + 84 - window.x) > window.radius + 60);
  // Shared by the layers that cover the whole picture. With `more` = 120 they run from y = -120
  // over a height of 960; with 0 they are the plain 1280 x 720.
  const whole = `y="${-more}" width="1280" height="${720 + 2 * more}"`;
  // Order matters, as later marks cover earlier ones. The floor's edge at 574 hides the foot of
  // the door frames, which reach 575, and the sheen has to follow the floor it lies on. The floor
  // lines at 726 and 800 lie below a plain room's 720 and show only when `more` adds height. The
  // dark corners and the dim ceiling come last, so they shade the window too.
  return `
  <defs>${halo}
    <linearGradient id="wall" x2="0" y2="1"><stop stop-color="#4a281c"/><stop offset=".5" stop-color="#7a4429"/><stop offset="1" stop-color="#5b3020"/></linearGradient>
    <linearGradient id="paper" x2="0" y2="1"><stop stop-color="#a4592f"/><stop offset=".42" stop-color="#e09a52"/><stop offset=".74" stop-color="#c07a41"/></linearGradient>
    <linearGradient id="floor" x2="0" y2="1"><stop stop-color="#9a5c35"/><stop offset=".2" stop-color="#7a4629"/><stop offset="1" stop-color="#351c15"/></linearGradient>
    <radialGradient id="sheen" cy="0" r=".62"><stop stop-color="#ffc27a" stop-opacity=".42"/><stop offset="1" stop-color="#ffc27a" stop-opacity="0"/></radialGradient>
    <radialGradient id="corners" cx=".5" cy=".5" r=".72"><stop offset=".45" stop-color="${color.night}" stop-opacity="0"/><stop offset="1" stop-color="${color.night}" stop-opacity=".62"/></radialGradient>
    <linearGradient id="dim" x2="0" y2="1"><stop stop-color="${color.night}" stop-opacity=".8"/><stop offset="1" stop-color="${color.night}" stop-opacity="0"/></linearGradient>
  </defs>
  <rect ${whole} fill="url(#wall)"/>${more > 0 ? beam : ''}
  ${shown.map(door).join('')}
  <rect y="574" width="1280" height="12" fill="#3b2018"/><rect y="586" width="1280" height="${134 + more}" fill="url(#floor)"/>
  ${shown.map(sheen).join('')}
  <path d="M0 587H1280" stroke="#e7a868" stroke-opacity=".7" stroke-width="3"/><path d="M0 618H1280M0 662H1280M0 726H1280M0 800H1280" stroke="#2a1510" stroke-opacity=".4" stroke-width="2"/>
  ${window ? drawWindow(window.x, window.y, window.radius) : `<rect ${whole} fill="${color.night}" opacity=".28"/>`}
  <rect ${whole} fill="url(#corners)"/><rect y="${-more}" width="1280" height="150" fill="url(#dim)"/>`;
}

/** The same with what stands in it, for every shape of window: what a wide one lacks lies above and below. */
export const drawTallRoom = (window?: Parameters<typeof drawRoom>[0], things = '') =>
  `<g transform="translate(0 ${MORE})">${drawRoom(window, MORE)}${things}</g>`;
