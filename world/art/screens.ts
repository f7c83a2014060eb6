import * as frames from './frames';
import { corner, type Family, look, sliced, thing } from './looks';
import { campIcon, gradeOf, locationIcon, randomThing } from './marks';
import type { Thing } from './things';

/** Symbols that mark buildings in which there is something to do, by the number in the picture's name. */
const TIPS: Record<string, Thing> = {
  301: ['envelope', 'gold'],
  302: ['party-popper', 'pink'],
  304: ['calendar', 'silver'],
  305: ['explosion-rays', 'orange'],
  307: ['crossed-swords', 'silver'],
  310: ['flying-flag', 'green'],
};

/** Pictures of the home screen, the maps and the battles, and icons of camps and locations. */
export const screens: readonly Family[] = [
  // Home screen
  [/^main_chatSys/, () => corner('系统')],
  [/^main_chatGuild/, () => corner('公会')],
  [/^main_chat/, () => sliced(90, 60, 18, 18, frames.darkPlate)],

  // Maps and battles
  [
    /^map_icon_tips_(\d+)/,
    (name, n) => {
      const badge = thing(64, 64, TIPS[n] ?? randomThing(name), frames.badge('red'));
      // A building shows either this picture or its red dot, so draw a red dot on the picture.
      return look(64, 64, async (pen, w, h) => {
        await badge.draw(pen, w, h);
        pen.translate(w - 26, 0);
        await frames.redDot(pen, 26, 27);
      });
    },
  ],
  [/^battle_cardBg_(\w+)_png/, (_, letter) => look(136, 207, frames.tile(gradeOf(letter)))],
  [/^battle_\w*(?:Bg|back2?)_png/, () => sliced(96, 14, 6, 6, frames.track)],
  [/^battle_hp_bar/, () => sliced(90, 10, 4, 4, frames.bar('green'))],
  [/^battle_anger_bar(1?)/, (_, full) => sliced(90, 10, 4, 4, frames.bar(full ? 'red' : 'gold'))],

  // Camps and locations
  [/^zhaomu_camp_s?(\d)/, (_, n) => campIcon(n, 60)],
  [/^(?:zhaomu|juese)_(?:location\d?_?|zhanling_type)(\d)/, (_, n) => locationIcon(n, 38)],
];
