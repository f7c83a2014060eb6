// Fights against other players, in all modes: the line-ups in messages (`ArenaHeroCombat`), the fight
// (`ArenaCombatInfo`), and the messages that start it and report its result.

import { register } from '../../core/registry';
import * as messages from './messages';

register({ messages });
