/*
 * Turns the name of a picture into a drawable look by testing parts of the name against regular
 * expressions. Each family pairs a pattern with a function that receives the match and its groups,
 * and builds the look only when it is called. The keys of the table of pieces are sources of such
 * expressions and become families while the module loads. The last family accepts every name that
 * is not empty, so it has to stay behind the more specific ones wherever the list is tried in
 * order. It looks up a thing for the name, and throws if there is none.
 */
import { GRADES, pick } from './canvas';
import * as frames from './frames';
import { type Family, inks, type Look, lettering, look, sign, sliced, stamp, thing } from './looks';
import { dot, gradeByColor, gradeLetter, isLit, locationIcon, medal, star } from './marks';
import { portrait } from './people';
import { type Piece, piece } from './pieces';
import type { Thing } from './things';
import { MissingDescription, wordOf } from './words';

/** The thing that a picture shows, by a part of the picture's name. If several parts match, the first one applies. */
export const meanings: readonly (readonly [part: RegExp, ...thing: Thing])[] = [
  [/jinbi|coin/, 'two-coins', 'gold'],
  [/zuanshi|diamond/, 'cut-diamond', 'blue'],
  [/task|renwu/, 'scroll-quill', 'brown'],
  [/mail/, 'envelope', 'gold'],
  [/qiandao|sevenday/, 'calendar', 'red'],
  [/fxIcon|share/, 'megaphone', 'red'],
  [/paimai/, 'gavel', 'brown'],
  [/more/i, 'health-normal', 'green'],
  [/jthb|hongbao/, 'swap-bag', 'red'],
  [/wuqi/, 'broadsword', 'silver'],
  [/fight|zhandou/, 'crossed-swords', 'silver'],
  [/toukui/, 'visored-helm', 'silver'],
  [/yifu/, 'breastplate', 'silver'],
  [/xiezi/, 'metal-boot', 'silver'],
  [/shop|goumai/, 'shopping-cart', 'gold'],
  [/boom/, 'explosion-rays', 'orange'],
  [/jingling/, 'fairy', 'green'],
  [/shenwen/, 'rune-stone', 'teal'],
  [/longyin/, 'dragon-head', 'green'],
  [/tower|talou/, 'stone-tower', 'silver'],
  [/shengqi|shenqi/, 'trident', 'gold'],
  [/yueka|zuanka|zunka/, 'id-card', 'gold'],
  [/tujian|book/, 'open-book', 'purple'],
  [/xingpan|xingtu/, 'ringed-planet', 'purple'],
  [/huishou/, 'recycle', 'green'],
  [/chuansong/, 'vortex', 'purple'],
  [/zhanli|zhanlin/, 'medal', 'gold'],
  [/men\d/, 'wooden-door', 'brown'],
  [/yun/, 'fluffy-cloud', 'silver'],
  [/chongwu|pet/, 'paw', 'orange'],
  [/jingji|arena|_jjc/, 'laurels-trophy', 'gold'],
  [/gonghui|guild|juntuan/, 'castle', 'blue'],
  [/haoyou|friend/, 'three-friends', 'green'],
  [/paihang|_rank/, 'podium', 'gold'],
  [/liaotian/, 'chat-bubble', 'blue'],
  [/shizhuang|clothes|dress/, 'robe', 'pink'],
  [/chenghao/, 'winged-emblem', 'gold'],
  [/maoxian|tanxian/, 'compass', 'brown'],
  [/baowu|treasure/, 'gem-pendant', 'purple'],
  [/diaoyu|fish/, 'fishing-pole', 'teal'],
  [/zhongzhi|farm/, 'plant-seed', 'green'],
  [/qifu|xuyuan|wish/, 'fountain', 'blue'],
  [/choujiang|lottery/, 'perspective-dice-six-faces-random', 'red'],
  [/libao|gift/, 'present', 'red'],
  [/chongzhi/, 'receive-money', 'gold'],
  [/yaoshi|_key/, 'key', 'gold'],
  [/zuoqi|horse/, 'horse-head', 'brown'],
  [/chuanzhi|yuanzheng|ship/, 'sailboat', 'blue'],
  [/shangdui|yunbiao/, 'caravan', 'brown'],
  [/wakuang|kuangshi/, 'mining', 'silver'],
  [/yanhui|cake/, 'cake-slice', 'pink'],
  [/denglong/, 'asian-lantern', 'red'],
  [/xiangyun|hehua/, 'lotus', 'pink'],
  [/shijian|time/, 'hourglass', 'orange'],
];

/** The object of `pieces.ts` that a picture shows, by a part of the picture's name, and its width in pixels. */
export const PIECES: Readonly<Record<string, readonly [Piece, width: number]>> = {
  'zhuanpan|lunpan|wheel': ['wheel', 480],
  zhizhen: ['pointer', 64],
  'kabei|beimian|cardback': ['cardback', 130],
  'kamian|cardface': ['cardface', 130],
  'cangbaotu|baotu|treasuremap': ['treasuremap', 560],
  qipan: ['board', 600],
  chuansongmen: ['gate', 260],
  zhantai: ['stage', 320],
  'qizi|flag': ['pennant', 52],
  jitan: ['altar', 260],
};

/** Looks of pictures whose names match no pattern elsewhere. They are derived from parts of the names. */
export const hints: readonly Family[] = [
  [/(?:level|jibie|yx)_?(s{1,3}r?|[abc])_png$/i, (_, letter) => gradeLetter(letter)],
  [/weijiesuo|lock/, () => thing(48, 48, ['padlock', 'gold'])],
  [/jiesuo/, () => thing(48, 48, ['padlock-open', 'silver'])],
  [/_yi(?!ng)[a-z]{5,}|wancheng|shiyongzhong|xiansuo|dacheng|weijihuo|wjh|whd/, (name) => stamp(wordOf(name))],
  [/(?:biaoti|title)(?!.*(?:bg|back))/i, (name) => ribbonTitle(wordOf(name))],
  [/_label_|putong|kunnan|_(?:win|lose)_/, (name) => lettering(110, 44, wordOf(name), inks.title)],
  [/(fuzhu|gongji|roudun|yuangong|zhanshi)/, (_, location) => locationIcon(location, 50)],
  [/(daxing)|star|biaoji/, (name, large) => star(large ? 60 : 30, isLit(name))],
  [/point|dian\d/, (name) => dot(22, isLit(name))],
  [/baoxiang|box|bx[gk]/, (name) => sign(96, 96, /[k2]_png$/.test(name) ? 'open-treasure-chest' : 'locked-chest')],
  ...Object.entries(PIECES).map(([names, [word, width]]): Family => [new RegExp(names), () => piece(word, width)]),
  [/line\d*_png$/, () => sliced(60, 6, 10, 2, frames.bar('gold'))],
  [/bqian0?(\d)/, (_, place) => medal(place)],
  [/boss|shouling/, (name) => look(100, 100, portrait(`guai-${name}`))],
  [/_(?:ren|self|head|nan|nv)(?:\d|_)/, (name) => look(100, 100, portrait(name))],
  [/jiantou|jian_png$/, () => sign(64, 60, 'play-button')],
  [/(?:btn|anniu)\w*?(\d?)_png$/, (_, n) => look(120, 48, frames.button(frames.colorOfButton(n)))],
  [/kuang/, (name) => sliced(100, 100, 16, 16, frames.hollow(GRADES[gradeByColor(name) ?? 7]))],
  [
    /_(?:di|bg|back|banner\w*|board|\w*diwen)(?:_?\d*|_[a-z]+)_png$|(?:Back|Bg)_png$/,
    (name) => {
      // The suffix is cut off before the colour is looked up: `panel_bg_blue_png` is passed on as
      // `panel_bg_blue`.
      const grade = gradeByColor(name.replace('_png', ''));
      // The test is for truthiness, so a grade of 0 gets the dark plate just like a name without a
      // grade. The entry of `GRADES` is spread into separate arguments, so its order has to fit
      // the parameters of `frames.colored`.
      return sliced(200, 60, 16, 14, grade ? frames.colored(...GRADES[grade]) : frames.darkPlate);
    },
  ],
  // Icons of activities and functions: a thing on a disc
  [
    /./,
    (name) => {
      // The order of `meanings` decides between several matches: `shop_task_png` becomes the
      // scroll, because `task` stands before `shop`. The patterns have no `g` flag, so `test`
      // keeps no position from one name to the next.
      const meaning = meanings.find(([part]) => part.test(name));
      // The error carries a draft of the entry to add. For `abc_png` it contains `/^abc/`, since
      // only a `_png` at the very end is removed.
      if (!meaning)
        throw new MissingDescription(name, `art: [[/^${name.replace(/_png$/, '')}/, () => thing(78, 78, …)]]`);
      // The skipped first element is the pattern. Within this function, `sign` is the name of the
      // thing and hides the imported function `sign`.
      const [, sign, hue] = meaning;
      // The key for the disc is the picture's name with a dot, not the hue, so a gold thing can
      // land on a gold disc. `as const` keeps the four words as literal types instead of plain
      // strings.
      return thing(78, 78, [sign, hue], frames.badge(pick(['blue', 'red', 'green', 'gold'] as const, `${name}.`)));
    },
  ],
];

/**
 * Combines two drawings in one look: a ribbon, and lettering on top of it. The lettering is
 * created once, outside the drawing function, and each drawing reuses it.
 */
function ribbonTitle(text: string): Look {
  // `size` has to follow the spread to override the size in `inks.title`. The spread makes a copy,
  // so other titles that use the shared ink keep their size.
  const words = lettering(300, 52, text, { ...inks.title, size: 30 });
  return look(300, 60, async (pen, w, h) => {
    // The ribbon must be finished before the text starts, otherwise it could be painted over the
    // letters.
    await frames.ribbon(pen, w, h);
    // Passes the lettering's own height instead of `h`, because the lettering is created with 52
    // and the ribbon with 60.
    await words.draw(pen, w, words.height);
  });
}
