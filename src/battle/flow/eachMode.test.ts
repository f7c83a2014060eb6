import { beforeEach, expect, it } from 'vitest';
import { enemiesOfWave } from '../../../world/content/curve';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { FightRules } from './FightRules';
import { createEnemy, modes } from './modes';
import { SceneType } from './SceneType';
import { VivoCombatInfo } from './VivoCombatInfo';

let game: Game;
beforeEach(async () => {
  game = await play({ level: 60, openDay: 10 });
});
const model = () => models.f_getBattle();

const cards = enemiesOfWave(1, 0.1, [501, 502]);
const flags = { $_canSkip: false, $_canExit: true, $_sceneId: 21 };
const playersFight = {
  $_type: 0,
  $_sceneType: SceneType.$_ARENA,
  $_combatId: 0,
  $_isWin: true,
  $_isHisReport: false,
  f_selfs: null,
  f_atkRid: 1,
  f_defRid: 2,
  f_atkFc: 0,
  f_defFc: 0,
  f_defName: 'Ann',
  f_getExattrInfo: () => 0,
  $_updatePvpViewData() {},
  $_checkResult: () => false,
  $_battleTime: 90_000,
  $_sceneId: 21,
  $_gains: [],
  $_buffList: [],
};

/** Functions that return the data of a fight, by mode. */
const fights: Record<string, () => unknown> = {
  $_SHENGDIAN: () => ({
    row: { ...flags, id: 1, $_level: 1, $_bossIdLiist: [cards], $_buffId: 0, $_time: 9e4 },
    steps: 5,
  }),
  $_VIVO: () => Object.assign(new VivoCombatInfo(), { $_bossBase: cards[0], hp: 50, $_isWin: true }),
  $_ARENA: () => ({ ...playersFight, f_enemys: cards.map((card) => createEnemy(card)) }),
  $_SP_TREA: () => ({ $_monster: cards[0], $_reward: [] }),
  $_SEAL_MONSTER: () => ({ id: 3, $_items: cards.map((card) => createEnemy(card)) }),
};

it('a victory opens the result screen (sanctuary, world boss, arena, treasure dig and seal map)', () => {
  const { $_battle: control } = controls;
  for (const [mode, dataOf] of Object.entries(fights)) {
    const type = SceneType[mode as keyof typeof SceneType];
    expect([mode, !!model().f_plan(type, dataOf())]).toEqual([mode, true]);
    expect(model().$_preloadIds).toEqual(expect.arrayContaining(model().$_enemys.map(({ id }) => id)));
    control.f_startBatle();
    const { isWin } = fightOut(game, 'own');
    modes.settle(type, true);
    game.run(400);
    expect(isWin, mode).toBe(true);
    expect(isOpen(ViewId.GAME_OVER_WIN), mode).toBe(true);
    game.close();
  }
});

it('the mode of a fight determines its buttons, its countdown and the screen that opens afterwards', () => {
  const names = ['GUIDE', 'NORMAL', 'WUJIN', 'ARENA', 'GBOSS', 'NEWYEAR_BOSS', 'SEAL_MONSTER', 'TOP_TEAM'] as const;
  const properties = names.map((name) => {
    const { buttons, countDown, back } = new FightRules(SceneType[`$_${name}`], flags);
    const visible = Object.entries(buttons).flatMap(([button, isVisible]) => (isVisible ? button : []));
    return [visible.join(' '), countDown, back];
  });
  expect(properties).toEqual([
    ['auto', 0, ViewId.IDLE_SCENE],
    ['rate skip replay damage', 0, undefined],
    ['auto rate skip exit replay damage', 10, ViewId.TOWER],
    ['rate skip replay damage', 0, ViewId.ARENA],
    ['rate skip replay', 0, ViewId.GBOSS2],
    ['rate exit replay damage', 0, ViewId.ACTIVITY_TITLE2],
    ['auto rate replay damage', 0, ViewId.FYYW_MAP],
    ['rate skip', 0, ViewId.TOP_TEAM],
  ]);
});

it('only the main line offers to repeat a lost battle', () => {
  const retries = Object.values(SceneType).filter((mode) => modes.of(mode).again);
  expect(retries).toEqual([SceneType.$_CHECKPOINT]);
});
