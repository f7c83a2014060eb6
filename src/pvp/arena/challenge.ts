import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { GuideConst } from '../../home/guide/GuideConst';
import { maxPurchases, maxPurchasesAt } from './purchases';
import type { ArenaRankInfo } from './records';
import { ArenaBuyView } from './views/ArenaBuyView';

const model = () => models.f_getArena();

/** Returns the rank that the player needs to attack this opponent, or 0 if he can attack now. */
function neededRank({ $_rank }: ArenaRankInfo): number {
  const need = GameManager.cvo.f_getArena().f_rankCVOs.f_get($_rank)?.$_needRank ?? 0;
  // A player without a rank can attack anybody.
  return need && model().$_rank > need ? need : 0;
}

/** Attacks an opponent in the arena. If the player's rank is too low for that, shows the rank that he needs. */
export function challenge(entry: ArenaRankInfo | null | undefined): void {
  const guide = models.f_getGuide();
  const need = entry ? neededRank(entry) : 0;
  if (need) FloatMsg.f_show(word('arenaIV36', need));
  if (!entry || need) {
    guide.f_continueGuide(GuideConst.$_TYPE_ARENA_COMBAT);
    return;
  }
  model().f_targetInfo = entry;
  controls.$_arena.f_combat(entry.$_rank, entry.rid);
  guide.f_hideGuide();
}

/**
 * Called when no attempts are left. Offers to buy some. If the player has used up today's purchases, shows the VIP
 * level that allows more, or a message if there is none.
 */
export function offerAttempts(): void {
  const { $_buyCnt } = model();
  const { f_maxVip } = GameManager.cvo.f_getVipPrivilege();
  if (maxPurchases() > $_buyCnt) Manager_T.$_tip.f_show(ArenaBuyView);
  else if (maxPurchasesAt(f_maxVip) > $_buyCnt) open(ViewId.ARENA_VIP_TIPS);
  else FloatMsg.f_show(word('arenaIV38'));
}
