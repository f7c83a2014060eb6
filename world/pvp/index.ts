import type { WorldFeature } from '../WorldFeature';
import { arena } from './arena';
import { entrance } from './entrance';
import { sanctuary } from './sanctuary';

export const pvp: readonly WorldFeature[] = [arena, entrance, sanctuary];
