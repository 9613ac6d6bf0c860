import { clamp } from 'es-toolkit';

export const VIP_LEVEL_MAX = 20;

/** The pictures of a VIP badge: a level that is no number has those of 0. */
export function GetVipLevelIcon(level: unknown): { icon: string; text: string } {
  const shown = clamp(Math.floor(Number(level) || 0), 0, VIP_LEVEL_MAX);
  return { icon: `ui_vip_badge_${shown}.png`, text: `ui_vip_label_${shown}.png` };
}
