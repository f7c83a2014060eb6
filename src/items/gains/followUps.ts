import { ActivityEvent } from '../../activity/framework/ActivityConst';
import { models } from '../../core/registry/models';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { CommUIEvent } from '../../framework/ui/CommUIEvent';
import { HeroSantaEvent } from '../../hero/growth/beyond/HeroSantaConst';
import { DungeonEvent } from '../../pve/dungeon/DungeonConst';

/** Called when the window of gained items closes. Notifies the features that wait for it. */
export function afterGains(): void {
  EventFunManager.f_dispatchFun(Manager_T.$_event, CommUIEvent.$_HIDE_GXHD);
  models.f_getGongnengYugao().f_checkShowLevUp();
}

/** Called after the window of gained items has been removed from the screen. `afterGains` is called before that. */
export function afterGainsRemoved(): void {
  const wishes = models.f_getWishPool();
  if (wishes.$_awardInfo.length) wishes.raise(ActivityEvent.$_WISH_POOL_AWARD);
  const dungeons = models.f_getDungeon();
  if (dungeons.$_gongxihuodeClose) dungeons.raise(DungeonEvent.$_DILAO_NEXT_DIFF);
  const dig = models.f_getSpiritTreasure();
  if (dig.$_isInView) dig.f_showFinish();
  models.f_getGuild().f_disRedPacketEff();
  models.f_getHeroSanta().raise(HeroSantaEvent.$_STAR_LV_VIEW_CLOSE);
}
