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

// Attributes that items add to their wearers. Every function returns a new object, which the caller owns.

/** A socket that is still locked. */
const LOCKED = -1;

const newBag = () => CMDUtil.f_attrVO([]);

/**
 * Returns the attributes of equipment: from its row, strengthening, refining, skills and the skills in a treasure's
 * sockets.
 */
export function equipmentAttributes(piece: ItemsModelInfo, level: number, refine: number): AttrVO {
  const bag = newBag();
  const { cvo } = piece;
  if (!cvo?.$_type) return bag;
  bag.f_addAttrVO(cvo.$_attr);
  const table = GameManager.cvo.f_getEqm();
  const [strengthen, refining] = cvo.f_isBaowu()
    ? [table.$_bwQhLoss, table.$_bwJlLoss]
    : [table.$_eqmQhLoss, table.$_eqmJlLoss];
  addPart(bag, table.f_qhGrowAttr(cvo.id), strengthen.f_getAttrRate(level));
  addPart(bag, table.f_jlGrowAttr(cvo.id), refining.f_getAttrRate(refine));
  for (const skill of piece.f_skillListNew) addPart(bag, skill.f_skillCVO?.$_attrVO);
  const dressed = treasureAttributes(piece);
  bag.f_addAttrVO(dressed);
  dressed.f_pool();
  return bag;
}

/** Returns the attributes of a hero from level, phase and stars, without equipment. */
export function heroAttributes(card: CardConfigCVO | undefined, level: number, phase: number, stars: number): AttrVO {
  const bag = newBag();
  if (!card) return bag;
  const { cvo } = GameManager;
  bag.f_addAttrVO(card.f_getAttrVO());
  const star = Math.min(card.$_levType + stars, card.$_tupoMax);
  addPart(bag, card.$_growAttr, cvo.f_getCardLev().f_getCVO(level, card.$_levType)?.$_ratio);
  addPart(bag, card.$_tupoAttr, cvo.f_getCardTupo().f_getCVO(card.$_tupoType, star)?.$_ratio);
  addPart(bag, card.$_phaseAttr, cvo.f_getCardPhase().f_getCVO(phase, card.$_levType)?.$_ratio);
  for (const id of card.$_passiveSkill.slice(0, phase)) {
    addPart(bag, cvo.f_getPassiveSkill().f_getCvo(id)?.$_attrVO);
  }
  return bag;
}

/**
 * Adds a part of the attributes. `rate` is in 10,000ths: without the argument everything is added, with undefined
 * nothing.
 */
function addPart(bag: AttrVO, added: AttrVO | null | undefined, ...rate: [] | [number | undefined]): void {
  if (added) bag.f_addAttrVO(added, rate.length ? (rate[0] ?? 0) : 10_000);
}

/** Returns the sockets of a treasure by number: the skill id, 0 for an empty socket, -1 for a locked one. */
export function sockets(treasure: ItemsModelInfo): Map<number, number> {
  const all = new Map<number, number>();
  const { $_EXATTR_BAOWU_SKILL_DRESS, $_EXATTR_BAOWU_SKILL_OPEN } = ItemsConst;
  const dressed = treasure.f_getExattrArr($_EXATTR_BAOWU_SKILL_DRESS) ?? [];
  const table = GameManager.cvo.f_getEqmBaowuSkillDic();
  const more = treasure.f_getExattr($_EXATTR_BAOWU_SKILL_OPEN)?.$_value ?? 0;
  const open = table.f_firstOpenCount(treasure.f_quality) + more;
  for (let socket = 1; socket <= table.f_getAllCellByQuality(treasure.f_quality); socket++) {
    const skill = dressed.findLast((entry) => entry.$_target === socket)?.$_value ?? 0;
    all.set(socket, socket > open ? LOCKED : skill);
  }
  return all;
}

/** Returns the skills of a worn treasure that are compatible with the hero who wears it. */
function workingSkills(treasure: ItemsModelInfo): EqmBaowuSkillCVO[] {
  const position = treasure.f_heroPos;
  const card = position ? models.f_getHero(treasure.$_isSelfOwn).f_getItemByPos(position)?.f_heroCVO : undefined;
  if (!card || !treasure.f_isBaowu()) return [];
  const fits = (limit: number, value: number) => !limit || limit === value;
  return [...sockets(treasure).values()].flatMap((id) => {
    const skill = id > 0 ? GameManager.cvo.f_getEqmBaowuSkillDic().f_getCVOById(id) : undefined;
    if (!skill || !fits(skill.$_heroLimit, card.id)) return [];
    return fits(skill.$_campLimit, card.$_camp) && fits(skill.$_locationLimit, card.$_location) ? [skill] : [];
  });
}
export function treasureSkills(treasure: ItemsModelInfo): number[] {
  return workingSkills(treasure).flatMap((skill) => skill.$_skillId || []);
}
export function treasureAttributes(treasure: ItemsModelInfo): AttrVO {
  const bag = newBag();
  for (const skill of workingSkills(treasure)) if (!skill.$_skillId) addPart(bag, skill.$_attr);
  return bag;
}

/**
 * Returns the score for comparing equipment: the score of its row, plus for treasures the score of the rolled
 * attributes and
 * skills.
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
  const rolled = [
    [ItemsConst.$_EXATTR_ATTR, 'attr', 'f_getFcScore1'],
    [ItemsConst.$_EXATTR_SKILL, 'skill', 'f_getFcScore2'],
  ] as const;
  for (const [kind, word, member] of rolled) {
    for (const entry of piece.f_getExattrArr(kind) ?? []) {
      const added = table.f_get(Number(entry.$_desc))?.[member](entry);
      if (added === undefined) continue;
      score += added;
      trace(name, ` ${word} key:`, kind, ' id:', entry.$_desc, ' add_score:', added);
    }
  }
  return score;
}
