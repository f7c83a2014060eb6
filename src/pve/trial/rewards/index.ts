// The rewards of the endless trial for levels and ranks (`NShilianReward`), and the dialog that announces the next camp
// trial (`NShilianYugao`)

import { register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { NShilianRewardPanel } from './NShilianRewardPanel';
import { NShilianYugaoTip } from './NShilianYugaoTip';
import * as skins from './skins';

declare module '../../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const modal = ModalType_T.$_ALERT1;
const views = [
  { id: ViewId.N_SHILIAN_REWARD, view: NShilianRewardPanel, data: 'f_setData', modal },
  { id: ViewId.N_SHILIAN_YUGAO_TIP, view: NShilianYugaoTip, modal },
] as const satisfies readonly ViewEntry[];

register({
  skins,
  views,
});
