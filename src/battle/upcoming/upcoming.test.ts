import { beforeEach, expect, it, vi } from 'vitest';
import { foes } from '../../../world/content/curve';
import { foe as foeCard, Scene } from '../../../world/content/ids';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { AttrType } from '../../hero/attributes/AttrType';
import { AttrVO } from '../../hero/attributes/AttrVO';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { FightRules } from '../flow/FightRules';
import { fighters, foe, modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';
import { VivoCombatInfo } from '../flow/VivoCombatInfo';
import { enterTrial } from './endlessTrial';
import { enterWarCollege } from './warCollege';

let game: Game;
beforeEach(async () => {
  game = await play({ level: 60, openDay: 10 });
  // Their screens are yet to come.
  game.allow(/viewID:/);
  const constant = { f_getNumber: () => 21, $_value: 21, num: 21 };
  const table = () => ({
    f_getInfo: () => constant,
    f_getDesSinglyInfo: () => constant,
    f_getSinglyOtherInfo: () => constant,
  });
  for (const name of ['f_getWarCollegeConst', 'f_getSptreaConst', 'f_getYxsl', 'f_getFyyw']) {
    Object.defineProperty(GameManager.cvo, name, { value: table, configurable: true });
  }
});
const model = () => models.f_getBattle();

const cards = foes(1, 0.1, [501, 502]);
const flags = { $_canSkip: false, $_canExit: true, $_sceneId: 21 };
const teacher = () => {
  const attrs = new AttrVO();
  attrs.put(AttrType.$_hp_Max, 900);
  attrs.put(AttrType.hp, 40);
  attrs.put(AttrType.$_attack, 5);
  return { $_teacherId: 1, $_monsterId: foeCard(601, 0), $_attrs: attrs };
};
const heroes = () => models.f_getItems().f_getHeroStore().f_getBattleList();
const between = {
  ...{ $_type: 0, $_sceneType: SceneType.$_ARENA, $_combatId: 0, $_isWin: true, $_isHisReport: false },
  ...{ f_selfs: null, f_atkRid: 1, f_defRid: 2, f_atkFc: 0, f_defFc: 0, f_defName: 'Ann' },
  ...{ f_getExattrInfo: () => 0, $_updatePvpViewData() {}, $_checkResult: () => false },
  ...{ $_battleTime: 90_000, $_sceneId: 21, $_gains: [], $_buffList: [] },
};

/** What a fight of each mode is about. */
const fights: Record<string, () => unknown> = {
  $_SHENGDIAN: () => ({
    row: { ...flags, id: 1, $_level: 1, $_bossIdLiist: [cards], $_buffId: 0, $_time: 9e4 },
    steps: 5,
  }),
  $_MAOXIAN: () => ({ row: { ...flags, $_monster: cards }, cell: 4, team: heroes().filter(Boolean).slice(0, 2) }),
  $_VIVO: () => Object.assign(new VivoCombatInfo(), { $_bossBase: cards[0], hp: 50, $_isWin: true }),
  $_ARENA: () => ({ ...between, f_enemys: cards.map((card) => foe(card)) }),
  $_QX_DILAO: () => ({
    ...{ ...flags, $_type: 1, $_bossIds: [cards], $_time: 9e4 },
    $_conditionData: { win: 1, nodead: 0, time: 1 },
  }),
  $_WAR_COLLEGE: teacher,
  $_SP_TREA: () => ({ $_monster: cards[0], $_reward: [] }),
  $_HERO_TRIAL: () => ({ $_monsterid: cards[0] }),
  $_BABY_BOSS: () => ({ ...flags, $_bossList: cards, $_deBuffIds: [], $_battleTime: 60_000, $_gains: [] }),
  $_SEAL_MONSTER: () => ({ id: 3, $_items: cards.map((card) => foe(card)) }),
  $_SXMJ: () => ({ ...flags, $_type: 1, $_bossId: cards[0], $_yzBuff: 0 }),
};

it('every mode fights its battle, tells of it, and shows how it went', () => {
  const told: unknown[][] = [];
  const tell =
    (name: string) =>
    (...args: unknown[]) =>
      told.push([name, ...args]);
  const dungeons = ['f_qxdlSaveHp', 'f_sendAnger', 'f_qxdlRes', 'f_qxdlStar'];
  controls.bring('$_dungeon', () => Object.fromEntries(dungeons.map((name) => [name, tell(name)])) as never);
  controls.bring('$_warCollege', () => ({ f_sendHurt: tell('teacher') }) as never);
  const { $_battle: control } = GameManager.$_control;
  for (const [mode, about] of Object.entries(fights)) {
    const type = SceneType[mode as keyof typeof SceneType];
    expect([mode, !!model().f_plan(type, about())]).toEqual([mode, true]);
    expect(model().$_preloadIds).toEqual(expect.arrayContaining(model().$_enemys.map(({ id }) => id)));
    control.f_startBatle();
    const { isWin } = fightOut(game, 'own');
    modes.settle(type, true);
    game.run(400);
    const result = mode === '$_QX_DILAO' ? false : isOpen(ViewId.GAME_OVER_WIN);
    expect([mode, isWin, result]).toEqual([mode, true, mode !== '$_QX_DILAO']);
    Manager_T.$_view.f_hideAll();
  }
  const names = told.map(([name, ...rest]) => (rest.some((value) => value instanceof Map) ? name : [name, ...rest]));
  expect(names).toEqual([
    ...['f_qxdlSaveHp', 'f_qxdlSaveHp', 'f_sendAnger'],
    ['f_qxdlRes', true],
    ['f_qxdlStar', expect.any(Number)],
    ['teacher', 1, expect.any(Number)],
  ]);
});

it('what a mode lets the player do, how long its result stays and where it leads', () => {
  const rules = ['GUIDE', 'NORMAL', 'WUJIN', 'ARENA', 'GBOSS', 'NEWYEAR_BOSS', 'SEAL_MONSTER', 'TOP_TEAM'] as const;
  const letters = { auto: 'a', rate: 'r', skip: 's', exit: 'e', replay: 'R', damage: 'D' } as const;
  const all = rules.map((name) => {
    const { buttons, countDown, back } = new FightRules(SceneType[`$_${name}`], flags);
    const keys = Object.keys(letters) as (keyof typeof letters)[];
    return [keys.map((key) => (buttons[key] ? letters[key] : '')).join(''), countDown, back];
  });
  expect(all).toEqual([
    ['a', 0, ViewId.IDLE_SCENE],
    ['rsRD', 0, undefined],
    ['arseRD', 10, ViewId.TOWER],
    ['rsRD', 0, ViewId.ARENA],
    ['rsR', 0, ViewId.GBOSS2],
    ['reRD', 0, ViewId.ACTIVITY_TITLE2],
    ['arRD', 0, ViewId.FYYW_MAP],
    ['rs', 0, ViewId.TOP_TEAM],
  ]);
});

it('only the main line offers its boss again', () => {
  const retries = Object.values(SceneType).filter((mode) => modes.of(mode).again);
  expect(retries).toEqual([SceneType.$_CHECKPOINT]);
});

it('a teacher fights with the HP that he has left, and the own pet with its own', () => {
  models.bring('f_getPetDress', () => ({ f_nowDressModelId: cards[1] }) as never);
  enterWarCollege(teacher());
  const [enemy] = model().$_enemys;
  const pet = model().$_selfs.at(-1);
  expect([enemy.$_curHp, enemy.$_lastHpMax]).toEqual([40, 900]);
  expect([pet?.id, pet?.$_curHp]).toEqual([cards[1], foe(cards[1]).$_curHp]);
});

it('the end of a run in the endless trial pays out, and leaves no battle behind', () => {
  const ended = vi.fn();
  const trial = {
    ...{ $_battleEndBackState: 2, $_dayChanged: false, $_team: [{}], $_gameOverRewards: [[cards[0], 1]] },
    ...{ $_notDoThat: false, f_getHighLevel: () => 12, f_endBattle: ended, f_setLeft: vi.fn(), $_alert: null },
  };
  models.bring('f_getNShilianModel', () => trial as never);
  const [hero] = fighters(heroes().filter((one) => !!one));
  enterTrial({ f_selfs: [hero], f_enemys: [foe(cards[0])], $_battleTime: 60_000, $_sceneId: Scene.BATTLE });
  fightOut(game, 'own');
  expect([ended.mock.calls, trial.f_setLeft.mock.calls.length]).toEqual([[[false, true]], 1]);
  trial.$_gameOverRewards = [];
  modes.settle(SceneType.$_NSHILIAN, true);
  game.run(400);
  expect([game.sees('$__btnNextBack'), game.text('$__tipTxt1')]).toEqual([false, '最高已挑战至第12层']);
  // Neither a tap beside it nor anything but its button leaves.
  Manager_T.$_view.f_hide(ViewId.GAME_OVER_WIN, false, true);
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  game.tap('$__btnExitBack');
  expect([isOpen(ViewId.GAME_OVER_WIN), models.f_getScene().f_isShowMain, model().f_isBattle]).toEqual([
    ...[false, true, false],
  ]);
});
