// Titles (`Chenghao`) strengthen the heroes. The player can display one of them above his head.

import { register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import * as messages from './messages';
import * as skins from './skins';
import { TitleConst } from './TitleConst';
import { TitleControl } from './TitleControl';
import { TitleModel } from './TitleModel';
import { TitlesCVO } from './tables';
import { TitleListView } from './views/TitleListView';
import { TitlePanel } from './views/TitlePanel';

declare module '../../core/registry/known' {
  interface KnownControls {
    $_titleControl: TitleControl;
  }
  interface KnownModels {
    f_getTitleModel: TitleModel;
  }
  interface KnownTables {
    f_getTitles: TitlesCVO;
  }
  interface KnownParts {
    TitleConst: typeof TitleConst;
  }
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.TITLE,
    view: TitlePanel,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
  },
  { id: ViewId.TITLE_LIST, view: TitleListView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({
  controls: { $_titleControl: TitleControl },
  models: { f_getTitleModel: TitleModel },
  tables: { f_getTitles: TitlesCVO },
  parts: { TitleConst },
  messages,
  skins,
  views,
});
