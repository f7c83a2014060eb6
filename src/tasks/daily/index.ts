// Daily tasks, weekly tasks and achievements (`ChengJiu`). Each of the three lists has its own points, which open
// boxes, also called stages. The task panel has a fourth tab with the player's rank as an adventurer: see
// `hero/adventurer/`.

import { OpenCVO } from '../../core/config/OpenCVO';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DailyTaskControl } from './DailyTaskControl';
import { DailyTaskModel } from './DailyTaskModel';
import * as messages from './messages';
import * as skins from './skins';
import { DailyTaskDictCVO } from './tables';
import { DailyActBoxTips } from './views/DailyActBoxTips';
import { DailyActPanel } from './views/DailyActPanel';

const classes = {
  controls: { $_dailyTask: DailyTaskControl },
  models: { f_getDailyTask: DailyTaskModel },
  tables: { f_getDailyTask: DailyTaskDictCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.DAILY_ACT,
    view: DailyActPanel,
    link: LinkType.$_DAILYTASK,
    rule: OpenCVO.DAILY_TASKS,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
    modal: ModalType_T.$_PANEL,
  },
  { id: ViewId.DAILY_ACT_BOX_TIPS, view: DailyActBoxTips, data: 'f_setData', modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
