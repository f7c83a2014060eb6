import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { CLAIMED } from '../progress';

/** Milliseconds for which the client waits for a response that confirms the claim. */
const RESPONSE_DELAY = 300;

/**
 * Tells the player if the server has refused a claim. Call this when the server sends the progress of the claimed task.
 * `knownProgress` returns the progress that the client has known so far.
 *
 * The server refuses a claim by sending the same progress again, for example because a new list has begun at midnight.
 * But it may also have sent this progress just before it received the claim. In this case, a confirmation follows. So
 * wait a moment, and show the message only if no confirmation has arrived. If the reward has already been claimed, no
 * confirmation can follow, so show the message immediately.
 */
export function reportRefusal(knownProgress: () => number | undefined, received: number): void {
  if (received !== knownProgress()) return;
  const showMessage = () => {
    if (received !== knownProgress()) return;
    FloatMsg.f_show(word(received === CLAIMED ? 'gPointIV43' : 'dailyTaskRenewed'));
  };
  if (received === CLAIMED) showMessage();
  else Manager_T.$_render.f_add(showMessage, null, RESPONSE_DELAY, 1);
}
