// The guild, what its members do together, and its contests.
import './core';
import './programme';
