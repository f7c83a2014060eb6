import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { CLAIMED } from '../progress';

/** Milliseconds for which the client waits for a response that confirms the claim. */
const RESPONSE_DELAY = 300;

/**
 * Tells the player if the server has refused a claim. Call this when the server sends the progress of the claimed task,
 * before the model stores it. `knownProgress` returns the task's progress in the model.
 *
 * The server refuses a claim by sending the same progress again. It may also send the same progress shortly before it
 * accepts the claim. So this function waits a moment and then checks whether the progress has changed.
 */
export function reportRefusal(knownProgress: () => number | undefined, received: number): void {
  if (received !== knownProgress()) return;
  const showMessage = () => {
    if (received !== knownProgress()) return;
    FloatMsg.f_show(word(received === CLAIMED ? 'gPointIV43' : 'dailyTaskRenewed'));
  };
  // If the reward has already been claimed, there is no need to wait.
  if (received === CLAIMED) showMessage();
  else Manager_T.$_render.f_add(showMessage, null, RESPONSE_DELAY, 1);
}
