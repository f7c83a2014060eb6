import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { ItemsEvent } from '../../items/stores/ItemsConst';
import type { StarPlateInfo } from './records';
import { StarPlateConst, StarPlateEvent, StarPlateResult } from './StarPlateConst';
import { starName } from './tables';

const { $_UPDATE_GOLD, $_UPDATE_COIN, $_UPDATE_LEVEL } = RoleEvent;

/**
 * Holds the stars of the astrolabe for which the player has bought at least one level. After the purchase, it can take
 * some time until the star reaches the level. Meanwhile, the level is in progress.
 *
 * The stars are on four plates. Plates 1 to 3 strengthen the heroes of the camp with the same number, plate 4 the main
 * role and the heroes without a camp.
 */
export class StarPlateModel extends BaseModel_T {
  /** Stars by id. */
  declare $_data: Map<number, StarPlateInfo>;
  /** Server time in seconds at which each level in progress ends, by star id. */
  declare private running: Map<number, number>;
  /** Id of the star for which the player is buying a level, 0 for none. */
  declare $_nowSelectId: number;
  /**
   * Id of the star whose next level was just bought, if this level takes no time; otherwise 0. The level is announced
   * as soon as the server confirms it.
   */
  declare $_zeroChangeId: number;
  /** Id of the star that the player has just paid to speed up, 0 for none. */
  declare $_accelerateId: number;

  override f_init(): void {
    this.$_data = new Map();
    this.running = new Map();
    this.$_nowSelectId = this.$_zeroChangeId = this.$_accelerateId = 0;
    this.redsDependOn(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT]);
    this.redsDependOn(models.$_roleDispatcher, [$_UPDATE_GOLD, $_UPDATE_COIN, $_UPDATE_LEVEL]);
    Manager_T.$_render.f_add(this.f_updateTime, this, 1000);
  }

  // Server messages

  f_cmdData(points: readonly StarPlateInfo[]): void {
    this.$_data = new Map(points.map((point) => [point.id, point]));
    this.changed();
  }
  f_cmdChangeData(point: StarPlateInfo): void {
    this.$_data.set(point.id, point);
    this.changed();
  }
  private changed(): void {
    // Forget levels that this message ended or removed. Otherwise `f_updateTime` would announce them a second time.
    for (const [id, end] of this.running) if (this.$_data.get(id)?.$_endTime !== end) this.running.delete(id);
    for (const { id, $_endTime } of this.$_data.values()) if (this.f_isOnTime(id)) this.running.set(id, $_endTime);
    this.updateReds();
    this.raise(StarPlateEvent.$_CHANGE_DATE);
    this.f_checkOpenTimeView();
  }
  /** If the level that was just bought takes time, opens the dialog where the player can speed it up. */
  private f_checkOpenTimeView(): void {
    const point = this.$_data.get(this.$_nowSelectId);
    this.$_nowSelectId = 0;
    if (!point?.lv || !this.f_isOnTime(point.id)) return;
    open(ViewId.STAR_PLATE_UP, point.id, point.lv);
  }
  f_back(code: number): void {
    this.raise(StarPlateEvent.$_CHANGE_DATE);
    this.updateReds();
    if (code === StarPlateResult.ACCELERATE) this.raise(StarPlateEvent.$_BACK_ACCELERATE);
    else if (code === StarPlateResult.RESET) this.raise(StarPlateEvent.$_BACK_RESET);
    else if (code === StarPlateResult.UN_LOCK || code === StarPlateResult.UPDATE) {
      const id = this.$_zeroChangeId;
      this.$_zeroChangeId = 0;
      const expected = this.lvOf(id) > 1 ? StarPlateResult.UPDATE : StarPlateResult.UN_LOCK;
      if (id && code === expected) this.announceStar(id);
    }
  }
  private lvOf(id: number): number {
    return this.$_data.get(id)?.lv ?? 1;
  }

  /** Tells the player that a star has been lit or has a new level. */
  announceStar(id: number): void {
    FloatMsg.f_show(word(this.lvOf(id) > 1 ? 'astrolabeIV29' : 'astrolabeIV28', starName(id)));
  }

  // Time

  /**
   * Returns true if the latest level is still in progress. Levels without a duration are never in progress, even if the
   * client's clock is behind.
   */
  f_isOnTime(id: number): boolean {
    const point = this.$_data.get(id);
    if (!point || this.secondsLeft(id) <= 0) return false;
    return GameManager.cvo.f_getStarPlate().f_getCVO(id, point.lv)?.cd !== 0;
  }
  /** Returns the seconds until the level in progress is reached. Negative if it has been reached already. */
  secondsLeft(id: number): number {
    return (this.$_data.get(id)?.$_endTime ?? 0) - serverSeconds();
  }
  /** Announces the levels that have been reached, one second after their end. */
  private f_updateTime(): void {
    const ended = [...this.running.keys()].filter((id) => this.secondsLeft(id) < 0);
    if (!ended.length) return;
    for (const id of ended) {
      this.running.delete(id);
      this.raise(this.lvOf(id) > 1 ? StarPlateEvent.$_BACK_UPDATE : StarPlateEvent.$_BACK_UN_LOCK, id);
    }
    this.updateReds();
    this.raise(StarPlateEvent.$_CHANGE_DATE);
  }

  // State of the stars

  /** Returns the level that the star has reached, not counting one in progress. */
  f_getLv(id: number): number {
    const lv = this.$_data.get(id)?.lv ?? 0;
    return this.f_isOnTime(id) ? lv - 1 : lv;
  }
  f_isActive(id: number): boolean {
    return this.f_getLv(id) > 0;
  }
  /** Returns the stars of a plate that the player has lit or is lighting. */
  starsOnPlate(plate: number): StarPlateInfo[] {
    return [...this.$_data.values()].filter(({ f_type }) => f_type === plate);
  }
  f_activeCount(plate: number): number {
    return this.starsOnPlate(plate).filter(({ id }) => this.f_isActive(id)).length;
  }
  /**
   * Returns the battle skills for the heroes of a camp. Heroes get the skill of a star's level as soon as the player
   * has bought the level, even while it is in progress.
   */
  f_getActiveSkillId(camp: number): number[] {
    const table = GameManager.cvo.f_getStarPlate();
    return this.starsOnPlate(camp).flatMap(({ id, lv }) => table.f_getCVO(id, lv)?.$_skillId || []);
  }

  // Red dots

  f_checkRed(): void {
    this.updateReds();
  }
  override f_draw(): void {
    this.raise(StarPlateEvent.$_CHANGE_RED);
  }
  override get reds(): Reds {
    return {
      [RedId.ASTROLABE]: () => {
        const { f_UP, f_DOWN, f_LEFT, f_RIGHT } = StarPlateConst;
        const plates = [f_UP, f_DOWN, f_LEFT, f_RIGHT];
        return Object.fromEntries(plates.map((plate) => [plate, this.f_getTypeRed(plate)]));
      },
    };
  }
  f_getTypeRed(plate: number): boolean {
    return GameManager.cvo
      .f_getStarPlate()
      .f_getTypeList(plate)
      .some(({ id }) => this.canBuyNextLevel(id));
  }
  /** Returns true if the next level can be bought now. */
  canBuyNextLevel(id: number): boolean {
    if (this.f_isOnTime(id)) return false;
    return (
      GameManager.cvo
        .f_getStarPlate()
        .f_getCVO(id, this.f_getLv(id) + 1)
        ?.f_isEnough() ?? false
    );
  }
}
