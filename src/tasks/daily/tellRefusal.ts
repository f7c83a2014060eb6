import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { CLAIMED } from '../progress';

/** Milliseconds within which the real answer follows a progress message that has crossed the claim. */
const CROSSING = 300;

/**
 * Tells the player that the server has refused a claim. It does so by sending the task's progress unchanged, for example
 * when midnight has brought another list. A progress message that was sent just before the claim arrived looks the same,
 * so the player is told only if the reward has not come shortly after. `read` returns the progress that the client knows.
 */
export function tellRefusal(read: () => number | undefined, now: number): void {
  if (now !== read()) return;
  const tell = () => {
    if (now === read()) FloatMsg.f_show(word(now === CLAIMED ? 'gPointIV43' : 'dailyTaskRenewed'));
  };
  if (now === CLAIMED) tell();
  else Manager_T.$_render.f_add(tell, null, CROSSING, 1);
}
