// Dungeons, adventures, bosses and trials.
import './campdun';
import './campstamps';
import './dungeon';
