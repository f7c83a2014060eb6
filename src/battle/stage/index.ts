// Drawing of battles: the ground, figures, effects, floating numbers, and banners for combination skills. A combination
// skill replaces a hero's anger skill while a suitable partner fights on his side. The hero cards at the bottom of the
// screen show the HP and anger of the player's heroes.

import { register } from '../../core/registry';
import { controls } from '../../core/registry/controls';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { noStage } from '../engine/BattleStage';
import { BattleControl } from '../flow/BattleControl';
import { GuideBattleEffView1 } from './GuideBattleEffView1';

declare module '../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [{ id: ViewId.GUIDE_BATTLE_EFF1, view: GuideBattleEffView1 }] as const satisfies readonly ViewEntry[];

register({ views });

// Only one battle at a time can be on the screen. While the battle ground is hidden, a battle runs without being drawn.
BattleControl.makeStage = () => {
  const { f_battleScene: ground } = controls.map;
  if (!ground.f_isShow) return noStage;
  ground.f_objectList.f_clear();
  return ground.f_objectList;
};
