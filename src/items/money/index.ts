// Currencies: how much the player has, their icons, and what happens if it is not enough.

import { register } from '../../core/registry';
import { MoneyControl } from './MoneyControl';
import { MoneyIconDicCVO } from './tables';

declare module '../../core/registry/known' {
  interface KnownControls {
    $_money: MoneyControl;
  }
  interface KnownTables {
    f_getMoneyIcon: MoneyIconDicCVO;
  }
}

register({ controls: { $_money: MoneyControl }, tables: { f_getMoneyIcon: MoneyIconDicCVO } });
