// Recharge offers (`Ffts`, `Fufei`): an icon on the left of the home screen opens a window that suggests what the
// player should recharge next. From there, he gets to the suggested diamond pack, marked by a ring and a finger.

import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { FftsModel } from './FftsModel';
import * as messages from './messages';
import * as skins from './skins';
import { FftsDicCVO } from './tables';
import { FftsGuideView } from './views/FftsGuideView';
import { FftsView } from './views/FftsView';

const classes = {
  models: { f_getFufeits: FftsModel },
  tables: { f_getfufei: FftsDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.FFTS, view: FftsView, gate: () => !!models.f_getFufeits().f_isOpen(), modal: ModalType_T.$_ALERT1 },
  { id: ViewId.FFTS_GUIDE, view: FftsGuideView, data: 'f_setData' },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
