// Pack groups (`Xslg`): packs that bring follow-up rewards some days after the purchase. They have a tab in the
// recharge hub. Each pack also contains pack coins (`xslg`), which the player spends in the shop of this feature.
// The tab also has a free reward that the player can claim every day.

import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import * as messages from './messages';
import * as skins from './skins';
import { XslgCVODic } from './tables';
import { XslgExchangeView } from './views/XslgExchangeView';
import { XslgView } from './views/XslgView';
import { words } from './words';
import { XslgModel } from './XslgModel';

const classes = {
  models: { f_getXslg: XslgModel },
  tables: { f_getXslg: XslgCVODic },
};
declare module '../../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  { id: ViewId.XSLG_EXCHANGE, view: XslgExchangeView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });

activities.register({
  runs: () => models.f_getXslg().f_runs,
  tabs: { [ActivityConst.$_XSLG]: { red: RedId.PACK_GROUP } },
  page: () => new XslgView(),
});
