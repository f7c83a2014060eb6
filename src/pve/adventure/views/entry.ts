import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { EventType, stage } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { longPresses } from '../../../framework/longPresses';
import { Manager_T } from '../../../framework/Manager_T';
import type { MaoXianMissionCVO } from '../tables';

const heldIntelligence = () => models.$_role?.f_qingbao ?? 0;

/** Returns whether the player has enough intelligence and power for a mission. Shows a message if not. */
export function mayEnter({ $_needCombat }: MaoXianMissionCVO, cost: number): boolean {
  const isEnough = heldIntelligence() >= cost;
  const isStrong = (models.$_role?.f_fight ?? 0) >= $_needCombat;
  if (!isEnough) FloatMsg.f_show(word('maoXianIV11'));
  else if (!isStrong) FloatMsg.f_show(word('maoXianIV15', $_needCombat));
  return isEnough && isStrong;
}
/** Sweeps a mission if the player has enough intelligence. Shows a message if not. */
export function sweep({ id }: MaoXianMissionCVO, cost: number): void {
  if (heldIntelligence() < cost) FloatMsg.f_show(word('maoXianIV22', cost));
  else controls.$_maoXian.f_sendEnter(id, 1);
}

/** Milliseconds between two sweeps. */
const SWEEP_INTERVAL = 300;
const END_OF_TOUCH = [EventType.TOUCH_END, EventType.TOUCH_CANCEL];
/**
 * Repeats the sweep while the player holds the button. The button cannot do this itself, because it is created again
 * after each sweep and is covered by the reward window. The mission list stops the repetition when it closes.
 */
export const sweeping = {
  mission: null as MaoXianMissionCVO | null,
  begin(mission: MaoXianMissionCVO): void {
    if (this.mission) return;
    this.mission = mission;
    longPresses.add(this);
    for (const type of END_OF_TOUCH) stage.on(type, this.f_stopLongClick, this, true);
    Manager_T.$_render.f_add(this.next, this, SWEEP_INTERVAL, 0, null, true);
    this.next();
  },
  next(): void {
    const { mission } = this;
    const model = models.f_getMaoXian();
    const cost = mission ? model.f_costOf(mission) : 0;
    if (mission?.$_diff === model.$_level && heldIntelligence() >= cost) sweep(mission, cost);
    else this.f_stopLongClick();
  },
  f_stopLongClick(): void {
    this.mission = null;
    longPresses.delete(this);
    for (const type of END_OF_TOUCH) stage.off(type, this.f_stopLongClick, this, true);
    Manager_T.$_render.f_remove(this.next, this);
  },
};
