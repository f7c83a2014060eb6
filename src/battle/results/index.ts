// Result screens of battles: victory, defeat and statistics.

import { register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T } from '../../framework/ui/ViewConst';
import { BattleDmgTongji } from './BattleDmgTongji';
import { BattleTongjiView } from './BattleTongjiView';
import { GameOverFail } from './GameOverFail';
import { GameOverWin } from './GameOverWin';
import * as skins from './skins';

declare module '../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/**
 * Result screens open the next screen themselves. With the level `$_NONE`, the view manager does not reopen the
 * previous screens.
 */
const resultScreen = { modal: ModalType_T.$_ALERT1, level: ViewLevel_T.$_NONE } as const;
const views = [
  { id: ViewId.BATTLE_DMG_TONGJI, view: BattleDmgTongji },
  { id: ViewId.GAME_OVER_WIN, view: GameOverWin, ...resultScreen },
  { id: ViewId.GAME_OVER_FAIL, view: GameOverFail, ...resultScreen },
  { id: ViewId.BATTLE_TONGJI, view: BattleTongjiView, data: 'f_setData', modal: ModalType_T.$_ALERT3 },
] as const satisfies readonly ViewEntry[];

register({
  skins,
  views,
});
