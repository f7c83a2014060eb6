/*
 * Gathers the card tables and the hero texts into one feature value; the texts 207 to 211 take
 * their location names from the cast, not from literals.
 */
import { Location, locationNames } from '../../content/cast';
import type { WorldFeature } from '../../WorldFeature';
import { cardTables as tables } from './tables';

export const heroCards: WorldFeature = {
  tables,
  texts: {
    heroIV: {
      207: locationNames[Location.TANK],
      208: locationNames[Location.WARRIOR],
      209: locationNames[Location.MAIN],
      210: locationNames[Location.RANGED],
      211: locationNames[Location.SUPPORT],
      219: '曙光',
      220: '永夜',
      221: '混沌',
      232: '{0}星英雄',
    },
  },
};
