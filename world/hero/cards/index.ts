import { Place, placeNames } from '../../content/cast';
import type { WorldFeature } from '../../WorldFeature';
import { cardTables as tables } from './tables';

export const heroCards: WorldFeature = {
  tables,
  texts: {
    heroIV: {
      207: placeNames[Place.TANK],
      208: placeNames[Place.WARRIOR],
      209: placeNames[Place.MAIN],
      210: placeNames[Place.RANGED],
      211: placeNames[Place.SUPPORT],
      219: '曙光',
      220: '永夜',
      221: '混沌',
      232: '{0}星英雄',
    },
  },
};
