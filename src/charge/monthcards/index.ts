// Month cards (`Yueka`) in the welfare hub. The player does not buy a card. It becomes active when he has recharged a
// certain amount, and then gives a reward each day for some weeks.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { expiredSources } from '../../home/frame/expired';
import { RedId } from '../../home/red/RedId';
import { ChargeEvent } from '../purchase/ChargeConst';
import * as messages from './messages';
import * as skins from './skins';
import { YuekaDicCVO } from './tables';
import { YuekaTipsView } from './views/YuekaTipsView';
import { ZuanshiYuekaView } from './views/ZuanshiYuekaView';
import { YuekaModel } from './YuekaModel';

const classes = {
  models: { f_getYueka: YuekaModel },
  tables: { f_getYueka: YuekaDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.YUEKA_TIPS, view: YuekaTipsView, link: LinkType.$_EXPIRE_YUEKA, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  tabs: {
    [ActivityConst.$_FULI_YUEKA]: { red: RedId.MONTH_CARDS, isRecommended: () => models.f_getYueka().isRecommended },
  },
  page: () => new ZuanshiYuekaView(),
});

const pictures: Readonly<Record<number, string>> = {
  [YuekaModel.$_ZUANSHI_YUEKA_ID]: 'yueka_zuanka01_png',
  [YuekaModel.$_ZHIZUN_YUEKA_ID]: 'yueka_zunka01_png',
};
expiredSources.push({
  model: () => models.f_getYueka(),
  event: ChargeEvent.$_YUEKA_UPDATE,
  list: () =>
    Object.values(models.f_getYueka().$_yuekaData).flatMap((card) =>
      card?.$_needTips ? { image: pictures[card.id], view: ViewId.YUEKA_TIPS, id: card.id } : [],
    ),
});
