import type { Hue } from '../../content/goods';

/** The anger skill of a spirit. */
interface Power {
  name: string;
  /** Number of enemies that it hits, or of allies that it heals. 5 means all. */
  targets: number;
  heals?: boolean;
}
export interface Spirit {
  name: string;
  /** From 3 (blue) to 7 (gold). */
  quality: number;
  /** Name of the picture for the figure. */
  being: string;
  /** Colour of the clothes, for figures that look like people. */
  cloth?: string;
  /** Symbol on its skill icons. */
  sign: string;
  hue: Hue;
  power: Power;
  text: string;
}

const spirit = (
  quality: number,
  name: string,
  [being, cloth]: readonly [being: string, cloth?: string],
  [sign, hue]: readonly [sign: string, hue: Hue],
  [powerName, targets, heals]: readonly [name: string, targets: number, heals?: boolean],
  text: string,
): Spirit => ({ quality, name, being, cloth, sign, hue, text, power: { name: powerName, targets, heals } });

/** All spirits. The id of a spirit is its position in this list, 1-based. */
export const spirits: readonly Spirit[] = [
  spirit(3, '绯儿', ['woman-fairy-light', '#d6344a'], ['fairy-wand', 'red'], ['绯光一闪', 1], '总爱在耳边说悄悄话'),
  spirit(3, '蜜糖', ['honeybee'], ['bee', 'gold'], ['蜂蜜甘露', 1, true], '背着一小罐蜂蜜四处飞'),
  spirit(4, '绒尾', ['fox'], ['fox-tail', 'orange'], ['狐火', 2], '尾巴一摇就会冒出火星'),
  spirit(4, '泡泡', ['jellyfish'], ['jellyfish', 'pink'], ['麻痹触须', 3], '在空气里也能游泳'),
  spirit(4, '彩翼', ['butterfly'], ['butterfly', 'blue'], ['鳞粉飞舞', 3], '翅膀上的花纹每天都不一样'),
  spirit(5, '雪羽', ['swan'], ['swan', 'silver'], ['霜羽', 2], '飞过的地方会落下雪花'),
  spirit(5, '潮歌', ['woman-merpeople-light'], ['mermaid', 'teal'], ['潮汐之歌', 3, true], '歌声能让伤口愈合'),
  spirit(5, '翎华', ['peacock'], ['feather', 'green'], ['百目凝视', 5], '开屏时没有敌人能移开目光'),
  spirit(6, '灯灵', ['woman-genie'], ['magic-lamp', 'purple'], ['三个愿望', 3], '睡在旧灯里，醒来脾气很大'),
  spirit(6, '星角', ['unicorn'], ['unicorn', 'pink'], ['星辉治愈', 5, true], '只让心地善良的人靠近'),
  spirit(7, '焰凰', ['phoenix-bird'], ['fire-flower', 'red'], ['涅槃烈焰', 5], '每一次燃尽都是新生'),
  spirit(7, '月灵', ['woman-fairy-medium', '#e8b52e'], ['moon-orbit', 'gold'], ['月落星沉', 1], '月光凝成的古老精灵'),
];

/** Pairs in the book of spirits: the ids of both spirits, and the name of the pair. */
export const pairs: readonly (readonly [left: number, right: number, name: string])[] = [
  [1, 2, '花间初遇'],
  [3, 4, '水火玩伴'],
  [5, 8, '羽衣之舞'],
  [6, 7, '湖畔歌谣'],
  [9, 10, '愿望与星'],
  [11, 12, '日月同辉'],
];
