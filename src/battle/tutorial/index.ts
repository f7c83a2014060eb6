// Battles that follow a script, such as the first battle of a new player. The portraits at the bottom of the screen are
// called hero cards. The player taps one to use the hero's anger skill.

import { guideMode } from '../flow/mainLine';
import { modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';
import { TutorialFlow } from './TutorialFlow';

modes.register(SceneType.$_GUIDE, { ...guideMode, flow: TutorialFlow });
