import { GameManager } from '../../core/GameManager';
import { BaseModel_T } from '../../framework/BaseModel_T';
import type { WeijieCVO } from './tables';
import { YongzheConst, YongzheEvent } from './YongzheConst';

/** The player's grade in the adventurers' guild, and the level within the grade. */
export class WeijieModel extends BaseModel_T {
  declare $_grade: number;
  declare lv: number;

  override f_init(): void {
    this.$_grade = 0;
    this.lv = 0;
  }
  f_updateLv(grade: number, level: number): void {
    this.$_grade = grade;
    this.lv = level;
    this.raise(YongzheEvent.$_WEIJIE);
  }
  /** Returns the next level or the first level of the next grade, undefined if there is none. */
  f_getNextLvConfig(): WeijieCVO | undefined {
    const table = GameManager.cvo.f_getWeijie();
    return table.f_getInfo(this.$_grade, this.lv + 1) ?? table.f_getInfo(this.$_grade + 1, 1);
  }
  get f_nextGrade(): number | undefined {
    return this.f_getNextLvConfig()?.$_grade;
  }
  get f_nextLv(): number | undefined {
    return this.f_getNextLvConfig()?.lv;
  }
  /** Returns true if the player has unlocked the grades and can pay for the next level. */
  f_weijieRed(): boolean {
    const next = this.f_getNextLvConfig();
    if (!next || !GameManager.cvo.f_getYongzheConst().f_isOpen(YongzheConst.$_OPEN_DATA_ID_WEIJIE)) return false;
    return next.$_loss?.f_isEnough() ?? true;
  }
}
