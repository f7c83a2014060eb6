// The contact card (`Zsvip`): players who have recharged a lot see how to reach their contact person in the customer
// service. Only some channels have one.

import { activities } from '../../activity/framework/activities';
import { open } from '../../core/links/open';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import * as skins from './skins';
import { ZsVipDicCVO } from './tables';
import { ZsvipModel } from './ZsvipModel';
import { ZsvipView } from './ZsvipView';

const classes = {
  models: { f_getZsvip: ZsvipModel },
  tables: { f_getZsVip: ZsVipDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.ZSVIP, view: ZsvipView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

activities.register({ icon: { id: DailyActivityId.$_VIP_GUANJIA, open: () => open(ViewId.ZSVIP) } });

register({ ...classes, skins, views });
