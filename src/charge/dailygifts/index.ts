// Daily packs (`DailyGift`) in the welfare hub: one is free, the others can be bought for money a few times a day.
// Some packs require a month card, which brings a reward each day for some weeks (`../monthcards`). `ChargeModel` in
// `../purchase` counts the purchases and decides about the red dot.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { type Instances, register } from '../../core/registry';
import { RedId } from '../../home/red/RedId';
import * as messages from './messages';
import * as skins from './skins';
import { DailyGiftDicCVO } from './tables';
import { DailyGiftView } from './views/DailyGiftView';

const classes = {
  tables: { f_getDailyGift: DailyGiftDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages, skins });

activities.register({
  tabs: { [ActivityConst.$_DAILY_GIFT]: { red: RedId.DAILY_GIFT } },
  page: () => new DailyGiftView(),
});
