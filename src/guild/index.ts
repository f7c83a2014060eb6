// The guild, the activities of its members, and contests between guilds.
import './auction';
import './boss';
import './core';
import './dungeon';
import './escort';
import './guard';
import './help';
import './mining';
import './programme';
import './redpackets';
import './science';
import './strongholds';
import './war';
