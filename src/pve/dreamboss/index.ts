// The dream boss (`Sxmj`). There is a different boss each day. Depending on the boss, the player must deal as much
// damage as possible or survive as long as possible. The daily reward for the best fight brings exp for the dream pass
// (`MengJL`), whose levels have free and paid rewards.

import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import * as messages from './messages';
import { SxmjControl } from './SxmjControl';
import { SxmjModel } from './SxmjModel';
import * as skins from './skins';
import { SxmjDicCVO, SxmjMengJLUnlockDicCVO } from './tables';
import { SxmjGsView, SxmjYgView } from './views/posters';
import { SxmjEnter } from './views/SxmjEnter';
import { SxmjJlylView } from './views/SxmjJlylView';
import { SxmjKylView } from './views/SxmjKylView';
import { SxmjMainView } from './views/SxmjMainView';
import { SxmjMjlUnlockView } from './views/SxmjMjlUnlockView';
import { SxmjTzjlView } from './views/SxmjTzjlView';

const classes = {
  controls: { $_sxmj: SxmjControl },
  models: { f_getSxmj: SxmjModel },
  tables: { f_getSxmjDicCVO: SxmjDicCVO, f_getMengJLUnlock: SxmjMengJLUnlockDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownParts {
    SxmjEnter: typeof SxmjEnter;
  }
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const modal = ModalType_T.$_ALERT1;
const views = [
  { id: ViewId.SXMJ_MAIN, view: SxmjMainView, level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL },
  {
    id: ViewId.SXMJ_KYL,
    view: SxmjKylView,
    level: ViewLevel_T.$_VIEW2,
    size: ViewSizeType_T.$_FULL,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
  },
  { id: ViewId.SXMJ_GS, view: SxmjGsView, modal },
  { id: ViewId.SXMJ_YG, view: SxmjYgView, modal },
  { id: ViewId.SXMJ_JLYL, view: SxmjJlylView, modal },
  { id: ViewId.SXMJ_TZJL, view: SxmjTzjlView, modal },
  { id: ViewId.DREAM_PASS_OFFER, view: SxmjMjlUnlockView, modal },
] as const satisfies readonly ViewEntry[];

register({
  ...classes,
  parts: { SxmjEnter },
  messages,
  skins,
  views,
});
