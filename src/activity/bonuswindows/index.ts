// Bonuses of modes (`Sjjl`): for some time, a mode costs less or gives more rewards. During a bonus, the
// screen of the mode has a small button (`sjjlTab`) that opens the screen with all bonuses.

import { OpenCVO } from '../../core/config/OpenCVO';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { activities } from '../framework/activities';
import * as messages from './messages';
import { SjjlModel } from './SjjlModel';
import * as skins from './skins';
import { SjjlDicCVO } from './tables';
import { SjjlView } from './views/SjjlView';

const classes = {
  models: { f_getSjjl: SjjlModel },
  tables: { f_getSjjl: SjjlDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.SJJL, view: SjjlView, link: LinkType.$_SJJL, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  runs: () => OpenCVO.f_isOpenOne(OpenCVO.$_SJJL) && models.f_getSjjl().f_runs,
  icon: { id: DailyActivityId.$_SJJL, view: ViewId.SJJL },
});
