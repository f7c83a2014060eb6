import { models } from '../../core/registry/models';
import type { StorageHero } from '../../items/stores/StorageHero';

/** Returns the store that holds the player's own heroes. */
export const heroStore = (): StorageHero => models.f_getItems().f_getHeroStore();
