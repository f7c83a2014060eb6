import { word } from '../../framework/LangManager_T';
import { FloatMsg } from '../ui/FloatMsg';

/** Tells the player that this is not available yet. */
export function showMissing(): void {
  FloatMsg.f_show(word('conditionIV2'));
}
