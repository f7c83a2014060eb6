// All purchases for money: call `f_normalPay` of the control with the table row of the offer, or use `buyButton`
// with `pay`. Also keeps track of what the role has recharged.
//
// A card is a month card (`../monthcards`) or a privilege card (`../privileges`). A fund is bought once and brings
// rewards later (`../funds`).

import { type Instances, register } from '../../core/registry';
import { ChargeControl } from './ChargeControl';
import { ChargeModel } from './ChargeModel';
import * as messages from './messages';
import { ChargeDicCVO, ChargeIosCVODic, SysChargeDicCVO } from './tables';

const classes = {
  controls: { $_charge: ChargeControl },
  models: { f_getCharge: ChargeModel },
  tables: {
    f_getCharge: ChargeDicCVO,
    f_getSysCharge: SysChargeDicCVO,
    f_getChargeIos: ChargeIosCVODic,
    f_getChargeGooglePay: ChargeIosCVODic,
  },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages });
