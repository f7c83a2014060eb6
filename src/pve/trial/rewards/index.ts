// Two windows of the endless trial: the list of rewards (`NShilianReward`), and the announcement of the next camp
// trial, which is an endless trial for the heroes of one camp (`NShilianYugao`)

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
