import { GameManager } from '../../../../core/GameManager';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import type { HeroSantaUnlockCVO } from '../tables';

/** Colour of features that are not unlocked yet. */
export const GREY = 0x9d9d9d;

/**
 * Returns the table rows for the lists of features that a hero unlocks with more stars, in ascending order of the
 * stars. Leaves out rows without a description.
 */
export const listedUnlocks = (): HeroSantaUnlockCVO[] =>
  [...GameManager.cvo.f_getSanTaUnlock().f_getAllInfo().values()].filter((row) => row.$_unlockDesc);

interface Colors {
  /**
   * Colour of the captions. If it is missing, captions of locked features have the colour `locked`, and other captions
   * keep the colour of the label.
   */
  caption?: number;
  unlocked: number;
  locked: number;
}
/** Returns a text with a line for each star that unlocks a feature. `star` is the number of stars that the hero has. */
export function unlockLines(star: number, { caption, unlocked, locked }: Colors): string {
  const colored = (text: string, color?: number) =>
    color === undefined ? text : HtmlUtil_T.f_addColorTag(text, color);
  return listedUnlocks()
    .map((row) => {
      const isUnlocked = row.$_star <= star;
      const captionText = colored(`${row.f_starDesc}:`, caption ?? (isUnlocked ? undefined : locked));
      return `${captionText}${colored(row.$_unlockDesc, isUnlocked ? unlocked : locked)}<br/>`;
    })
    .join('');
}
