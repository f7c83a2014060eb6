import { beforeEach, expect, it } from 'vitest';
import { hours } from '../../../world/content/calendar';
import { guildId } from '../../../world/content/people';
import { enterGuild, type Guild, guildAt } from '../../../world/guild/core/guilds';
import { caravanOf, roadOf } from '../../../world/guild/escort/road';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { type Game, isOpen, play } from '../../testing/play';

const REACTION = 800;
let game: Game;
const model = () => models.f_getGTrade();

beforeEach(async () => {
  game = await play({ level: 60, openDay: 7, login: false });
  const guild = guildAt(game.world, guildId(game.role.server, 4), 7) as Guild;
  enterGuild(game.world, guild, game.role.id);
  game.enter();
  game.run(REACTION);
});

it('opens', () => {
  expect([hours(game.world, 'escort').isOpen, model().$_isLive, model().$_isRunning]).toEqual([true, true, false]);
  game.open(ViewId.G_TRADE);
  game.run(REACTION);
  expect(isOpen(ViewId.G_TRADE)).toBe(true);
  game.tap('$_imgStart');
  game.run(REACTION);
  game.tap('$_imgGo');
  game.run(REACTION);
  expect([caravanOf(game.world, game.role)?.cart, model().$_isRunning, game.toasts()]).toEqual([1, true, []]);
  expect(roadOf(game.world, game.role.server).caravans.length).toBe(13);
  expect(controls.get('$_gTrade')).toBeTruthy();
});
