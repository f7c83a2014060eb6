import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';

/** Number of times per day that a player with this VIP level can buy attempts. */
export const maxPurchasesAt = (vip: number): number =>
  GameManager.cvo.f_getVipPrivilege().f_getCVO(vip)?.$_arenaCnt ?? 0;
export const maxPurchases = (): number => maxPurchasesAt(models.$_role?.f_vipLevel ?? 0);
