/*
 * Joins the parts of the treasure dig into one feature: the server handlers, the config rows keyed
 * by table name, the texts and the art. Only the looks of the effects are defined here, keyed by
 * effect name.
 */
import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { digServer as server } from './server';
import { constants, events, gifts, limits, maps, phases } from './tables';
import { texts } from './texts';

/**
 * The key `jlbz_gift_eff` under `effects` must match the `ani` value in the rows of `gifts`, so
 * rename both together.
 */
export const treasureDig: WorldFeature = {
  server,
  tables: {
    f_getSptreaConst: [constants],
    f_getSptreaPhase: [phases],
    f_getSptreaEvent: [events],
    f_getSptreaMap: [maps],
    f_getSptreaGift: [gifts],
    f_getSptreaLimit: [limits],
  },
  texts,
  art,
  remote,
  effects: {
    jlbz_dig1: { look: 'thing', thing: ['spade', 'silver'], width: 90, once: true },
    jlbz_dig2: { look: 'thing', thing: ['spade', 'silver'], width: 90 },
    jlbz_dig3: { look: 'burst', once: true, width: 160, height: 160 },
    jlbz_boom2: { look: 'fire', once: true, width: 420, height: 420 },
    // The client plays this effect at the top of the screen. With this `centre`, the text is in the middle of the map.
    jlbz_kqxyz: { look: 'word', once: true, word: '新的藏宝图', centre: [431, 796] },
    jlbz_bean: { look: 'thing', thing: ['imp-laugh', 'green'], width: 76 },
    jlbz_big_award: { look: 'thing', thing: ['open-treasure-chest', 'gold'], width: 190, centre: [446, 496] },
    jlbz_gift_eff: { look: 'thing', thing: ['locked-chest', 'gold'], width: 84 },
  },
};
