// Sweets: items from adventures that players give to heroes. Each hero has a ranking of the players who gave him
// sweets.

import { register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../../framework/ui/ViewConst';
import * as skins from './skins';
import { MaoXianSweetInfoView1 } from './views/MaoXianSweetInfoView1';
import { MaoXianSweetItemSelectView } from './views/MaoXianSweetItemSelectView';
import { MaoXianSweetView } from './views/MaoXianSweetView';
import { MaoXianSweetView1 } from './views/MaoXianSweetView1';
import { MaoXianWeekSweetView } from './views/MaoXianWeekSweetView';

declare module '../../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const modal = ModalType_T.$_ALERT1;

const views = [
  {
    id: ViewId.MAO_XIAN_SWEET1,
    view: MaoXianSweetView1,
    modal,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
  },
  {
    id: ViewId.MAO_XIAN_SWEET_INFO1,
    view: MaoXianSweetInfoView1,
    modal,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.MAO_XIAN_WEEK_SWEET, view: MaoXianWeekSweetView, modal },
  { id: ViewId.MAO_XIAN_SWEET, view: MaoXianSweetView, data: 'f_setData', modal: ModalType_T.$_TIP },
  {
    id: ViewId.MAO_XIAN_SWEET_ITEM_SELECT,
    view: MaoXianSweetItemSelectView,
    data: 'f_setHeroId',
    modal: ModalType_T.$_TIP,
  },
] as const satisfies readonly ViewEntry[];

register({
  skins,
  views,
});
