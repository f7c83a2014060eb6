import { GameManager } from '../../core/GameManager';

/** How often attempts can be bought in a day at a VIP level. */
export const purchasesAt = (vip: number): number => GameManager.cvo.f_getVipPrivilege().f_getCVO(vip)?.$_arenaCnt ?? 0;
export const ownPurchases = (): number => purchasesAt(GameManager.$_model.$_role?.f_vipLevel ?? 0);
