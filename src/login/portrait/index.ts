// The portraits that players choose for themselves, and the frames around them.

import { OpenCVO } from '../../core/config/OpenCVO';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { HeadListView } from './HeadListView';
import { IconDicCVO } from './IconDicCVO';
import { IconModel } from './IconModel';
import * as messages from './messages';
import * as skins from './skins';

const classes = {
  models: { f_icon: IconModel },
  tables: { f_getIcon: IconDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.HEAD_LIST, view: HeadListView, rule: OpenCVO.PORTRAIT, modal: ModalType_T.$_ALERT2 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
