import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { RedId } from '../../home/red/RedId';
import { ItemsEvent } from '../../items/stores/ItemsConst';
import { CAMPS, CampStampEvent, MAIN_ROLE_CAMP } from './CampStampConst';
import type { CampStData, CampStSkillData } from './records';
import type { CampStampLevCVO, CampStampPhaseCVO } from './tables';

/**
 * The name of each camp has the key `campDunIV` + this number in the language table. The last camp is that of the main
 * role (`MAIN_ROLE_CAMP`).
 */
const NAME_KEYS = [20, 21, 22, 23];

/**
 * The camp stamps. A stamp makes the heroes of its camp stronger, and some of its levels teach them stamp skills. Each
 * stamp skill has its own level. At some levels, the stamp must advance to the next phase before its level can rise
 * further.
 */
export class CampStampModel extends BaseModel_T {
  /** Stamps by camp. */
  declare $_levInfo: Map<number, CampStData>;
  /** Learned skills by id. */
  declare $_skillInfo: Map<number, CampStSkillData>;
  /** True when the server has sent the stamps. */
  declare $_haveInit: boolean;

  override f_init(): void {
    this.$_levInfo = new Map();
    this.$_skillInfo = new Map();
    this.$_haveInit = false;
    this.redsDependOn(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT]);
  }
  override get reds(): Reds {
    return { [RedId.CAMP_STAMPS]: () => CAMPS.some((camp) => this.f_getRedByCamp(camp)) };
  }

  f_postInfo(stamps: readonly CampStData[], skills: readonly CampStSkillData[]): void {
    for (const { $_type: id, $_lev: level } of skills) {
      const name = this.skills.f_getInfo(id, level)?.$_skillName;
      const hasRisen = this.$_haveInit && level > (this.$_skillInfo.get(id)?.$_lev ?? 0);
      if (name && hasRisen) FloatMsg.f_show(word('campDunIV31', name, level));
    }
    this.$_levInfo = new Map(stamps.map((stamp) => [stamp.$_type, stamp]));
    this.$_skillInfo = new Map(skills.map((skill) => [skill.$_type, skill]));
    this.$_haveInit = true;
    this.updateReds();
    this.raise(CampStampEvent.$_STAMP_UPDATE);
  }

  /** Returns the name of a camp. */
  f_getName(camp: number): string {
    return NAME_KEYS[camp - 1] ? word(`campDunIV${NAME_KEYS[camp - 1]}`) : '';
  }
  levelOf(camp: number): number {
    return this.$_levInfo.get(camp)?.$_lev ?? 0;
  }
  phaseOf(camp: number): number {
    return this.$_levInfo.get(camp)?.$_phase ?? 0;
  }

  // Levels and phases of a stamp

  /** Returns whether the stamp must advance to the next phase before its level can rise. */
  f_nextIsPhase(camp: number): boolean {
    const [level, phase] = [this.levelOf(camp), this.phaseOf(camp)];
    const phases = GameManager.cvo.f_getCampStPhase().f_getTypeInfo(camp);
    return phases.some(({ $_limitLev, $_phase }) => $_limitLev === level && $_phase > phase);
  }
  /** Returns the next level or phase. Undefined if the stamp has reached its last level and phase. */
  nextStepOf(camp: number): CampStampLevCVO | CampStampPhaseCVO | undefined {
    const { cvo } = GameManager;
    if (this.f_nextIsPhase(camp)) return cvo.f_getCampStPhase().f_getInfo(camp, this.phaseOf(camp) + 1);
    return cvo.f_getCampStLev().f_getInfo(camp, this.levelOf(camp) + 1);
  }
  /**
   * Returns whether the player can raise the stamp to its next level or phase. If `show` is true and he cannot, a
   * message tells what is missing.
   */
  f_getUpRed(camp: number, show = false): boolean {
    const next = this.nextStepOf(camp);
    if (!this.$_haveInit || !next) return false;
    if (!this.f_nextIsPhase(camp) && this.f_isUpLimit(camp, show)) return false;
    return GainLossVO.f_isAllEnough(next.$_loss, show, show);
  }
  /** Returns true if there is no next level, or if the stamp of the main role's camp must rise first. */
  f_isUpLimit(camp: number, show = false): boolean {
    const next = GameManager.cvo.f_getCampStLev().f_getInfo(camp, this.levelOf(camp) + 1);
    if (!next) return true;
    const isTooLow = this.levelOf(MAIN_ROLE_CAMP) < next.$_limit;
    if (isTooLow && show) FloatMsg.f_show(word('campDunIV26', next.$_limit));
    return isTooLow;
  }

  // Stamp skills

  private get skills() {
    return GameManager.cvo.f_getCampStSkill();
  }
  /** Returns the ids of the skills that the levels of a camp's stamp teach. */
  skillsOf(camp: number): number[] {
    const levels = GameManager.cvo.f_getCampStLev();
    return this.skills.f_getCampSkill(camp).filter((id) => id && levels.f_getSkillulInfo(id));
  }
  /** Returns the level of a skill, or 1 if the heroes have not learned it yet. */
  skillLevel(id: number): number {
    return this.$_skillInfo.get(id)?.$_lev ?? 1;
  }
  /** Returns the stamp level that teaches a skill, or 0 if the stamp has already reached that level. */
  unlockLevelOf(id: number): number {
    const row = GameManager.cvo.f_getCampStLev().f_getSkillulInfo(id);
    return row && row.$_lev > this.levelOf(row.$_type) ? row.$_lev : 0;
  }
  /**
   * Returns whether the player can raise a skill to its next level. If `show` is true and he cannot, a message tells
   * what is missing.
   */
  f_getSkillRed(id: number, show = false): boolean {
    const learned = this.$_skillInfo.get(id);
    if (!learned || this.f_isSkillUpLimit(id, show) || !this.skills.f_getInfo(id, learned.$_lev + 1, true))
      return false;
    return GainLossVO.f_isAllEnough(this.skills.f_getInfo(id, learned.$_lev)?.$_loss, show, show);
  }
  /** Returns whether the level of the stamp is too low to raise a learned skill. */
  f_isSkillUpLimit(id: number, show = false): boolean {
    const learned = this.$_skillInfo.get(id);
    if (!learned) return false;
    const row = this.skills.f_getInfo(id, learned.$_lev);
    if (!row) return true;
    const isTooLow = this.levelOf(row.$_needType) < row.$_needLev;
    if (isTooLow && show) FloatMsg.f_show(word('campDunIV27', this.f_getName(row.$_needType), row.$_needLev));
    return isTooLow;
  }
  /** Returns whether the player can upgrade the stamp of a camp or one of its skills. */
  f_getRedByCamp(camp: number): boolean {
    return this.f_getUpRed(camp) || this.skills.f_getCampSkill(camp).some((id) => this.f_getSkillRed(id));
  }
}
