import { word } from '../../framework/LangManager_T';
import { FloatMsg } from '../ui/FloatMsg';

/** Tells the player that this client does not have the requested view. */
export function showMissing(): void {
  FloatMsg.f_show(word('conditionIV2'));
}
