import { write } from '../../art/canvas';
import { type Family, inks, type Look, lettering, look } from '../../art/looks';
import { randomThing } from '../../art/marks';
import { drawThing, type Thing } from '../../art/things';
import { wordOf } from '../../art/words';
import { faceIcon, medallion } from '../frame/art';
import { icons } from './list';
import { pictureOf } from './tables';

/** An icon of the home screen: a symbol with its name at the bottom. The client draws the round background. */
export const homeIcon = (thing: Thing, name: string): Look =>
  look(76, 76, (pen, w) => {
    drawThing(pen, thing, 39, 33, 46);
    write(pen, name, w / 2, 66, w + 4, { ...inks.title, size: 20 });
  });
const byPicture = new Map(icons.map((icon) => [pictureOf(icon.id), icon]));

/** The names on the icons. With them, tests and `npm run shot` find an icon by its name. */
export const words: Record<string, string> = {
  ...Object.fromEntries(icons.map(({ id, name }) => [`main_icon_${pictureOf(id)}`, name])),
  // During the first week this icon leads to the activities of a new server.
  main_icon_7_0: '开服活动',
  main_icon_28: '管家',
  // Icons of certain channels
  main_icon_998: 'VIP',
  main_icon_999: '粉丝',
};

export const art: readonly Family[] = [
  [/^label_activity_center_open_/, () => lettering(100, 30, '进行中', { ...inks.title, size: 22 })],
  [/^label_activity_center_go_/, () => lettering(100, 32, '前往', { ...inks.title, size: 25 })],
  [/^label_activity_center_tips_/, () => lettering(240, 32, '点击空白处关闭', { ...inks.title, size: 24 })],
  [/^main_iconBack_/, () => look(78, 78, (pen) => medallion(pen, 39, 37, 36))],
  [/^main_icon_7_0_/, (name) => homeIcon(['party-popper', 'pink'], wordOf(name))],
  [/^main_icon_28_/, (name) => homeIcon(['discobolus', 'gold'], wordOf(name))],
  [/^main_icon_998_/, (name) => homeIcon(['queen-crown', 'purple'], wordOf(name))],
  [/^main_icon_999_/, (name) => homeIcon(['thumb-up', 'blue'], wordOf(name))],
  [
    /^main_icon_(\d+)_png/,
    (name, n) => {
      const icon = byPicture.get(Number(n));
      return icon ? homeIcon(icon.thing, icon.name) : homeIcon(randomThing(name), '');
    },
  ],
  // The hero that the knight tasks give as a reward
  [/^mbrw_icon_(\d+)/, (_, hero) => faceIcon(hero, '骑士任务')],
];
