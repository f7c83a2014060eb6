// Hero trials (`Yxsl`). For a few days, the player can fight a boss who cannot be beaten. The more damage he deals, the
// better are the rewards. A trial is a page of an activity hub. This folder also contains the tally: the display of the
// damage during a fight and on the result screen. The dream boss (`pve/dreamboss`) uses the tally, too.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities, pageOf } from '../../activity/framework/activities';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { RedId } from '../../home/red/RedId';
import * as messages from './messages';
import * as skins from './skins';
import { YxslDictCVO } from './tables';
import { SxmjTongjiView } from './views/SxmjTongjiView';
import { YxslListView } from './views/YxslListView';
import { YxslShowView } from './views/YxslShowView';
import { YxslView } from './views/YxslView';
import { words } from './words';
import { TitleActivityConst } from './YxslConst';
import { YxslControl } from './YxslControl';
import { YxslModel } from './YxslModel';

const classes = {
  controls: { $_yxsl: YxslControl },
  models: { f_getYxsl: YxslModel },
  tables: { f_getYxsl: YxslDictCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownParts {
    YxslListView: typeof YxslListView;
    SxmjTongjiView: typeof SxmjTongjiView;
  }
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  { id: ViewId.YXSL_SHOW, view: YxslShowView, data: 'f_setData', modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({
  ...classes,
  parts: { YxslListView, SxmjTongjiView },
  messages,
  skins,
  words,
  views,
});

const { $_VIEWINDEX0, $_VIEWINDEX1 } = TitleActivityConst;
activities.register({
  runs: () => models.f_getYxsl().f_runs,
  tabs: {
    [ActivityConst.$_YXSL]: { at: $_VIEWINDEX0, red: RedId.HERO_TRIAL },
    [ActivityConst.$_YXSL1]: { at: $_VIEWINDEX1, red: RedId.HERO_TRIAL_2 },
  },
  page: pageOf(YxslView),
});
