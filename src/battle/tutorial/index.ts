import { bring } from '../../core/registry';
import { BattleControl } from '../flow/BattleControl';
import { SceneType } from '../flow/SceneType';
import { TutorialFlow } from './TutorialFlow';
import { GuideDicCVO } from './tables';

declare module '../../core/registry/known' {
  interface KnownTables {
    f_getGuide: GuideDicCVO;
  }
}

bring({ tables: { f_getGuide: GuideDicCVO } });

BattleControl.flows.set(SceneType.$_GUIDE, TutorialFlow);
