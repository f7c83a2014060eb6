import { GameManager } from '../../core/GameManager';
import type { StorageHero } from '../../items/stores/StorageHero';

/** Where the player's own heroes lie. */
export const heroStore = (): StorageHero => GameManager.$_model.f_getItems().f_getHeroStore();
