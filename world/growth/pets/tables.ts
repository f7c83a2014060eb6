import { PassiveSkillDicCvo as On } from '../../../src/battle/skills/tables';
import { LinkType } from '../../../src/core/links/LinkType';
import { PetDressCVO, PetDressLabelCVO, PetDressPushCVO } from '../../../src/growth/pets/tables';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { Buff } from '../../battle/skills/buffs';
import { registerSkills } from '../../battle/skills/rows';
import { Location } from '../../content/cast';
import { attributes, checkpointName, power } from '../../content/curve';
import { Owner, ownSkill, petModel, Shop } from '../../content/ids';
import type { RoleValues } from '../../core/values';
import { block } from '../../tables/write';
import { PET_PRICES } from './goods';
import { DEFAULT_PET_CARD, pets } from './kinds';

type Bonus = '$_coin' | '$_exp' | '$_qinbao' | '$_reward' | '$_heroExp';
interface Pet {
  /** Bonuses on idle income in percent. */
  bonus: Partial<Record<Bonus, number>>;
  /** Role level at which an average player gets it. Its attributes fit this level. */
  level: number;
  /** Attributes that it gives to each hero in the line-up. */
  attributes: Parameters<typeof attributes>[1][];
  /** Location of the heroes who get the skill if this pet is chosen, such as `Location.TANK`. */
  location?: number;
  /** The pet's skill. */
  skill?: readonly [
    name: string,
    text: string,
    row: NonNullable<Parameters<typeof registerSkills>[0]['passives']>[number],
  ];
  /** Text that tells how players get it, unless it is sold. */
  from?: string;
  /** The pet is given to players who have reached this value. */
  reached?: readonly [value: keyof RoleValues, min: number];
}

// Target of a buff: the hero with the skill, or the enemy he attacks
const SELF = 1;
const OTHER = 0;
/**
 * Adds a buff to the hero when a hit leaves him with at most this percentage of his HP. `cd` is the cooldown in
 * seconds.
 */
const atLowHp = (percent: number, cd: number, buff: number) => ({
  $_condition: On.$_HPLESS_TRIGGER,
  $_condParam: percent,
  cd,
  $_buffData: `${SELF},${buff}`,
});

/** In the same order as the pets in `kinds.ts`. */
export const petDetails: readonly Pet[] = [
  { bonus: { $_coin: 5 }, level: 31, attributes: ['hp'], from: '玩家等级达到31级', reached: ['f_level', 31] },
  {
    bonus: { $_exp: 5 },
    level: 40,
    attributes: ['atk'],
    from: `通关主线${checkpointName(150)}`,
    reached: ['f_checkPoint', 150],
  },
  { bonus: { $_qinbao: 10, $_reward: 5 }, level: 45, attributes: ['atk', 'hp'] },
  {
    bonus: { $_coin: 5, $_heroExp: 8 },
    level: 50,
    attributes: ['hp'],
    location: Location.SUPPORT,
    skill: ['林间低语', '后排辅助生命低于40%时持续恢复生命', atLowHp(40, 15, Buff.REGROWTH)],
  },
  {
    bonus: { $_exp: 8, $_coin: 5 },
    level: 55,
    attributes: ['atk', 'hp'],
    location: Location.WARRIOR,
    skill: [
      '霜牙怒吼',
      '战士每攻击4次，攻击提高10%，持续4秒',
      { $_condition: On.$_COUNT_TRIGGER, $_condParam: 4, $_buffData: `${SELF},${Buff.POWER}` },
    ],
  },
  {
    bonus: { $_coin: 10, $_exp: 5, $_reward: 10 },
    level: 65,
    attributes: ['atk', 'hp'],
    location: Location.RANGED,
    skill: [
      '破云之蹄',
      '远程英雄攻击时有20%几率使敌人双防降低15%，持续5秒',
      { $_condition: On.$_ATTACK_TRIGGER, $_rate: 20, cd: 6, $_buffData: `${OTHER},${Buff.BREAK}` },
    ],
  },
  {
    bonus: { $_coin: 10, $_qinbao: 10, $_heroExp: 10 },
    level: 65,
    attributes: ['hp'],
    location: Location.TANK,
    skill: ['百眼屏障', '坦克生命低于40%时获得护盾', atLowHp(40, 20, Buff.SHIELD)],
    from: '拥有挂机特权',
  },
  {
    bonus: { $_coin: 12, $_exp: 12, $_heroExp: 12 },
    level: 75,
    attributes: ['atk', 'hp'],
    location: Location.MAIN,
    skill: ['烬中重燃', '主角生命低于50%时攻击提高30%，持续6秒', atLowHp(50, 12, Buff.RAGE)],
  },
  {
    bonus: { $_coin: 15, $_exp: 15, $_qinbao: 15, $_reward: 15, $_heroExp: 15 },
    level: 85,
    attributes: ['atk', 'hp'],
    location: Location.MAIN,
    from: 'VIP等级达到8级',
    reached: ['f_vipLevel', 8],
    skill: [
      '龙威',
      '主角受到攻击时有20%几率获得护盾',
      {
        $_condition: On.$_ATTACKED_TRIGGER,
        $_rate: 20,
        cd: 12,
        $_buffData: `${SELF},${Buff.SHIELD}`,
      },
    ],
  },
];
/** Returns the id of a pet's skill. Pets and costumes share a range of ids. */
export const skillOf = (pet: number) => ownSkill(Owner.COSTUMES, pet);
registerSkills({
  passives: petDetails.flatMap(({ skill }, i) =>
    skill
      ? [{ id: skillOf(i + 1), $_name: skill[0], $_des0: skill[1], $_skillIcon: `${petModel(i + 1)}`, ...skill[2] }]
      : [],
  ),
});

/**
 * Returns the attributes that an owned pet gives to each hero in the line-up. They are worth 0.5 % of an average
 * line-up's power.
 */
export const attributesOf = (pet: number): string => {
  const { level, attributes: keys } = petDetails[pet - 1];
  return attributes((power(level) * 0.005) / 5, ...keys);
};

/** 0-based index of the pet tab in the diamond shop. */
const SHOP_TAB = 2;
const link = (text: string, ...target: number[]) => `<a href="event:panel|${target.join('|')}"><u>${text}</u></a>`;
const sourceText = (pet: number): string => {
  if (PET_PRICES[pet]) return `来自${link('钻石商店', LinkType.$_SHOP_ITEM_PANEL, Shop.DIAMONDS, 0, SHOP_TAB)}`;
  const { from = '' } = petDetails[pet - 1];
  return /特权/.test(from) ? `${from}　${link('前往', LinkType.$_CHONGZHI, 42)}` : `${from}，由邮件送达`;
};

/** Converts percent to the unit of the table, which is per 10,000. */
const percents = (bonus: Pet['bonus']) =>
  Object.fromEntries(Object.entries(bonus).map(([name, percent]) => [name, 100 * percent]));
export const petRows = [
  block(PetDressLabelCVO, [{ key: 1, $_value: `${DEFAULT_PET_CARD}` }]),
  block(
    PetDressCVO,
    pets.map(({ name }, i) => {
      const id = i + 1;
      const { bonus, location = 0, skill } = petDetails[i];
      return {
        id,
        $_name: name,
        ...percents(bonus),
        $_location: location,
        $_attr: attributesOf(id),
        $_skill: skill ? skillOf(id) : 0,
        $_iconRes: `pet_card_${id}`,
        $_modelId: petModel(id),
        $_actUrl: sourceText(id),
      };
    }),
  ),
  block(PetDressPushCVO, [{ $_actId: DailyActivityId.$_GUIZU, $_linkId: 3102, $_iconRes: 'pet_push_7', $_petId: '7' }]),
];
