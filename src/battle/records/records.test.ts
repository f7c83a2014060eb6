import { beforeEach, expect, it, vi } from 'vitest';
import { enemiesOfWave } from '../../../world/content/curve';
import { spiritItem } from '../../../world/content/ids';
import { reward } from '../../../world/core/values';
import { itemsOf } from '../../../world/items/stores/things';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { beginFight, fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { BattleMainDunCMD } from '../flow/messages';
import { createEnemy } from '../flow/modes';
import { type PlayersFight, players } from '../flow/players';
import { SceneType } from '../flow/SceneType';
import { RecordMsgCMD, RecordReqMsgCMD } from './messages';
import { RecordItem } from './RecordItem';

/** Id of a battle map. */
const MAP = 21;
const REPORT_ID = 77;

let game: Game;
const record = () => models.f_getRecord();
const model = () => models.f_getBattle();

beforeEach(async () => {
  game = await play({ level: 60, values: { f_checkPoint: 6 } });
});

it('a record contains a line for each event, which can be read again', () => {
  const model = record();
  const begin = () => model.f_initialize(21, 0, 1, 60_000, 1, 2);
  // The idle battle is not recorded.
  begin();
  expect(model.$_curWriteRecord).toEqual([]);
  models.f_getBattle().$_isBattleHook = false;
  begin();
  model.f_playSkillEffect(3, [], 1011, 1, 9);
  model.f_playSkillEffect(3, [4, 5], 1011, 3, 9);
  model.f_attack(3, 4, 1011, 1, 2, -2.5, 2.5);
  model.f_move2(3, 400.4, 300, 800, 2);
  model.f_speedRate(2, true);
  model.f_finish(false);
  model.f_setCamera(true);
  expect(model.$_curWriteRecord).toEqual([
    '1|0|21|0|1|60000|1|2',
    '4|0|3||1011|1|9',
    '4|0|3|4+5|1011|3|9',
    '11|0|3|4|1011|1|2|-2|3',
    '8|0|3|400|800|2',
    '9|0|2|1',
    '15|0|0|0|0',
  ]);
  const read = (line: string) => model.f_parseRecord(line);
  const skillUse = { $_attackId: 3, $_attackedIds: [], $_skillId: 1011, $_skillType: 1, $_attackkey: 9 };
  expect(read('4|12.5|3||1011|1|9')).toMatchObject({ ...skillUse, $_recordTime: 12.5 });
  expect(read('1|0|21|0|1|0|0')).toMatchObject({ $_bossLevel: 1, $_maxBossLevel: 1 });
  expect(read('15|0|5')).toMatchObject({ $_atkerRid: 5, $_deferRid: 0, $_isWin: 0 });
  expect(read('99|0|5')).toBeUndefined();
  expect(read('8|0|3')?.isBroken).toBe(true);
  expect(read('8|0|3|1|2|0')?.isBroken).toBe(false);
});

it('the player can replay his last battle from its result screen', () => {
  controls.map.f_showOnBattleBoss();
  const isOver = () => isOpen(ViewId.GAME_OVER_WIN);
  game.runUntil(isOver, 'the result shows');
  /** Values from which the result screen computes the gained experience. */
  const resultData = () => [model().f_checkPointData, model().$_startExp];
  const before = resultData();
  game.tap('$__btnReplay');
  game.runUntil(() => record().f_isReplayTotal, 'the replay runs');
  expect(isOver()).toBe(false);
  game.runUntil(isOver, 'the result shows again');
  expect([resultData(), game.server.received(BattleMainDunCMD).length]).toEqual([before, 1]);
});

it('the replay of a boss battle shows its stories again', () => {
  controls.map.f_showOnBattleBoss();
  fightOut(game, 'own');
  model().$_storys = ['2,101'];
  game.run(1000);
  game.tap('$__btnReplayBack');
  game.runUntil(() => isOpen(ViewId.NPC_TALK), 'the story is told');
});

it.each([
  { decision: true, simulatedWinner: 'enemies', screen: ViewId.GAME_OVER_WIN },
  { decision: false, simulatedWinner: 'own', screen: ViewId.GAME_OVER_FAIL },
] as const)(
  'a replay ends with the outcome that the server has decided ($decision), even if the simulation differs',
  (test) => {
    beginFight(game, { enemies: [enemiesOfWave(1, 0.5, [501])] }, { decided: () => test.decision });
    fightOut(game, test.simulatedWinner);
    const isOver = () => isOpen(test.screen);
    expect(isOver()).toBe(true);
    game.run(1000);
    game.tap('$__btnReplayBack');
    game.runUntil(() => record().f_isReplayTotal, 'the replay runs');
    expect(isOver()).toBe(false);
    game.runUntil(isOver, 'the result shows again');
    expect(model().$_isBattleWin).toBe(test.decision);
  },
);

it('a spirit attacks several times during a replay', () => {
  const SPIRIT = spiritItem(7);
  reward(game.world, game.role, `item,${SPIRIT},1`);
  game.run();
  controls.$_jingLing.f_wear(1, itemsOf(game.role, SPIRIT)[0].id);
  game.run();
  const wave = enemiesOfWave(1, 0.3, [501, 502, 503]);
  beginFight(game, { enemies: [wave, wave, wave, wave, wave, wave] });
  fightOut(game);
  game.run();
  game.tap('$__btnReplay');
  game.runUntil(() => record().f_isReplayTotal, 'the replay runs');
  const attacks = new Set<number>();
  for (let i = 0; i < 150; i++) {
    game.run(200);
    const time = controls.$_battle.f_objectList?.f_getSelfJingLing()?.$__lastNormalSkillTime;
    if (time) attacks.add(time);
  }
  expect(attacks.size).toBeGreaterThan(2);
});

/** Fights a battle between players of two servers to its end. */
function fightOtherPlayer(): void {
  const combatants = (strength: number) =>
    enemiesOfWave(20, strength, [501, 502, 503]).map((card) => createEnemy(card));
  const info: PlayersFight = {
    $_type: 5,
    f_atkFc: 0,
    f_defFc: 0,
    $_sceneType: SceneType.$_KUAFU_1V1,
    $_combatId: REPORT_ID,
    $_isWin: true,
    $_isHisReport: false,
    f_selfs: combatants(2),
    f_enemys: combatants(1),
    $_battleTime: 60_000,
    $_sceneId: MAP,
    $_gains: [],
    f_atkRid: game.role.id,
    f_defRid: 12,
    f_defName: '',
    $_buffList: [],
    f_getExattrInfo: () => 0,
    $_updatePvpViewData: () => {},
    $_checkResult: () => false,
  };
  players.enter(info);
  game.runUntil(() => record().$_isRecodeFinish, 'the battle is over');
  game.run(5000);
}
/** Returns the fight of `fightOtherPlayer` as an entry in a list of reports. */
const report = (f_isBattleWin = true) => ({
  f_sceneType: SceneType.$_KUAFU_1V1,
  f_smallType: game.role.id,
  $_reportId: REPORT_ID,
  f_isBattleWin,
  f_atkerRid: game.role.id,
  f_deferRid: 12,
  f_doPlayBattle: vi.fn(),
});

it('a fight between players is uploaded, so that it can be watched', () => {
  fightOtherPlayer();
  const parts = game.server.received(RecordMsgCMD);
  const lines = record().$_curWriteRecord;
  expect(parts.flatMap((part) => part.$_lastRecord)).toEqual(lines);
  expect(parts[0]).toMatchObject({
    $_smallType: game.role.id,
    $_reportId: REPORT_ID,
    // Number of the part, because long records are sent in parts
    $_curPath: 1,
    $_roleName1: '测试',
  });
  const hp = () => controls.$_battle.f_objectList?.f_selfObjects.map((unit) => unit.f_hp);

  controls.map.f_showMain();
  record().$_curWriteRecord = [];
  const entry = report();
  controls.$_record.f_playRecordByParm2(entry);
  game.runUntil(() => record().f_isReplayTotal, 'the replay runs');
  expect(models.f_getScene().f_sceneId).toBe(MAP);
  const before = hp();
  game.runUntil(() => !record().$_curReplayRecord, 'the last line has been played');
  expect(hp()).not.toEqual(before);
  const opened = vi.spyOn(Manager_T.$_view, 'f_show');
  game.run(1100);
  expect(opened.mock.calls.map(([view]) => view)).toContain(ViewId.GAME_OVER_WIN);
  expect(model().$_isBattleWin).toBe(true);
  expect(record().$_lastSceneId).toBe(1);
  expect(entry.f_doPlayBattle.mock.calls).toEqual([]);
  // A replay is not uploaded.
  expect(game.server.received(RecordMsgCMD)).toHaveLength(parts.length);
  controls.map.f_showMain();
  expect(record().f_isReplayRecord).toBe(false);
});

it('a fight is computed again if its record is missing or does not match the report', () => {
  fightOtherPlayer();
  controls.map.f_showMain();
  const otherOutcome = report(false);
  const withoutRecord = { ...report(), $_reportId: 5 };
  for (const entry of [otherOutcome, withoutRecord]) {
    controls.$_record.f_playRecordByParm2(entry);
    game.run(100);
    expect(entry.f_doPlayBattle).toHaveBeenCalledOnce();
  }
  expect(record().f_isReplayRecord).toBe(false);
});

it('the parts of a record can arrive in any order', () => {
  const play = vi.spyOn(controls.$_record, 'f_playRecord').mockImplementation(() => {});
  const texts = ['1|0|21|0|1|0|1|1', '2|0|1|', '2|0|2|', '3|5|1|1', '15|9|1|2|1'];
  const part = ($_curPath: number, $_lastRecord: string[]) =>
    game.server.push(RecordReqMsgCMD, {
      $_sceneType: SceneType.$_SHENGDIAN,
      $_smallType: 0,
      $_reportId: 3,
      $_totalPath: 2,
      $_curPath,
      $_lastRecord,
      $_roleId1: 1,
      $_roleName1: '',
      $_roleId2: 0,
      $_roleName2: '',
    });
  const request = () => controls.$_record.f_playRecordByParm(SceneType.$_SHENGDIAN, 0, 3);
  part(2, texts.slice(3));
  request();
  expect([game.toasts(), game.server.received(RecordReqMsgCMD)]).toEqual([['正在接收中，请稍等'], []]);
  game.run(3000);
  request();
  game.run(100);
  expect(game.server.received(RecordReqMsgCMD)).toHaveLength(1);
  part(1, texts.slice(0, 3));
  expect(play.mock.calls[0][0]).toMatchObject({ $_records: texts, $_resultRec: { $_atkerRid: 1, $_isWin: 1 } });
});

it('a record is uploaded in parts of 800 lines, and a record of more than 127 parts is not uploaded at all', () => {
  /** Uploads a record with `count` lines and returns the number of lines in each part. */
  const upload = (count: number) => {
    const before = game.server.received(RecordMsgCMD).length;
    record().$_curWriteRecord = Array.from({ length: count }, () => '3|0|1|1');
    controls.$_record.f_sedRecord(SceneType.$_KUAFU_1V1, 1, 1);
    game.run(100);
    return game.server
      .received(RecordMsgCMD)
      .slice(before)
      .map((part) => part.$_lastRecord.length);
  };
  expect([upload(0), upload(800), upload(801), upload(127 * 800 + 1)]).toEqual([[], [800], [800, 1], []]);
});

it('a record with an unknown map is not played, and damaged lines of a record are skipped or repaired', () => {
  fightOtherPlayer();
  controls.map.f_showMain();
  const lines = [...record().$_curWriteRecord];
  /** Reads the record after replacing some of its lines. */
  const readWith = (...changes: [index: number, line: string][]) => {
    const item = new RecordItem();
    item.f_parseRecords(changes.reduce((changed, [index, line]) => changed.with(index, line), lines));
    return item;
  };
  const unknownScene = readWith([0, '1|0|99999|0|1|60000|1|1']);
  controls.$_record.f_playRecord(unknownScene, true);
  expect([record().f_isReplayRecord, model().f_isBattle]).toEqual([false, false]);
  // Line 5 is left out, because its time is after the end of the record. The damaged rate of line 6 is read as 0.
  const lateLine = readWith([5, '3|9e99|1|1'], [6, '5|100|1|1|1001|1|undefined']);
  expect(lateLine.$_recordList).toHaveLength(readWith().$_recordList.length - 1);
  expect(lateLine.$_recordList.find((line) => line.$_recordTime === 100)).toMatchObject({ $_rate: 0, isBroken: false });
});
