import { models } from '../../core/registry/models';
import type { StorageHero } from '../../items/stores/StorageHero';

/** Where the player's own heroes lie. */
export const heroStore = (): StorageHero => models.f_getItems().f_getHeroStore();
