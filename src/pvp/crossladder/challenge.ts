import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { CrossPvpLabel } from './CrossPvpConst';
import type { CrossPvpData } from './records';

const table = () => GameManager.cvo.f_getCrossPvpConst();

/** Price of an attack if the player has no free attacks left today. */
export const attackPrice = (): GainLossVO | undefined => GainLossVO.f_parseOne(table().f_getInfo(CrossPvpLabel.TICKET));
/** True if the next attack is free. */
export const isFree = (): boolean => models.f_getCrossPvp().$_atkInfo.$_atkCount < table().f_number(CrossPvpLabel.FREE);
export const buyTickets = (): void =>
  void open(ViewId.SHOP_BUY, table().f_number(CrossPvpLabel.SHOP), ViewId.CROSS_PVP);

/** Attacks an opponent, or opens the shop if the player has no ticket. */
export function challenge({ $_roleId }: CrossPvpData): void {
  if (isFree() || attackPrice()?.f_isEnough()) {
    controls.$_crossPvp.f_sendCombat($_roleId);
    return;
  }
  models.f_getCrossPvp().$_challengId = $_roleId;
  buyTickets();
}
