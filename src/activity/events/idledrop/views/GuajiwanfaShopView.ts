import { skinned } from '../../../../engine';
import { actRankshopSkin } from '../../../../items/shop/skins';
import { ExchangeView } from '../../../../items/shop/views/EventShopView';

/** The shop of an event, as a hub page. */
export class GuajiwanfaShopView extends skinned(ExchangeView, actRankshopSkin) {}
