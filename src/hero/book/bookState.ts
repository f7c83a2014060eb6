import { models } from '../../core/registry/models';

/** Returns the state of a card's reward in the hero book. It is `missing` until the player has had the hero. */
export function bookState(card: number): 'claimed' | 'claimable' | 'missing' {
  const { f_hero } = models;
  if (f_hero.f_isGetHeroBook(card)) return 'claimed';
  return f_hero.f_isHaveHero(card) ? 'claimable' : 'missing';
}
