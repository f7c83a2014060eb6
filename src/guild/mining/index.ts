// The mines (`GMing`), for which the guilds of all servers compete. The map has points: several mines, and a base at
// which all players begin. Each mine has pits. A player who holds a pit works in it and earns a reward. Players of
// other guilds attack him. When he has no HP left, he returns to the base, and the pit is free.

import './battle';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import { GMingControl } from './GMingControl';
import { GMingModel } from './GMingModel';
import * as messages from './messages';
import * as skins from './skins';
import { GMingDicCVO } from './tables';
import { GMingBuyHpTip } from './views/GMingBuyHpTip';
import { GMingMapView } from './views/GMingMapView';
import { GMingPersonView } from './views/GMingPersonView';
import { GMingPointView } from './views/GMingPointView';
import { GMingRecordView } from './views/GMingRecordView';
import { GMingRewardView } from './views/GMingRewardView';
import { words } from './words';

const classes = {
  controls: { $_gMing: GMingControl },
  models: { f_getGMing: GMingModel },
  tables: { f_getGMing: GMingDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const money = [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_DONATE];
const windowOptions = { modal: ModalType_T.$_ALERT1, forMembers: true } as const;
/** Options of windows that open above the others. */
const upperWindowOptions = { modal: ModalType_T.$_ALERT2, forMembers: true } as const;

const views = [
  {
    id: ViewId.G_MING_MAP,
    view: GMingMapView,
    link: LinkType.$_KFWK,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    money,
    forMembers: true,
  },
  { id: ViewId.G_MING_POINT, view: GMingPointView, ...windowOptions },
  { id: ViewId.G_MING_PERSON, view: GMingPersonView, ...upperWindowOptions },
  { id: ViewId.G_MING_BUY_HP_TIP, view: GMingBuyHpTip, ...upperWindowOptions },
  { id: ViewId.G_MING_RECORD, view: GMingRecordView, ...windowOptions },
  { id: ViewId.G_MING_REWARD, view: GMingRewardView, ...windowOptions },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });
