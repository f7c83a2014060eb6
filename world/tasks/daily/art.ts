import * as frames from '../../art/frames';
import { type Family, inks, lettering, look, thing } from '../../art/looks';
import { wordOf } from '../../art/words';
import type { Hue } from '../../content/goods';

/** Colours of the boxes. Later boxes look more precious. */
export const BOX_HUES: readonly Hue[] = ['brown', 'silver', 'teal', 'purple', 'gold'];
/** `n` is the number in the file name. The box with the number `first` has the first colour. */
const box = (n: string, first: number, isOpen: boolean) =>
  thing(88, 88, [
    isOpen ? 'open-treasure-chest' : 'locked-chest',
    BOX_HUES[(Number(n) + 5 * BOX_HUES.length - first) % BOX_HUES.length],
  ]);

export const art: readonly Family[] = [
  [/^rcrenwu_box_op(\d+)/, (_, n) => box(n, 1, true)],
  [/^rcrenwu_box(\d+)/, (_, n) => box(n, 1, false)],
  [/^rcrenwu2_dakai(\d+)/, (_, n) => box(n, 6, true)],
  [/^rcrenwu2_baoxiang(\d+)/, (_, n) => box(n, 6, false)],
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
