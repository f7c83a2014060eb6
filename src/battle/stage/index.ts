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

// There is only one visible ground. If it is hidden, the battle runs without pictures.
BattleControl.makeStage = () => {
  const { f_battleScene: ground } = controls.map;
  if (!ground.f_isShow) return noStage;
  ground.f_objectList.f_clear();
  return ground.f_objectList;
};
