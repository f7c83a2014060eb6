// The guild's escort (`GTrade`). The player sends caravans with goods, and robs the caravans of other players
// meanwhile. The escort runs on the device without the server: the other players are generated, and the score does not
// count anywhere else. The client shows rewards, but the player does not receive them.

import { register } from '../../core/registry';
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
import { words } from './words';

declare module '../../core/registry/known' {
  interface KnownControls {
    $_gTrade: GTradeControl;
  }
  interface KnownModels {
    f_getGTrade: GTradeModel;
  }
  interface KnownTables {
    f_getGTrade: GTradeDicCVO;
  }
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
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

register({
  controls: { $_gTrade: GTradeControl },
  models: { f_getGTrade: GTradeModel },
  tables: { f_getGTrade: GTradeDicCVO },
  skins,
  words,
  views,
});
