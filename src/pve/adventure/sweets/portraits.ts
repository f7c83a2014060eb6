import { GameManager } from '../../../core/GameManager';
import type { PathInfo_T } from '../../../framework/res/PathInfo_T';

const cards = () => GameManager.cvo.f_getCardConfigDicCVO();
const pictureOf = (card: number) =>
  GameManager.cvo.f_getCardModelCVO().f_getCVO(cards().f_getCVO(card)?.$_modelID ?? 0)?.$_headIcon;

/** Returns the portrait of a hero by its card. */
export function portraitOf(card: number): PathInfo_T | null {
  const picture = pictureOf(card);
  return picture ? GameManager.$_path.f_getHeadPath(picture) : null;
}
/** Returns the large picture of a hero by its card. */
export function largePictureOf(card: number): PathInfo_T | null {
  const picture = pictureOf(card);
  return picture ? GameManager.$_path.f_getBigCard2Path(picture) : null;
}
export const nameOf = (card: number): string => cards().f_getCVO(card)?.$_name ?? '';
/** Returns the sweets that a hero likes, as item ids. `card` is the hero's card. */
export const likedSweetsOf = (card: number): readonly number[] => cards().f_getCVO(card)?.$_giftIdList ?? [];
