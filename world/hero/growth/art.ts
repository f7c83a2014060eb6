/*
 * Pairs patterns for picture names with functions that build the matching picture from shared
 * frames, inks and icon names. Each function draws only when called, so loading the list costs no
 * drawing.
 */
import * as frames from '../../art/frames';
import { type Family, inks, lettering, look, thing } from '../../art/looks';
import { star } from '../../art/marks';

/**
 * The star pattern captures its digit: 2 selects a red palette, while 1 passes undefined.
 */
export const art: readonly Family[] = [
  [/^juese_juexing_di/, () => thing(130, 130, ['meditation', 'silver'])],
  [/^juese_star_([12])_/, (_, n) => star(64, true, n === '2' ? ['#ffe0d0', '#ff6a4a', '#b3201f'] : undefined)],
  [/^juese_jh1/, () => look(38, 38, frames.badge('gold'))],
  [/^juese_wjh1/, () => look(38, 38, frames.badge('grey'))],
  [/^juese_(?:btn_)?(?:tf|tianfu)/, () => thing(46, 46, ['skills', 'gold'], frames.badge('blue'))],
  [/^juese_pj/, () => thing(32, 32, ['rank-3', 'gold'])],
  [/^juese_icon_jinjie/, () => thing(34, 34, ['ore', 'blue'])],
  [/^juese_icon_shengshi/, () => thing(34, 34, ['crystal-growth', 'gold'])],
  [/^label_juese_manji/, () => lettering(48, 30, '满级', inks.title)],
];
