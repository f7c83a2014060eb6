import { word } from '../../framework/LangManager_T';
import { FloatMsg } from '../ui/FloatMsg';

/** Message for views and links that the tables contain but this client does not have. */
export const missingText = (): string => word('conditionIV2');
export function showMissing(): void {
  FloatMsg.f_show(missingText());
}
