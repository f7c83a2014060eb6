// The main screen of the endless trial (`NShilianMain`)

import { LinkType } from '../../../core/links/LinkType';
import { register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ViewLevel_T, ViewSizeType_T } from '../../../framework/ui/ViewConst';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { NShilianMainView } from './NShilianMainView';
import * as skins from './skins';

declare module '../../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.N_SHILIAN_MAIN,
    view: NShilianMainView,
    link: LinkType.$_NSHILIAN,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
  },
] as const satisfies readonly ViewEntry[];

register({
  skins,
  views,
});
