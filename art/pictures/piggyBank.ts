/*
 * Describes the pictures of a piggy bank that is paid for to be opened: its stage, buttons, titles
 * and a page of rules. Buttons and their words are separate pictures, so one stretchable ground
 * serves each price, and the words take their colour from the skin of the ground they belong to.
 */
import { drawCoins } from '../draw/coins';
import { drawIcon } from '../draw/icons';
import { drawLitCard } from '../draw/litCard';
import { rulePage } from '../draw/page';
import { caption, corners, drawButton } from '../draw/surface';
import { ribbonTitle, windowTitle } from '../draw/titles';
import { drawRays } from '../draw/treasures';
import { picture, type Recipe } from '../recipe';
import { skin } from '../theme';

/**
 * The words are centred in a fixed 180 x 52, so a longer text has to fit that width at size 40.
 */
const word = (name: string, text: string, fill: string) =>
  picture(name, 180, 52, () => caption(text, 90, 26, { size: 40, fill }));

/**
 * On the stage the rays come first, then the pig, then the two heaps of coins, which therefore lie
 * in front. The flatMap gives four words in the order 6 h, 6 n, 18 h, 18 n, where h is yellow and
 * n is gray. Both grounds use corners(30), which leaves 76 - 60 = 16 to stretch.
 */
export const piggyBankPictures: Recipe[] = [
  ribbonTitle('piggy_bank_title.png', '存钱罐'),
  picture(
    'piggy_bank_stage.png',
    680,
    404,
    () => `${drawLitCard(680, 404, ['#ffd9d0', '#f09a8c'])}<g transform="translate(0 24)"><g transform="translate(196 150)">${drawRays(168, 14, 0.8, '#fff')}</g>${drawIcon('piggy', 84, 34, 230)}
    <g transform="translate(100 252) scale(.9)">${drawCoins(3)}</g><g transform="translate(306 260) scale(.8)">${drawCoins(2)}</g></g>`,
  ),
  picture('piggy_bank_btn_yello_h.png', 76, 76, () => drawButton(76, 76, 'yellow'), corners(30)),
  picture('piggy_bank_btn_yello_n.png', 76, 76, () => drawButton(76, 76, 'gray'), corners(30)),
  ...[6, 18].flatMap((yuan) => [
    word(`piggy_bank_btn_text_${yuan}ykq_h.png`, `${yuan}元开启`, skin.yellow.text),
    word(`piggy_bank_btn_text_${yuan}ykq_n.png`, `${yuan}元开启`, skin.gray.text),
  ]),
  windowTitle('piggy_bank_rules_title.png', '存钱罐说明'),
  rulePage('piggy_bank_rules.png', 776, [
    { heading: '怎样存钱' },
    { text: '每完成一局对局，就有一些金币存进存钱罐，直到存满。' },
    { heading: '怎样打开' },
    { text: '存满以后付费开启，罐里的金币马上全部到账。然后换一个新的存钱罐，从头再存。' },
  ]),
];
