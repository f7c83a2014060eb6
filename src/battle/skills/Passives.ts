import { GameManager } from '../../core/GameManager';
import { nextHashCode } from '../../engine/events';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { Battle } from '../engine/Battle';
import { BattleEvent } from '../engine/BattleEvent';
import type { CardGameObject } from '../units/CardGameObject';
import * as continuous from './passives/continuous';
import * as events from './passives/events';
import * as hits from './passives/hits';
import { PassiveSkillBase } from './passives/PassiveSkillBase';
import { PassSkillType as Type } from './passives/PassSkillType';

// These two types have no effect in battles.
class PassiveSkillYaZhi extends PassiveSkillBase {}
class PassiveSkillTouXi extends PassiveSkillBase {}

/** Classes of the special passive skills by their type. */
const $_psData = {
  [Type.$_PS_JIBAN]: events.PassiveSkillJiBan,
  [Type.$_PS_KuanBao]: events.PassiveSkillKuanBao,
  [Type.$_PS_JiXian]: events.PassiveSkillJiXian,
  [Type.$_PS_YaZhi]: PassiveSkillYaZhi,
  [Type.$_PS_FenMan]: events.PassiveSkillFenMan,
  [Type.$_PS_FanJi]: hits.PassiveSkillFanJi,
  [Type.$_PS_XiXue]: hits.PassiveSkillXiXue,
  [Type.$_PS_FenSui]: events.PassiveSkillFenSui,
  [Type.$_PS_GuTi]: events.PassiveSkillGuTi,
  [Type.$_PS_ShanShe]: hits.PassiveSkillShanShe,
  [Type.$_PS_JiTui]: hits.PassiveSkillJiTui,
  [Type.$_PS_FanKan]: hits.PassiveSkillFankan,
  [Type.$_PS_MinXian]: hits.PassiveSkillMinXian,
  [Type.$_PS_KuanRi]: hits.PassiveSkillKuanRi,
  [Type.$_PS_ShenWei]: hits.PassiveSkillShenWei,
  [Type.$_PS_Dushu]: hits.PassiveSkillDuShu,
  [Type.$_PS_ShenLiao]: hits.PassiveSkillShenLiao,
  [Type.$_PS_HuiXin]: hits.PassiveSkillHuiXin,
  [Type.$_PS_QianLi]: hits.PassiveSkillQianLi,
  [Type.$_PS_GuFa]: hits.PassiveSkillGuFa,
  [Type.$_PS_ShenJi]: continuous.PassiveSkillShenJi,
  [Type.$_PS_TouXi]: PassiveSkillTouXi,
  [Type.$_PS_BoDon]: hits.PassiveSkillBoDon,
  [Type.$_PS_MoZhiXin]: hits.PassiveSkillMoZhiXin,
  [Type.$_PS_BinFen]: hits.PassiveSkillBinFen,
  [Type.$_PS_FenLu]: events.PassiveSkillFenLu,
  [Type.$_PS_Zhousha]: events.PassiveSkillZhousha,
  [Type.$_PS_BingHuang]: continuous.PassiveSkillBingHuang,
  [Type.$_PS_FenNu]: events.PassiveSkillFenNu,
  [Type.$_PS_LunHui]: continuous.PassiveSkillLunHui,
  [Type.$_PS_JiShi]: continuous.PassiveSkillJiShi,
} as const;
type SkillOf<T extends number> = T extends keyof typeof $_psData
  ? InstanceType<(typeof $_psData)[T]>
  : PassiveSkillBase;

const NO_SKILLS: readonly PassiveSkillBase[] = [];

/**
 * The special passive skills of all units of a battle. Each type of special skill has its own class; `SkillEffects`
 * applies all other passive skills. In the idle battle, special passive skills have no effect.
 */
export class Passives {
  readonly hashCode = nextHashCode();
  /** Passive skills by the id of their owner; null before the battle begins and after its end. */
  private dic: Map<number, PassiveSkillBase[]> | null = null;

  constructor(private readonly battle: Battle) {}

  /** Call when the battle begins. */
  f_init(): void {
    this.f_clear();
    this.dic = new Map();
    for (const unit of this.units()) this.f_addPassive(unit);
    this.battle.addListener(BattleEvent.$_START_BATTLE, this.f_onStart, this);
    this.battle.addListener(BattleEvent.$_CARD_DEAD, this.f_onCardDead, this);
  }
  private units(): readonly CardGameObject[] {
    const { f_selfObjects, f_otherObjects } = this.battle.f_objectList;
    return [...f_selfObjects, ...f_otherObjects];
  }

  /** Creates the special passive skills of a unit. */
  f_addPassive(unit: CardGameObject): void {
    const skills: PassiveSkillBase[] = [];
    this.dic?.set(unit.$_id, skills);
    for (const id of unit.$_battleCardItem?.$_psSkillList.toReversed() ?? []) {
      const row = GameManager.cvo.f_getPassiveSkill().f_getCvo(id);
      if (!row || row.$_special <= 0) continue;
      const Skill = $_psData[row.$_special as keyof typeof $_psData];
      if (!Skill) {
        const line = `英雄${unit.$_cardId}被动技${id},类型${row.$_special}的类不存在`;
        Manager_T.$_log.f_trace(LogType_T.$_ERROR, line);
        continue;
      }
      const skill: PassiveSkillBase = new Skill(this.battle, unit.$_id, row);
      skill.f_init();
      skills.push(skill);
    }
  }

  /**
   * Returns a unit's special passive skill of a type. If the unit has several of this type, returns the last one in its
   * `$_psSkillList`.
   */
  f_getPassiveByType<T extends number>(unitId: number, type: T): SkillOf<T> | undefined {
    const skills = this.dic?.get(unitId) ?? NO_SKILLS;
    for (const skill of skills) if (skill.f_cvo.$_special === type) return skill as SkillOf<T>;
    return undefined;
  }

  /** Removes the passive skills of one unit. Call when it leaves the battlefield, because a new unit can get its id. */
  f_clearOne(unitId: number): void {
    for (const skill of this.dic?.get(unitId) ?? []) skill.f_dispose();
    this.dic?.delete(unitId);
  }
  f_clear(): void {
    if (!this.dic) return;
    for (const unitId of [...this.dic.keys()]) this.f_clearOne(unitId);
    this.dic = null;
    this.battle.removeListener(BattleEvent.$_START_BATTLE, this.f_onStart, this);
    this.battle.removeListener(BattleEvent.$_CARD_DEAD, this.f_onCardDead, this);
  }

  private forEachSkill(run: (skill: PassiveSkillBase) => void): void {
    for (const skills of [...(this.dic?.values() ?? [])]) for (const skill of skills) run(skill);
  }
  f_onStart(): void {
    this.forEachSkill((skill) => skill.f_onBattleStart());
  }
  /**
   * Call in each wave when both sides have walked up to each other. Creates the special passive skills of new units.
   */
  f_warkToCenterEndImp(): void {
    for (const unit of this.dic ? this.units() : []) {
      if (!unit.f_aliveFlag || unit.$_battleCardItem?.$_isSummon || this.dic?.has(unit.$_id)) continue;
      this.f_addPassive(unit);
      for (const skill of this.dic?.get(unit.$_id) ?? []) skill.f_onBattleStart();
    }
    this.forEachSkill((skill) => skill.f_warkToCenterEndImp());
  }
  /** Notifies all passive skills of a death, including those of the dead unit. */
  f_onCardDead(id: number): void {
    const dead = this.battle.f_objectList.f_getCardByID(id);
    if (dead) this.forEachSkill((skill) => skill.f_onDead(dead));
    this.f_clearOne(id);
  }
}
