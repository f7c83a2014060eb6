// Currencies: their icons, how much of them the player has, and the messages if he has too little.

import { type Instances, register } from '../../core/registry';
import { MoneyControl } from './MoneyControl';
import { MoneyIconDicCVO } from './tables';

const classes = {
  controls: { $_money: MoneyControl },
  tables: { f_getMoneyIcon: MoneyIconDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register(classes);
