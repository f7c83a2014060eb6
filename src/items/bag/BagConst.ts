/** Contents that `BagView`, a grid of items, can show. The bag itself has tabs for 1 to 4. */
export const BagConst = {
  $_TAB_ALL: 0,
  $_TAB_ITEMS: 1,
  $_TAB_HERO: 2,
  $_TAB_HERO_CLIP: 3,
  $_TAB_EQUIE: 4,
  /** Items that can only be used in adventures. */
  $_TAB_MAOXIAN: 5,
} as const;
