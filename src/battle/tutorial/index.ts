// The first battle of a new player, which follows a script.

import { BattleControl } from '../flow/BattleControl';
import { SceneType } from '../flow/SceneType';
import { TutorialFlow } from './TutorialFlow';

BattleControl.flows.set(SceneType.$_GUIDE, TutorialFlow);
