import { SceneType } from '../../battle/flow/SceneType';
import { State } from '../../battle/flow/State';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverMilliseconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { ActivityEvent } from '../framework/ActivityConst';
import type { NewYearBossData } from './messages';
import { NewYearActEvent } from './NewYearActConst';
import type { NewYearBossCVO } from './tables';

const SECOND = 1000;

/** The boss of a holiday, whom all of a server fight together. */
export class NewYearBossModel extends BaseModel_T {
  /** His row; 0 until the server has told of him. */
  declare $_bossId: number;
  declare hp: number;
  declare $_hpMax: number;
  // Server seconds: when he comes, when he comes again after he has fallen, and when the player may fight him again
  declare $_bornTime: number;
  declare $_rebornTime: number;
  declare $_selfTime: number;
  /** By the place. */
  declare $_dmgList: ReadonlyMap<number, NewYearBossData>;
  declare $_myRank: number;
  declare $_myDmg: number;
  /** What he has brought. */
  declare $_gain: readonly ItemsModelInfo[];
  /** That waits to be shown until the fight is over. */
  declare $_award: boolean;

  override f_init(): void {
    this.$_bossId = this.hp = this.$_hpMax = 0;
    this.$_bornTime = this.$_rebornTime = this.$_selfTime = 0;
    this.$_dmgList = new Map();
    this.$_myRank = this.$_myDmg = 0;
    this.$_award = false;
    this.$_gain = [];
    EventFunManager.f_addFun(models.$_roleDispatcher, ActivityEvent.$_ACTIVITY_VIEW_UPDATE, this.redraw, this);
  }
  private redraw(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /** Nobody tells again that he has come when that was announced. */
  override f_draw(): void {
    const left = this.$_bornTime * SECOND - serverMilliseconds();
    Manager_T.$_render.f_remove(this.redraw, this);
    if (left > 0) Manager_T.$_render.f_add(this.redraw, this, left, 1);
  }

  f_updateBossInfo(id: number, hp: number, most: number, born: number, reborn: number): void {
    this.$_bossId = id;
    this.hp = hp;
    this.$_hpMax = most;
    this.$_bornTime = born;
    this.$_rebornTime = reborn;
    this.redraw();
    this.raise(NewYearActEvent.$_BOSS_DMG);
  }
  f_updateDmg(list: ReadonlyMap<number, NewYearBossData>, rank: number, damage: number): void {
    this.$_dmgList = list;
    this.$_myRank = rank;
    this.$_myDmg = damage;
    this.raise(NewYearActEvent.$_BOSS_DMG);
  }
  f_updateSelfTime(second: number): void {
    this.$_selfTime = second;
    this.raise(NewYearActEvent.$_BOSS_DMG);
  }

  get row(): NewYearBossCVO | undefined {
    return GameManager.cvo.f_getNewYearBoss().f_getInfo(this.$_bossId);
  }
  /** The server second at which he is there to be fought; 0 while he is. */
  get awaited(): number {
    const now = serverMilliseconds() / 1000;
    if (now < this.$_bornTime) return this.$_bornTime;
    return this.hp > 0 || now >= this.$_rebornTime ? 0 : this.$_rebornTime;
  }

  /** The player fights him, or is on his way there. */
  get $_isInScene(): boolean {
    const { $_curType, f_battleType, $_needToEnterMapId } = models.f_getBattle();
    return $_curType === SceneType.$_NEWYEAR_BOSS && (f_battleType === State.$_BOSS || $_needToEnterMapId > 0);
  }
  /** He has fallen. In the middle of a fight that is shown afterwards. */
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

  /** Also after a fight that a lost line has ended. */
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
