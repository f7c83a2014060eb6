// Imports every area of the game, which registers its features. See `README.md` in this folder.

// `main.ts` also imports `core`, `login` and `platform`, because the login screen needs them. The other folders are
// loaded after the login screen has opened.
import './core';
import './login';
import './platform';
import './login/portrait';
import './login/settings';
import './activity';
import './battle';
import './charge';
import './growth';
import './guild';
import './hero';
import './home';
import './items';
import './pve';
import './pvp';
import './scene';
import './social';
import './tasks';
