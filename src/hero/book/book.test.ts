/*
 * Plays the hero book from a prepared role up to what the player sees and the server receives.
 * `withHeroes` sets up the known heroes, `contents` turns a camp's page into short text rows, and
 * taps on named parts move between the list and a hero's details. Where a claim is made, the tests
 * compare the screen with the role, the red dot or the received messages.
 */
import { expect, test } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { type Game, isOpen, play } from '../../testing/play';
import { HeroOneBookCMD } from '../lineup/messages';
import { BookTabId } from './bookTabs';
import { bookPage } from './views/bookPage';
import type { HeroBookCard } from './views/HeroBookCard';

/** Starts a game as a player who has had these heroes and the hero 103, and has claimed only the reward for 103. */
const withHeroes = (known: number[]) => play({ heroes: { known: [103, ...known] }, heroBook: { taken: [103] } });
/**
 * A row's content is either a header number or the table rows of its cards. Flags are added only
 * when set, so a plain row is a single text.
 */
const contents = (camp: number) =>
  bookPage(camp).rows.map(([content, isFirst, isRed]) => [
    typeof content === 'number' ? `header ${content}` : content.map((row) => row.$_card_id).join(' '),
    ...(isFirst ? ['first'] : []),
    ...(isRed ? ['red'] : []),
  ]);

test('the list of a camp begins with the heroes whose rewards are claimable', async () => {
  // The heroes are given as 201, 206, 203 but expected as 206 203 201, so the page decides the
  // order. Each one also stays in his location group and turns its header red, such as 203 under
  // header 1.
  await withHeroes([201, 206, 203]);
  // Header 0 is for claimable rewards. The other headers are values of `Hero_location_type`.
  expect(contents(2)).toEqual([
    ['header 0', 'first', 'red'],
    ['206 203 201'],
    ['header 1', 'red'],
    ['208 203'],
    ['header 2'],
    ['209 205 202'],
    ['header 4', 'red'],
    ['211 206 201'],
    ['header 5'],
    ['210 207 204'],
  ]);
  // Without claimable rewards, the first location group is the first row.
  expect(contents(1)[0]).toEqual(['header 1', 'first']);
  // Heroes without a camp appear only in the list of all camps, and main roles in no list.
  const cards = (camp: number) =>
    bookPage(camp).rows.flatMap(([content]) => (typeof content === 'number' ? [] : content));
  const has = (camp: number, card: number) => cards(camp).some((row) => row.$_card_id === card);
  expect(has(0, 402)).toBe(true);
  expect(has(3, 402)).toBe(false);
  expect(has(0, 1)).toBe(false);
});

const isRed = () => models.red.f_isRed(RedId.HERO_BOOK);
const shownName = (game: Game) => game.text('$_cardName');

test('the player browses the claimable rewards and claims one', async () => {
  const game = await withHeroes([201, 206, 203]);
  game.run(400);
  expect(isRed()).toBe(true);
  game.open(ViewId.JING_LING_BOOK);
  // Index 1 is the middle one of the claimable heroes 206, 203 and 201, so both arrows show. One
  // step to the left reaches 206, the first, where the left arrow is gone.
  game.tap('$_uiClick', 1);
  const arrows = () => [game.sees('$_toLeft'), game.sees('$_toRight')];
  expect([shownName(game), arrows()]).toEqual(['墨桩', [true, true]]);
  game.tap('$_toLeft');
  expect([shownName(game), arrows()]).toEqual(['眠鸦', [false, true]]);

  const { f_gold } = game.role.values;
  game.tap('$_getBtn');
  expect(game.server.received(HeroOneBookCMD)).toEqual([{ $_heroId: 206 }]);
  expect(game.role.values.f_gold - f_gold).toBe(Number(game.text('$_txtMoney')));
  // The claimed hero keeps his place while the details are open, so 203 is still to his right. The
  // claimable row of the list must be without him after closing.
  expect([game.sees('$_redPoint'), arrows()]).toEqual([false, [false, true]]);
  // A second claim gives nothing.
  controls.$_hero.f_getMoney(206);
  game.run(400);
  expect(game.role.values.f_gold - f_gold).toBe(Number(game.text('$_txtMoney')));

  game.tap('$_closeBtn');
  expect(contents(2)[1]).toEqual(['203 201']);
  expect(game.part<HeroBookCard>('$_uiClick')).toBeDefined();
  for (const card of [201, 203]) controls.$_hero.f_getMoney(card);
  game.run(800);
  expect(isRed()).toBe(false);
});

test('the book shows a reward as claimed if the response was lost with the connection', async () => {
  const game = await withHeroes([201]);
  game.open(ViewId.JING_LING_BOOK);
  game.tap('$_uiClick');
  // Must come before the tap, so that the connection breaks on this very claim.
  game.server.breakAfter(HeroOneBookCMD);
  game.tap('$_getBtn');
  game.run(5000);
  expect([game.sees('$_redPoint'), game.role.heroBook.taken]).toEqual([false, [103, 201]]);
  // This view has to go before the book's own close button is tapped. The only claimable hero was
  // 201, so the list must then have no claimable section.
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
  game.tap('$_closeBtn');
  expect(game.sees('可领取奖励')).toBe(false);
});

test('the book gives no reward for a hero that the player has never had', async () => {
  const game = await withHeroes([]);
  const row = GameManager.cvo.f_getCardHeroBook().f_getCVO(210);
  // Passes the same arguments as a tapped card, but without the tap no list of claimable heroes is
  // set up for the arrows.
  game.open(ViewId.HERO_BOOK_INFO, row, null, true);
  game.tap('$_getBtn');
  expect([game.toasts(), game.server.received(HeroOneBookCMD)]).toEqual([['获得该英雄后，就能领取这份奖励'], []]);
  expect([game.sees('$_toLeft'), game.sees('$_toRight')]).toEqual([false, false]);
});

test('closing the details of a hero returns to the hero book', async () => {
  const game = await withHeroes([201]);
  // Two screens can show the hero book, so both are checked: closing must lead back to the one
  // that was opened.
  const books = () => [ViewId.HERO_BOOK, ViewId.JING_LING_BOOK].map((book) => isOpen(book));
  game.open(ViewId.HERO_BOOK);
  game.tap('$_uiClick', 1);
  game.tap('$_closeBtn');
  expect(books()).toEqual([true, false]);
});

test('a link to a locked collection opens the hero book instead', async () => {
  const game = await withHeroes([201]);
  // Asks for tab 1. A visible hero card proves that the page of tab 2 is shown instead.
  game.open(ViewId.JING_LING_BOOK, BookTabId.SPIRITS);
  game.run(400);
  expect(game.part<HeroBookCard>('$_uiClick').visible).toBe(true);
});
