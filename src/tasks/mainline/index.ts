// Main-line tasks, such as passing a checkpoint or raising a hero's level. The player does them one after the other.
// The home screen shows the current task and leads the player to its target, such as a button. The model is in
// `tasks/goals`.

import { register } from '../../core/registry';
import { homeParts } from '../../home/frame/homeParts';
import { MainlineTaskModel } from '../goals/MainlineTaskModel';
import { MainlineTaskHome } from './MainlineTaskHome';
import { MainlineTaskView } from './MainlineTaskView';
import * as skins from './skins';

register({ skins });
homeParts.register('MainlineTaskHome', () => MainlineTaskHome);
MainlineTaskModel.$_Guide = MainlineTaskView;
