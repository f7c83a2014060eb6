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
import { type Game, play } from '../../testing/play';
import { BattleMainDunCMD } from '../flow/messages';
import { createEnemy } from '../flow/modes';
import { type PlayersFight, players } from '../flow/players';
import { SceneType } from '../flow/SceneType';
import { RecordMsgCMD, RecordReqMsgCMD } from './messages';
import { RecordItem } from './RecordItem';

/** Id of a battle map. */
const MAP = 21;
const REPORT = 77;

let game: Game;
const record = () => models.f_getRecord();
const model = () => models.f_getBattle();

beforeEach(async () => {
  game = await play({ level: 60, values: { f_checkPoint: 6 } });
});

it('writes a line for each event and reads it back', () => {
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
    ...['1|0|21|0|1|60000|1|2', '4|0|3||1011|1|9', '4|0|3|4+5|1011|3|9', '11|0|3|4|1011|1|2|-2|3'],
    ...['8|0|3|400|800|2', '9|0|2|1', '15|0|0|0|0'],
  ]);
  const read = (line: string) => model.f_parseRecord(line);
  const blow = { $_attackId: 3, $_attackedIds: [], $_skillId: 1011, $_skillType: 1, $_attackkey: 9 };
  expect(read('4|12.5|3||1011|1|9')).toMatchObject({ ...blow, $_recordTime: 12.5 });
  expect(read('1|0|21|0|1|0|0')).toMatchObject({ $_bossLevel: 1, $_maxBossLevel: 1 });
  expect(read('15|0|5')).toMatchObject({ $_atkerRid: 5, $_deferRid: 0, $_isWin: 0 });
  expect([read('99|0|5'), read('8|0|3')?.isBroken, read('8|0|3|1|2|0')?.isBroken]).toEqual([undefined, true, false]);
});

it('the player can replay his last battle from its result screen', () => {
  controls.map.f_showOnBattleBoss();
  const isOver = () => Manager_T.$_view.f_isOpenning(ViewId.GAME_OVER_WIN);
  game.runUntil(isOver, 'the result shows');
  // The experience of the victory is added to this value.
  const told = () => [model().f_checkPointData, model().$_startExp];
  const first = told();
  game.tap('$__btnReplay');
  game.runUntil(() => record().f_isReplayTotal, 'the replay runs');
  expect(isOver()).toBe(false);
  game.runUntil(isOver, 'the result shows again');
  expect([told(), game.server.received(BattleMainDunCMD).length]).toEqual([first, 1]);
});

it("a replay fills a spirit's cool-down again after each attack", () => {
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
function fight(): void {
  const combatants = (share: number) => enemiesOfWave(20, share, [501, 502, 503]).map((card) => createEnemy(card));
  const info: PlayersFight = {
    $_type: 5,
    f_atkFc: 0,
    f_defFc: 0,
    $_sceneType: SceneType.$_KUAFU_1V1,
    $_combatId: REPORT,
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
const report = (f_isBattleWin = true) => ({
  f_sceneType: SceneType.$_KUAFU_1V1,
  f_smallType: game.role.id,
  $_reportId: REPORT,
  f_isBattleWin,
  f_atkerRid: game.role.id,
  f_deferRid: 12,
  f_doPlayBattle: vi.fn(),
});

it('a record is uploaded and can be watched by other players', () => {
  fight();
  const parts = game.server.received(RecordMsgCMD);
  const lines = record().$_curWriteRecord;
  expect(parts.flatMap((part) => part.$_lastRecord)).toEqual(lines);
  expect(parts[0]).toMatchObject({ $_smallType: game.role.id, $_reportId: REPORT, $_curPath: 1, $_roleName1: '测试' });
  const hp = () => controls.$_battle.f_objectList?.f_selfObjects.map((unit) => unit.f_hp);

  controls.map.f_showMain();
  record().$_curWriteRecord = [];
  const entry = report();
  controls.$_record.f_playRecordByParm2(entry);
  game.runUntil(() => record().f_isReplayTotal, 'it shows');
  expect(models.f_getScene().f_sceneId).toBe(MAP);
  const before = hp();
  game.runUntil(() => !record().$_curReplayRecord, 'all of it has been played');
  expect(hp()).not.toEqual(before);
  const shown = vi.spyOn(Manager_T.$_view, 'f_show');
  game.run(1100);
  expect(shown.mock.calls.map(([view]) => view)).toContain(ViewId.GAME_OVER_WIN);
  expect([model().$_isBattleWin, record().$_lastSceneId, entry.f_doPlayBattle.mock.calls]).toEqual([true, 1, []]);
  // A replay is not uploaded.
  expect(game.server.received(RecordMsgCMD)).toHaveLength(parts.length);
  controls.map.f_showMain();
  expect(record().f_isReplayRecord).toBe(false);
});

it('a fight is computed again if its record is missing or has another outcome', () => {
  fight();
  controls.map.f_showMain();
  const [other, unknown] = [report(false), { ...report(), $_reportId: 5 }];
  for (const entry of [other, unknown]) {
    controls.$_record.f_playRecordByParm2(entry);
    game.run(100);
    expect(entry.f_doPlayBattle).toHaveBeenCalledOnce();
  }
  expect(record().f_isReplayRecord).toBe(false);
});

it('a record arrives in several parts in any order, and requests wait for them', () => {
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
  const ask = () => controls.$_record.f_playRecordByParm(SceneType.$_SHENGDIAN, 0, 3);
  part(2, texts.slice(3));
  ask();
  expect([game.toasts(), game.server.received(RecordReqMsgCMD)]).toEqual([['正在接收中，请稍等'], []]);
  game.run(3000);
  ask();
  game.run(100);
  expect(game.server.received(RecordReqMsgCMD)).toHaveLength(1);
  part(1, texts.slice(0, 3));
  expect(play.mock.calls[0][0]).toMatchObject({ $_records: texts, $_resultRec: { $_atkerRid: 1, $_isWin: 1 } });
});

it('a record is uploaded in parts of 800 lines, unless it has more than 127 parts', () => {
  const sent = (count: number) => {
    const before = game.server.received(RecordMsgCMD).length;
    record().$_curWriteRecord = Array.from({ length: count }, () => '3|0|1|1');
    controls.$_record.f_sedRecord(SceneType.$_KUAFU_1V1, 1, 1);
    game.run(100);
    return game.server
      .received(RecordMsgCMD)
      .slice(before)
      .map((part) => part.$_lastRecord.length);
  };
  expect([sent(0), sent(800), sent(801), sent(127 * 800 + 1)]).toEqual([[], [800], [800, 1], []]);
});

it('a damaged record does not affect the next fight', () => {
  fight();
  controls.map.f_showMain();
  const lines = [...record().$_curWriteRecord];
  const read = (...changes: [at: number, line: string][]) => {
    const item = new RecordItem();
    item.f_parseRecords(changes.reduce((all, [at, line]) => all.with(at, line), lines));
    return item;
  };
  const nowhere = read([0, '1|0|99999|0|1|60000|1|1']);
  controls.$_record.f_playRecord(nowhere, true);
  expect([record().f_isReplayRecord, model().f_isBattle]).toEqual([false, false]);
  // The time of this line is far beyond the end of the record.
  const far = read([5, '3|9e99|1|1'], [6, '5|100|1|1|1001|1|undefined']);
  expect(far.$_recordList).toHaveLength(read().$_recordList.length - 1);
  expect(far.$_recordList.find((line) => line.$_recordTime === 100)).toMatchObject({ $_rate: 0, isBroken: false });
});
