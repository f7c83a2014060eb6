// Recommends offers that fit the player's situation (`Tuisong`), for example when he has no quick fights left. A quick
// fight immediately brings idle income. Many of the offers are funds: the player buys a fund once and claims its
// rewards later.

import { register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import * as skins from './skins';
import { TuisongTipView } from './TuisongTipView';

declare module '../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.TUISONG_TIP,
    view: TuisongTipView,
    modal: ModalType_T.$_ALERT1,
    // The recommendation replaces the screen that is open.
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
  },
] as const satisfies readonly ViewEntry[];

register({
  messages,
  skins,
  views,
});
