// Eggs with rewards (`Zxjl`). The longer the player is online today, the more small eggs he can break. After all of
// them, he can break the big one. At midnight, he gets new eggs.

import { LinkType } from '../../../core/links/LinkType';
import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { activities } from '../../framework/activities';
import * as messages from './messages';
import * as skins from './skins';
import { ZxjlDicCVO } from './tables';
import { ZxjlShowView } from './views/ZxjlShowView';
import { ZxjlView } from './views/ZxjlView';
import { ZxjlControl } from './ZxjlControl';
import { ZxjlModel } from './ZxjlModel';

const classes = {
  controls: { $_zxjl: ZxjlControl },
  models: { f_getZxjl: ZxjlModel },
  tables: { f_getZxjl: ZxjlDicCVO },
};
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.ZXJL, view: ZxjlView, link: LinkType.$_ZXJL, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.ZXJL_SHOW, view: ZxjlShowView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  runs: () => models.f_getZxjl().f_runs,
  icon: { id: DailyActivityId.$_ZXJL, view: ViewId.ZXJL, red: RedId.ONLINE_TIME },
});
