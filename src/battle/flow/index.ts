// Runs the battle on the screen, from its entry to its result. Features register their modes with `modes.register(…)`.
// A victory over the boss of a checkpoint brings its gains at once. Some checkpoints also have an award, an additional
// reward that the player claims himself.

import { type Instances, register } from '../../core/registry';
import { BattleControl } from './BattleControl';
import { BattleModel } from './BattleModel';
import './mainLine';
import * as messages from './messages';

const classes = {
  controls: { $_battle: BattleControl },
  models: { f_getBattle: BattleModel },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
}

register({ ...classes, messages });
