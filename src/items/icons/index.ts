// Item icons with their frames, counts and marks, and rows of rewards. See README.md.
// Equipment has two levels: its level and its refinement level (`hero/equipment`).

import { register } from '../../core/registry';
import * as skins from './skins';

register({ skins });
