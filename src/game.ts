// Every feature of the game. Importing one registers what its `index.ts` brings: controls, models, views, skins, tables.
// The classes of a new one take the place of what `core/upcoming` says of them, also in the lists of known ones in
// `core/ControlManager.ts`, `core/models.ts` and `core/config/tables.ts`.
import './core';
import './login';
import './platform';
