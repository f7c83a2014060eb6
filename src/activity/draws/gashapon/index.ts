// The capsule machine (`Xynd`, also `Niudan`). A page of the theme hubs (`activity/framework/themes.ts`), with its own
// icon on the home screen.

import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities, pageOf } from '../../framework/activities';
import * as messages from './messages';
import * as skins from './skins';
import { XyndDicCVO } from './tables';
import { XyndChooseView } from './views/XyndChooseView';
import { XyndView } from './views/XyndView';
import { XyndConst } from './XyndConst';
import { XyndControl } from './XyndControl';
import { XyndModel } from './XyndModel';

/**
 * The keys are the names under which other code reaches the instances, such as `models.f_getXynd`.
 * The same object supplies the types below and the classes for `register`, so the two cannot
 * differ.
 */
const classes = {
  controls: { $_xynd: XyndControl },
  models: { f_getXynd: XyndModel },
  tables: { f_getXynd: XyndDicCVO },
};
/**
 * Adds the types to the shared registry interfaces. This has no effect at run time, so the call of
 * `register` is needed as well.
 */
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/**
 * `as const` keeps the exact ids for `ScreensOf`, while `satisfies` checks the entries without
 * widening them.
 */
const views = [
  { id: ViewId.XYND_CHOOSE, view: XyndChooseView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

// Both tabs share the runs and the page and differ in their hub and red dot; the home icon belongs
// to the first hub.
activities.register({
  // A function, so the model is asked at each call and not while this module loads.
  runs: () => models.f_getXynd().f_runs,
  icon: { id: DailyActivityId.$_NIUCDAN, at: XyndConst.$_VIEWINDEX0, red: RedId.GASHAPON },
  tabs: {
    [ActivityConst.$_XYND]: { at: XyndConst.$_VIEWINDEX0, red: RedId.GASHAPON },
    [ActivityConst.$_EXTRA_XYND]: { at: XyndConst.$_VIEWINDEX2, red: RedId.GASHAPON_2 },
  },
  page: pageOf(XyndView),
});
