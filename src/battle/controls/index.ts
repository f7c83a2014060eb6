// The buttons and hero cards that lie over a battle.

import { bring } from '../../core/registry';
import { ViewId } from '../../core/ViewId';
import { BossWarmingView } from './BossWarmingView';
import { PvpBattleView } from './PvpBattleView';
import * as skins from './skins';

bring({
  skins,
  views: [
    { id: ViewId.PVP_BATTLE, view: PvpBattleView },
    { id: ViewId.BOSS_WARMING, view: BossWarmingView },
  ],
});
