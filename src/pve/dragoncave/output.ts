import type { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { Remote } from '../../core/ui/componentParts';
import type { Label } from '../../engine';
import { word } from '../../framework/LangManager_T';
import type { MoneyIconCVO } from '../../items/money/tables';
import { MolongLabel } from './MolongConst';
import type { MolongkuOwnGainCVO } from './tables';

/** Returns the hourly rewards for occupying a hole of the cave. They depend on the player's adventure level. */
export const outputOf = (hole: number): MolongkuOwnGainCVO | null =>
  GameManager.cvo.f_getMolong().f_getOwnGain(hole, models.f_getMaoXian().$_level);

/** Returns the currency of the cave's shop. The table names it by its item or by its label, such as "stone". */
export function caveMoney(): MoneyIconCVO | undefined {
  const item = GameManager.cvo.f_getMolong().f_number(MolongLabel.MONEY);
  const label = GameManager.cvo.f_getMolong().f_labelObj.f_get(MolongLabel.MONEY)?.$_valueStr ?? '';
  const currencies = GameManager.cvo.f_getMoneyIcon();
  return item > 0 ? currencies.f_getByItem(item) : currencies.f_getByLabel(label);
}

/** Shows the picture of an item without a frame. Hides `icon` if `item` is undefined or unknown. */
export function showItem(icon: Remote, item: number | undefined): void {
  const picture = item ? GameManager.cvo.f_getItem().f_getCvo(item)?.f_imgId : undefined;
  icon.visible = picture !== undefined;
  icon.url = picture === undefined ? null : GameManager.$_path.f_getIconPath(picture);
}
/**
 * Shows one of the hourly rewards, or hides both parts if `gain` is undefined. `key` is the key of the text. The text
 * gets `params` and the amount as parameters.
 */
export function showGain(
  icon: Remote,
  text: Label,
  gain: GainLossVO | undefined,
  key: string,
  ...params: string[]
): void {
  showItem(icon, gain?.$_baseId);
  text.visible = !!gain;
  text.text = gain ? word(key, ...params, gain.num) : '';
}
