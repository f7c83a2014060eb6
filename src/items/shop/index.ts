// The shops, and what the activity hubs sell.

import { bring } from '../../core/registry';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import { ShopControl } from './ShopControl';
import { ShopModel } from './ShopModel';
import * as skins from './skins';
import { ShopIndexDicCVO, ShopItemDicCVO, ShopTypeDicCVO } from './tables';
import { MagicClassView } from './views/MagicClassView';
import { ShopBuyView } from './views/ShopBuyView';
import { ShopView } from './views/ShopView';

declare module '../../core/registry/known' {
  interface KnownControls {
    $_shop: ShopControl;
  }
  interface KnownModels {
    f_getShop: ShopModel;
  }
  interface KnownTables {
    f_getShopType: ShopTypeDicCVO;
    f_getShopItem: ShopItemDicCVO;
    f_getShopIndex: ShopIndexDicCVO;
  }
}

bring({
  controls: { $_shop: ShopControl },
  models: { f_getShop: ShopModel },
  tables: { f_getShopType: ShopTypeDicCVO, f_getShopItem: ShopItemDicCVO, f_getShopIndex: ShopIndexDicCVO },
  messages,
  skins,
  views: [
    { id: ViewId.SHOP, view: ShopView, level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL },
    { id: ViewId.MAGIC_CLASS, view: MagicClassView, level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL },
    { id: ViewId.SHOP_BUY, view: ShopBuyView, modal: ModalType_T.$_TIP },
  ],
});
