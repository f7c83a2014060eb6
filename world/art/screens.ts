import { figure, GRADES, glow } from './canvas';
import * as frames from './frames';
import { corner, type Family, lettering, look, sliced, thing } from './looks';
import { anything, camp, gradeOf, role } from './marks';
import type { Thing } from './things';

const TIPS: Record<string, Thing> = {
  301: ['envelope', 'gold'],
  302: ['party-popper', 'pink'],
  304: ['calendar', 'silver'],
  305: ['explosion-rays', 'orange'],
  307: ['crossed-swords', 'silver'],
  310: ['flying-flag', 'green'],
};

const CHAT_FACES =
  'grinning-face face-with-tears-of-joy smiling-face-with-heart-eyes winking-face smiling-face-with-sunglasses thinking-face crying-face loudly-crying-face enraged-face astonished-face sleeping-face smirking-face face-blowing-a-kiss hugging-face face-screaming-in-fear zany-face pleading-face sleepy-face partying-face exploding-head'.split(
    ' ',
  );

/** Home, the maps, battles, and what many screens show of persons. */
export const screens: readonly Family[] = [
  // Home
  [
    /^main_iconBack/,
    () => look(78, 78, (pen) => frames.disc(pen, 39, 39, 37, glow(pen, 39, 39, 37, ['#4f86e0', '#1d3a7c', '#122552']))),
  ],
  [/^main_award_dibg/, () => look(185, 70, frames.band())],
  [/^main_chatSys/, () => corner('系统')],
  [/^main_chatGuild/, () => corner('公会')],
  [
    /^main_chatVip_0?(\d)/,
    (_, n) => lettering(40, 26, 'V', { fill: ['#ffffff', ...(GRADES[3 + Number(n)] ?? GRADES[3])], edge: '#2a1030' }),
  ],
  [/^main_chat/, () => sliced(90, 60, 18, 18, frames.darkPlate)],

  // Maps and battle
  [/^map_icon_tips_(\d+)/, (name, n) => thing(64, 64, TIPS[n] ?? anything(name), frames.badge('red'))],
  [/^battle_cardBg_(\w+)_png/, (_, letter) => look(136, 207, frames.tile(gradeOf(letter)))],
  [/^battle_\w*(?:Bg|back2?)_png/, () => sliced(96, 14, 6, 6, frames.track)],
  [/^battle_hp_bar/, () => sliced(90, 10, 4, 4, frames.bar('green'))],
  [/^battle_anger_bar(1?)/, (_, full) => sliced(90, 10, 4, 4, frames.bar(full ? 'red' : 'gold'))],
  [/^battle_timeBack/, () => look(140, 48, frames.band())],
  [/^battle_kuaisuzhandou/, () => thing(104, 104, ['power-lightning', 'gold'], frames.badge('blue'))],

  // Persons, cards and faces
  [
    /^face(\d+)_(\d+)/,
    (_, n, frame) =>
      look(100, 120, async (pen, w, h) => {
        const face = CHAT_FACES[(Number(n) + CHAT_FACES.length - 1) % CHAT_FACES.length];
        pen.drawImage(await figure(face), 6, h - 100 - (Number(frame) % 2 ? 0 : 8), w - 12, w - 12);
      }),
  ],
  [/^zhaomu_camp_s?(\d)/, (_, n) => camp(n, 60)],
  [/^(?:zhaomu|juese)_(?:location\d?_?|zhanling_type)(\d)/, (_, n) => role(n, 38)],
  [/^tujian_yx_shuguang/, () => camp(1, 60)],
  [/^tujian_yx_yongye/, () => camp(2, 60)],
  [/^tujian_yx_hundun/, () => camp(3, 60)],
];
