import { CardType, card as cardOf, cards, qualities } from '../../../world/content/cast';
import { angerSkill, enemyId, normalSkill } from '../../../world/content/ids';
import { GameManager } from '../../core/GameManager';
import { BuffType } from '../skills/buffTable';
import { add } from '../skills/fixture';
import { PassSkillType } from '../skills/passives/PassSkillType';
import { BattleCardItem } from '../units/BattleCardItem';
import type { RandomNumbers } from './RandomNumbers';

let buffs: number[] = [];
let passives: number[] = [];
let summoner = 0;

/** Adds a buff and a passive skill of each type and a summon skill to the loaded tables. */
export function setUpRandomBattles(): void {
  const { cvo } = GameManager;
  const own = cvo.f_getBuff().$_cvos.f_keys;
  const [good, bad] = [true, false].map((isGood) =>
    add.buff({
      $_script: `1001_atk_per,${isGood ? 2000 : -2000}`,
      $_gain: isGood,
      $_superposition: 3,
      $_lastTime: 4000,
    }),
  );
  /** Parameters of the buff types that need special ones. */
  const scripts: Record<number, string> = {
    [BuffType.$_ATTR_CHANGE]: 'atk_per,500',
    [BuffType.$_ATTR_CHANGE_INTERVAL]: 'now_hp,-500+0',
    [BuffType.$_SECKILL]: '300+0|0|3',
    [BuffType.$_ABSORB01]: '3,1|2|3,5000,2,1000',
    [BuffType.$_ENCHANTMENT01]: '2000',
    [BuffType.$_sputtering]: '3000',
    [BuffType.$_SkillReplace]: `${normalSkill(101)},${angerSkill(101)},50`,
    [BuffType.$_SpeedChangeBuff]: '1.5',
    [BuffType.$_BuffAddBuff]: `${good},2000,10,${bad}`,
    [BuffType.$_HurtMaxLimit]: '3000',
    [BuffType.$_TimeOutKill]: '1',
    [BuffType.$_REVIVE]: '3000',
    [BuffType.$_TAUNT]: 'pdef_per,1000',
    [BuffType.$_CURSE]: `${bad},2`,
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
  buffs = [...own, good, bad, ...types];
  const params: Partial<Record<number, string>> = {
    [PassSkillType.$_PS_JIBAN]: `1_2,${good}`,
    [PassSkillType.$_PS_JiXian]: `1_2,5000_${good}`,
    [PassSkillType.$_PS_FenMan]: `2000_${good}`,
    [PassSkillType.$_PS_FenNu]: `1_2000_${good}`,
    [PassSkillType.$_PS_FenSui]: `8000_${bad}`,
    [PassSkillType.$_PS_FenLu]: `${good}`,
    [PassSkillType.$_PS_MinXian]: `3000_1|2|3_2000_2_${good}`,
    [PassSkillType.$_PS_KuanRi]: `3000_1|2|3_${good}`,
    [PassSkillType.$_PS_ShenWei]: `3000_1|2|3_3_2000_${bad}`,
    [PassSkillType.$_PS_Dushu]: '1|2|3,3000_2000,3000_-2000',
    [PassSkillType.$_PS_BinFen]: `1|2|3_3000_${bad}`,
    [PassSkillType.$_PS_ShenLiao]: '1|2|3_3000_100',
    [PassSkillType.$_PS_HuiXin]: '1|2|3_1_3000_1_atk,50',
    [PassSkillType.$_PS_BoDon]: '1|2|3_1_3000_5000|15000',
    [PassSkillType.$_PS_MoZhiXin]: '1|2|3_1_3000_5000',
    [PassSkillType.$_PS_QianLi]: '500_atk,50',
    [PassSkillType.$_PS_GuFa]: '500_pdef,50',
    [PassSkillType.$_PS_ShenJi]: '4000',
    [PassSkillType.$_PS_LunHui]: `${good}_${good}_${bad}_${bad}`,
    [PassSkillType.$_PS_JiShi]: `1000_3000_0_2_${bad}_0`,
    [PassSkillType.$_PS_BingHuang]: `0_0_${bad}_1_3000_rebirthstart_${good}_5000_rebirth`,
  };
  const specials = Object.values(PassSkillType).map(($_special) =>
    add.passive({ $_condition: 7, $_special, $_specialParam: params[$_special] ?? '3000_1|2|3' }),
  );
  const triggered = [1, 2, 4, 5, 6].map(($_condition) =>
    add.passive({ $_condition, $_condParam: 3, $_rate: 50, cd: 2, $_buffData: `0,${bad}|1,${good}|2,${bad}` }),
  );
  passives = [...cvo.f_getPassiveSkill().$_cvos.f_keys, ...specials, ...triggered];
  const summon = add.summon({
    $_monsters: `${enemyId(501, 8)}|${enemyId(503, 8)}`,
    $_buffInfo: `1_0-${good}+1-${bad}`,
  });
  summoner = add.skill({ f_skillSubType: 2, $_summonId: summon }).id;
}

/** Creates a random combatant with random strength, buffs and passive skills. */
export function randomCombatant(chance: RandomNumbers): BattleCardItem {
  const pick = <T>(list: readonly T[]) => list[chance.integerBelow(list.length)];
  const some = <T>(list: readonly T[], most: number) =>
    Array.from({ length: chance.integerBelow(most + 1) }, () => pick(list));
  const card = cardOf(pick(cards).id);
  const item = new BattleCardItem();
  item.$_add = chance.integerBelow(4) / 10;
  if (card.type === CardType.HERO) {
    const bag = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card.id)?.f_getAttrVO().f_clone();
    const times = (1 + chance.integerBelow(20)) / qualities[card.quality].strength;
    for (const id of [1, 2, 3, 4]) bag?.put(id, bag.f_getAttrValue(id) * times);
    item.f_setValue(card.id, bag);
  } else item.f_setValue(enemyId(card.id, 5 + chance.integerBelow(25)));
  item.$_buffs = some(buffs, 2);
  item.$_psSkillList = some(passives, 4);
  item.$_curAng = chance.integerBelow(1000);
  if (chance.testRate(2000)) item.$_curHp = Math.ceil(item.$_curHp * chance.next());
  if (chance.testRate(500)) item.$_endHp = Math.floor(item.$_curHp / 3);
  const row = item.f_cvo;
  if (row && chance.testRate(1500)) {
    const type = pick([CardType.SPIRIT, CardType.PET, CardType.HERO]);
    const special = { $_type: type, $_normalSkillCd: 3000, $_angerSkillPer: 3000 };
    item.$_type = 1;
    item.$_cvo = Object.assign(row.f_clone(), special, type === CardType.HERO && { $_angerSkill: summoner });
  }
  return item;
}
