import { SceneType } from '../../battle/flow/SceneType';
import { State } from '../../battle/flow/State';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverMilliseconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { ActivityEvent } from '../framework/ActivityConst';
import type { NewYearBossData } from './messages';
import { NewYearActEvent } from './NewYearActConst';
import type { NewYearBossCVO } from './tables';

/** The holiday boss, which all players of a server fight together. */
export class NewYearBossModel extends BaseModel_T {
  /** Id of the boss's table row; 0 until the server has sent it. */
  declare $_bossId: number;
  declare hp: number;
  declare $_hpMax: number;
  /** Time at which the boss arrives, in server seconds. */
  declare $_bornTime: number;
  /** Time at which the next boss arrives after a defeat, in server seconds. */
  declare $_rebornTime: number;
  /** Time from which the player may attack again, in server seconds. */
  declare $_selfTime: number;
  /** Players in the damage ranking, by rank. */
  declare $_dmgList: ReadonlyMap<number, NewYearBossData>;
  declare $_myRank: number;
  declare $_myDmg: number;
  /** Rewards for the defeated boss. */
  declare $_gain: readonly ItemsModelInfo[];
  /** True while the rewards wait to be shown after the fight. */
  declare $_award: boolean;

  override f_init(): void {
    this.$_bossId = this.hp = this.$_hpMax = 0;
    this.$_bornTime = this.$_rebornTime = this.$_selfTime = 0;
    this.$_dmgList = new Map();
    this.$_myRank = this.$_myDmg = 0;
    this.$_award = false;
    this.$_gain = [];
    this.redsDependOn(models.$_roleDispatcher, [ActivityEvent.$_ACTIVITY_VIEW_UPDATE]);
  }

  f_updateBossInfo(id: number, hp: number, maxHp: number, born: number, reborn: number): void {
    this.$_bossId = id;
    this.hp = hp;
    this.$_hpMax = maxHp;
    this.$_bornTime = born;
    this.$_rebornTime = reborn;
    this.updateReds();
    this.raise(NewYearActEvent.$_BOSS_DMG);
  }
  f_updateDmg(list: ReadonlyMap<number, NewYearBossData>, rank: number, damage: number): void {
    this.$_dmgList = list;
    this.$_myRank = rank;
    this.$_myDmg = damage;
    this.raise(NewYearActEvent.$_BOSS_DMG);
  }
  f_updateSelfTime(time: number): void {
    this.$_selfTime = time;
  }

  get row(): NewYearBossCVO | undefined {
    return GameManager.cvo.f_getNewYearBoss().f_getInfo(this.$_bossId);
  }
  /** Time at which the next boss arrives, in server seconds; 0 if a boss is present. */
  get nextFightTime(): number {
    const now = serverMilliseconds() / 1000;
    if (now < this.$_bornTime) return this.$_bornTime;
    return this.hp > 0 || now >= this.$_rebornTime ? 0 : this.$_rebornTime;
  }

  /** True while the player fights the boss or the fight is loading, until the result screen opens. */
  get $_isInScene(): boolean {
    if (Manager_T.$_view.f_isOpenning(ViewId.GAME_OVER_WIN)) return false;
    const { $_curType, f_battleType, $_needToEnterMapId } = models.f_getBattle();
    return $_curType === SceneType.$_NEWYEAR_BOSS && (f_battleType === State.$_BOSS || $_needToEnterMapId > 0);
  }
  /** Call when the boss has been defeated. If the player is fighting him, the rewards are shown after the fight. */
  f_result(gain: readonly ItemsModelInfo[], rank: number): void {
    this.$_gain = gain;
    this.$_myRank = rank;
    this.$_award = true;
    if (!this.$_isInScene) this.showAward();
  }
  showAward(): void {
    if (!this.$_award) return;
    this.$_award = false;
    open(ViewId.GONG_XI_HUO_DE, this.$_gain, SceneType.$_NEWYEAR_BOSS, this.$_myRank);
  }

  /** Shows rewards that are still waiting. This happens when a lost connection has ended the fight. */
  override f_popUp(): boolean {
    const isDue = this.$_award && !this.$_isInScene;
    if (isDue) this.showAward();
    return isDue;
  }

  get f_bossRed(): boolean {
    const now = serverMilliseconds() / 1000;
    return models.f_getNewYearAct().f_isOpen && now >= this.$_bornTime && this.hp > 0;
  }
  override get reds(): Reds {
    return {
      [RedId.HOLIDAY_BOSS]: () => this.f_bossRed,
      [RedId.HOLIDAY]: () => models.f_getNewYearAct().isRed,
    };
  }
}
