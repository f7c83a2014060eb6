// The battle on the screen: how each mode begins one, and what happens when it ends.

import { register } from '../../core/registry';
import { BattleControl } from './BattleControl';
import { BattleModel } from './BattleModel';
import './mainLine';
import * as messages from './messages';
import { words } from './words';

declare module '../../core/registry/known' {
  interface KnownControls {
    $_battle: BattleControl;
  }
  interface KnownModels {
    f_getBattle: BattleModel;
  }
  interface KnownWords extends Readonly<typeof words> {}
}

register({ controls: { $_battle: BattleControl }, models: { f_getBattle: BattleModel }, messages, words });
