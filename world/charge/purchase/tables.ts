import { ChargeIosCVO, SysChargeCVO } from '../../../src/charge/purchase/tables';
import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';
import { costs, tiers } from './prices';

/** Constants of the recharge features. The client knows them by these ids. */
export const constants = block(LabelCVO, [
  // Diamonds per unit of real money
  { id: 1, $_valueStr: '10' },
  // Bonuses of the privilege cards. More quick fights each day: free ones, and ones that can be bought
  { id: 2, $_valueStr: '1' },
  { id: 3, $_valueStr: '3' },
  // More sweeps of each daily dungeon per day: paid ones, and free ones
  { id: 4, $_valueStr: '1' },
  { id: 13, $_valueStr: '1' },
  // Shorter duration and higher rewards of bounties, both per 10,000
  { id: 5, $_valueStr: '2000' },
  { id: 6, $_valueStr: '2000' },
]);

/** Diamond packs. The first purchase of each pack brings twice the diamonds. */
export const products = block(
  SysChargeCVO,
  [6, 30, 68, 98, 128, 198, 298, 328, 648].map((money, i) => {
    const price = costs(money);
    return {
      id: i + 1,
      $_ctype: PayKind.PRODUCT,
      ...price,
      $_first_retrive: price.$_gold,
      $_per: 100,
      $_gold_img: `recharge_${i + 1}_png`,
      $_sort: i + 1,
      $_name: `${price.$_gold}钻石`,
    };
  }),
);

/** Products of app stores abroad, with their prices in dollars. */
export const store = block(
  ChargeIosCVO,
  tiers.map(({ money, value }) => ({
    id: `quorvale_${money}`,
    $_type: 1,
    $_money: money,
    $_value: value,
    $_name: `${money}`,
  })),
);
