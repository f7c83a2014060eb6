// The guild, what its members do together, and its contests.
import './auction';
import './boss';
import './core';
import './dungeon';
import './escort';
import './help';
import './programme';
import './redpackets';
import './science';
