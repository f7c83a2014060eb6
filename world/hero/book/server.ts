/*
 * Pays gold once for each hero that a role knows and that has a page in the book. The claimed ids
 * are kept in `role.heroBook.taken`, which the client receives on entry and which each successful
 * claim extends.
 */
import { HeroAllBookCMD, HeroOneBookCMD } from '../../../src/hero/lineup/messages';
import { Refusal } from '../../core/errorCodes';
import { reward } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import { book } from '../cards/tables';

declare module '../../server/World' {
  interface Role {
    heroBook: {
      /** Card ids whose reward the role has claimed. */
      taken: number[];
    };
  }
}

export const heroBookServer: Feature = (server) => {
  const { rolePart, onEnter, onGrowTo, answer, push } = server;
  rolePart('heroBook', () => ({ taken: [] }));
  // Test roles have claimed the rewards for all heroes except the last four.
  onGrowTo((role) => {
    // Of ten known heroes, the first six count as claimed; of four or fewer, none. `slice` also
    // makes a copy, so that later claims, which push into `taken`, leave `known` unchanged.
    role.heroBook.taken = role.heroes.known.slice(0, -4);
  });
  onEnter((role) => push(HeroAllBookCMD, { $_cards: role.heroBook.taken }, role));

  answer(HeroOneBookCMD, (role, { $_heroId }) => {
    const page = book.rows.find(({ $_card_id }) => $_card_id === $_heroId);
    const { taken } = role.heroBook;
    if (taken.includes($_heroId)) return Refusal.CLAIMED;
    if (!page || !role.heroes.known.includes($_heroId)) return Refusal.NOT_DONE;
    taken.push($_heroId);
    reward(server, role, `gold,${page.$_money}`);
    return { $_heroId };
  });

  server.onCollect('claim', ({ role, ask }) => {
    for (const $_heroId of role.heroes.known) ask(HeroOneBookCMD, { $_heroId });
  });
};
