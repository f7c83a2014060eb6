// Gifts that the player gets when he has logged in on a certain number of days (`ShiwanYuanbao`). The main activity hub
// shows them until all have been claimed.

import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import * as messages from './messages';
import { ShiwanYuanbaoModel } from './ShiwanYuanbaoModel';
import * as skins from './skins';
import { ShiwanYuanbaoDicCVO } from './tables';
import { ShiwanYuanbaoView } from './views/ShiwanYuanbaoView';

const classes = {
  models: { f_getShiwanYuanbao: ShiwanYuanbaoModel },
  tables: { f_getShiwanYuanbao: ShiwanYuanbaoDicCVO },
};
declare module '../../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages, skins });

activities.register({
  runs: () => models.f_getShiwanYuanbao().f_isShowIcon() && [{}],
  tabs: { [ActivityConst.$_SHIWANHAOLI]: { red: RedId.LOGIN_DAYS } },
  page: () => new ShiwanYuanbaoView(),
});
