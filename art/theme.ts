/**
 * The look of the client in one place: a card room at evening. Walnut and lamplight, jade felt, cream paper,
 * brass trims, a little cinnabar red. Sizes are in units of the 1280 x 720 screen.
 */
export const color = {
  night: '#1c0f0d',
  umber: '#2f1a15',
  walnut: '#4a2a1f',
  teak: '#9a6038',
  brassDark: '#8f5a1c',
  brass: '#d9a24a',
  lamp: '#ffd27a',
  glow: '#ffe9b8',
  cream: '#fff3dc',
  jadeDark: '#12483f',
  jade: '#1f7361',
  cinnabar: '#d23c2a',
  ink: '#2b1a14',
  suitRed: '#cf2e26',
  suitBlack: '#22242e',
} as const;

export const radius = { button: 20, panel: 28, card: 14 } as const;

/** Heights of letters. Nothing that must be read is smaller than `small`; legal lines may have `legal`. */
export const type = {
  display: 64,
  title: 40,
  heading: 32,
  body: 26,
  note: 22,
  small: 20,
  legal: 16,
} as const;

export const font = {
  /** Everything that is read. */
  text: "'PingFang SC','Microsoft YaHei','Noto Sans CJK SC','Noto Sans SC',sans-serif",
  /** Names of games and large titles. */
  title: "'Songti SC','Noto Serif CJK SC','Noto Serif SC','Source Han Serif SC','STSong',serif",
} as const;

export interface Skin {
  top: string;
  base: string;
  /** The side of the button that shows below its face. */
  edge: string;
  /** Captions on it. */
  text: string;
}

export const skin = {
  yellow: { top: '#ffd980', base: '#f2a63a', edge: '#a85a14', text: '#5e2a08' },
  green: { top: '#6fcfa3', base: '#24916f', edge: '#0d4d3d', text: '#fffbe9' },
  red: { top: '#f58b6c', base: '#cf4130', edge: '#7d1c17', text: '#fff6e4' },
  blue: { top: '#8fb4e6', base: '#4a6fb4', edge: '#24396b', text: '#f6f9ff' },
  gray: { top: '#a5958b', base: '#7b6a60', edge: '#54463f', text: '#f2e9e2' },
} satisfies Record<string, Skin>;

export type SkinName = keyof typeof skin;
