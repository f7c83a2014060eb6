// Every area of the game. Importing one brings its features: see README.md beside this file.

// These three are there before the login screen, as `main.ts` has them; all others come while the player looks at it.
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
