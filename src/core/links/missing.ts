import { word } from '../../framework/LangManager_T';
import { FloatMsg } from '../ui/FloatMsg';

/** What is said of a screen, or of a kind of link, that tables name and this client lacks. */
export const missing = (): string => word('conditionIV2');
export function tellMissing(): void {
  FloatMsg.f_show(missing());
}
