// Offers that the server makes after certain events (`TriShop`), such as a lost battle or a new level.

import { LinkType } from '../../../core/links/LinkType';
import { type Instances, register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { activities } from '../../framework/activities';
import * as messages from './messages';
import * as skins from './skins';
import { TriShopModel } from './TriShopModel';
import { TriShopConstDicCVO, TriShopDicCVO } from './tables';
import { TriShopView } from './views/TriShopView';

const classes = {
  models: { f_getTriShop: TriShopModel },
  tables: { f_getTriShop: TriShopDicCVO, f_getTriShopConst: TriShopConstDicCVO },
};
declare module '../../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.TRI_SHOP, view: TriShopView, link: LinkType.$_TRI_SHOP, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  icon: { id: DailyActivityId.$_TRI_SHOP, view: ViewId.TRI_SHOP, red: RedId.TRIGGERED_OFFERS },
});
