// Everything the player owns: item stores, icons, item tips, bag, rewards, shops and recycling.
import './bag';
import './gains';
import './icons';
import './money';
import './recycle';
import './shop';
import './stores';
import './tips';
