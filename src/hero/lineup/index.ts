// The line-up: which hero stands at which position, and all requests about heroes. The screens are in `hero/screens/`.
// A combination skill replaces a hero's anger skill while a suitable partner fights on his side. Awakening levels
// belong to a battle position and strengthen the hero who stands there.

import { type Instances, register } from '../../core/registry';
import { HeroControl } from './HeroControl';
import { HeroModel } from './HeroModel';
import { HeroOtherModel } from './HeroOtherModel';
import * as messages from './messages';
import { BianduiDicCVO, JibanDicCVO } from './tables';

const classes = {
  controls: { $_hero: HeroControl },
  models: { f_hero: HeroModel, f_heroOther: HeroOtherModel },
  tables: { f_getBiandui: BianduiDicCVO, f_getJiban: JibanDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages });
