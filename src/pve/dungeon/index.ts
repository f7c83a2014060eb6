// The endless tower (`Tower`, `$_WUJIN`): floors with enemies that the player beats one after the other. Some floors
// have a special reward, which the player claims in the tower. He can also buy the tower fund (`charge/towerfund`) once
// to get more rewards for completed floors.
//
// The daily dungeons (`RichangFuben`, `DailyDun`): the player fights each difficulty once. A few times a day, he can
// sweep the highest cleared difficulty, that is, get its rewards without a fight.
//
// The model and the control also contain the dungeon crawl of `pve/crawl`.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DungeonControl } from './DungeonControl';
import { DungeonModel } from './DungeonModel';
import * as messages from './messages';
import * as skins from './skins';
import { DungeonDailyCvoDic, DungeonTowerCvoDic } from './tables';
import { tabs } from './tabs';
import { RcFubenView } from './views/RcFubenView';
import { RichangFubenPanel } from './views/RichangFubenPanel';
import { TowerShowView } from './views/TowerShowView';
import { TowerView } from './views/TowerView';

const classes = {
  controls: { $_dungeon: DungeonControl },
  models: { f_getDungeon: DungeonModel },
  tables: { f_getDungeonDaily: DungeonDailyCvoDic, f_getDungeonTower: DungeonTowerCvoDic },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/** Checks the unlock rule of the tower without telling the player why it is locked. */
const isTowerOpen = (): boolean => GameManager.$_module.f_isOpen(ViewId.TOWER);

const views = [
  {
    id: ViewId.TOWER,
    view: TowerView,
    link: LinkType.$_TOWER_VIEW,
    rule: OpenCVO.TOWER,
    gate: isTowerOpen,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.TOWER_SHOW, view: TowerShowView, modal: ModalType_T.$_ALERT1 },
  {
    id: ViewId.RICHANG_FUBEN,
    view: RichangFubenPanel,
    link: LinkType.$_DAILY_DUN,
    hub: ActivityConst.$_PANEL_RICHANGE_FUBEN,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

for (const [i, tab] of tabs.entries()) {
  activities.register({ tabs: { [tab]: {} }, page: () => new RcFubenView(i + 1) });
}
