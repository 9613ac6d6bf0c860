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

const halo = `
  <radialGradient id="halo"><stop stop-color="${color.lamp}" stop-opacity=".5"/><stop offset=".45" stop-color="${color.lamp}" stop-opacity=".16"/><stop offset="1" stop-color="${color.lamp}" stop-opacity="0"/></radialGradient>
  <radialGradient id="lantern" cy=".55" r=".62"><stop stop-color="#ffd98a"/><stop offset=".5" stop-color="#f2773a"/><stop offset="1" stop-color="#c2321f"/></radialGradient>`;

/** The round window: river, hills and moon at dusk, some 470 wide around (x, y). */
function drawWindow(x: number, y: number, radius: number): string {
  const s = radius / 230;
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
      <path d="M-150 -150h3M-90 -180h3M-40 -130h3M-180 -90h3M10 -170h3M150 -170h3M176 -110h3M-110 -110h3" stroke="#fff" stroke-width="3.2" stroke-linecap="round" opacity=".75"/>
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

/** Wooden lattice, as of old shop fronts. */
const lattice = (x: number) => `<g transform="translate(${x} 86)">
  <rect width="168" height="476" rx="6" fill="${color.umber}" opacity=".5"/><rect y="14" width="168" height="448" fill="url(#shutter)"/>
  <rect width="168" height="476" rx="6" fill="none" stroke="#8a5433" stroke-width="7"/></g>`;

/** Left edges of the shutters along the wall. */
const shutters = [-12, 170, 352, 534, 716, 898, 1080];

/** The card room at evening. Its round window stands at `window`, or the wall stays bare for lists and windows. */
export function drawRoom(window?: { x: number; y: number; radius: number }): string {
  return `
  <defs>${halo}
    <linearGradient id="wall" x2="0" y2="1"><stop stop-color="#4a281c"/><stop offset=".5" stop-color="#7a4429"/><stop offset="1" stop-color="#5b3020"/></linearGradient>
    <linearGradient id="floor" x2="0" y2="1"><stop stop-color="#b06e3c"/><stop offset=".14" stop-color="#8a5230"/><stop offset="1" stop-color="#3b2018"/></linearGradient>
    <radialGradient id="warm" cx=".62" cy=".38" r=".6"><stop stop-color="#ffb766" stop-opacity=".38"/><stop offset="1" stop-color="#ffb766" stop-opacity="0"/></radialGradient>
    <linearGradient id="dim" x2="0" y2="1"><stop stop-color="${color.night}" stop-opacity=".72"/><stop offset="1" stop-color="${color.night}" stop-opacity="0"/></linearGradient>
    <pattern id="shutter" width="56" height="56" patternUnits="userSpaceOnUse"><path d="M0 28H16V16H28V0M56 28H40V40H28V56M28 16H40V28M16 28V40H28" fill="none" stroke="#8a5433" stroke-opacity=".7" stroke-width="4"/></pattern>
  </defs>
  <rect width="1280" height="720" fill="url(#wall)"/>
  ${shutters
    .filter((x) => !window || Math.abs(x + 84 - window.x) > window.radius)
    .map(lattice)
    .join('')}
  <rect width="1280" height="720" fill="url(#warm)"/>
  <rect y="574" width="1280" height="10" fill="#3b2018"/><rect y="584" width="1280" height="136" fill="url(#floor)"/>
  <path d="M0 586H1280" stroke="#e7a868" stroke-opacity=".7" stroke-width="3"/><path d="M0 622H1280M0 664H1280" stroke="#3b2018" stroke-opacity=".35" stroke-width="2"/>
  ${window ? drawWindow(window.x, window.y, window.radius) : ''}
  <rect width="1280" height="150" fill="url(#dim)"/>`;
}
