// Currencies: their icons, how much of them the player has, and the messages if he has too little.
//
// The server sends each new amount (`login/messages.ts`), and `LoginModel` sets it in `models.$_role`. This `RoleInfo`
// has an accessor for each currency, such as `f_gold`, which is created at runtime from the list `amounts`. The accessor
// raises its `RoleEvent`. Then `HeadHome` and `MoneyInfoView` in `home/frame/` show the new amount.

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
