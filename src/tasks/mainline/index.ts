// The task of the main line as the home screen shows it, and the pointer that leads there. `goals/` has its state.

import { bring } from '../../core/registry';
import { homeParts } from '../../home/frame/homeParts';
import { MainlineTaskModel } from '../goals/MainlineTaskModel';
import { MainlineTaskHome } from './MainlineTaskHome';
import { MainlineTaskView } from './MainlineTaskView';
import * as skins from './skins';

bring({ skins });
homeParts.bring('MainlineTaskHome', () => MainlineTaskHome);
MainlineTaskModel.$_Guide = MainlineTaskView;
