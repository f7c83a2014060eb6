/** Types of cards. The first three all mean heroes. The sample world gives its heroes the type `$_EMPTY`. */
export const CardType = {
  $_EMPTY: 0,
  $_LORD: 1,
  $_DEPUTY: 2,
  $_MONSTER: 3,
  $_BOSS: 5,
  $_PET: 6,
  $_JINGLING: 7,
  /** Material that is spent on growth. It does not fight. */
  $_MATIRIAL: 100,
} as const;

export const isHeroType = (type: number): boolean => type >= CardType.$_EMPTY && type <= CardType.$_DEPUTY;
