import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ask } from '../../core/ui/ask';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { GIVE_UP } from './MolongConst';
import type { MolongHoleInfo } from './records';
import type { MolongkuHoleLossCVO } from './tables';

const cave = () => models.f_getMolong();

/** Returns whether a hole is reserved for another player. If so, shows a message. */
export function isReservedForOther({ $_winRid, f_safeCd }: MolongHoleInfo): boolean {
  const isReserved = $_winRid !== models.$_role?.id && f_safeCd > 0;
  if (isReserved) FloatMsg.f_show(word('molongkuIV30'));
  return isReserved;
}

/**
 * Occupies the selected hole, or extends the time if the player already holds it. If he holds another one, asks him
 * first whether to give that one up.
 */
export function occupy({ id, $_loss }: MolongkuHoleLossCVO): void {
  if ($_loss && !$_loss.f_isEnough(true)) return;
  const hole = cave().f_dongkuHole;
  const held = cave().f_selfHoleInfo;
  if (!held || held === hole) {
    controls.$_molong.f_ownHole(hole.$_holeId, id);
    return;
  }
  const question = word('molongkuIV29', held.cvo?.$_name ?? '', hole.cvo?.$_name ?? '');
  const move = () => {
    // Another player may have occupied the new hole while the question was open.
    if (hole.$_ownRid) FloatMsg.f_show(word('molongkuIV30'));
    else if (!isReservedForOther(hole)) {
      controls.$_molong.f_ownHole(held.$_holeId, GIVE_UP);
      controls.$_molong.f_ownHole(hole.$_holeId, id);
    }
  };
  ask(question, move, () => Manager_T.$_view.f_hide(ViewId.MOLONG_DONGKU));
}

/** Sells the player one more attempt, or tells him why he cannot buy one. */
export function offerAttempt(): void {
  const { f_leftCnt, f_freeCnt, $_buyCnt } = cave();
  const row = GameManager.cvo.f_getMolong().f_buyLoss.f_get($_buyCnt + 1);
  if (f_leftCnt >= f_freeCnt) FloatMsg.f_show(word('molongkuIV31'));
  else if (!row) FloatMsg.f_show(word('molongkuIV22'));
  else if (row.$_vipLev > (models.$_role?.f_vipLevel ?? 0)) FloatMsg.f_show(word('molongkuIV33', row.$_vipLev));
  else {
    const question = word('molongkuIV23', row.$_loss?.f_name ?? '', row.$_loss?.num ?? 0);
    ask(question, () => controls.$_molong.f_buyCount());
  }
}
