// The guild guard (`Gward`). For a day, players attack members of other guilds for score, while their own guild is
// attacked, too. A player who was attacked can take revenge or call his guild for help. He also earns score at regular
// intervals (guard duty), and more of it the fewer enemies have beaten him. Score brings rewards to players and guilds.

import './battle';
import { activities } from '../../activity/framework/activities';
import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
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
import { words } from './words';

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
  interface KnownWords extends Readonly<typeof words> {}
}

/** Files of the map on which the guard takes place. */
function mapFiles(): PathInfo_T[] | undefined {
  const scene = GameManager.cvo.f_getGward().f_labelObj.f_get(18)?.f_getNumber() ?? 0;
  return GameManager.cvo.f_getScene().f_getCVO(scene)?.f_getPreloadPath();
}

const panel = { modal: ModalType_T.$_ALERT1, forMembers: true } as const;

const views = [
  {
    id: ViewId.GWARD,
    view: GwardView,
    link: LinkType.$_GWARD_VIEW,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
    forMembers: 'messageOnly',
    preload: mapFiles,
  },
  { id: ViewId.GWARD_SHOUWEI, view: GwardShouweiView, ...panel },
  { id: ViewId.GWARD_REPORT, view: GwardReportPanel, ...panel },
  { id: ViewId.GWARD_RANK, view: GwardRankPanel, ...panel },
] as const satisfies readonly ViewEntry[];

register({
  controls: { $_gward: GwardControl },
  models: { f_getGward: GwardModel },
  tables: { f_getGward: GwardDicCVO },
  messages,
  skins,
  words,
  views,
});

activities.register({ icon: { id: DailyActivityId.$_GWARD, view: ViewId.GWARD, red: RedId.GUILD_GUARD } });
