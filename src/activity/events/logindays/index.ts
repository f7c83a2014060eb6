// Gifts that the player gets when he has logged in on a certain number of days (`ShiwanYuanbao`). The main activity hub
// shows them until all have been claimed.

import { register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import * as messages from './messages';
import { ShiwanYuanbaoModel } from './ShiwanYuanbaoModel';
import * as skins from './skins';
import { ShiwanYuanbaoDicCVO } from './tables';
import { ShiwanYuanbaoView } from './views/ShiwanYuanbaoView';

declare module '../../../core/registry/known' {
  interface KnownModels {
    f_getShiwanYuanbao: ShiwanYuanbaoModel;
  }
  interface KnownTables {
    f_getShiwanYuanbao: ShiwanYuanbaoDicCVO;
  }
}

register({
  models: { f_getShiwanYuanbao: ShiwanYuanbaoModel },
  tables: { f_getShiwanYuanbao: ShiwanYuanbaoDicCVO },
  messages,
  skins,
});

activities.register({
  runs: () => models.f_getShiwanYuanbao().f_isShowIcon() && [{}],
  tabs: { [ActivityConst.$_SHIWANHAOLI]: { red: RedId.LOGIN_DAYS } },
  page: () => new ShiwanYuanbaoView(),
});
