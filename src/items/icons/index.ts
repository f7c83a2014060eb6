// Item icons with their frames, counts and marks, and rows of rewards. See README.md.

import { bring } from '../../core/registry';
import * as skins from './skins';

bring({ skins });
