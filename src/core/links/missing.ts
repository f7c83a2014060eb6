import { word } from '../../framework/LangManager_T';
import { FloatMsg } from '../ui/FloatMsg';

/** Message for views and kinds of links that the tables name but this client does not have. */
export const missingText = (): string => word('conditionIV2');
export function showMissing(): void {
  FloatMsg.f_show(missingText());
}
