/** The colours of texts. Those of the pictures under them are in `art/theme.ts`. */
export const ink = {
  // On dark ground: what is read, titles, amounts, side notes.
  cream: 0xfff3dc,
  glow: 0xffe9b8,
  lamp: 0xffd27a,
  sand: 0xf1d7b0,
  /** Around letters that stand on a picture. */
  umber: 0x2f1a15,

  // On paper: what is read, and what should be seen first.
  brown: 0x5e3a22,
  title: 0x6b3417,
  rust: 0xc9410c,

  // On buttons, by their colour.
  onYellow: 0x5e2a08,
  onGreen: 0xfffbe9,
  onRed: 0xfff6e4,
  onBlue: 0xf6f9ff,
} as const;
