// Titles (`Chenghao`) strengthen the heroes. The player can display one of them above his head.

import { type Instances, register } from '../../core/registry';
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

/**
 * Serves both as values and as types: `register` gets the classes at run time, and the
 * declarations below derive the registry's types from the same keys, so a renamed key changes both
 * together.
 */
const classes = {
  controls: { $_titleControl: TitleControl },
  models: { f_getTitleModel: TitleModel },
  tables: { f_getTitles: TitlesCVO },
};
/**
 * Exists only for the type checker and merges with the registry's own interfaces. It is why
 * `controls.$_titleControl` and `models.f_getTitleModel()` have types in other modules.
 */
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownParts {
    TitleConst: typeof TitleConst;
  }
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/**
 * `as const` keeps the exact type of each entry for `ScreensOf`, and `satisfies` checks the
 * entries without widening them to `ViewEntry`.
 */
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
  ...classes,
  parts: { TitleConst },
  messages,
  skins,
  views,
});
