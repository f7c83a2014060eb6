/*
 * Pairs patterns of picture names with functions that draw the pictures: rank emblems, icons of
 * single things, and lettering.
 */
import { type Family, inks, lettering, look, thing } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';
import { wordOf } from '../../art/words';

/** Emblems of the ranks, by quality. */
const SHIELDS: readonly Thing[] = [
  ['round-shield', 'brown'],
  ['checked-shield', 'orange'],
  ['bordered-shield', 'silver'],
  ['griffin-shield', 'gold'],
  ['rosa-shield', 'teal'],
  ['trident-shield', 'purple'],
  ['winged-shield', 'red'],
];

/**
 * The digit in the name of an emblem is 1-based: yongzhe_huizhan3 takes `SHIELDS[2]`, the silver
 * one. Digits without an entry, which are 0, 8 and 9, fall back to the first shield.
 */
export const art: readonly Family[] = [
  [
    /^yongzhe_huizhan(\d)/,
    (_, n) => look(124, 124, (pen) => drawThing(pen, SHIELDS[Number(n) - 1] ?? SHIELDS[0], 62, 62, 116)),
  ],
  [/^yongzhe_mxwj/, () => thing(91, 91, ['winged-shield', 'gold'])],
  [/^yongzhe_ghwt/, () => thing(91, 91, ['scroll-quill', 'brown'])],
  [/^yongzhe_btn_duihuan/, () => thing(76, 76, ['card-exchange', 'gold'])],
  [/^yongzhe_yimanji/, () => lettering(220, 56, '已达最高位阶', inks.title)],
  [
    /^label_yongzhe_(meizhou|wanfa|yancheng)_0([12])/,
    (name, _, n) => lettering(100, 45, wordOf(name), n === '1' ? inks.chosenTab : inks.tab),
  ],
];
