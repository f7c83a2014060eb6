/** Tabs of the hero screen. */
export const HeroViewConst = { $_TAB_LEV: 1, $_TAB_STAR: 2, $_TAB_SOUL: 3, $_TAB_JUEXING: 4 } as const;
export type HeroTab = (typeof HeroViewConst)[keyof typeof HeroViewConst];
