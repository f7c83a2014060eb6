// The engine that fights a battle, the stage that shows it, its controls and results.
import './controls';
import './flow';
import './records';
import './results';
import './skills';
import './stage';
import './tutorial';
