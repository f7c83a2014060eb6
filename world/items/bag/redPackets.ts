import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { good, registerGoods } from '../../content/goods';
import { redPacket } from '../../content/ids';
import { uses } from '../stores/server';

/** A red packet of which the player can open three a day. */
export const LUCKY_PACKET = redPacket(1);
/** A red packet that the player can only open after he has recharged. */
export const RICH_PACKET = redPacket(2);

const packet = (id: number, name: string, worth: number, hue: 'red' | 'gold', $_condition: string, text: string) => ({
  ...good(id, name, worth, 5, 'swap-bag', hue, text),
  row: { $_group: ItemsConst.$_GROUP_RED_BAG, $_usable: true, $_multiUseable: true, $_condition },
});

registerGoods([
  packet(LUCKY_PACKET, '吉祥红包', 30, 'red', 'use_count,0,3', '打开后获得钻石，每天最多打开3个'),
  packet(RICH_PACKET, '富贵红包', 100, 'gold', 'charge_gold,300', '打开后获得大量钻石，需要先累计充值30元'),
]);
uses.set(LUCKY_PACKET, () => 'gold,30');
uses.set(RICH_PACKET, () => 'gold,100');
