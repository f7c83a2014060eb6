import { beforeEach, expect, it, vi } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { type Game, play } from '../../testing/play';
import { BattleMainDunCMD } from '../flow/messages';

let game: Game;
const checkPoint = {
  ...{ id: 1, $_name: '', $_nextID: 2, $_sceneID: 21, $_monsters: [], $_bossIDs: [], $_time: 0, $_challengeTime: 0 },
  ...{ $_infoShow: false, $_story: [] },
  ...{ $_gains: [], $_canNextFight: true, $_ling: 0, $_pointType: 1, $_ishow: 0, $_destext: '' },
};
const model = () => GameManager.$_model.f_getBattle();
const control = () => GameManager.$_control.$_battle;

beforeEach(async () => {
  game = await play();
  game.allow(/viewID:|battle_/);
  // The idle map, to which the first victory leads, is yet to come.
  vi.spyOn(GameManager.$_control.map, 'f_showOnHook').mockImplementation(() => {});
});

it('the first battle shows what a hero can become, and is won by whoever only watches', () => {
  const begun = model().$_battlePassTime;
  GameManager.$_control.map.f_showGuideBattle(1, checkPoint);
  game.runUntil(() => !!control().f_guide?.isRunning, 'the script runs');
  const seen: string[] = [];
  while (!game.server.got(BattleMainDunCMD).length) {
    game.run(500);
    const units = control().f_objectList;
    const of = (
      side: readonly {
        $_cardId: number;
        f_hp: number;
        f_anger: number;
        x: number;
        y: number;
        f_getAction(): string;
      }[] = [],
    ) => side.map((u) => `${u.$_cardId}:${u.f_hp}/${u.f_anger}@${Math.round(u.x)} ${u.f_getAction()}`).join(' ');
    seen.push(`${model().$_guideIndex1} ${of(units?.f_selfObjects)} | ${of(units?.f_otherObjects)}`);
  }
  console.log(begun, model().$_battlePassTime, seen.join('\n'));
  expect(game.server.got(BattleMainDunCMD)).toEqual([{ $_isWin: true }]);
});
