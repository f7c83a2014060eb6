// Scenes behind the user interface, the campaign, and quick fights.
import './buildings';
import './campaign';
import './quickfight';
import './scenes';
