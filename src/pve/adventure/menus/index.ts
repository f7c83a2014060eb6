// More screens of the adventure, in which the player explores boards of cells: the menu below the board, the bag, the
// shop, and the task and the result of a mission.

import { LinkType } from '../../../core/links/LinkType';
import { register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T, ViewLevel_T } from '../../../framework/ui/ViewConst';
import { bottomMenu } from '../views/bottomMenu';
import * as skins from './skins';
import { MaoXianBagPanel } from './views/MaoXianBagPanel';
import { MaoXianBottomMenuView } from './views/MaoXianBottomMenuView';
import { MaoXianHelpPanel } from './views/MaoXianHelpPanel';
import { MaoXianOverView } from './views/MaoXianOverView';
import { MaoXianShopView1 } from './views/MaoXianShopView1';
import { MaoXianTaskView } from './views/MaoXianTaskView';
import { MaoXianTechTIps } from './views/MaoXianTechTIps';
import { words } from './words';

declare module '../../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const modal = ModalType_T.$_ALERT1;

const views = [
  { id: ViewId.MAO_XIAN_BAG, view: MaoXianBagPanel, modal },
  { id: ViewId.MAO_XIAN_HELP, view: MaoXianHelpPanel, modal, level: ViewLevel_T.$_VIEW2 },
  { id: ViewId.MAO_XIAN_SHOP1, view: MaoXianShopView1, link: LinkType.$_MXWF_SHOP, modal },
  { id: ViewId.MAO_XIAN_TASK, view: MaoXianTaskView, modal },
  { id: ViewId.MAO_XIAN_OVER, view: MaoXianOverView, modal },
  { id: ViewId.MAO_XIAN_TECH_T_IPS, view: MaoXianTechTIps, modal: ModalType_T.$_ALERT2 },
] as const satisfies readonly ViewEntry[];

register({
  skins,
  words,
  views,
});
bottomMenu.make = () => new MaoXianBottomMenuView();
