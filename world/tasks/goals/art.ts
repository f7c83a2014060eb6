import { glow, shade, style, symbol } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import * as frames from '../../art/frames';
import { type Family, inks, type Look, lettering, look, thing } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';
import { wordOf } from '../../art/words';
import { hall } from '../../hero/screens/art';

/** Symbols in the banner of a finished goal, by the deed that the goal asks for. */
const SIGNS: Readonly<Record<string, Thing>> = {
  checkpoint: ['crossed-swords', 'silver'],
  level: ['upgrade', 'green'],
  power: ['muscle-up', 'orange'],
  gather: ['open-treasure-chest', 'gold'],
  quickFight: ['power-lightning', 'gold'],
  draw: ['ticket', 'gold'],
  buy: ['shopping-cart', 'gold'],
  strengthen: ['anvil', 'silver'],
  composeEquipment: ['broadsword', 'blue'],
  decompose: ['recycle', 'green'],
  login: ['calendar', 'red'],
  spend: ['cut-diamond', 'blue'],
};
const words = (width: number, height: number, name: string) => lettering(width, height, wordOf(name), inks.title);

export const art: readonly Family[] = [
  [/^mbxt_icon_02/, () => thing(72, 72, ['round-star', 'gold'])],
  [/^mbxt_icon_03/, () => thing(72, 72, ['rune-sword', 'silver'])],
  [/^mbxt_icon_04/, () => thing(72, 72, ['rolling-energy', 'teal'])],
  [/^label_mbxt_(?:ljrw|shenqi|shenqizhuling)_png/, (name) => words(140, 32, name)],
  [/^label_mbxt_djxx/, (name) => lettering(140, 40, wordOf(name), inks.button)],
  [
    /^mbxt_tab_png/,
    () =>
      look(180, 110, (pen, w, h) => {
        pen.fillStyle = glow(pen, w / 2, h, w * 0.62, [
          'rgba(255,214,110,0.75)',
          'rgba(255,190,80,0.25)',
          'rgba(255,190,80,0)',
        ]);
        pen.fillRect(0, 0, w, h);
        pen.fillStyle = shade(pen, 0, 4, style.gold);
        pen.fillRect(20, h - 5, w - 40, 4);
      }),
  ],
  // Large stars above the hero, one for each grade that the player has not completed yet. A grade consists of ten goal
  // stars. For a completed grade, the client shows an effect instead of this picture.
  [/^mbxt_star_0(\d)/, (_, n) => thing(84, 84, ['round-star', n === '2' ? 'red' : n === '4' ? 'gold' : 'silver'])],
  [
    // Marks on the progress bar of a grade. The last mark has shape 2.
    /^shenwen_biaoji(\d)_0([12])/,
    (_, shape, lit) => thing(34, 34, [shape === '2' ? 'round-star' : 'plain-circle', lit === '2' ? 'gold' : 'silver']),
  ],
  [/^mbxt_goal_(\w+)_png/, (_, kind) => thing(76, 76, SIGNS[kind] ?? ['visored-helm', 'silver'])],
];

/** Returns the picture for a file name in the folder of the goals. */
export function goalPicture(name: string): Look {
  if (name.startsWith('bg'))
    return look(760, 1280, (pen, w) => {
      // The hero stands on the platform in this picture.
      pen.translate(0, -160);
      return hall('bg_star')(pen, w, 1600);
    });
  if (name === 'eff_item') return look(84, 84, (pen) => drawThing(pen, ['round-star', 'gold'], 42, 42, 80));
  const [kind, n] = name.split(/_(?=\d)|-/);
  if (kind === 'main_icon')
    return look(280, 320, async (pen, w, h) => {
      pen.fillStyle = glow(pen, w / 2, h * 0.55, w / 2, ['rgba(160,210,255,0.6)', 'rgba(90,140,240,0)']);
      pen.fillRect(0, 0, w, h);
      await paintFigure(pen, n === '1' ? 'boy-1' : 'girl-1', w / 2, h - 18, 1.55);
    });
  // The two rotating rings behind the hero
  const size = n === '2' ? 400 : 290;
  return look(size, size, (pen, w) => {
    const at = w / 2;
    pen.lineWidth = 3;
    pen.strokeStyle = 'rgba(150,200,255,0.75)';
    for (const far of [at - 4, at - 30]) {
      pen.beginPath();
      pen.arc(at, at, far, 0, Math.PI * 2);
      pen.stroke();
    }
    for (let i = 0; i < 12; i++) {
      const angle = (i / 12) * Math.PI * 2;
      const [x, y] = [at + Math.cos(angle) * (at - 17), at + Math.sin(angle) * (at - 17)];
      if (i % 3) frames.diamond(pen, x, y, 6, 'rgba(200,230,255,0.85)');
      else symbol(pen, 'round-star', x - 10, y - 10, 20, ['#ffecaa', '#ffaa50'], null);
    }
  });
}
