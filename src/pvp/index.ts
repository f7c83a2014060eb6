// Ladders and contests between players.
import './arena';
import './championship';
import './crossladder';
import './entrance';
import './sanctuary';
import './teamcontest';
