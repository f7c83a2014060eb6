// The campaign, quick fights, and the scenes behind the user interface.
import './buildings';
import './campaign';
import './quickfight';
import './scenes';
