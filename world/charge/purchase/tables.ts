import { ChargeLabel } from '../../../src/charge/purchase/ChargeConst';
import { ChargeIosCVO, SysChargeCVO } from '../../../src/charge/purchase/tables';
import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';
import { costs, tiers } from './prices';

/** Constants of the recharge features. */
export const constants = block(LabelCVO, [
  { id: ChargeLabel.DIAMOND_RATE, $_valueStr: '10' },
  { id: ChargeLabel.FREE_QUICK_FIGHTS, $_valueStr: '1' },
  { id: ChargeLabel.BOUGHT_QUICK_FIGHTS, $_valueStr: '3' },
  { id: ChargeLabel.PAID_SWEEPS, $_valueStr: '1' },
  { id: ChargeLabel.FREE_SWEEPS, $_valueStr: '1' },
  { id: ChargeLabel.BOUNTY_TIME_CUT, $_valueStr: '2000' },
  { id: ChargeLabel.BOUNTY_EXTRA_REWARDS, $_valueStr: '2000' },
]);
/** Returns a constant of the recharge features. `label` is a value of `ChargeLabel`. */
export const constantOf = (label: number): number => Number(constants.get(label).$_valueStr);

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
