import { CardType, card as cardOf, cards, qualities } from '../../../world/content/cast';
import { angerSkill, enemyId, normalSkill } from '../../../world/content/ids';
import { GameManager } from '../../core/GameManager';
import { BuffType } from '../skills/buffTable';
import { add } from '../skills/fixture';
import { PassSkillType } from '../skills/passives/PassSkillType';
import { BattleCardItem } from '../units/BattleCardItem';
import type { RandomNumbers } from './RandomNumbers';

// Ids of the buffs, passive skills and summoning skill that random combatants can have
let buffs: number[] = [];
let passives: number[] = [];
let summonSkill = 0;

/** Adds a buff and a passive skill of each type, and a skill that summons monsters, to the loaded tables. */
export function setUpRandomBattles(): void {
  const { cvo } = GameManager;
  const existingBuffs = cvo.f_getBuff().$_cvos.f_keys;
  const [goodBuff, badBuff] = [true, false].map((isGood) =>
    add.buff({
      $_script: `1001_atkPer,${isGood ? 2000 : -2000}`,
      $_gain: isGood,
      $_superposition: 3,
      $_lastTime: 4000,
    }),
  );
  /** Parameters by type of buff. Types that are missing here get `2000+10`. */
  const scripts: Record<number, string> = {
    [BuffType.$_ATTR_CHANGE]: 'atkPer,500',
    [BuffType.$_ATTR_CHANGE_INTERVAL]: 'nowHp,-500+0',
    [BuffType.$_SECKILL]: '300+0|0|3',
    [BuffType.$_ABSORB01]: '3,1|2|3,5000,2,1000',
    [BuffType.$_ENCHANTMENT01]: '2000',
    [BuffType.$_sputtering]: '3000',
    [BuffType.$_SkillReplace]: `${normalSkill(101)},${angerSkill(101)},50`,
    [BuffType.$_SpeedChangeBuff]: '1.5',
    [BuffType.$_BuffAddBuff]: `${goodBuff},2000,10,${badBuff}`,
    [BuffType.$_HurtMaxLimit]: '3000',
    [BuffType.$_TimeOutKill]: '1',
  };
  const types = Object.values(BuffType).map((type) =>
    add.buff({
      $_script: `${type}_${scripts[type] ?? '2000+10'}`,
      $_script2: '1|hp',
      $_superposition: 2,
      $_gain: type % 2 === 0,
      $_lastTime: 6000,
      $_doEffectSpace: type === BuffType.$_TimeOutKill ? 5900 : 1000,
      $_breakOff: 1,
    }),
  );
  buffs = [...existingBuffs, goodBuff, badBuff, ...types];
  const params: Partial<Record<number, string>> = {
    [PassSkillType.$_PS_JIBAN]: `1_2,${goodBuff}`,
    [PassSkillType.$_PS_JiXian]: `1_2,5000_${goodBuff}`,
    [PassSkillType.$_PS_FenMan]: `2000_${goodBuff}`,
    [PassSkillType.$_PS_FenNu]: `1_2000_${goodBuff}`,
    [PassSkillType.$_PS_FenSui]: `8000_${badBuff}`,
    [PassSkillType.$_PS_FenLu]: `${goodBuff}`,
    [PassSkillType.$_PS_MinXian]: `3000_1|2|3_2000_2_${goodBuff}`,
    [PassSkillType.$_PS_KuanRi]: `3000_1|2|3_${goodBuff}`,
    [PassSkillType.$_PS_ShenWei]: `3000_1|2|3_3_2000_${badBuff}`,
    [PassSkillType.$_PS_Dushu]: '1|2|3,3000_2000,3000_-2000',
    [PassSkillType.$_PS_BinFen]: `1|2|3_3000_${badBuff}`,
    [PassSkillType.$_PS_ShenLiao]: '1|2|3_3000_100',
    [PassSkillType.$_PS_HuiXin]: '1|2|3_1_3000_1_atk,50',
    [PassSkillType.$_PS_BoDon]: '1|2|3_1_3000_5000|15000',
    [PassSkillType.$_PS_MoZhiXin]: '1|2|3_1_3000_5000',
    [PassSkillType.$_PS_QianLi]: '500_atk,50',
    [PassSkillType.$_PS_GuFa]: '500_pdef,50',
    [PassSkillType.$_PS_ShenJi]: '4000',
    [PassSkillType.$_PS_LunHui]: `${goodBuff}_${goodBuff}_${badBuff}_${badBuff}`,
    [PassSkillType.$_PS_JiShi]: `1000_3000_0_2_${badBuff}_0`,
    [PassSkillType.$_PS_BingHuang]: `0_0_${badBuff}_1_3000_rebirthstart_${goodBuff}_5000_rebirth`,
  };
  const specials = Object.values(PassSkillType).map(($_special) =>
    add.passive({ $_condition: 7, $_special, $_specialParam: params[$_special] ?? '3000_1|2|3' }),
  );
  const triggered = [1, 2, 4, 5, 6].map(($_condition) =>
    add.passive({
      $_condition,
      $_condParam: 3,
      $_rate: 50,
      cd: 2,
      $_buffData: `0,${badBuff}|1,${goodBuff}|2,${badBuff}`,
    }),
  );
  passives = [...cvo.f_getPassiveSkill().$_cvos.f_keys, ...specials, ...triggered];
  const summon = add.summon({
    $_monsters: `${enemyId(501, 8)}|${enemyId(503, 8)}`,
    $_buffInfo: `1_0-${goodBuff}+1-${badBuff}`,
  });
  summonSkill = add.skill({ f_skillSubType: 2, $_summonId: summon }).id;
}

/** Creates a random combatant with random strength, buffs and passive skills. */
export function randomCombatant(random: RandomNumbers): BattleCardItem {
  const pick = <T>(list: readonly T[]) => list[random.integerBelow(list.length)];
  const pickUpTo = <T>(list: readonly T[], maxCount: number) =>
    Array.from({ length: random.integerBelow(maxCount + 1) }, () => pick(list));
  const card = cardOf(pick(cards).id);
  const item = new BattleCardItem();
  item.$_add = random.integerBelow(4) / 10;
  if (card.type === CardType.HERO) {
    const attributes = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card.id)?.f_getAttrVO().f_clone();
    const factor = (1 + random.integerBelow(20)) / qualities[card.quality].strength;
    for (const id of [1, 2, 3, 4]) attributes?.put(id, attributes.f_getAttrValue(id) * factor);
    item.f_setValue(card.id, attributes);
  } else item.f_setValue(enemyId(card.id, 5 + random.integerBelow(25)));
  item.$_buffs = pickUpTo(buffs, 2);
  item.$_psSkillList = pickUpTo(passives, 4);
  item.$_curAng = random.integerBelow(1000);
  if (random.testRate(2000)) item.$_curHp = Math.ceil(item.$_curHp * random.next());
  if (random.testRate(500)) item.$_endHp = Math.floor(item.$_curHp / 3);
  const row = item.f_cvo;
  if (row && random.testRate(1500)) {
    const type = pick([CardType.SPIRIT, CardType.PET, CardType.HERO]);
    const special = { $_type: type, $_normalSkillCd: 3000, $_angerSkillPer: 3000 };
    item.$_type = 1;
    item.$_cvo = Object.assign(row.f_clone(), special, type === CardType.HERO && { $_angerSkill: summonSkill });
  }
  return item;
}
