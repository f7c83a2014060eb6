// What the player holds: stores, icons, tips, bag, gains, shops, recycling.
import './money';
import './stores';
