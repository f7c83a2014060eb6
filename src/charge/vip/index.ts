// VIP levels: their privileges in other features, their gifts, and their bonuses on idle income. Each level requires
// a certain amount of VIP experience. Every recharge adds its value in diamonds to the player's VIP experience. Some
// rewards contain VIP experience, too.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { type Instances, register } from '../../core/registry';
import { RedId } from '../../home/red/RedId';
import * as messages from './messages';
import * as skins from './skins';
import { VipDicCVO, VipPrivilegeDicCVO } from './tables';
import { VipControl } from './VipControl';
import { VipModel } from './VipModel';
import { VipView } from './views/VipView';
import { words } from './words';

const classes = {
  controls: { $_vip: VipControl },
  models: { f_getVip: VipModel },
  tables: { f_getVip: VipDicCVO, f_getVipPrivilege: VipPrivilegeDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownWords extends Readonly<typeof words> {}
}

register({ ...classes, messages, skins, words });

activities.register({
  tabs: { [ActivityConst.$_VIP]: { red: RedId.VIP } },
  page: (_, level) => {
    const page = new VipView();
    // Links without a level pass 0.
    if (level) page.f_setData(level);
    return page;
  },
});
