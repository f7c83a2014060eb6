import { GameManager } from '../../../../core/GameManager';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import type { HeroSantaUnlockCVO } from '../tables';

/** Colour of entries that are not unlocked yet. */
export const GREY = 0x9d9d9d;

/** Returns the stars that unlock a feature with a description, in ascending order. */
export const listedUnlocks = (): HeroSantaUnlockCVO[] =>
  [...GameManager.cvo.f_getSanTaUnlock().f_getAllInfo().values()].filter((row) => row.$_unlockDesc);

interface Colors {
  /** Without a caption colour, unlocked captions keep the default colour. */
  caption?: number;
  reached: number;
  coming: number;
}
/** Returns a line for each unlock. Lines that are not unlocked yet have the colour `coming`. */
export function unlockLines(star: number, { caption, reached, coming }: Colors): string {
  const colored = (text: string, color?: number) =>
    color === undefined ? text : HtmlUtil_T.f_addColorTag(text, color);
  return listedUnlocks()
    .map((row) => {
      const isReached = row.$_star <= star;
      const first = colored(`${row.f_starDesc}:`, caption ?? (isReached ? undefined : coming));
      return `${first} ${colored(row.$_unlockDesc, isReached ? reached : coming)}<br/>`;
    })
    .join('');
}
