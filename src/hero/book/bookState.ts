import { models } from '../../core/registry/models';

/** What the book tells of a card. Once its reward is claimed it stays so. */
export function bookState(card: number): 'claimed' | 'claimable' | 'missing' {
  const { f_hero } = models;
  if (f_hero.f_isGetHeroBook(card)) return 'claimed';
  return f_hero.f_isHaveHero(card) ? 'claimable' : 'missing';
}
