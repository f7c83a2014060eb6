// Shows the main-line task on the home screen and leads the player to its target. Its model is in `goals/`.

import { register } from '../../core/registry';
import { homeParts } from '../../home/frame/homeParts';
import { MainlineTaskModel } from '../goals/MainlineTaskModel';
import { MainlineTaskHome } from './MainlineTaskHome';
import { MainlineTaskView } from './MainlineTaskView';
import * as skins from './skins';

register({ skins });
homeParts.register('MainlineTaskHome', () => MainlineTaskHome);
MainlineTaskModel.$_Guide = MainlineTaskView;
