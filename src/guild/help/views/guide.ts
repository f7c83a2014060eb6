import { models } from '../../../core/registry/models';
import { type DisplayObject, type Group, type Label, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';

const STEP = 5;
const PERIOD = 500;

interface Guide {
  $_guide: Group;
  $_bubble: Group;
  $_hint: Label;
}
/** Shows the guide until the player has completed all of these steps. */
export function drawGuide({ $_guide, $_bubble, $_hint }: Guide, ...marks: readonly number[]): void {
  const isOn = marks.some((mark) => models.f_getConfig().f_haveGuide(mark));
  if (isOn === $_guide.visible) return;
  $_guide.visible = isOn;
  $_hint.text = word('guildIV189');
  Tween.removeTweens($_bubble);
  const { y } = $_bubble;
  if (isOn) bob($_bubble, y);
}
function bob(part: DisplayObject, y: number): void {
  Tween.get(part, { loop: true })
    .to({ y: y + STEP }, PERIOD)
    .to({ y }, PERIOD);
}
