// Ladders and contests between players.
import './arena';
import './entrance';
import './sanctuary';
import './teamcontest';
