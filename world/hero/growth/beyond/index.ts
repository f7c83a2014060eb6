import type { WorldFeature } from '../../../WorldFeature';
import { art, skyPicture } from './art';
import { ascendedHero } from './ascendedHero';
import { beyond } from './server';
import { beyondTables as tables } from './tables';
import { beyondTexts as texts } from './texts';

export const heroBeyond: WorldFeature = {
  remote: [[/^herosanta\/(\w+)/, (_, name) => skyPicture(name)]],
  server: (server) => {
    beyond(server);
    ascendedHero(server);
  },
  tables,
  texts,
  art,
  words: { shengxin2: '升星' },
  effects: {
    santa_star_fire: { look: 'rays' },
    santa_small_star: { look: 'star' },
    santa_enter: { look: 'burst', once: true },
    santa_loss: { look: 'burst', once: true },
    santa_gain_0: { look: 'burst', once: true },
    santa_gain_1: { look: 'rays', once: true },
    santa_posui: { look: 'burst', once: true },
    santa_posuo: { look: 'burst', once: true },
    santa_juji: { look: 'burst', once: true },
    santa_suolian1: { look: 'ring', once: true },
    santa_suolian2: { look: 'orbit', width: 130, height: 130 },
    // The client places the point (256, 256) 88 px to the left of the new star and 282 px above it.
    santa_star_down: { look: 'glint', once: true, centre: [344, 538] },
    santa_star_lv_up: { look: 'burst', once: true },
    santa_stone_compose: { look: 'burst', once: true },
    santa_guide_1: { look: 'ring', scale: 0.3 },
    santa_guide_2: { look: 'pointer' },
    starMap_back: { look: 'portal' },
    starMap_liuxing: { look: 'glint' },
    starMap_lock: { look: 'orbit', width: 54, height: 54 },
    starMap_openHole: { look: 'burst', once: true },
    ...Object.fromEntries(
      ['all', 1, 2, 3, 4, 5, 6].map((type) => [`starMap_hole_${type}`, { look: 'halo', width: 50, height: 50 }]),
    ),
  },
};
