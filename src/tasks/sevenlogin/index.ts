// Login gifts, one for each day of a server's first weeks. Each week is an activity of its own.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import * as messages from './messages';
import { SevenLoginModel } from './SevenLoginModel';
import * as skins from './skins';
import { SevenDayLoginDicCVO } from './tables';
import { SevenLoginPanel } from './views/SevenLoginPanel';
import { SevenLoginView } from './views/SevenLoginView';

const classes = {
  models: { f_getSevenLogin: SevenLoginModel },
  tables: { f_getSevenLogin: SevenDayLoginDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.SEVEN_LOGIN,
    view: SevenLoginPanel,
    link: LinkType.$_SEVEN_LOGIN,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

// The server decides whether the icon is visible.
activities.register({ icon: { id: DailyActivityId.$_SEVEN_LOGIN, red: RedId.LOGIN_GIFTS } });
// The tables can also add a tab with the gifts to an activity hub.
activities.register({
  runs: () => models.f_getSevenLogin().days.length > 0 && [{}],
  tabs: { [ActivityConst.$_SEVEN_LOGIN]: { red: RedId.LOGIN_GIFTS } },
  page: () => new SevenLoginView(),
});
