// The rankings of the endless trial (`NShilianRank`), and the lists of rewards for ranks and levels. The endless trial
// consists of a normal trial for all heroes and a camp trial for each camp. Each of them has its own ranking and
// rewards.

import { register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { NShilianRankPanel } from './NShilianRankPanel';
import * as skins from './skins';
import { words } from './words';

declare module '../../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  { id: ViewId.N_SHILIAN_RANK, view: NShilianRankPanel, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ words, skins, views });
