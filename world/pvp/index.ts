import type { WorldFeature } from '../WorldFeature';
import { arena } from './arena';
import { entrance } from './entrance';
import { sanctuary } from './sanctuary';
import { teamcontest } from './teamcontest';

export const pvp: readonly WorldFeature[] = [arena, entrance, sanctuary, teamcontest];
