import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { ColorUtil_T } from '../../framework/util/ColorUtil_T';

/** A quality from 1 to 7, or the letters of a card's quality: "C" to "SSS". */
export type Quality = number | string | null | undefined;

const LETTERS: Record<string, number> = { C: 2, B: 3, A: 4, S: 5, SS: 5, SSR: 5, SSS: 6 };
const LOWEST = 1;
const HIGHEST = 7;
const looks: Record<number, [name: string, color: number]> = {
  1: ['白色', GameColor.$_WHITE],
  2: ['绿色', GameColor.$_GREEN],
  3: ['蓝色', GameColor.$_BLUE],
  4: ['紫色', GameColor.$_PURPLE],
  5: ['橙色', GameColor.$_ORANGE],
  6: ['红色', GameColor.$_RED],
  7: ['金色', GameColor.$_YELLOW_3],
};

/** Names and colours of the qualities of items and heroes. */
export class QualityConst {
  static readonly $_GREEN = 2;
  static readonly $_PURPLE = 4;
  static readonly $_ORANGE = 5;

  static f_getName(quality: Quality): string {
    return looks[gradeOf(quality)][0];
  }
  static f_getColor(quality: Quality): number {
    return looks[gradeOf(quality)][1];
  }
  /** Returns the colour as "#" and six hexadecimal digits. */
  static f_getHtmlColor(quality: Quality): string {
    return ColorUtil_T.f_getHtmlColor(QualityConst.f_getColor(quality));
  }
  /** Returns the number in the image names of frames and badges. */
  static f_getImgIndex(quality: Quality): number {
    return gradeOf(quality);
  }
}

/** Returns the lowest quality for missing values and the highest for unknown ones. */
function gradeOf(quality: Quality): number {
  if (!quality || Number(quality) < LOWEST) return LOWEST;
  const grade = typeof quality === 'string' ? LETTERS[quality] : quality;
  return grade in looks ? grade : HIGHEST;
}
