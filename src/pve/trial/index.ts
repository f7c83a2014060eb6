// The endless trial (`NShilian`). In a run, the player fights level after level with the same team, which keeps its HP
// and anger from fight to fight. Every few levels, he chooses a blessing, which strengthens the team. A defeat ends the
// run. Then he can begin another one on the same day. Besides the normal trial, there are camp trials, each for the
// heroes of one camp.

import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import { NShilianControl } from './NShilianControl';
import { NShilianModel } from './NShilianModel';
import * as skins from './skins';
import { NShilianCVODic } from './tables';
import { NShilianCheckBuffTip } from './views/NShilianCheckBuffTip';
import { NShilianReadyFightView } from './views/NShilianReadyFightView';

const classes = {
  controls: { $_nShilian: NShilianControl },
  models: { f_getNShilianModel: NShilianModel },
  tables: { f_getNShilianCVO: NShilianCVODic },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.N_SHILIAN_CHECK_BUFF_TIP, view: NShilianCheckBuffTip, modal: ModalType_T.$_ALERT2 },
  { id: ViewId.N_SHILIAN_READY_FIGHT, view: NShilianReadyFightView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
