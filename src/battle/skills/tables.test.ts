import { beforeEach, expect, test, vi } from 'vitest';
import { angerSkill } from '../../../world/content/ids';
import { GameManager } from '../../core/GameManager';
import { Manager_T } from '../../framework/Manager_T';
import { setUpBattles } from '../units/fixture';
import { BuffCVO, BuffDicCVO } from './buffTable';
import { add, bytesOf, readRow } from './fixture';
import { PassiveSkillCVO, PassiveSkillDicCvo, SkillCVO, SkillTriggerCVO, SummonCVO } from './tables';

beforeEach(setUpBattles);

test.each([
  ['hit_1,200', 'hit_1', 200],
  ['hit_1', 'hit_1', 0],
  ['', '', 0],
])('parses the sound "%s"', ($_hitSound, name, delay) => {
  const skill = readRow(SkillCVO, { $_hitSound });
  expect([skill.$_hitMusic, skill.$_hitMusicDelay]).toEqual([name, delay]);
});

test('parses the text columns of skills and triggers', () => {
  const skill = readRow(SkillCVO, { $_multHurt: '3_150', $_relationBuff: '31|', $_attackAttrAdds: 'crit,500' });
  expect(skill.$_multHurtNum).toBe(3);
  expect(skill.$_multHurtDelayTime).toBe(150);
  expect(skill.$_relationBuff).toEqual([31]);
  expect([skill.$_attackAttrAdds.f_getAttrValue('crit'), skill.$_relationExtends]).toEqual([500, []]);
  expect(readRow(SkillCVO, {}).$_multHurtNum).toBe(0);

  const { $_targetSelectType2: some } = readRow(SkillTriggerCVO, { $_targetSelectType2: '1,3' });
  expect([1, 2, 3, 13].filter(some.has)).toEqual([1, 3]);
  expect(readRow(SkillTriggerCVO, {}).$_targetSelectType2.has(2)).toBe(true);
});

test('if a row lists buffs for the first and third summon, the ninth summon gets the buffs of the third', () => {
  const summon = readRow(SummonCVO, { $_buffInfo: '1_0-501,502+2-503|3_0-504' });
  const third = [{ targetType: 0, buffList: [504] }];
  expect([1, 2, 3, 9].map((count) => summon.f_getBuffs(count))).toEqual([
    [
      { targetType: 0, buffList: [501, 502] },
      { targetType: 2, buffList: [503] },
    ],
    undefined,
    third,
    third,
  ]);
  expect(readRow(SummonCVO, {}).f_getBuffs(1)).toBeUndefined();
});

test('the description of a passive skill contains the names of the skills that trigger it', () => {
  const text = ($_skillId: string) => readRow(PassiveSkillCVO, { $_des0: '强化【{anger_skill}】', $_skillId }).f_desc;
  const [one, two] = [angerSkill(101), angerSkill(102)];
  expect([text(''), text(`${one}`), text(`{${one}}|{${two}}`), text('1')]).toEqual([
    '强化【{anger_skill}】',
    '强化【丰收镰斩】',
    '强化【丰收镰斩】【三羽连矢】',
    '强化【{anger_skill}】',
  ]);
});

test('logs rows without effect and missing rows', () => {
  const log = vi.spyOn(Manager_T.$_log, 'f_trace');
  const lines = () => log.mock.calls.splice(0).map(([, line]) => line);
  new PassiveSkillDicCvo().f_parse(
    bytesOf(PassiveSkillCVO, [
      { id: 1, $_isAttr: true },
      { id: 2 },
      { id: 3, $_isAttr: true, $_attrVO: 'atk,1' },
      { id: 4, $_condition: 1 },
    ]),
  );
  expect(lines()).toEqual([
    '被动技能不成效，id:1，isAttr字段为1，attr字段又空',
    '被动技能不成效，id:2，isAttr字段为0，condition字段又0',
  ]);
  new BuffDicCVO().f_parse(bytesOf(BuffCVO, [{ id: 5, $_script: '1002_nowHp,1+1' }]));
  expect(lines()).toEqual(['Buff不成效，id:5']);

  const { cvo } = GameManager;
  expect([cvo.f_getSkill().f_getCVO(7), cvo.f_getBuff().f_getCVO(8)]).toEqual([undefined, undefined]);
  expect(lines()).toEqual(['找不到技能id:7', '找不到buffID为8']);
});

test('text after the second underscore of a buff script is ignored', () => {
  const row = (id: number) => GameManager.cvo.f_getBuff().f_getCVO(id) as BuffCVO;
  const buff = row(add.buff({ $_script: '1001_atkPer,500|def,3_9', $_script2: '2|atk' }));
  expect(buff.$_scriptId).toBe(1001);
  expect(buff.$_scriptValue).toBe('atkPer,500|def,3');
  expect(buff.$_scriptId2).toBe(2);
  expect(buff.$_scriptValue2).toBe('atk');
});
