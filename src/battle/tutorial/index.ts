// Battles that follow a script, such as the first battle of a new player.

import { guideMode } from '../flow/mainLine';
import { modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';
import { TutorialFlow } from './TutorialFlow';

modes.register(SceneType.$_GUIDE, { ...guideMode, flow: TutorialFlow });
