import { models } from '../../../core/registry/models';
import { type DisplayObject, type Group, type Label, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';

/** Distance in pixels by which the bubble moves up and down. */
const MOVE_DISTANCE = 5;
/** Duration in milliseconds of one of these movements. */
const MOVE_DURATION = 500;

/** Parts of a skin that contains the guide. */
interface Guide {
  $_guide: Group;
  $_bubble: Group;
  $_hint: Label;
}
/**
 * Shows the guide until the player has completed all of these steps, given by their numbers `ConfigConst.$_RED_GHELP…`.
 */
export function drawGuide({ $_guide, $_bubble, $_hint }: Guide, ...steps: readonly number[]): void {
  const isOn = steps.some((step) => models.f_getConfig().f_haveGuide(step));
  if (isOn === $_guide.visible) return;
  $_guide.visible = isOn;
  $_hint.text = word('guildIV189');
  Tween.removeTweens($_bubble);
  const { y } = $_bubble;
  if (isOn) moveUpAndDown($_bubble, y);
}
function moveUpAndDown(part: DisplayObject, y: number): void {
  Tween.get(part, { loop: true })
    .to({ y: y + MOVE_DISTANCE }, MOVE_DURATION)
    .to({ y }, MOVE_DURATION);
}
