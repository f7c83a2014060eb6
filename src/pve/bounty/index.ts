// Bounties (`Xuanshang`, `RewardTask`): the player sends heroes on the tasks of two boards. Players can lend each other
// heroes for these tasks. The bounty privilege is a card that the player can buy. It shortens tasks and increases their
// rewards.

import { OpenCVO } from '../../core/config/OpenCVO';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import { RewardTaskControl } from './RewardTaskControl';
import { RewardTaskModel } from './RewardTaskModel';
import * as skins from './skins';
import { RewardTaskDictCVO, RewardTaskLevelDictCVO } from './tables';
import { RewardTaskHelpView } from './views/RewardTaskHelpView';
import { RewardTaskInfoView } from './views/RewardTaskInfoView';
import { RewardTaskLevelView } from './views/RewardTaskLevelView';
import { RewardTaskPanel } from './views/RewardTaskPanel';
import { RewardTaskSelectView } from './views/RewardTaskSelectView';
import { words } from './words';

const classes = {
  controls: { $_rewardTask: RewardTaskControl },
  models: { f_getRewardTask: RewardTaskModel },
  tables: { f_getRewardTask: RewardTaskDictCVO, f_getRewardTaskLevel: RewardTaskLevelDictCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const modal = ModalType_T.$_ALERT1;
const views = [
  {
    id: ViewId.REWARD_TASK,
    view: RewardTaskPanel,
    link: LinkType.$_REWARD_TASK,
    rule: OpenCVO.$_REWARD_TASK,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
    modal: ModalType_T.$_PANEL,
  },
  { id: ViewId.REWARD_TASK_INFO, view: RewardTaskInfoView, modal },
  { id: ViewId.REWARD_TASK_LEVEL, view: RewardTaskLevelView, modal },
  { id: ViewId.REWARD_TASK_HELP, view: RewardTaskHelpView, modal },
  { id: ViewId.REWARD_TASK_SELECT, view: RewardTaskSelectView, modal: ModalType_T.$_TIP },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });
