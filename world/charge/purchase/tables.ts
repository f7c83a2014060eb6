import { ChargeIosCVO, SysChargeCVO } from '../../../src/charge/purchase/tables';
import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';
import { costs, tiers } from './prices';

/** Constants of the recharge features. The client knows them by these ids. */
export const constants = block(LabelCVO, [
  // Diamonds per unit of real money
  { id: 1, $_valueStr: '10' },

  // Bonuses of the privilege cards. `src/charge/privileges/index.ts` explains quick fights and bounties.

  // Additional free quick fights per day
  { id: 2, $_valueStr: '1' },
  // Additional quick fights per day that the player can buy
  { id: 3, $_valueStr: '3' },
  // Additional paid sweeps of each daily dungeon per day
  { id: 4, $_valueStr: '1' },
  // Additional free sweeps of each daily dungeon per day
  { id: 13, $_valueStr: '1' },
  // Reduction of the duration of bounties, per 10,000
  { id: 5, $_valueStr: '2000' },
  // Increase of the rewards of bounties, per 10,000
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
