// The buttons, hero cards and other controls that the screen shows during a fight.

import { register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { BossWarmingView } from './BossWarmingView';
import { PvpBattleView } from './PvpBattleView';
import * as skins from './skins';

declare module '../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.PVP_BATTLE, view: PvpBattleView },
  { id: ViewId.BOSS_WARMING, view: BossWarmingView },
] as const satisfies readonly ViewEntry[];

register({
  skins,
  views,
});
