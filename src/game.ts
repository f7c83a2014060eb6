// Every area of the game. Importing one brings its features: see README.md beside this file.
import './core';
import './login';
import './platform';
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
