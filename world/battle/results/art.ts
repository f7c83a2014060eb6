import { type Colors, type Pen, symbol, write } from '../../art/canvas';
import { badge, band, bar, ribbon } from '../../art/frames';
import { type Draw, type Family, inks, lettering, look, sign, sliced, thing } from '../../art/looks';
import { ribbon as redRibbon, wings } from '../../art/moments';
import type { Thing } from '../../art/things';

/** Symbols on the buttons that lead to screens where heroes become stronger. */
const WAYS: Readonly<Record<string, Thing>> = {
  hero: ['upgrade', 'gold'],
  recycle: ['recycle', 'green'],
  recruit: ['magic-portal', 'purple'],
  rune: ['rune-stone', 'blue'],
};

/** Headline with the outcome of a fight on a ribbon, in front of a symbol. */
const outcome = (text: string, emblem: string, colors: Colors, ink: Colors) =>
  look(600, 340, (pen: Pen, w) => {
    symbol(pen, emblem, w / 2 - 130, 0, 260, colors);
    pen.save();
    pen.translate(30, 176);
    ribbon(pen, w - 60, 130);
    pen.restore();
    write(pen, text, w / 2, 232, w - 200, { size: 92, fill: ink, edge: '#2a1206', width: 12 });
  });

/** Headline of a victory: text on a red ribbon, with wings and a laurel crown. */
const victory: Draw = (pen, w) => {
  wings(pen, w / 2, 262, 146, 200);
  symbol(pen, 'laurel-crown', w / 2 - 130, 0, 260, ['#fff3b0', '#ffc63d', '#b8741a']);
  redRibbon(pen, w / 2, 236, 470, 100);
  write(pen, '战斗胜利', w / 2, 230, 440, {
    size: 104,
    fill: ['#fffdf0', '#ffe27a', '#ff9d2c'],
    edge: '#2a1206',
    width: 14,
  });
};

export const art: readonly Family[] = [
  [/^battle_win_png/, () => look(700, 340, victory)],
  [
    /^battle_lose_png/,
    () => outcome('战斗失败', 'broken-shield', ['#c9d3e8', '#7c8cb0', '#3c4a70'], ['#ffffff', '#c3d0ea', '#7f93bd']),
  ],
  [/^common_comm_overBg/, () => look(320, 63, band('10,18,44', 0.8, 0.12))],
  [/^battle_way_png/, () => sign(28, 32, 'play-button', ['#c98a2c', '#8a5a1c'])],
  [/^battle_way_(\w+)_png/, (_, way) => thing(84, 84, WAYS[way], badge('blue'))],
  [/^battle_done_(red|green|gold)/, (_, color) => sliced(40, 14, 7, 6, bar(color as 'red' | 'green' | 'gold'))],
  [/^label_btn_replay_png/, () => sign(50, 50, 'anticlockwise-rotation', ['#7a3c0c', '#4c2306'])],
  [/^label_btn_tongji_png/, () => sign(50, 50, 'histogram', ['#7a3c0c', '#4c2306'])],
  [/^label_battle_goon/, () => lettering(152, 24, '点击空白处关闭', { fill: ['#ffffff', '#dfe7fa'], edge: '#1a2444' })],
  [/^label_battle_damage/, () => lettering(189, 40, '伤害统计', inks.title)],
  [
    /^label_battle_gains/,
    () =>
      look(360, 42, async (pen, w, h) => {
        await band()(pen, w, h);
        write(pen, '获得奖励', w / 2, h / 2, w, { size: 28, ...inks.title });
      }),
  ],
  [/^label_battle_won/, () => lettering(76, 60, '胜', inks.fire)],
];
