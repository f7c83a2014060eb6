// The adventurers' guild (`Yongzhe`). The player can gain ranks (`Maoxianzhe`), take on commissions and exchange goods.
// Ranks strengthen all fighting heroes. Grades (`Weijie`) are a second series of ranks, which has no screen. Guilds of
// players are another feature.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import * as messages from './messages';
import * as skins from './skins';
import {
  MaoxianzheDicCVO,
  WeijieDicCVO,
  YongzheConstDicCVO,
  YongzheExchangeDicCVO,
  YongzheGuildTaskDicCVO,
  YongzheGuildTaskTypeDicCVO,
} from './tables';
import { YongzheBuyView } from './views/YongzheBuyView';
import { YongzheExchangePanel } from './views/YongzheExchangePanel';
import { YongzhePanel } from './views/YongzhePanel';
import { WeijieModel } from './WeijieModel';
import { words } from './words';
import { YongzheControl } from './YongzheControl';
import { YongzheGuildTaskModel } from './YongzheGuildTaskModel';
import { YongzheMaoxianzheModel } from './YongzheMaoxianzheModel';

const classes = {
  controls: { $_yongzhe: YongzheControl },
  models: {
    f_getYongzheMaoxianzhe: YongzheMaoxianzheModel,
    f_getWeijie: WeijieModel,
    f_getYongzheGuildTask: YongzheGuildTaskModel,
  },
  tables: {
    f_getMaoxianzhe: MaoxianzheDicCVO,
    f_getWeijie: WeijieDicCVO,
    f_getYongzheConst: YongzheConstDicCVO,
    f_getYongzheExchange: YongzheExchangeDicCVO,
    f_getYongzheGTType: YongzheGuildTaskTypeDicCVO,
    f_getYongzheGuildTask: YongzheGuildTaskDicCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.YONGZHE,
    view: YongzhePanel,
    link: LinkType.$_YONGZHE,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
  },
  { id: ViewId.YONGZHE_EXCHANGE, view: YongzheExchangePanel, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.YONGZHE_BUY, view: YongzheBuyView, data: 'f_setData', modal: ModalType_T.$_ALERT2 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });
