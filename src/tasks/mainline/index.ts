import { bring } from '../../core/registry';
import { homeParts } from '../../core/upcoming';
import { MainlineTaskModel } from '../goals/MainlineTaskModel';
import { MainlineTaskHome } from './MainlineTaskHome';
import { MainlineTaskView } from './MainlineTaskView';
import * as skins from './skins';

bring({ skins });
homeParts.bring('MainlineTaskHome', () => MainlineTaskHome);
MainlineTaskModel.$_Guide = MainlineTaskView;
