import type { Digits } from '../../../core/ui/componentParts';
import type { Image } from '../../../engine';

/** VIP badges: first level and width. */
const badges = [
  { from: 9, source: 'main_chatVip_03_png', width: 48 },
  { from: 5, source: 'main_chatVip_02_png', width: 38 },
  { from: 1, source: 'main_chatVip_01_png', width: 33 },
];

/** Shows the badge of a VIP level, and the level behind the name. Returns the widths of both. */
export function drawVip(badge: Image, number: Digits, level: number, shown = level): readonly [number, number] {
  const worn = badges.find(({ from }) => level >= from);
  badge.source = worn?.source;
  number.value = shown;
  number.visible = !!worn;
  return [worn?.width ?? 0, worn ? number.length : 0];
}
