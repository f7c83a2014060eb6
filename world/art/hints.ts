import { GRADES, pick } from './canvas';
import * as frames from './frames';
import { type Family, inks, type Look, lettering, look, sign, sliced, stamp, thing } from './looks';
import { anything, dot, gradeByColor, gradeLetter, isLit, medal, role, star } from './marks';
import { portrait } from './people';
import { wordOf } from './words';

/** Parts of names that say what an icon shows. The first that fits counts. */
const meanings: readonly (readonly [part: RegExp, thing: string])[] = [
  [/jinbi|coin/, 'coin'],
  [/zuanshi|diamond/, 'gem-stone'],
  [/task|renwu/, 'scroll'],
  [/mail/, 'envelope'],
  [/fxIcon|share/, 'megaphone'],
  [/paimai/, 'hammer'],
  [/more/i, 'plus'],
  [/jthb|hongbao/, 'red-envelope'],
  [/wuqi|fight|zhandou/, 'crossed-swords'],
  [/toukui/, 'rescue-workers-helmet'],
  [/yifu/, 'safety-vest'],
  [/xiezi/, 'hiking-boot'],
  [/shop|goumai/, 'shopping-cart'],
  [/boom/, 'collision'],
  [/jingling/, 'person-fairy'],
  [/shenwen/, 'diamond-with-a-dot'],
  [/longyin/, 'dragon'],
  [/tower|talou/, 'japanese-castle'],
  [/shengqi|shenqi/, 'trident-emblem'],
  [/yueka|zuanka|zunka/, 'credit-card'],
  [/tujian|book/, 'open-book'],
  [/xingpan|xingtu/, 'ringed-planet'],
  [/huishou/, 'recycling-symbol'],
  [/chuansong/, 'cyclone'],
  [/zhanli|zhanlin/, 'military-medal'],
  [/men\d/, 'door'],
  [/yun/, 'cloud'],
];

/** Parts of names and what they show, for pictures that no family describes. */
export const hints: readonly Family[] = [
  [/(?:level|jibie|yx)_?(s{1,3}r?|[abc])_png$/i, (_, letter) => gradeLetter(letter)],
  [/weijiesuo|lock/, () => thing(48, 48, 'locked')],
  [/jiesuo/, () => thing(48, 48, 'unlocked')],
  [/_yi(?!ng)[a-z]{5,}|wancheng|shiyongzhong|xiansuo|dacheng|weijihuo|wjh|whd/, (name) => stamp(wordOf(name))],
  [/biaoti|title/, (name) => ribbonTitle(wordOf(name))],
  [/_label_|putong|kunnan|_(?:win|lose)_/, (name) => lettering(110, 44, wordOf(name), inks.title)],
  [/(fuzhu|gongji|roudun|yuangong|zhanshi)/, (_, which) => role(which, 50)],
  [/(daxing)|star|biaoji/, (name, large) => star(large ? 60 : 30, isLit(name))],
  [/point|dian\d/, (name) => dot(22, isLit(name))],
  [/baoxiang|box|bx[gk]/, (name) => sign(96, 96, /[k2]_png$/.test(name) ? 'open-treasure-chest' : 'locked-chest')],
  [/qizi|flag/, (name) => sign(60, 76, 'flying-flag', pick(GRADES.slice(2), name))],
  [/line\d*_png$/, () => sliced(60, 6, 10, 2, frames.bar('gold'))],
  [/bqian0?(\d)/, (_, place) => medal(place)],
  [/boss|shouling/, (name) => look(100, 100, portrait(name, { beast: true }))],
  [/_(?:ren|self|head|nan|nv)(?:\d|_)/, (name) => look(100, 100, portrait(name))],
  [/jiantou|jian_png$/, () => sign(64, 60, 'play-button')],
  [/(?:btn|anniu)\w*?(\d?)_png$/, (_, n) => look(120, 48, frames.button(frames.faceOf(n)))],
  [/kuang/, (name) => sliced(100, 100, 16, 16, frames.hollow(GRADES[gradeByColor(name) ?? 7]))],
  [
    /_(?:di|bg|back|banner\w*|board|\w*diwen)(?:_?\d*|_[a-z]+)_png$|(?:Back|Bg)_png$/,
    (name) => {
      const grade = gradeByColor(name.replace('_png', ''));
      return sliced(200, 60, 16, 14, grade ? frames.colored(...GRADES[grade]) : frames.darkPlate);
    },
  ],
  // An icon on a disc: activities and functions
  [
    /./,
    (name) => {
      const icon = meanings.find(([part]) => part.test(name))?.[1] ?? anything(name);
      return thing(78, 78, icon, frames.badge(pick(['blue', 'red', 'green', 'gold'] as const, `${name}.`)));
    },
  ],
];

function ribbonTitle(text: string): Look {
  const words = lettering(300, 52, text, { ...inks.title, size: 30 });
  return look(300, 60, async (pen, w, h) => {
    await frames.ribbon(pen, w, h);
    await words.draw(pen, w, words.height);
  });
}
