// The engine that fights a battle, the stage that shows it, its controls and results.
import './flow';
import './records';
import './skills';
import './stage';
import './tutorial';
