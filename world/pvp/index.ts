import type { WorldFeature } from '../WorldFeature';
import { arena } from './arena';
import { championship } from './championship';
import { crossladder } from './crossladder';
import { entrance } from './entrance';
import { sanctuary } from './sanctuary';
import { teamcontest } from './teamcontest';

export const pvp: readonly WorldFeature[] = [arena, championship, crossladder, entrance, sanctuary, teamcontest];
