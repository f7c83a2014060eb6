// The scenes behind the interface, the campaign and what it earns while the player is away.
import './buildings';
import './campaign';
import './quickfight';
import './scenes';
