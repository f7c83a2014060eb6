// Recommended line-ups (`TuijianTeam`). The player gets rewards for collecting their heroes. Heroes that he no longer
// owns count as well. The screen of a line-up also describes the talents of its heroes: passive skills that a hero
// learns when he reaches a phase. A combination skill replaces a hero's anger skill while a suitable partner fights on
// his side.

import { activities } from '../../../activity/framework/activities';
import { LinkType } from '../../../core/links/LinkType';
import { type Instances, register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ViewLevel_T, ViewSizeType_T } from '../../../framework/ui/ViewConst';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { MoneyConst } from '../../../items/money/MoneyConst';
import * as skins from './skins';
import { TuijianTeamModel } from './TuijianTeamModel';
import { TuijianTeamDicCVO } from './tables';
import { TuijianTeamView } from './views/TuijianTeamView';
import { TuijianTeamView2 } from './views/TuijianTeamView2';

const classes = {
  models: { f_getTuijianTeam: TuijianTeamModel },
  tables: { f_getTuijianTeam: TuijianTeamDicCVO },
};
declare module '../../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const fullScreen = { level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL };
const views = [
  { id: ViewId.TUIJIAN_TEAM, view: TuijianTeamView, link: LinkType.$_TUIJIAN_TEAM, ...fullScreen },
  {
    id: ViewId.TUIJIAN_TEAM2,
    view: TuijianTeamView2,
    ...fullScreen,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
  },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, views });

for (const id of [DailyActivityId.$_TUIJIAN_TEAM_TOP, DailyActivityId.$_TUIJIAN_TEAM_MORE]) {
  activities.register({ icon: { id, red: RedId.LINE_UPS } });
}
