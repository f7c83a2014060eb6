import { bring } from '../../core/registry';
import * as skins from './skins';

bring({ skins });
