// The hero house, with tabs to compose, decompose and exchange heroes. Composing adds a star to a hero who still has
// the initial stars of his card, and costs other heroes. Decomposing turns heroes into items. Exchanging turns a hero
// into another one of the same camp, and costs copies of that other hero (material heroes).

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { HeroHouseModel } from './HeroHouseModel';
import * as skins from './skins';
import { HeroHousePanel } from './views/HeroHousePanel';
import { HeroMultiSelectView2 } from './views/HeroMultiSelectView2';
import { HeroMultiSelectView3 } from './views/HeroMultiSelectView3';

const classes = {
  models: { f_getHeroHouse: HeroHouseModel },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const modal = ModalType_T.$_ALERT1;

const views = [
  {
    id: ViewId.HERO_HOUSE,
    view: HeroHousePanel,
    link: LinkType.$_HERO_HOUSE,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.HERO_MULTI_SELECT2, view: HeroMultiSelectView2, modal },
  { id: ViewId.HERO_MULTI_SELECT3, view: HeroMultiSelectView3, modal },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, views });
