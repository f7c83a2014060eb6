import { GameManager } from '../../../../core/GameManager';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import type { HeroSantaUnlockCVO } from '../tables';

/** Of what is yet to come. */
export const GREY = 0x9d9d9d;

/** Those of the stars that open something worth a line, rising. */
export const worthALine = (): HeroSantaUnlockCVO[] =>
  [...GameManager.cvo.f_getSanTaUnlock().f_getAllInfo().values()].filter((row) => row.$_unlockDesc);

interface Colors {
  /** None leaves the text its own. */
  caption?: number;
  reached: number;
  coming: number;
}
/** What stars open, a line each; what is yet to come is `coming` wholly unless its caption has a colour. */
export function unlockLines(star: number, { caption, reached, coming }: Colors): string {
  const colored = (text: string, color?: number) =>
    color === undefined ? text : HtmlUtil_T.f_addColorTag(text, color);
  return worthALine()
    .map((row) => {
      const isReached = row.$_star <= star;
      const first = colored(`${row.f_starDesc}:`, caption ?? (isReached ? undefined : coming));
      return `${first} ${colored(row.$_unlockDesc, isReached ? reached : coming)}<br/>`;
    })
    .join('');
}
