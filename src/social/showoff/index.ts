// The show-off: a window that presents the best players of the server. It opens by itself when the player is on the
// home screen and no other window is open.

import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import * as skins from './skins';
import { XuanyaoDicCVO } from './tables';
import { XuanyaoModel } from './XuanyaoModel';
import { XuanyaoView } from './XuanyaoView';

const classes = {
  models: { f_getXuanyao: XuanyaoModel },
  tables: { f_getXuanyao: XuanyaoDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.XUANYAO, view: XuanyaoView, data: 'f_setData', modal: ModalType_T.$_ALERT1, level: ViewLevel_T.$_VIEW4 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
