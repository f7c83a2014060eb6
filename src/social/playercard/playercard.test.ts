import { beforeEach, expect, it, vi } from 'vitest';
import { players } from '../../../world/core/players';
import { ArenaHeroCombat } from '../../battle/pvp/ArenaHeroCombat';
import { ArenaCombatResultCMD } from '../../battle/pvp/messages';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { openPlayerCard } from '../../login/portrait/player';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { ArenaLookRole, LookContext } from './ArenaLookRole';
import { ArenaLookDetailCMD } from './messages';

const BUTTONS = ['$_addFriend', '$_chat', '$_spar', '$_black'];
let game: Game;
const newHero = () => new ArenaHeroCombat({ $_heroBase: 103, $_pos: 2, $_lev: 5, $_attrs: [[2, 100]] });
const other = () => players(game.world, game.role)[20];
const shown = () => BUTTONS.filter((name) => game.sees(name));
const active = () => BUTTONS.filter((name) => game.part<{ back: string }>(name).back !== Pic.BUTTON_GREY);
function look(id: number, context: number): void {
  openPlayerCard({ id }, context);
  game.run();
}

beforeEach(async () => {
  game = await play({ level: 29 });
});

it("shows a player's name, level and guild, and his heroes with their equipment", () => {
  const { id, name, level, guildName } = other();
  look(id, LookContext.RIVALS);
  expect(game.text('$_text').split('\n')).toEqual([name, `等级：${level}`, `公会：${guildName}`]);
  game.tap('$_iconBack', 2);
  const team = GameManager.$_model.f_heroOther;
  expect(isOpen(ViewId.HERO_VIEW_OTHER)).toBe(true);
  expect(team.$_name).toBe(name);
  expect(team.f_getEqmItem(2, 1)?.f_isEqm()).toBe(true);
  expect(team.$_heroList).toHaveLength(5);
  expect(team.$_showPos).toBe(2);
  // The player card closes while the hero screen is open, and then opens again.
  expect(isOpen(ViewId.ARENA_LOOK_ROLE)).toBe(false);
  game.close(ViewId.HERO_VIEW_OTHER, { back: true });
  game.run();
  expect(game.text('$_text')).toContain(name);
});

it('the buttons of a player card depend on where it was opened', () => {
  const isFriend = vi.spyOn(models.f_getFriend(), 'f_isFriend').mockReturnValue(false);
  look(other().id, LookContext.RIVALS);
  expect([shown(), active()]).toEqual([BUTTONS, ['$_addFriend', '$_black']]);
  // The buttons also change if the card is opened again from another place while it is still open.
  isFriend.mockReturnValue(true);
  look(other().id, LookContext.FRIENDS);
  expect([shown(), active().slice(0, 1)]).toEqual([['$_addFriend', '$_chat', '$_black'], ['$_chat']]);
  look(other().id, LookContext.CHAT);
  expect(shown()).toEqual([]);
  look(game.role.id, LookContext.RIVALS);
  expect(shown()).toEqual([]);
});

it('offers a chat as soon as the other player accepts the friend request', () => {
  look(other().id, LookContext.RIVALS);
  game.tap('$_addFriend');
  expect([game.toasts(), active()]).toEqual([['好友申请已发出，等待对方通过'], ['$_addFriend', '$_black']]);
  game.run(12_000);
  expect(active()).toEqual(['$_chat', '$_black']);
});

it('shows the heroes of a robot (an opponent without an account) and sends no request', () => {
  const hero = newHero();
  const spirit = new ArenaHeroCombat({ $_heroBase: 1, $_pos: 6 });
  const card = new ArenaLookRole({ $_rid: 7, $_name: '木人', $_lev: 9, $_heroCombats: [hero, spirit] });
  controls.$_arena.f_onShowLook(card);
  game.run();
  expect([shown(), card.heroes]).toEqual([[], [hero]]);
  card.f_lookupDetail(hero);
  game.run();
  const team = GameManager.$_model.f_heroOther;
  expect(team.$_name).toBe('木人');
  expect(team.$_showPos).toBe(1);
  expect(isOpen(ViewId.HERO_VIEW_OTHER)).toBe(true);
  expect(game.server.received(ArenaLookDetailCMD)).toEqual([]);
});

it('does not report practice fights to the server', () => {
  const card = new ArenaLookRole({ $_rid: other().id, $_name: '木人', $_heroCombats: [newHero()] });
  expect(card.f_isCanQiecuo()).toBe(true);
  card.f_qiecuo();
  fightOut(game, 'own');
  game.run();
  expect([isOpen(ViewId.GAME_OVER_WIN), game.server.received(ArenaCombatResultCMD)]).toEqual([true, []]);
});
