import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { CMDUtil } from '../../core/net/CMDUtil';
import { models } from '../../core/registry/models';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import type { EqmBaowuSkillCVO } from '../../hero/equipment/treasureTables';
import { ItemsConst } from './ItemsConst';
import type { ItemsModelInfo } from './ItemsModelInfo';

// Calculates the attributes of heroes and of what they wear. Every function that returns an `AttrVO` creates a new one,
// which the caller must release.

/** Marks a locked socket in the result of `sockets`. */
const LOCKED = -1;

const noAttributes = () => CMDUtil.f_attrVO([]);

/**
 * Returns the attributes that a piece gives to its wearer: those of its table row, of its levels, of its skills, and of
 * the skills in its sockets.
 */
export function equipmentAttributes(piece: ItemsModelInfo, level: number, refine: number): AttrVO {
  const sum = noAttributes();
  const { cvo } = piece;
  if (!cvo?.$_type) return sum;
  sum.f_addAttrVO(cvo.$_attr);
  const table = GameManager.cvo.f_getEqm();
  const [strengthen, refining] = cvo.f_isBaowu()
    ? [table.$_bwQhLoss, table.$_bwJlLoss]
    : [table.$_eqmQhLoss, table.$_eqmJlLoss];
  add(sum, table.f_qhGrowAttr(cvo.id), strengthen.f_getAttrRate(level));
  add(sum, table.f_jlGrowAttr(cvo.id), refining.f_getAttrRate(refine));
  for (const skill of piece.f_skillListNew) add(sum, skill.f_skillCVO?.$_attrVO);
  const fromSockets = treasureAttributes(piece);
  sum.f_addAttrVO(fromSockets);
  fromSockets.f_pool();
  return sum;
}

/** Returns the attributes that a hero has from his level, phase and star-ups, without equipment. */
export function heroAttributes(card: CardConfigCVO | undefined, level: number, phase: number, stars: number): AttrVO {
  const sum = noAttributes();
  if (!card) return sum;
  const { cvo } = GameManager;
  sum.f_addAttrVO(card.f_getAttrVO());
  const star = Math.min(card.$_levType + stars, card.$_tupoMax);
  add(sum, card.$_growAttr, cvo.f_getCardLev().f_getCVO(level, card.$_levType)?.$_ratio ?? 0);
  add(sum, card.$_tupoAttr, cvo.f_getCardTupo().f_getCVO(card.$_tupoType, star)?.$_ratio ?? 0);
  add(sum, card.$_phaseAttr, cvo.f_getCardPhase().f_getCVO(phase, card.$_levType)?.$_ratio ?? 0);
  for (const id of card.$_passiveSkill.slice(0, phase)) {
    add(sum, cvo.f_getPassiveSkill().f_getCvo(id)?.$_attrVO);
  }
  return sum;
}

/** Adds attributes to `sum`, multiplied by `rate` (per 10,000). */
function add(sum: AttrVO, attributes: AttrVO | null | undefined, rate = FULL_RATE): void {
  if (attributes) sum.f_addAttrVO(attributes, rate);
}

/** Returns the sockets of a treasure by number: the skill id, 0 for an empty socket, -1 for a locked one. */
export function sockets(treasure: ItemsModelInfo): Map<number, number> {
  const all = new Map<number, number>();
  const { $_EXATTR_BAOWU_SKILL_DRESS, $_EXATTR_BAOWU_SKILL_OPEN } = ItemsConst;
  const skills = treasure.f_getExattrArr($_EXATTR_BAOWU_SKILL_DRESS) ?? [];
  const table = GameManager.cvo.f_getEqmBaowuSkillDic();
  const unlockedCount = treasure.f_getExattr($_EXATTR_BAOWU_SKILL_OPEN)?.$_value ?? 0;
  const lastOpen = table.f_firstOpenCount(treasure.f_quality) + unlockedCount;
  for (let socket = 1; socket <= table.f_getAllCellByQuality(treasure.f_quality); socket++) {
    all.set(socket, socket > lastOpen ? LOCKED : 0);
  }
  for (const { $_target, $_value } of skills) if (all.get($_target) !== LOCKED) all.set($_target, $_value);
  return all;
}

/** Returns the skills in the sockets of a treasure that work for the hero who wears it. */
function workingSkills(treasure: ItemsModelInfo): EqmBaowuSkillCVO[] {
  const position = treasure.f_heroPos;
  const card = position ? models.f_getHero(treasure.$_isSelfOwn).f_getItemByPos(position)?.f_heroCVO : undefined;
  if (!card || !treasure.f_isBaowu()) return [];
  /** A limit of 0 allows every hero. */
  const fits = (limit: number, value: number) => !limit || limit === value;
  return [...sockets(treasure).values()].flatMap((id) => {
    const skill = id > 0 ? GameManager.cvo.f_getEqmBaowuSkillDic().f_getCVOById(id) : undefined;
    if (!skill || !fits(skill.$_heroLimit, card.id)) return [];
    return fits(skill.$_campLimit, card.$_camp) && fits(skill.$_locationLimit, card.$_location) ? [skill] : [];
  });
}
/** Returns the ids of the passive skills in the sockets that work for the wearer. Other skills only give attributes. */
export function treasureSkills(treasure: ItemsModelInfo): number[] {
  return workingSkills(treasure).flatMap((skill) => skill.$_skillId || []);
}
/** Returns the attributes from the skills in the sockets that work for the wearer. */
export function treasureAttributes(treasure: ItemsModelInfo): AttrVO {
  const sum = noAttributes();
  for (const skill of workingSkills(treasure)) if (!skill.$_skillId) add(sum, skill.$_attr);
  return sum;
}

/**
 * Returns the score by which equipment is compared. It is the score of the table row, plus, for a treasure, the scores
 * of the attributes and skills that were rolled for it. If `log` is true, the parts of the score are logged.
 */
export function equipmentScore(piece: ItemsModelInfo, log: boolean): number {
  const { cvo } = piece;
  if (!cvo || !(cvo.f_isEqm() || cvo.f_isBaowu())) return 0;
  const trace = (...line: unknown[]) => log && Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line.join(''));
  const name = `${cvo.f_isBaowu() ? '宝物' : '装备'}[${cvo.f_name}]`;
  let score = cvo.f_fcScore;
  trace(name, ' base_score:', score);
  if (!cvo.f_isBaowu()) return score;
  const table = GameManager.cvo.f_getEqmRandomAttrDic();
  const rolledKinds = [
    [ItemsConst.$_EXATTR_ATTR, 'attr', 'f_getFcScore1'],
    [ItemsConst.$_EXATTR_SKILL, 'skill', 'f_getFcScore2'],
  ] as const;
  for (const [kind, word, member] of rolledKinds) {
    for (const entry of piece.f_getExattrArr(kind) ?? []) {
      const added = table.f_get(Number(entry.$_desc))?.[member](entry);
      if (added === undefined) continue;
      score += added;
      trace(name, ` ${word} key:`, kind, ' id:', entry.$_desc, ' add_score:', added);
    }
  }
  return score;
}
