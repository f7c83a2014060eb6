// The shops. Normal shops share one screen. Most event shops are tabs of the activity hubs. An exchange shop is an
// event shop in which the player pays with items. A discount shop is an event shop with reduced prices that is open
// during a goal race (`activity/goalrace/`).

import { activities, pageOf } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { GuideConst } from '../../home/guide/GuideConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { MoneyConst } from '../money/MoneyConst';
import * as messages from './messages';
import { ShopControl } from './ShopControl';
import { ShopModel } from './ShopModel';
import * as skins from './skins';
import { ShopIndexDicCVO, ShopItemDicCVO, ShopTypeDicCVO } from './tables';
import { RankActivityShopView, ShopChangeActView, SmsdView, ZtsdView } from './views/eventShops';
import { MagicClassView } from './views/MagicClassView';
import { ShopBuyView } from './views/ShopBuyView';
import { ShopView } from './views/ShopView';
import { words } from './words';

const classes = {
  controls: { $_shop: ShopControl },
  models: { f_getShop: ShopModel },
  tables: { f_getShopType: ShopTypeDicCVO, f_getShopItem: ShopItemDicCVO, f_getShopIndex: ShopIndexDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.SHOP,
    view: ShopView,
    link: LinkType.$_SHOP_ITEM_PANEL,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  {
    id: ViewId.MAGIC_CLASS,
    view: MagicClassView,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN, MoneyConst.$_MONEY_SOUL],
  },
  { id: ViewId.SHOP_BUY, view: ShopBuyView, data: 'f_setData', modal: ModalType_T.$_TIP },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });

activities.register({
  icon: {
    id: DailyActivityId.$_SHOP,
    red: RedId.SHOPS,
    guide: { step: GuideConst.$_TYPE_HOME_SHOP, group: GuideConst.$_GROUP_SHOP },
  },
});

// Event shops. The numbers in `tabs` are the tabs of the hubs.

const shops = () => models.f_getShop();
const runsOf = (openShops: readonly number[]) => openShops.map((id) => ({ id }));
activities.register({
  runs: () => [...shops().f_shopActShowID().values()].map((shopAndTab) => ({ id: shopAndTab[0], shopAndTab })),
  tabs: { 17: {}, 18: {}, 19: {} },
  page({ shopAndTab }) {
    const page = new ShopChangeActView();
    page.f_setData(shopAndTab);
    return page;
  },
});
activities.register({
  runs: () => runsOf(shops().f_shopTitleActShowID()),
  tabs: { 52: {}, 53: {} },
  page: pageOf(ZtsdView),
});
activities.register({ runs: () => runsOf(shops().f_shopSecretShowID()), tabs: { 57: {} }, page: pageOf(SmsdView) });
activities.register({
  runs: () => runsOf(shops().f_shopActRankShowID()),
  tabs: { 90: { red: RedId.RANK_SHOP } },
  page: pageOf(RankActivityShopView),
});
