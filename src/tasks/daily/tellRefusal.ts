import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { CLAIMED } from '../progress';

/** Milliseconds to wait for the real response after a progress message that was sent before the claim arrived. */
const CROSSING = 300;

/**
 * Tells the player that the server has refused a claim. The server refuses by sending the task's progress unchanged,
 * for example because a new list has begun at midnight. A progress message that was sent just before the claim arrived
 * looks the same, so the player is told only if the reward does not arrive shortly after. `read` returns the progress
 * known to the client.
 */
export function tellRefusal(read: () => number | undefined, now: number): void {
  if (now !== read()) return;
  const tell = () => {
    if (now === read()) FloatMsg.f_show(word(now === CLAIMED ? 'gPointIV43' : 'dailyTaskRenewed'));
  };
  if (now === CLAIMED) tell();
  else Manager_T.$_render.f_add(tell, null, CROSSING, 1);
}
