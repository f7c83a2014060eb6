// Technologies (`Keji`) that the members of a guild develop, each for himself. A player raises the level of a
// technology step by step. Before some levels he needs a breakthrough, which begins the next phase of the technology.

import { register } from '../../core/registry';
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

declare module '../../core/registry/known' {
  interface KnownControls {
    $_gScience: GScienceControl;
  }
  interface KnownModels {
    f_gScience: GScienceModel;
  }
  interface KnownTables {
    f_getGScience: GScienceDicCVO;
  }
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

register({
  controls: { $_gScience: GScienceControl },
  models: { f_gScience: GScienceModel },
  tables: { f_getGScience: GScienceDicCVO },
  messages,
  skins,
  views,
});
