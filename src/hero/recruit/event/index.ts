// Event recruiting (`Jyzh`): for a limited time, some featured heroes are drawn more often. Each event has a page in an
// activity hub (`Jyzh2View`) and gives rewards for the number of draws.

import { activities, pageOf } from '../../../activity/framework/activities';
import { LinkType } from '../../../core/links/LinkType';
import { toTab } from '../../../core/links/linkTargets';
import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T, ViewLevel_T } from '../../../framework/ui/ViewConst';
import { RedId } from '../../../home/red/RedId';
import { JyzhControl } from './JyzhControl';
import { JyzhModel } from './JyzhModel';
import * as messages from './messages';
import * as skins from './skins';
import { JyzhDictCVO } from './tables';
import { Jyzh1View } from './views/Jyzh1View';
import { Jyzh2View } from './views/Jyzh2View';
import { JyzhOneResult, JyzhTenResult } from './views/JyzhResults';
import { JyzhResultView } from './views/JyzhResultView';
import { words } from './words';

const classes = {
  controls: { $_jyzh: JyzhControl },
  models: { f_getJyzh: JyzhModel },
  tables: { f_getjyzh: JyzhDictCVO },
};
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  { id: ViewId.JYZH1, view: Jyzh1View, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.JYZH_RESULT, view: JyzhResultView, data: 'f_setData' },
  { id: ViewId.JYZH_ONE_RESULT, view: JyzhOneResult, level: ViewLevel_T.$_VIEW4 },
  { id: ViewId.JYZH_TEN_RESULT, view: JyzhTenResult, level: ViewLevel_T.$_VIEW4 },
] as const satisfies readonly ViewEntry[];

/** Ids of the tabs in the main activity hub. There are two, because two events can run at the same time. */
const FIRST_TAB = 37;
const SECOND_TAB = 44;

register({
  ...classes,
  messages,
  skins,
  words,
  views,
  links: { [LinkType.$_JYZH]: toTab(FIRST_TAB) },
});

activities.register({
  runs: () => models.f_getJyzh().f_runs,
  tabs: { [FIRST_TAB]: { at: 0, red: RedId.EVENT_RECRUITING }, [SECOND_TAB]: { at: 1, red: RedId.EVENT_RECRUITING_2 } },
  page: pageOf(Jyzh2View),
});
