// Every feature of the game. Importing one registers what its `index.ts` brings: controls, models, views, skins, tables.
import './core';
import './login';
import './platform';
