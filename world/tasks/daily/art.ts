import * as frames from '../../art/frames';
import { type Family, inks, lettering, look, thing } from '../../art/looks';
import { wordOf } from '../../art/words';
import type { Hue } from '../../content/goods';

/**
 * Colours of the boxes by the number in their file name. Later boxes look more precious. The daily boxes have the
 * numbers 1 to 5. The boxes of `activity/draws/wishingpool` have the numbers 0 to 4.
 */
const BOX_HUES: readonly Hue[] = ['green', 'brown', 'silver', 'teal', 'purple', 'gold'];
/** Colours of the four weekly boxes. */
export const WEEKLY_BOX_HUES = BOX_HUES.slice(2);
/** Number in the file name of the first weekly box. */
const FIRST_WEEKLY_BOX = 7;

const closedBox = (hue: Hue = 'gold') => thing(88, 88, ['locked-chest', hue]);
const openBox = (hue: Hue = 'gold') => thing(88, 88, ['open-treasure-chest', hue]);

export const art: readonly Family[] = [
  [/^rcrenwu_box_op(\d+)/, (_, n) => openBox(BOX_HUES[Number(n)])],
  [/^rcrenwu_box(\d+)/, (_, n) => closedBox(BOX_HUES[Number(n)])],
  [/^rcrenwu2_dakai(\d+)/, (_, n) => openBox(WEEKLY_BOX_HUES[Number(n) - FIRST_WEEKLY_BOX])],
  [/^rcrenwu2_baoxiang(\d+)/, (_, n) => closedBox(WEEKLY_BOX_HUES[Number(n) - FIRST_WEEKLY_BOX])],
  [/^rcrenwu_cjbox/, () => thing(110, 110, ['locked-chest', 'gold'])],
  [/^rcrenwu_huoyue/, () => thing(64, 64, ['flame', 'orange'])],
  [/^rcrenwu_zhouhuoyue/, () => thing(64, 64, ['burning-forest', 'red'])],
  [/^rcrenwu_numdiwen/, () => look(64, 28, frames.darkPlate)],
  [/^rcrenwu_event/, (name) => lettering(126, 32, wordOf(name), inks.title)],
  [/^rcrenwu_jieduan/, () => lettering(120, 40, '成就阶段', inks.title)],
  // Separator between the current and the required points
  [/^nums_juese-/, () => lettering(24, 24, '/', { ...inks.title, size: 26 })],
  [/^rcrenwu_cjdian/, () => lettering(120, 40, '成就点数', inks.title)],
];
