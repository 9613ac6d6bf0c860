/*
 * Draws animals in jackets, with the things they hold, as SVG markup. `stand` paints one from back
 * to front: tail, legs, shoes, jacket, head, whatever is held, then the arms. A mascot picks the
 * depth of its extras by where it puts them: before the call of `stand` they lie behind the guest,
 * as `held` between body and arms, after it in front of him. Extras have fixed coordinates, so
 * moving a paw means moving what it holds as well.
 */
import { color } from '../theme';
import { type Animal, drawJacket, type Fur, heads, type Wear, wears } from './animals';
import { paint } from './paints';

/**
 * Put into a template string it becomes "x,y", for instance "74,150", which is valid in SVG path
 * data; `arm` relies on that.
 */
type Point = [x: number, y: number];

interface Guest {
  animal: Animal;
  fur: Fur;
  wear?: Wear;
  cloth: string;
  trim: string;
  /** Where the paws are; an arm bends through its elbow. */
  left: [elbow: Point, paw: Point];
  /**
   * Left and right are the sides of the picture, not the guest's own: this arm starts at x = 136,
   * the other at 74.
   */
  right: [elbow: Point, paw: Point];
  tail?: string;
}

/**
 * The elbow is the control point of a quadratic curve, so the arm bends towards it without
 * touching it: from (74, 150) by (46, 172) to (70, 186) its middle is at (59, 170). The wider
 * stroke below, 27 against 23, leaves a faint shadow of 2 on both sides.
 */
const arm = ([elbow, paw]: [Point, Point], shoulder: Point, cloth: string, fur: string) => `
  <path d="M${shoulder}Q${elbow} ${paw}" fill="none" stroke="${color.night}" stroke-opacity=".16" stroke-width="27" stroke-linecap="round"/>
  <path d="M${shoulder}Q${elbow} ${paw}" fill="none" stroke="${cloth}" stroke-width="23" stroke-linecap="round"/>
  <circle cx="${paw[0]}" cy="${paw[1]}" r="11.5" fill="${fur}"/>`;

/** A guest of the card room on his feet, in a picture of 210 x 230; `held` lies between the body and the arms. */
function stand(
  { animal, fur, wear = 'nothing', cloth, trim, left, right, tail = '' }: Guest,
  held = '',
): string {
  // A panda has dark paws, so they take the colour of its marks; the other animals' paws match
  // their main fur.
  const paw = animal === 'panda' ? fur.mark : fur.main;
  return `
  ${tail}
  <path d="M72 190H100V212H70ZM110 190H138L140 212H110Z" fill="#5b6b8c"/>
  <g fill="#fff3dc"><ellipse cx="84" cy="219" rx="18" ry="8.5"/><ellipse cx="126" cy="219" rx="18" ry="8.5"/></g><ellipse cx="84" cy="214.5" rx="16.5" ry="9" fill="${color.ink}"/><ellipse cx="126" cy="214.5" rx="16.5" ry="9" fill="${color.ink}"/>
  ${drawJacket(cloth, trim)}
  <g transform="translate(105 86) scale(1.72)">${heads[animal](fur)}${wears[wear]()}</g>
  ${held}${arm(left, [74, 150], cloth, paw)}${arm(right, [136, 150], cloth, paw)}`;
}

/**
 * Some tails below take their colours from these furs too: the fox uses main and light, the cat
 * its mark, the dog its main.
 */
const panda: Fur = { main: '#fffaf0', light: '#ffffff', mark: '#2d2c38' };
const fox: Fur = { main: '#ee7d37', light: '#fff3e2', mark: '#3b2622' };
const cat: Fur = { main: '#fff4e2', light: '#ffffff', mark: '#f0a45a' };
const tiger: Fur = { main: '#f5a13c', light: '#fff5e2', mark: '#3a2320' };
const rabbit: Fur = { main: '#fffaf4', light: '#ffffff', mark: '#f6b0b0' };
const dog: Fur = { main: '#e2a25a', light: '#fff6e6', mark: '#b87436' };

export const mascots = {
  // The handle and the spout come before the body of the pot, which covers where they join. The
  // arms follow `held`, so the paws overlap the tray's upper edge at y = 190 and seem to carry it.
  tea_host: () =>
    stand(
      {
        animal: 'panda',
        fur: panda,
        cloth: '#1f7361',
        trim: '#ffe0a0',
        left: [
          [46, 172],
          [70, 186],
        ],
        right: [
          [160, 176],
          [143, 182],
        ],
      },
      `<path d="M94 148C88 142 98 138 92 130M108 146C102 140 112 136 106 128" fill="none" stroke="#fff" stroke-opacity=".75" stroke-width="3.5" stroke-linecap="round"/>
      <path d="M52 190H158L150 200H60Z" fill="${paint.wood}" stroke="${color.umber}" stroke-width="1.5"/>
      <path d="M128 164C142 160 146 176 130 180" fill="none" stroke="#a8322a" stroke-width="6"/><path d="M84 172L66 160L62 165L80 184Z" fill="#a8322a"/>
      <path d="M80 172C80 152 128 152 128 172C128 184 120 190 104 190C88 190 80 184 80 172Z" fill="${paint.cinnabar}"/><path d="M86 160Q104 150 122 160" fill="none" stroke="${color.lamp}" stroke-width="3"/><circle cx="104" cy="152" r="5" fill="${color.lamp}"/>
      <path d="M92 174Q104 182 116 174" fill="none" stroke="${color.lamp}" stroke-width="2.5" stroke-linecap="round"/>`,
    ),
  // The fan is added after `stand` because its handle, from (160, 152), must lie over the right
  // paw at (160, 150). The small circle comes last and hides the point where the ribs meet.
  fan_strategist: () =>
    `${stand({
      animal: 'fox',
      fur: fox,
      wear: 'scholar',
      cloth: '#f1ead9',
      trim: '#3c5a8c',
      left: [
        [46, 176],
        [66, 188],
      ],
      right: [
        [166, 178],
        [160, 150],
      ],
      tail: `<path d="M136 196C170 200 200 176 196 138C176 140 150 160 136 180Z" fill="${fox.main}"/><path d="M196 138C200 160 190 178 178 186C180 170 184 152 196 138Z" fill="${fox.light}"/>`,
    })}
    <path d="M160 152L164 128" stroke="#7a4a2c" stroke-width="6" stroke-linecap="round"/>
    <path d="M163 132C142 122 138 98 146 86C150 92 153 96 156 100C155 88 158 76 166 68C171 76 174 88 172 100C176 96 181 92 187 90C192 104 184 126 163 132Z" fill="#fffdf6" stroke="#b9c2d2" stroke-width="2" stroke-linejoin="round"/>
    <path d="M163 130L152 100M163 130L166 80M163 130L178 104" stroke="#b9c2d2" stroke-width="2" stroke-linecap="round"/><circle cx="163.5" cy="129" r="5.5" fill="${color.cinnabar}"/>`,
  // The guest is lifted by 4, so his paws lie at y = 176. The cloud is painted over him and hides
  // the legs, but near the paws its edge runs at about 172 to 175, so their upper parts look out
  // above it.
  cloud_dreamer: () => `
    <circle cx="160" cy="56" r="34" fill="#ffe9a8"/><circle cx="174" cy="46" r="30" fill="#fff7dc" opacity=".001"/>
    <g transform="translate(0 -4)">${stand({
      animal: 'rabbit',
      fur: rabbit,
      cloth: '#8a6cb8',
      trim: '#ffe9b8',
      left: [
        [52, 176],
        [88, 180],
      ],
      right: [
        [158, 176],
        [122, 180],
      ],
    })}</g>
    <path d="M24 222C2 220 2 192 26 190C28 172 56 168 64 182C74 168 100 170 106 184C118 170 146 172 150 186C164 174 190 182 186 198C208 200 206 222 186 222Z" fill="#fffdf8"/>
    <path d="M24 222C10 221 4 210 9 200C20 210 40 206 46 210C62 216 80 208 96 212C116 216 140 208 156 212C172 214 190 210 200 204C202 214 196 222 186 222Z" fill="#cfdcf2"/>
    <path d="M22 60L25 68L33 70L25 73L22 81L19 73L11 70L19 68ZM46 26L48 32L54 34L48 36L46 42L44 36L38 34L44 32Z" fill="#ffe08a"/>`,
  // Arms, drum and sticks are mirrored about x = 105: the partner of x is 210 - x, as with the
  // paws at 28 and 182. The row of studs is one dashed line: dashes of 0.1 with round caps become
  // dots 3 wide, 8.1 apart.
  drum_celebrant: () => `${stand(
    {
      animal: 'tiger',
      fur: tiger,
      cloth: '#d23c2a',
      trim: '#ffd27a',
      left: [
        [30, 178],
        [28, 140],
      ],
      right: [
        [180, 178],
        [182, 140],
      ],
    },
    `<path d="M62 172V204C62 216 148 216 148 204V172Z" fill="${paint.cinnabar}"/><ellipse cx="105" cy="172" rx="43" ry="14" fill="#fff1d2" stroke="${color.brass}" stroke-width="5"/>
     <path d="M64 186Q105 206 146 186" fill="none" stroke="${color.lamp}" stroke-width="3" stroke-dasharray=".1 8" stroke-linecap="round"/><path d="M62 202Q105 222 148 202" fill="none" stroke="${color.brass}" stroke-width="4"/>`,
  )}
    <path d="M24 146L20 106M186 146L190 106" stroke="#8a5436" stroke-width="6" stroke-linecap="round"/><circle cx="20" cy="103" r="7.5" fill="#ffe0a0"/><circle cx="190" cy="103" r="7.5" fill="#ffe0a0"/>`,
  // The pole starts at (38, 152), over the left paw at (38, 150), and the string and lantern hang
  // from its tip at (20, 92). The ribbons come before `stand`, to flow behind the guest.
  lantern_dancer: () => `
    <path d="M30 204C4 190 20 166 34 172C48 178 30 196 54 200M176 120C204 130 206 158 190 170C178 178 186 196 200 196" fill="none" stroke="#f0735a" stroke-width="8" stroke-linecap="round"/>
    ${stand({
      animal: 'cat',
      fur: cat,
      wear: 'flower',
      cloth: '#d9567a',
      trim: '#fff0c8',
      left: [
        [36, 176],
        [38, 150],
      ],
      right: [
        [166, 178],
        [172, 158],
      ],
      tail: `<path d="M146 194C176 196 184 176 176 160" fill="none" stroke="${cat.mark}" stroke-width="13" stroke-linecap="round"/>`,
    })}
    <path d="M38 152L20 92" stroke="#7a4a2c" stroke-width="5" stroke-linecap="round"/><path d="M20 92V104" stroke="${color.lamp}" stroke-width="2.5"/>
    <circle cx="21" cy="124" r="21" fill="${color.lamp}" opacity=".22"/><ellipse cx="21" cy="124" rx="19" ry="17" fill="${paint.cinnabar}"/><path d="M14 108Q6 124 14 140M28 108Q36 124 28 140M21 107V141" stroke="${color.lamp}" stroke-width="1.8" fill="none"/><path d="M12 107H30M12 141H30M21 142V156" stroke="${color.lamp}" stroke-width="4" stroke-linecap="round"/>`,
  // The cup is inside the tilted group and leans by 7 degrees with the dog, while the lines on the
  // left stay level. A second paw over the cup's foot makes it look gripped: (167, 114) moved by
  // (13, 4) is (180, 118), next to the right paw at (181, 118). Change these together.
  trophy_sprinter: () => `
    <path d="M10 150H34M4 172H26M12 194H36" stroke="#fff" stroke-opacity=".7" stroke-width="6" stroke-linecap="round"/>
    <g transform="translate(-5 0) rotate(7 105 120)">${stand({
      animal: 'dog',
      fur: dog,
      cloth: '#2f5f9a',
      trim: '#ffd27a',
      left: [
        [40, 170],
        [52, 190],
      ],
      right: [
        [180, 164],
        [181, 118],
      ],
      tail: `<path d="M66 190C38 196 30 172 44 164C54 160 58 172 50 174" fill="none" stroke="${dog.main}" stroke-width="12" stroke-linecap="round"/>`,
    })}
    <g transform="translate(13 4)"><path d="M148 62C136 62 138 82 154 84M186 62C198 62 196 82 180 84" fill="none" stroke="${color.brass}" stroke-width="5"/><path d="M146 54H188C188 82 180 92 167 92C154 92 146 82 146 54Z" fill="${paint.coin}" stroke="${color.brassDark}" stroke-width="1.5"/>
    <path d="M164 92H170V102H164ZM154 102H180V112H154Z" fill="${paint.brass}"/><path d="M167 62L170 69L177 70L172 75L173 82L167 78L161 82L162 75L157 70L164 69Z" fill="#fff7dc"/><circle cx="167" cy="114" r="11.5" fill="${dog.main}"/></g></g>`,
} satisfies Record<string, () => string>;

export type Mascot = keyof typeof mascots;
