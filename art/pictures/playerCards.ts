import { paint } from '../draw/paints';
import { corners, drawPanel } from '../draw/surface';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';

/** The grounds of the cards that tell who sits at a seat. */
export const playerCards: Recipe[] = [
  picture('changgui_zhuanyong.png', 140, 140, () => drawPanel(140, 140), corners(52)),
  picture(
    'VIP_zhuanyong.png',
    140,
    140,
    () => `
    <rect y="4" width="140" height="136" rx="28" fill="${color.night}" opacity=".45"/><rect x="1" width="138" height="133" rx="28" fill="${paint.coin}"/><rect x="1.5" y=".5" width="137" height="132" rx="27.5" fill="none" stroke="${color.brassDark}"/>
    <rect x="9" y="8" width="122" height="116" rx="21" fill="#7b2a24"/><rect x="12" y="11" width="116" height="110" rx="19" fill="#ffedbf"/><rect x="18" y="17" width="104" height="98" rx="14" fill="none" stroke="${color.brass}" stroke-width="2"/>`,
    corners(52),
  ),
];
