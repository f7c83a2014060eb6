// Weekly cards (`Zhouka`): each week, the player can buy one of several cards. It brings a reward on each day until the
// week ends.

import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import * as messages from './messages';
import * as skins from './skins';
import { ZhoukaDicCVO } from './tables';
import { ZhoukaPanel } from './views/ZhoukaPanel';
import { ZhoukaView } from './views/ZhoukaView';
import { ZhoukaControl } from './ZhoukaControl';
import { ZhoukaModel } from './ZhoukaModel';

const classes = {
  controls: { $_zhouka: ZhoukaControl },
  models: { f_getZhouka: ZhoukaModel },
  tables: { f_getZhouka: ZhoukaDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.ZHOUKA_PANEL, view: ZhoukaPanel, link: LinkType.$_ZHOUKA, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.ZHOUKA_VIEW, view: ZhoukaView },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  runs: () => models.f_getZhouka().f_runs,
  icon: { id: DailyActivityId.$_ZHOUKA, view: ViewId.ZHOUKA_PANEL, red: RedId.WEEK_CARD },
});
