// What a battle on the screen is about: how each mode begins one, and what happens when it ends.

import { GameManager } from '../../core/GameManager';
import { bring } from '../../core/registry';
import { BattleControl } from './BattleControl';
import { BattleModel } from './BattleModel';
import { BattlePlanModel } from './BattlePlanModel';
import * as messages from './messages';
import { type Outcome, reporters } from './outcome';
import { SceneType } from './SceneType';
import { VivoCombatInfo } from './VivoCombatInfo';

declare module '../../core/registry/known' {
  interface KnownControls {
    $_battle: BattleControl;
  }
  interface KnownModels {
    f_getBattle: BattleModel;
  }
}

bring({ controls: { $_battle: BattleControl }, models: { f_getBattle: BattleModel }, messages });

const mainLine = ({ isWin }: Outcome) => GameManager.$_control.$_battle.f_tellMainDun(isWin);
reporters.set(SceneType.$_CHECKPOINT, mainLine);
reporters.set(SceneType.$_GUIDE, mainLine);
BattlePlanModel.$_defDataList.set(SceneType.$_VIVO, new VivoCombatInfo());
