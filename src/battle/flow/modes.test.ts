import { beforeEach, expect, it } from 'vitest';
import { foes } from '../../../world/content/curve';
import { foe } from '../../../world/content/ids';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { AttrType } from '../../hero/attributes/AttrType';
import { AttrVO } from '../../hero/attributes/AttrVO';
import { type Game, play } from '../../testing/play';
import type { BattleModel } from './BattleModel';
import { VivoPushBossCombatCMD } from './bossPush';
import { DungeonConst } from './DungeonConst';
import { PvpBattleViewData } from './PvpBattleViewData';
import { SceneType } from './SceneType';
import { VivoCombatInfo } from './VivoCombatInfo';

let game: Game;
let model: BattleModel;
beforeEach(async () => {
  game = await play({ level: 60 });
  model = GameManager.$_model.f_getBattle();
  // The stars of the dungeon crawl, and the screens of the modes, are yet to come.
  game.allow(/viewID:/);
  // What the dream boss gives comes later.
  game.allow(/没有对应的奖励数据/);
});

const cards = foes(1, 0.1, [501, 502]);
const flags = { $_canSkip: false, $_canExit: true };
const role = { rid: 30_007, $_srvId: 3, $_name: 'Ann', sex: 2, $_icon: 5, $_iconBack: 6, lev: 40 };

/** Each mode hands its battle over in its own way. */
const setters: Record<string, (m: BattleModel) => void> = {
  $_WUJIN: (m) => m.f_setDungeonData({ ...flags, id: 1, $_bossIDs: [cards], $_challengeTime: 9e4, $_gain: [] }),
  $_DAILY_DUN: (m) =>
    m.f_setDailyDungeonData({ ...flags, id: 1, $_diff: 1, $_bossIDs: [cards, cards], $_time: 9e4, $_gain: [] }),
  $_SHENGDIAN: (m) => m.f_setShengDianData({ id: 1, $_level: 1, $_bossIdLiist: [cards], $_buffId: 0, $_time: 9e4 }, 5),
  $_MAOXIAN: (m) =>
    m.f_setMaoXian(
      { $_monster: cards },
      4,
      GameManager.$_model.f_getItems().f_getHeroStore().f_getBattleList(true).slice(0, 2),
    ),
  $_VIVO: (m) =>
    m.f_setVivoData(Object.assign(new VivoCombatInfo(), { $_bossBase: cards[0], hp: 50, $_battleTime: 9e4 })),
  $_ARENA: (m) =>
    m.f_setArenaData({
      ...{ f_selfs: null, f_enemys: m.f_changeCardList(cards), $_battleTime: 9e4, $_sceneId: 31, $_gains: [] },
      ...{
        $_sceneType: SceneType.$_ARENA,
        $_combatId: 0,
        $_isWin: true,
        $_isHisReport: false,
        f_atkRid: 1,
        f_defRid: 2,
      },
      ...{ f_defName: 'Ann', $_buffList: [], f_getExattrInfo: () => 0 },
      ...{ $_updatePvpViewData: () => {}, $_checkResult: () => false },
    }),
  $_QX_DILAO: (m) =>
    m.f_setQxDilao(
      { ...flags, $_type: 1, $_bossIds: [cards], $_time: 9e4, $_conditionData: { win: 1, nodead: 0, time: 1 } },
      0,
    ),
  $_WAR_COLLEGE: (m) => {
    const $_attrs = new AttrVO();
    for (const [id, value] of [
      [AttrType.$_hp_Max, 900],
      [AttrType.hp, 40],
      [AttrType.$_attack, 5],
    ])
      $_attrs.put(id, value);
    m.f_setWarCollege({ $_monsterId: foe(601, 0), $_attrs });
  },
  $_SP_TREA: (m) => m.f_setSpTrea({ $_monster: cards[0], $_reward: [] }),
  $_HERO_TRIAL: (m) => m.f_setHeroTrial({ $_monsterid: cards[0] }),
  $_CAMP_DUN: (m) =>
    m.f_setCampDun({ $_type: 1, f_monster1Ids: cards, f_monster2Ids: [], $_challTime: 90, $_firstKill: [] }),
  $_SEAL_MONSTER: (m) => m.f_SealMonster({ $_idList: cards, $_items: m.f_changeCardList(cards) }),
  $_SXMJ: (m) => m.f_setSxmjInfo({ $_type: 1, $_bossId: cards[0], $_yzBuff: 0 }),
};

it('every mode fights its battle, and shows how it went', () => {
  const stars: number[] = [];
  controls.bring(
    '$_dungeon',
    () => ({ f_qxdlStar: (count: number) => stars.push(count), f_dailyDunFinish() {} }) as never,
  );
  for (const [mode, set] of Object.entries(setters)) {
    set(model);
    expect([mode, model.$_curType]).toEqual([mode, SceneType[mode as keyof typeof SceneType]]);
    expect(model.$_preloadIds).toEqual(expect.arrayContaining(model.$_enemys.map(({ id }) => id)));
    GameManager.$_control.$_battle.f_startBatle();
    model.f_skip();
    game.runUntil(() => !!model.f_flow?.isOver, `${mode} is over`);
    game.run(3000);
    expect([mode, model.f_flow?.isWin, model.$_isSkiping]).toEqual([mode, true, false]);
    Manager_T.$_view.f_hideAll();
  }
  // Nobody has fallen, and one second was too little.
  expect(stars).toEqual([2]);
});

it('what a mode hides, how long its result stays and where it leads', () => {
  const modes = ['GUIDE', 'NORMAL', 'WUJIN', 'ARENA', 'GBOSS', 'NEWYEAR_BOSS', 'SEAL_MONSTER', 'TOP_TEAM'] as const;
  const policies = modes.map((name) => {
    const mode = SceneType[`$_${name}`];
    return [DungeonConst.f_hideTypeTag(mode), DungeonConst.f_countDown(mode), DungeonConst.f_backAfterGameOver(mode)];
  });
  expect(policies).toEqual([
    [254, 0, ViewId.IDLE_SCENE],
    [undefined, 0, undefined],
    [132, 10, ViewId.TOWER],
    [169, 0, ViewId.ARENA],
    [233, 0, ViewId.GBOSS2],
    [173, 0, ViewId.ACTIVITY_TITLE2],
    [132, 0, ViewId.FYYW_MAP],
    [249, 0, ViewId.TOP_TEAM],
  ]);
});

it('only the main line offers its boss again', () => {
  const retries = Object.values(SceneType).filter(
    (mode) =>
      !DungeonConst.f_isFailShowWin(mode) && !((DungeonConst.f_hideTypeTag(mode) ?? 0) & DungeonConst.$_HIDE_ZCTZ),
  );
  expect(retries).toEqual([SceneType.$_NORMAL, SceneType.$_CHECKPOINT]);
});

it('players between servers go by their servers', () => {
  const data = new PvpBattleViewData();
  data.f_initDatas(true, SceneType.$_KUAFU_1V1_WEEK, null, role);
  expect([data.f_showDefName, data.$_isShowPvpView, data.$_atkRid]).toEqual(['S3.Ann', true, game.role.id]);
  data.f_initDatas(false, SceneType.$_ARENA, { ...role, $_name: '' }, role);
  expect([data.f_showDefName, data.f_showAtkName, data.$_isShowPvpView]).toEqual(['Ann', '', false]);
  data.f_clear();
  expect([data.f_showDefName, data.$_defLev]).toEqual(['', 40]);
});

it('the server lets the role fight a boss: the tables of his mode tell the rest', () => {
  const fights: VivoCombatInfo[] = [];
  models.bring('f_getVivo', () => ({ f_playCombat: (info: VivoCombatInfo) => fights.push(info) }) as never);
  const label = (id: number) => ({ f_getNumber: () => 100 * id });
  Object.defineProperty(GameManager.cvo, 'f_getVivo', { value: () => ({ f_labelObj: { f_get: label } }) });
  const push = ($_type: number, $_exattrInfos: [number, number][]) =>
    game.server.push(VivoPushBossCombatCMD, {
      ...{ $_type, $_win: 2, $_bossBase: 601, hp: 900, $_leftHp: 100, $_attrs: [[2, 1000]], $_gains: [[7, 1]] },
      $_exattrInfos,
    });
  push(0, [[0, 5]]);
  push(3, [[0, 5]]);
  const [world, guild] = fights;
  expect(world).toMatchObject({
    $_isWin: false,
    $_battleTime: 1600,
    $_sceneId: 1900,
    $_gains: [
      [7, 1],
      [1800, 5],
    ],
  });
  expect(guild).toMatchObject({ $_battleTime: 0, $_gains: [[7, 1]], f_sceneType: SceneType.$_GCOPY });
  expect([world.f_selfs, world.f_enemys[0].$_curHp, world.f_enemys[0].$_endHp]).toEqual([null, 900, 100]);
});
