// Battles: the engine that computes them, the stage that shows them, their controls and results. A combination skill
// replaces a hero's anger skill while a suitable partner fights on his side.

import './controls';
import './flow';
import './pvp';
import './records';
import './results';
import './skills';
import './stage';
import './tutorial';
