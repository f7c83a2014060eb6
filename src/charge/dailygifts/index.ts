// Daily packs (`DailyGift`) in the welfare hub: one is free, the others have a daily purchase limit. Their counts and
// their red dot are part of the recharge model (`../purchase`).

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { register } from '../../core/registry';
import { RedId } from '../../home/red/RedId';
import * as messages from './messages';
import * as skins from './skins';
import { DailyGiftDicCVO } from './tables';
import { DailyGiftView } from './views/DailyGiftView';

declare module '../../core/registry/known' {
  interface KnownTables {
    f_getDailyGift: DailyGiftDicCVO;
  }
}

register({ tables: { f_getDailyGift: DailyGiftDicCVO }, messages, skins });

activities.register({
  tabs: { [ActivityConst.$_DAILY_GIFT]: { red: RedId.DAILY_GIFT } },
  page: () => new DailyGiftView(),
});
