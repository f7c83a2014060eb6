// Technologies (`Keji`) that the members of a guild develop, each for himself. A player raises the level of a
// technology step by step. Before some levels he needs a breakthrough, which begins the next phase of the technology.

import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import { GScienceControl } from './GScienceControl';
import { GScienceModel } from './GScienceModel';
import * as messages from './messages';
import * as skins from './skins';
import { GScienceDicCVO } from './tables';
import { GScienceView } from './views/GScienceView';

const classes = {
  controls: { $_gScience: GScienceControl },
  models: { f_gScience: GScienceModel },
  tables: { f_getGScience: GScienceDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.G_SCIENCE,
    view: GScienceView,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_GSCIENCE_LV, MoneyConst.$_MONEY_GSCIENCE_PHASE],
    forMembers: true,
  },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
