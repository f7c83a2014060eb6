// The guild's escort (`GTrade`): players send caravans with goods, and rob those of others. There is no server for it
// yet. The client shows generated data, and the player's actions only write to the log.

import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { GTradeControl } from './GTradeControl';
import { GTradeModel } from './GTradeModel';
import * as skins from './skins';
import { GTradeDicCVO } from './tables';
import { GTradeBujiEvtView } from './views/GTradeBujiEvtView';
import { GTradeCarView } from './views/GTradeCarView';
import { GTradeDiduiView } from './views/GTradeDiduiView';
import { GTradeBujdView, GTradeJiesuanView } from './views/GTradeJiesuanView';
import { GTradeSelectCarView } from './views/GTradeSelectCarView';
import { GTradeShangDView } from './views/GTradeShangDView';
import { GTradeView } from './views/GTradeView';

const classes = {
  controls: { $_gTrade: GTradeControl },
  models: { f_getGTrade: GTradeModel },
  tables: { f_getGTrade: GTradeDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/** View id of `GTradeBujdView`. No code opens this dialog. */
const BUJD = 77;
const mapScreen = { level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_PART, forMembers: true } as const;
const dialog = { modal: ModalType_T.$_ALERT1, forMembers: true } as const;

const views = [
  { id: ViewId.G_TRADE, view: GTradeView, ...mapScreen },
  { id: ViewId.G_TRADE_SELECT_CAR, view: GTradeSelectCarView, ...dialog },
  { id: ViewId.G_TRADE_SHANG_D, view: GTradeShangDView, ...dialog },
  { id: ViewId.G_TRADE_DIDUI, view: GTradeDiduiView, ...dialog },
  { id: ViewId.G_TRADE_CAR, view: GTradeCarView, data: 'f_setData', ...dialog },
  { id: ViewId.G_TRADE_BUJI_EVT, view: GTradeBujiEvtView, ...dialog },
  { id: ViewId.G_TRADE_JIESUAN, view: GTradeJiesuanView, data: 'f_setData', ...dialog },
  { id: BUJD, view: GTradeBujdView, ...dialog },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, views });
