import { skinned } from '../../../../engine';
import { actRankshopSkin } from '../../../../items/shop/skins';
import { ExchangeView } from '../../../../items/shop/views/EventShopView';

/** The same shop as a page of its own. */
export class GuajiwanfaShopView extends skinned(ExchangeView, actRankshopSkin) {}
