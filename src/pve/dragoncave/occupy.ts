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

/** After a fight an empty hole is the winner's for a while. */
export function isProtected({ $_winRid, f_safeCd }: MolongHoleInfo): boolean {
  const isTheirs = $_winRid !== models.$_role?.id && f_safeCd > 0;
  if (isTheirs) FloatMsg.f_show(word('molongkuIV30'));
  return isTheirs;
}

/** Holds the hole that has been chosen, or holds it for longer. Whoever has another one leaves that. */
export function occupy({ id, $_loss }: MolongkuHoleLossCVO): void {
  const hole = cave().f_dongkuHole;
  const held = cave().f_selfHoleInfo;
  if ($_loss && !$_loss.f_isEnough(true)) return;
  if (!held || held === hole) {
    controls.$_molong.f_ownHole(hole.$_holeId, id);
    return;
  }
  const question = word('molongkuIV29', held.cvo?.$_name ?? '', hole.cvo?.$_name ?? '');
  const move = () => {
    // Somebody may have come first while the question stood.
    if (hole.$_ownRid) FloatMsg.f_show(word('molongkuIV30'));
    else if (!isProtected(hole)) {
      controls.$_molong.f_ownHole(held.$_holeId, GIVE_UP);
      controls.$_molong.f_ownHole(hole.$_holeId, id);
    }
  };
  ask(question, move, () => Manager_T.$_view.f_hide(ViewId.MOLONG_DONGKU));
}

/** Sells an attempt to whoever has used some. */
export function offerAttempt(): void {
  const { f_leftCnt, f_freeCnt, $_buyCnt } = cave();
  const row = GameManager.cvo.f_getMolong().f_buyLoss.f_get($_buyCnt + 1);
  if (f_leftCnt >= f_freeCnt) FloatMsg.f_show(word('molongkuIV31'));
  else if (!row) FloatMsg.f_show(word('molongkuIV22'));
  else if (row.$_vipLev > (models.$_role?.f_vipLevel ?? 0)) FloatMsg.f_show(word('molongkuIV33', row.$_vipLev));
  else ask(word('molongkuIV23', row.$_loss?.f_name ?? '', row.$_loss?.num ?? 0), () => controls.$_molong.f_buyCount());
}
