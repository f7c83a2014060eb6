// What the player holds: stores, icons, tips, bag, gains, shops, recycling.
import './bag';
import './gains';
import './icons';
import './money';
import './recycle';
import './shop';
import './stores';
import './tips';
