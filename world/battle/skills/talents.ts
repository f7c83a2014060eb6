import { PassSkillType as Special } from '../../../src/battle/skills/passives/PassSkillType';
import { PassiveSkillDicCvo as Condition } from '../../../src/battle/skills/tables';
import { type Card, CardType, cards, Location, qualities } from '../../content/cast';
import { LAST_PHASE } from '../../content/curve';
import { angerSkill, normalSkill, talent } from '../../content/ids';
import { Buff } from './buffs';
import type { SkillRows } from './rows';

// Talents: the passive skills of cards. A hero gains one with each phase.

type Row = NonNullable<SkillRows['passives']>[number];

// Receivers of a buff
/** The unit that the hero attacks, or that attacks him. */
const OTHER = 0;
const SELF = 1;

/** Creates a talent that adds attributes. */
const stat = ($_name: string, $_des0: string, $_attrVO: string): Row => ({ $_name, $_des0, $_isAttr: true, $_attrVO });
/** Creates a talent that has an effect in battles. */
const act = ($_name: string, $_des0: string, more: Row): Row => ({ $_name, $_des0, ...more });
/** Creates a talent with an effect that has its own class in `src/battle/skills/passives`. */
const special = ($_name: string, $_des0: string, $_special: number, ...params: readonly (number | string)[]): Row => ({
  $_name,
  $_des0,
  $_special,
  $_specialParam: params.join('_'),
  $_condition: Condition.$_COUNT_TRIGGER2,
});

/**
 * Talents of warriors and main roles, in the order in which they are gained. Attributes and battle effects alternate.
 */
const warriorTalents: readonly Row[] = [
  stat('锋锐', '攻击提高2%', 'atkPer,200'),
  act('连斩', '每攻击4次，攻击提高10%，持续4秒', {
    $_condition: Condition.$_COUNT_TRIGGER,
    $_condParam: 4,
    $_buffData: `${SELF},${Buff.POWER}`,
  }),
  stat('体魄', '生命提高2%', 'hpPer,200'),
  special('嗜血', '暴击时恢复相当于伤害30%的生命', Special.$_PS_XiXue, 10_000, 3000),
  stat('洞察', '暴击率提高2%', 'crit,200'),
  special('愈战愈勇', '每损失20%生命，攻击提高5%', Special.$_PS_FenNu, 1, 2000, Buff.WRATH),
  stat('锐眼', '命中率提高2%', 'hit,200'),
  special('击退', '普通攻击有20%几率击退敌人', Special.$_PS_JiTui, 2000, 1),
  stat('破敌', '伤害提高2%', 'hurtAdd,200'),
  special('复仇', '友方倒下时攻击提高30%，持续6秒', Special.$_PS_FenLu, Buff.RAGE),
];
/** Talents of heroes by the location of their card. */
const talentsByLocation: Readonly<Record<number, readonly Row[]>> = {
  [Location.TANK]: [
    stat('体魄', '生命提高2%', 'hpPer,200'),
    act('坚守', '受到攻击时有20%几率使双防提高20%，持续5秒', {
      $_condition: Condition.$_ATTACKED_TRIGGER,
      $_rate: 20,
      cd: 8,
      $_buffData: `${SELF},${Buff.GUARD}`,
    }),
    stat('铁壁', '双防提高2%', 'pdefPer,200|mdefPer,200'),
    act('不屈', '生命低于30%时获得护盾', {
      $_condition: Condition.$_HPLESS_TRIGGER,
      $_condParam: 30,
      cd: 20,
      $_buffData: `${SELF},${Buff.SHIELD}`,
    }),
    stat('坚韧', '暴击伤害减免提高2%', 'critDec,200'),
    special('稳如山岳', '不会被击退或击飞', Special.$_PS_FanKan),
    stat('厚甲', '受到的伤害降低2%', 'hurtDec,200'),
    special('振奋', '普通攻击有30%几率额外获得50点怒气', Special.$_PS_ShenLiao, 1, 3000, 50),
    stat('磐石', '生命提高3%', 'hpPer,300'),
    special('守护之誓', '每12秒为2名友方施加护盾', Special.$_PS_JiShi, 3000, 12_000, 4, 2, Buff.REFUGE),
  ],
  [Location.WARRIOR]: warriorTalents,
  [Location.MAIN]: warriorTalents,
  [Location.RANGED]: [
    stat('专注', '攻击提高2%', 'atkPer,200'),
    act('蓄力', '【{anger_skill}】的伤害提高10%', { $_condition: Condition.$_SKILL_TRIGGER, $_percent: 1000 }),
    stat('洞察', '暴击率提高2%', 'crit,200'),
    special('散射', '攻击单个目标时有20%几率攻击2个目标', Special.$_PS_ShanShe, 2000, 2),
    stat('锐眼', '命中率提高2%', 'hit,200'),
    act('破甲', '攻击时有20%几率使敌人双防降低15%，持续5秒', {
      $_condition: Condition.$_ATTACK_TRIGGER,
      $_rate: 20,
      cd: 6,
      $_buffData: `${OTHER},${Buff.BREAK}`,
    }),
    stat('重创', '暴击伤害提高4%', 'critAdd,400'),
    special('狂暴', '每有敌人倒下，获得的怒气提高10%', Special.$_PS_KuanBao, 1000, 4000),
    stat('破敌', '伤害提高2%', 'hurtAdd,200'),
    special('燃尽', '怒气技能有30%几率使敌人灼烧', Special.$_PS_BinFen, 2, 3000, Buff.BURN),
  ],
  [Location.SUPPORT]: [
    stat('仁心', '治疗效果提高2%', 'healAdd,200'),
    special('圣疗', '普通攻击有30%几率额外获得100点怒气', Special.$_PS_ShenLiao, 1, 3000, 100),
    stat('体魄', '生命提高2%', 'hpPer,200'),
    special('净心', '每8秒解除自己的一个负面状态', Special.$_PS_ShenJi, 8000),
    stat('灵巧', '闪避率提高2%', 'dodge,200'),
    special('援护', '每10秒使2名友方持续恢复生命', Special.$_PS_JiShi, 5000, 10_000, 4, 2, Buff.REGROWTH),
    stat('聪慧', '攻击提高2%', 'atkPer,200'),
    // Camp 0 stands for the camp with the most units.
    {
      ...special('同袍', '有3名同阵营英雄时，全体友方受到的伤害降低5%', Special.$_PS_JIBAN),
      $_specialParam: `0_3,${Buff.UNITY}`,
    },
    stat('福泽', '受到的治疗提高3%', 'healIn,300'),
    act('守望', '生命低于30%时持续恢复生命', {
      $_condition: Condition.$_HPLESS_TRIGGER,
      $_condParam: 30,
      cd: 15,
      $_buffData: `${SELF},${Buff.REGROWTH}`,
    }),
  ],
};
/** Talents of monsters. Only some modes use them. */
const monsterTalents: readonly Row[] = [
  act('困兽', '生命低于30%时攻击提高30%', {
    $_condition: Condition.$_HPLESS_TRIGGER,
    $_condParam: 30,
    cd: 10,
    $_buffData: `${SELF},${Buff.RAGE}`,
  }),
];
/** Talents of bosses. Only some modes use them. */
const bossTalents: readonly Row[] = [
  special('巨兽之躯', '不会被击退或击飞', Special.$_PS_FanKan),
  special('狂怒', '每损失20%生命，攻击提高5%', Special.$_PS_FenNu, 1, 2000, Buff.WRATH),
  special('威慑', '每15秒使一名敌人虚弱', Special.$_PS_JiShi, 10_000, 15_000, 3, 1, Buff.WEAKEN),
];

function rowsOf(card: Card): readonly Row[] {
  if (card.type === CardType.BOSS) return bossTalents;
  if (card.type === CardType.MONSTER) return monsterTalents;
  return talentsByLocation[card.location].slice(0, Math.min(LAST_PHASE, qualities[card.quality].lastStar));
}

/** Returns the ids of a card's talents. A hero gains one with each phase. */
export const talentsOf = (card: Card): number[] => rowsOf(card).map((_, i) => talent(card.id, i + 1));

/** Table rows of the talents of all cards. */
export const talents: readonly Row[] = cards.flatMap((card) =>
  rowsOf(card).map((row, i): Row => {
    const id = talent(card.id, i + 1);
    // In battles, the client ignores talents that have neither `$_skillId` nor `$_buffData`. So set `$_skillId`.
    const skill = row.$_condition === Condition.$_SKILL_TRIGGER ? angerSkill(card.id) : normalSkill(card.id);
    return { id, $_skillIcon: String(id), ...(!row.$_isAttr && { $_skillId: String(skill) }), ...row };
  }),
);
