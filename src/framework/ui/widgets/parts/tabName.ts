import { custom, Image, type Part } from '../../../../engine';

/** Picture with the name of a tab. */
export class TabName extends Image {
  plain = '';
  /** Shown instead of `plain` while the tab is selected. */
  chosen = '';
}

/** Distance of the name from the upper left corner of the tab. */
const OFFSET = { x: 13, y: 4 };

/**
 * Skin part for the name of a tab. `tab` is the position of the tab's background:
 *
 *   $_btnTab1Back: image(Pic.TAB, { x: 211, y: 1176 }),
 *   $_btnTab1Label: tabName('label_tab_jiangli1_png', 'label_tab_jiangli2_png', { x: 211, y: 1176 }),
 *
 * `tabRow` of the view turns these parts into tabs.
 */
export const tabName = (plain: string, chosen: string, tab: { x: number; y: number }): Part<TabName> =>
  custom(TabName, { source: plain, plain, chosen, x: tab.x + OFFSET.x, y: tab.y + OFFSET.y });
