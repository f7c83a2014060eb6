import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { DungeonEvent } from '../../pve/dungeon/DungeonConst';
import { TowerFunEvent } from './TowerFunConst';
import type { TowerFunCVO } from './tables';

/** The tower fund: the player buys it once and claims rewards for completed floors of the tower. */
export class TowerFunModel extends BaseModel_T {
  /** 1 if the player has bought the fund, otherwise 0. */
  declare $_isactive: number;
  /** Ids of the claimed rewards. */
  declare $_idarr: readonly number[];

  override f_init(): void {
    this.$_isactive = 0;
    this.$_idarr = [];
    this.redsDependOn(models.f_getDungeon(), [DungeonEvent.$_TOWER_MISSION_UPDATE]);
  }
  f_setIsActive(flag: number): void {
    this.$_isactive = flag;
  }
  f_setIdArr(ids: readonly number[]): void {
    this.$_idarr = ids;
    this.updateReds();
    this.raise(TowerFunEvent.$_INFO);
  }

  /** True until the player has claimed all rewards. The tab of the fund shows until then. */
  f_isopen(): boolean {
    return this.$_idarr.length !== GameManager.cvo.f_getFundTower().f_getAllInfo().length;
  }
  /** True if the tab should be marked as recommended. */
  f_isTuijian(): boolean {
    return this.$_isactive !== 1;
  }
  isReached({ $_cond }: TowerFunCVO): boolean {
    return models.f_getDungeon().f_towerId >= $_cond;
  }
  isClaimed({ $_id }: TowerFunCVO): boolean {
    return this.$_idarr.includes($_id);
  }
  /** True if a reward can be claimed. */
  get $_redPonit(): boolean {
    const rows = GameManager.cvo.f_getFundTower().f_getAllInfo();
    return this.$_isactive === 1 && rows.some((row) => this.isReached(row) && !this.isClaimed(row));
  }
  override get reds(): Reds {
    return { [RedId.TOWER_FUND]: () => this.$_redPonit };
  }
}
