import { core } from './core';
import { login } from './login';
import { portrait } from './login/portrait';
import { settings } from './login/settings';
import { platform } from './platform';
import { share } from './platform/share';
import type { WorldFeature } from './WorldFeature';

/** Every feature of the world, in the order in which a role gets its parts: the one list that a new one joins. */
export const features: readonly WorldFeature[] = [core, login, portrait, settings, share, platform];
