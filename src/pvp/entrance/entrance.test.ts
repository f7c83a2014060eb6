import { expect, test } from 'vitest';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { isOpen, play } from '../../testing/play';

const openList = async () => {
  const game = await play({ level: 40, openDay: 5 });
  game.run();
  game.close();
  game.open(ViewId.PVP_ENTRANCE);
  game.run();
  return game;
};

test('players can only open unlocked PvP modes', async () => {
  const game = await openList();
  const texts = () => [0, 1, 2, 3].map((i) => game.sees('$_desc', i) && game.text('$_desc', i));
  expect(texts()).toEqual([
    false,
    '45级起，击败首领，成为圣殿的主人',
    '50级、开服第7天起，与本服的高手一决高下',
    '55级、开服第7天起，每周二至周四与好友组队争霸',
  ]);
  game.tap('$_icon', 1);
  game.tap('$_icon', 3);
  expect([game.toasts().length, isOpen(ViewId.SANCTUARY)]).toEqual([2, false]);
  game.tap('$_icon');
  expect(isOpen(ViewId.ARENA)).toBe(true);
  game.tap('$_btnClose');
  expect(isOpen(ViewId.PVP_ENTRANCE)).toBe(true);
});

test('the list of PvP modes contains the cross-server ladder and the championship when both are open', async () => {
  const game = await openList();
  models.f_getCrossPvp().f_storeSeason({ $_isCross: 1, $_endTime: 0, $_isWeekOpen: true, $_weekScoreRank: 0 });
  game.open(ViewId.PVP_ENTRANCE);
  game.run();
  expect(game.text('$_desc', 2)).toBe('50级、开服第7天起，与各服的高手一决高下');
  expect(game.text('$_desc', 3)).toBe('50级、开服第7天起，每周六、日决出最强的冠军');
});
