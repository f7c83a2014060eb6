// Battles: the engine that computes them, the stage that shows them, their controls and results.
import './controls';
import './flow';
import './records';
import './results';
import './skills';
import './stage';
import './tutorial';
