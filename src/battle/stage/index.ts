import { GameManager } from '../../core/GameManager';
import { bring } from '../../core/registry';
import { ViewId } from '../../core/ViewId';
import { noStage } from '../engine/BattleStage';
import { BattleControl } from '../flow/BattleControl';
import { GuideBattleEffView1 } from './GuideBattleEffView1';

bring({ views: [{ id: ViewId.GUIDE_BATTLE_EFF1, view: GuideBattleEffView1 }] });

// One ground for all battles; whoever fights where it does not show fights unseen.
BattleControl.makeStage = () => {
  const { f_battleScene: ground } = GameManager.$_control.map;
  if (!ground.f_isShow) return noStage;
  ground.f_objectList.f_clear();
  return ground.f_objectList;
};
