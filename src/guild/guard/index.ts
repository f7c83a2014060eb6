// The guild's guard (`Gward`): for a day members guard what their guild has, and break into that of others. Whoever is
// attacked takes revenge, or calls the others; score brings rewards to players and guilds.

import './battle';
import { activities } from '../../activity/framework/activities';
import { bring } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { MoneyConst } from '../../items/money/MoneyConst';
import { GwardControl } from './GwardControl';
import { GwardModel } from './GwardModel';
import * as messages from './messages';
import * as skins from './skins';
import { GwardDicCVO } from './tables';
import { GwardRankPanel } from './views/GwardRankPanel';
import { GwardReportPanel } from './views/GwardReportPanel';
import { GwardShouweiView } from './views/GwardShouweiView';
import { GwardView } from './views/GwardView';

declare module '../../core/registry/known' {
  interface KnownControls {
    $_gward: GwardControl;
  }
  interface KnownModels {
    f_getGward: GwardModel;
  }
  interface KnownTables {
    f_getGward: GwardDicCVO;
  }
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const panel = { modal: ModalType_T.$_ALERT1, forMembers: true } as const;

const views = [
  {
    id: ViewId.GWARD,
    view: GwardView,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
    forMembers: true,
  },
  { id: ViewId.GWARD_SHOUWEI, view: GwardShouweiView, ...panel },
  { id: ViewId.GWARD_REPORT, view: GwardReportPanel, ...panel },
  { id: ViewId.GWARD_RANK, view: GwardRankPanel, ...panel },
] as const satisfies readonly ViewEntry[];

bring({
  controls: { $_gward: GwardControl },
  models: { f_getGward: GwardModel },
  tables: { f_getGward: GwardDicCVO },
  messages,
  skins,
  views,
});

activities.bring({ icon: { id: DailyActivityId.$_GWARD, view: ViewId.GWARD, red: RedId.GUILD_GUARD } });
