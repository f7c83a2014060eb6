// Dungeons, adventures, bosses and trials.
import './adventure';
import './adventure/memory';
import './adventure/menus';
import './adventure/sweets';
import './babyboss';
import './campdun';
import './campstamps';
import './crawl';
import './dragoncave';
import './dreamboss';
import './dungeon';
import './herotrial';
import './sealmap';
import './trial';
import './warcollege';
import './worldboss';
