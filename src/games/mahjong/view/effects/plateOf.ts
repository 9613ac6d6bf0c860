import type { EffectConfig } from './MahjongCommonEffectDef';

/** The picture behind a win's name; null when it has none. The least of them comes in two widths only. */
export function plateOf({ fanLevel, displayName }: EffectConfig): string | null {
  if (!fanLevel || !displayName) return null;
  const widths = ['erzi', 'erzi', 'erzi', 'sanzi', fanLevel === 1 ? 'sanzi' : 'sizi'];
  return `lv${fanLevel}_${widths[Math.min(displayName.length, 4)]}.png`;
}
