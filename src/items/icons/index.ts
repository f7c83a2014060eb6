// Item icons with their frames, counts and marks, and rows of rewards. See README.md.

import { register } from '../../core/registry';
import * as skins from './skins';

register({ skins });
