import { band, tile } from '../../art/frames';
import { type Family, inks, type Look, lettering, look, thing } from '../../art/looks';
import { drawThing } from '../../art/things';
import { unlocks } from '../../core/unlocks';
import { functions } from './functions';

const thingOf = (id: string) => functions.find((fn) => fn.id === Number(id))?.thing ?? ['help', 'silver'];
const nameOf = (id: string) => unlocks.find(Number(id))?.$_sysName ?? '';

/** A large headline. */
const headline = (text: string): Look => lettering(420, 100, text, { ...inks.fire, size: 76 });

/** Pictures of a function by its unlock rule: the icon in several sizes, and the name. */
export const art: readonly Family[] = [
  [/^gnyg_icon_(\d+)/, (_, id) => look(76, 60, (pen) => drawThing(pen, thingOf(id), 38, 37, 42))],
  // Digits of the level at which the announced function opens
  [/^nums_gnyg_(\d)/, (_, digit) => lettering(24, 28, digit, { ...inks.title, size: 23 })],
  [/^gnyg_sys_(\d+)/, (_, id) => thing(96, 96, thingOf(id), tile(3))],
  [/^gnyg_big_(\d+)/, (_, id) => look(160, 168, (pen) => drawThing(pen, thingOf(id), 80, 84, 150))],
  [/^gnyg_title_(\d+)/, (_, id) => lettering(97, 26, nameOf(id), { ...inks.title, size: 20 })],
  [/^gnyg_name_(\d+)/, (_, id) => lettering(300, 56, nameOf(id), { ...inks.title, size: 44 })],
  [/^gnyg_opened/, () => headline('新功能开启')],
  [/^gnyg_started/, () => headline('活动开启')],
  [/^gnyg_band/, () => look(560, 84, band('190,120,20', 0.6))],
  [/^gnyg_open_mark/, () => lettering(100, 40, '已开启', { fill: ['#c8f59a', '#4fae2c'], edge: '#123c0c', size: 28 })],
];
