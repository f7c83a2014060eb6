// Goals (`AimTask`). Their rewards pay for goal stars, which strengthen the line-up. Several goal stars form a grade.
// The later checkpoints of the campaign require a certain number of goal stars.
// This folder also contains the state of the main-line task, which `tasks/mainline` shows, and of the artifacts
// (`tasks/artifacts`). The player awakens an artifact by collecting its parts, and then strengthens it by infusion.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { AimTaskControl } from './AimTaskControl';
import { AimTaskModel } from './AimTaskModel';
import { MainlineTaskModel } from './MainlineTaskModel';
import * as messages from './messages';
import * as skins from './skins';
import {
  AimTaskConstDicCVO,
  AimTaskEnumDicCVO,
  AimTaskModelDicCVO,
  AimTaskStarDicCVO,
  MainLineTaskDicCVO,
} from './tables';
import { AimTaskAttrView } from './views/AimTaskAttrView';
import { AimTaskGuideTestView } from './views/AimTaskGuideTestView';
import { AimTaskGuideView } from './views/AimTaskGuideView';
import { AimTaskPanel } from './views/AimTaskPanel';
import { AimTaskTopTipsView } from './views/AimTaskTopTipsView';
import { words } from './words';

const classes = {
  controls: { $_aimTask: AimTaskControl },
  models: { f_getAimTask: AimTaskModel, f_getMainlineTask: MainlineTaskModel },
  tables: {
    f_getAimTaskConst: AimTaskConstDicCVO,
    f_getAimTaskEnum: AimTaskEnumDicCVO,
    f_getAimTaskModel: AimTaskModelDicCVO,
    f_getAimTaskStar: AimTaskStarDicCVO,
    f_getMainlineTask: MainLineTaskDicCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.AIM_TASK,
    view: AimTaskPanel,
    link: LinkType.$_AIM_TASK,
    closesBottom: true,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.AIM_TASK_ATTR, view: AimTaskAttrView, modal: ModalType_T.$_ALERT2 },
  { id: ViewId.AIM_TASK_TOP_TIPS, view: AimTaskTopTipsView },
  { id: ViewId.AIM_TASK_GUIDE, view: AimTaskGuideView, data: 'f_setData' },
  { id: ViewId.AIM_TASK_GUIDE_TEST, view: AimTaskGuideTestView },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });
