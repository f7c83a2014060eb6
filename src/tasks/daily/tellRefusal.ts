import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { CLAIMED } from '../progress';

/**
 * The server refuses to give a task's reward by telling the task as it stands: nothing has changed by the claim. That is
 * so when midnight has brought another list. Each claim has one answer: what comes later is mere progress.
 */
export function tellRefusal(before: number, now: number): void {
  if (now === before) FloatMsg.f_show(word(now === CLAIMED ? 'gPointIV43' : 'dailyTaskRenewed'));
}
