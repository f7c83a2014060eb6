import { SjjlCMD } from '../../../src/activity/bonuswindows/messages';
import { plate, write } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { plated, windowFrame } from '../../art/frames';
import { type Family, inks, lettering, look } from '../../art/looks';
import { halo, landscape } from '../../art/scenery';
import { drawThing } from '../../art/things';
import { bonusModes } from '../../content/calendar';
import { card } from '../../content/cast';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import type { WorldFeature } from '../../WorldFeature';
import { bonuses, ids, isDiscount, rows } from './tables';

/** Each day of the week has its own modes with a bonus. The bonus lasts from midnight to midnight. */
const server: Feature = (server) => {
  const sendState = (role: Role) => {
    const today = server.dayOf();
    const span = { $_startTime: server.secondsAt(today), $_endTime: server.secondsAt(today + 1) };
    server.push(SjjlCMD, { $_list: bonusModes(server).map((id) => ({ id, ...span })) }, role);
  };
  server.onEnter(sendState);
  server.eachDay(sendState);
};

const bonusOf = (id: string) => bonuses.find((bonus) => `${bonus.id}` === id) ?? bonuses[0];
const art: readonly Family[] = [
  [
    /^sjjl_icon_(\d+)/,
    (_, id) =>
      look(78, 78, (pen, w) => {
        const { thing, effect, value } = bonusOf(id);
        drawThing(pen, thing, w / 2, 51, 54);
        const percentage = `${isDiscount(effect) ? '-' : '+'}${value / 100}%`;
        write(pen, percentage, w / 2, 13, w, { ...inks.fire, size: 25, width: 5 });
      }),
  ],
  [/^label_sjjl_(\d+)/, (_, id) => lettering(98, 24, bonusOf(id).name, { ...inks.title, size: 21 })],
];
/** Scale of the hero's picture. It shows him from hat to belt. */
const FIGURE_SCALE = 2.9;
const ribbon = plated({ radius: 10, fill: ['rgba(70,24,16,0.94)', 'rgba(38,12,22,0.94)'], shine: 0.1 });
const remote: readonly Family[] = [
  [
    /^sjjl\/bg_(\d+)/,
    (_, id) =>
      look(700, 600, (pen, w, h) => {
        const frame = () => {
          pen.beginPath();
          pen.roundRect(3, 3, w - 6, h - 6, 18);
        };
        frame();
        pen.save();
        pen.clip();
        landscape(pen, w, h * 1.15, bonusOf(id).landscape);
        halo(pen, 480, 270, 260);
        plate(pen, 20, 134, 296, 130, { radius: 12, fill: ['rgba(20,16,56,0.62)', 'rgba(14,12,40,0.62)'], shine: 0 });
        pen.restore();
        frame();
        pen.lineWidth = 6;
        pen.strokeStyle = '#e9b44c';
        pen.stroke();
      }),
  ],
  [
    /^sjjl\/npc_(\d+)/,
    (_, id) =>
      look(458, 470, (pen, _, h) =>
        paintFigure(pen, card(bonusOf(id).hero).figure, 196, h + 80 * FIGURE_SCALE, FIGURE_SCALE),
      ),
  ],
  [
    /^sjjl\/title_(\d+)/,
    (_, id) =>
      look(320, 96, (pen, w, h) => write(pen, `${bonusOf(id).name}加成`, w / 2, h / 2, w, { ...inks.fire, size: 66 })),
  ],
  [/^sjjl\/form1/, () => look(720, 118, ribbon)],
  [/^sjjl\/form2/, () => look(522, 50, ribbon)],
  [/^sjjl\/di/, () => look(700, 270, windowFrame)],
];

export const bonusWindows: WorldFeature = {
  server,
  tables: { f_getSjjl: [ids, rows] },
  texts: { activityIV: { 43: '剩余时间：{0}', 44: '{0}' } },
  words: Object.fromEntries(bonuses.map(({ id, name }) => [`sjjl_${id}`, name])),
  art,
  remote,
  effects: { sjjl_zi: { look: 'halo', width: 522, height: 50 }, sjjl_kuang: { look: 'halo', width: 78, height: 78 } },
};
