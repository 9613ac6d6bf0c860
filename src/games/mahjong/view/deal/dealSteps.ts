import { range } from 'es-toolkit';

const GROUP = 4;
const GROUP_MS = 130;

/** When each thing happens in a deal of `count` tiles, in milliseconds. */
export function dealSteps(count: number) {
  const groups = Math.ceil(count / GROUP);
  /** With the drawn tile to come. */
  const isDrawStage = count % 3 === 2;
  const lastAt = GROUP_MS * (groups - 1);
  const needsMore = !isDrawStage && Math.ceil((count + 1) / GROUP) > groups;
  const close = 1760 + lastAt;
  return {
    isDrawStage,
    /** The slots that open with each step. The last tiles come first, and the dealer's hand may need a step more. */
    steps: range(groups + (needsMore ? 1 : 0)).map((i) => ({
      at: GROUP_MS * i,
      slots: range(GROUP)
        .map((k) => count - 1 - GROUP * i - k)
        .filter((slot) => slot >= 0),
    })),
    light: 200 + lastAt,
    close,
    open: close + 460,
    end: close + 660,
  };
}
