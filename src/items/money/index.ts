// Currencies: their icons, how much of them the player has, and the messages if he has too little.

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
