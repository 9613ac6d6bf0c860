/** The system fonts of all texts; measuring and drawing must agree on them. */
export const FONT_FAMILY = '"PingFang SC", "Microsoft YaHei", "Noto Sans CJK SC", "Noto Sans SC", sans-serif';

/** Each new size of a font takes a slow phone 3 ms: all texts are measured and drawn at this one, and scaled. */
export const FONT_SIZE = 32;
