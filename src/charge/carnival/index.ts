// The diamond carnival (`ZhuanshiKh`): each spin costs diamonds, but wins more than it costs. The player unlocks
// further spins when he recharges.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import { RedId } from '../../home/red/RedId';
import * as messages from './messages';
import * as skins from './skins';
import { ZhuanshiKhDicCVO } from './tables';
import { ZhuanshiKhView } from './views/ZhuanshiKhView';
import { ZhuanshiKhModel } from './ZhuanshiKhModel';

const classes = {
  models: { f_getZhuanshiKh: ZhuanshiKhModel },
  tables: { f_getZhuanshiKh: ZhuanshiKhDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages, skins });

const { $_PANEL_FULI, $_PANEL_TITLE, $_PANEL_TITLE2 } = ActivityConst;
activities.register({
  runs: () => models.f_getZhuanshiKh().f_runs,
  tabs: {
    [ActivityConst.$_ZHUANSHI_KH]: { at: $_PANEL_FULI, red: RedId.CARNIVAL },
    [ActivityConst.$_ZHUANSHI_KH0]: { at: $_PANEL_TITLE, red: RedId.CARNIVAL_2 },
    [ActivityConst.$_ZHUANSHI_KH1]: { at: $_PANEL_TITLE2, red: RedId.CARNIVAL_3 },
  },
  page: () => new ZhuanshiKhView(),
});
