import { admin } from './admin';
import type { Feature } from './GameServer';
import { login } from './login';
import { portraits } from './portraits';
import { settings } from './settings';
import { share } from './share';
import { system } from './system';

/** The server side of every feature. */
export const features: readonly Feature[] = [system, login, portraits, settings, share, admin];
