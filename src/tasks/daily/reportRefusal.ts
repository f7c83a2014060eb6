import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { CLAIMED } from '../progress';

/** Milliseconds to wait for the real response after a progress message that was sent before the claim arrived. */
const RESPONSE_DELAY = 300;

/**
 * Tells the player that the server has refused a claim. The server refuses by sending the task's progress unchanged,
 * for example because a new list has begun at midnight. A progress message that was sent just before the claim arrived
 * looks the same, so the player is told only if the reward does not arrive shortly after. `read` returns the progress
 * known to the client.
 */
export function reportRefusal(read: () => number | undefined, now: number): void {
  if (now !== read()) return;
  const showMessage = () => {
    if (now === read()) FloatMsg.f_show(word(now === CLAIMED ? 'gPointIV43' : 'dailyTaskRenewed'));
  };
  if (now === CLAIMED) showMessage();
  else Manager_T.$_render.f_add(showMessage, null, RESPONSE_DELAY, 1);
}
