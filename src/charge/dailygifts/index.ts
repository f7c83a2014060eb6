// Daily packs (`DailyGift`) in the welfare hub: one is free, the others can be bought for money a few times a day.
// Some packs require a month card, which brings a reward each day for some weeks (`../monthcards`). `ChargeModel` in
// `../purchase` counts the purchases and decides about the red dot.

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
