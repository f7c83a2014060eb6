// Personal sales (`LimitedBuy`): when one of the player's heroes gains a star, the server offers him a pack for some
// hours. `QianggouModel` in `../flashsales` holds the state of these sales.

import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import * as messages from './messages';
import * as skins from './skins';
import { QianggouExtraDicCVO } from './tables';
import { LimitedBuyView } from './views/LimitedBuyView';

const classes = {
  tables: { f_getQianggouExtra: QianggouExtraDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.LIMITED_BUY, view: LimitedBuyView, link: LinkType.$_QIANGGOU, modal: ModalType_T.$_PANEL },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  icon: {
    id: DailyActivityId.$_QIANGGOU_EXTRA,
    view: ViewId.LIMITED_BUY,
    red: RedId.STAR_SALES,
    news: RedId.STAR_SALES_NEW,
  },
});
