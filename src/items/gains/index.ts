// Windows for gained items: one shows what the player has just received, one shows rewards in advance, and a small one
// offers to open a red packet that has just arrived.

import { register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import * as skins from './skins';
import { GainItemsTip } from './views/GainItemsTip';
import { GongXiHuoDe } from './views/GongXiHuoDe';
import { PreGainTip } from './views/PreGainTip';

declare module '../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const modal = ModalType_T.$_ALERT3;

const views = [
  { id: ViewId.GONG_XI_HUO_DE, view: GongXiHuoDe, data: 'f_setInfos', modal },
  { id: ViewId.PRE_GAIN_TIP, view: PreGainTip, data: 'f_setData', modal },
  { id: ViewId.GAIN_ITEMS_TIP, view: GainItemsTip, data: 'f_setData' },
] as const satisfies readonly ViewEntry[];

register({
  skins,
  views,
});
