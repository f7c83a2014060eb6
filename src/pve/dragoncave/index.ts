// The dragon cave (`Molong`, `Molongku`). It has ten holes. A player occupies a hole for some hours. His rewards grow
// every minute until the hours are over or another player takes the hole. The rewards depend on the player's adventure
// level (`../adventure`). A season of the cave lasts three days.
//
// When a player beats the holder of a hole, the hole becomes empty and is reserved for the winner for a short time. If
// a player gives up his hole, it is reserved for him for a short time, so that he can return.

import './battle';
import { LinkType } from '../../core/links/LinkType';
import { serverSeconds } from '../../core/net/serverTime';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { MolongkuControl } from './MolongkuControl';
import { MolongkuModel } from './MolongkuModel';
import * as messages from './messages';
import * as skins from './skins';
import { MolongkuDicCVO } from './tables';
import { MolongDetailView } from './views/MolongDetailView';
import { MolongDongkuView } from './views/MolongDongkuView';
import { MolongGainView } from './views/MolongGainView';
import { MolongRankPanel } from './views/MolongRankPanel';
import { MolongReportPanel } from './views/MolongReportPanel';
import { MolongView } from './views/MolongView';
import { words } from './words';

const classes = {
  controls: { $_molong: MolongkuControl },
  models: { f_getMolong: MolongkuModel },
  tables: { f_getMolong: MolongkuDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

/** Returns true if a season is running and the player has access to the cave. Otherwise returns the reason. */
function canOpen(): boolean | string {
  const { $_endTs, $_isCanEnter } = models.f_getMolong();
  const left = $_endTs - serverSeconds();
  if (left <= 0) return word('molongkuIV48');
  return $_isCanEnter || word('molongkuIV14', DateUtil_T.f_formatStr(left, DateUtil_T.$_DD_HH_MM_SS));
}

const views = [
  {
    id: ViewId.MOLONG,
    view: MolongView,
    link: LinkType.$_MOLONG,
    gate: canOpen,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.MOLONG_DETAIL, view: MolongDetailView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.MOLONG_DONGKU, view: MolongDongkuView, data: 'f_setData', modal: ModalType_T.$_ALERT2 },
  { id: ViewId.MOLONG_REPORT, view: MolongReportPanel, data: 'f_setData', modal: ModalType_T.$_ALERT1 },
  { id: ViewId.MOLONG_GAIN, view: MolongGainView, modal: ModalType_T.$_ALERT3 },
  { id: ViewId.MOLONG_RANK, view: MolongRankPanel, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });
