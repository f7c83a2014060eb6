import { expect, test, vi } from 'vitest';
import { heroItem } from '../../../../world/content/ids';
import { giveItem } from '../../../../world/items/stores/things';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { ViewId } from '../../../core/ViewId';
import { Manager_T } from '../../../framework/Manager_T';
import { RedId } from '../../../home/red/RedId';
import { type Game, play } from '../../../testing/play';
import { TuijianTeamAwardCMD } from '../../lineup/messages';
import { TuijianTeamEvent } from './TuijianTeamConst';
import type { TuijianTeamView2 } from './views/TuijianTeamView2';

const { TUIJIAN_TEAM, TUIJIAN_TEAM2 } = ViewId;
/** First line-up of camp 1 for beginners (level 1). It contains the cards 107, 106, 104 and 105. */
const TEAM = 110;
const SECOND_TEAM = 111;

const model = () => models.f_getTuijianTeam();
const currentView = () => Manager_T.$_view.f_getView<TuijianTeamView2>(TUIJIAN_TEAM2);
function give(game: Game, ...cards: number[]): void {
  for (const card of cards) giveItem(game.world, game.role, heroItem(card));
  game.run();
}

test.each<[string, number[], number[], number[], number | undefined, boolean]>([
  ['has none of the heroes', [], [], [], 1, false],
  ['has one of the heroes', [107], [], [], 1, true],
  ['has one hero and has claimed the reward for him', [107], [1], [], 2, false],
  ['has two heroes and has claimed the first reward', [107, 105], [1], [], 2, true],
  ['has claimed all rewards', [107, 106, 105, 104], [1, 2, 3, 4], [], 4, false],
  ['has claimed all rewards and the server lists the line-up as finished', [107, 106, 105, 104], [], [TEAM], 4, false],
])(
  'if the player %s, the line-up offers its first unclaimed reward, or the last one if all have been claimed',
  async (_, heroes, taken, finished, index, canClaim) => {
    const game = await play({ level: 30 });
    models.f_hero.$_ownBaseArr = [];
    give(game, ...heroes);
    models.f_hero.$_ownBaseArr = heroes;
    model().f_updateAward(finished, new Map([[TEAM, taken]]));
    game.run();
    expect(model().getCurShowIndex(TEAM)).toBe(index);
    expect(model().f_singleRed(TEAM)).toBe(canClaim);
    expect(model().getCurShowIndex(1)).toBeUndefined();
    if (canClaim) expect([model().f_levelRed(1), models.red.f_isRed(RedId.LINE_UPS)]).toEqual([true, true]);
  },
);

test('the player browses the line-ups and claims a reward', async () => {
  const game = await play({ level: 30 });
  // A line-up may have fewer heroes than the next one.
  const [first] = GameManager.cvo.f_getTuijianTeam().f_getLevelArr(1);
  vi.spyOn(first, 'f_heroes', 'get').mockReturnValue([107]);
  game.open(TUIJIAN_TEAM);
  expect(GameManager.$_save.f_getValue(SaveDataUtil.$_ZHAOMU_EFF)).toMatch(/^\d{4}-\d\d-\d\d$/);
  game.tap('$_level1');
  const view = currentView();
  expect(view?.f_camp).toBe(1);
  expect(view?.f_tuijianId).toBe(TEAM);
  expect(game.sees('$_leftBtn')).toBe(false);
  expect(game.sees('$_rightBtn')).toBe(true);
  game.tap('$_btnBack');
  expect(game.toasts()).toContain('拥有的英雄不足，无法领取');

  give(game, 107);
  expect(game.sees('$_redPoint')).toBe(true);
  game.tap('$_btnBack');
  expect(game.server.received(TuijianTeamAwardCMD)).toEqual([{ id: TEAM, index: 1 }]);
  // The second line-up contains this hero as well, but its reward is claimed separately.
  expect([game.role.lineUps.taken, model().getCurShowIndex(TEAM)]).toEqual([{ [TEAM]: [1] }, 2]);
  game.close(ViewId.GONG_XI_HUO_DE);

  game.tap('$_rightBtn');
  expect(view?.f_tuijianId).toBe(SECOND_TEAM);
  expect(game.sees('$_leftBtn')).toBe(true);
  expect(game.sees('$_rightBtn')).toBe(false);
});

test('a player who returns to the screen sees the same line-up at the same scroll position', async () => {
  const game = await play({ level: 30 });
  game.open(TUIJIAN_TEAM2, 2, 3, 231, 700);
  game.run(300);
  expect(currentView()?.f_getBackData()).toEqual([2, 3, 231, 700]);
  model().raise(TuijianTeamEvent.$_TAB_SELECT_EVENT, 2);
  game.run(300);
  expect(currentView()?.f_getBackData()).toEqual([2, 2, 220, 0]);
});
