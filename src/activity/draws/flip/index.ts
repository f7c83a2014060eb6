// The card-flip board (`Fanpai`), a page of the theme hubs (`activity/framework/themes.ts`). The player chooses a grand
// prize and turns cards until he has found it. Then the next round begins, with another grand prize and new cards.

import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities, pageOf } from '../../framework/activities';
import { FanpaiControl } from './FanpaiControl';
import { FanpailModel } from './FanpailModel';
import * as messages from './messages';
import * as skins from './skins';
import { FanpaiDicCVO } from './tables';
import { FanpaiChooseView } from './views/FanpaiChooseView';
import { FanpaiShowView } from './views/FanpaiShowView';
import { FanpaiView } from './views/FanpaiView';

const classes = {
  controls: { $_fanpai: FanpaiControl },
  models: { f_getFanpai: FanpailModel },
  tables: { f_getFanpai: FanpaiDicCVO },
};
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.FANPAI_CHOOSE, view: FanpaiChooseView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.FANPAI_SHOW, view: FanpaiShowView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  runs: () => models.f_getFanpai().f_runs,
  tabs: {
    [ActivityConst.$_FANPAI]: { at: ActivityConst.$_PANEL_TITLE, red: RedId.CARD_FLIP },
    [ActivityConst.$_FANPAI2]: { at: ActivityConst.$_PANEL_TITLE2, red: RedId.CARD_FLIP_2 },
  },
  page: pageOf(FanpaiView),
});
