// The campaign, quick fights (which immediately bring idle income), and the scenes behind the user interface.
import './buildings';
import './campaign';
import './quickfight';
import './scenes';
