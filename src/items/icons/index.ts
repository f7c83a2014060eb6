// Icons of items, with their frames, counts and marks, and rows of rewards: see README.md.

import { bring } from '../../core/registry';
import * as skins from './skins';

bring({ skins });
