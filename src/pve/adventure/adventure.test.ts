import { beforeEach, expect, it } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { type Game, isOpen, play } from '../../testing/play';
import type { MaoXianView } from './views/MaoXianView';

let game: Game;
beforeEach(async () => {
  game = await play({ level: 38, openDay: 1, login: false });
  growTo(game.world, game.role, 1);
  game.role.values.f_qingbao = 9000;
  game.enter();
});
const model = () => models.f_getMaoXian();

it('a mission', () => {
  console.log(models.$_role?.f_qingbao, model().$_level, model().$_maxMissionId, [...model().$_passList]);
  game.open(ViewId.MAO_XIAN_ENTER1);
  game.run(1000);
  game.tap('$_button');
  game.run(500);
  console.log(isOpen(ViewId.MAO_XIAN_CONFIRM), game.toasts());
  game.tap('$_ok');
  game.run(1500);
  console.log(game.toasts(), model().$_missionId, isOpen(ViewId.MAO_XIAN));
  console.log(game.role.adventure.run);
});
