import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';

/** Number of attempts that can be bought per day at a VIP level. */
export const purchasesAt = (vip: number): number => GameManager.cvo.f_getVipPrivilege().f_getCVO(vip)?.$_arenaCnt ?? 0;
export const ownPurchases = (): number => purchasesAt(models.$_role?.f_vipLevel ?? 0);
