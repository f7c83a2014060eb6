import { FeatureSet } from '../../core/registry/FeatureSet';
import type { SkillTip } from '../screens/skills/SkillTip';
import type { HeroChangeFc } from '../screens/views/HeroChangeFc';
import type { HeroFxView } from '../screens/views/HeroFxView';
import type { HeroJibanActiveView } from '../screens/views/HeroJibanActiveView';

interface Parts {
  /** What a change of fighting power shows. */
  HeroChangeFc: typeof HeroChangeFc;
  /** Offers to share a hero. */
  HeroFxView: new () => HeroFxView;
  /** Tells of a bond that works from now on. */
  HeroJibanActiveView: new () => HeroJibanActiveView;
  SkillTip: new () => SkillTip;
}

/** What pops up about heroes. These views ask the models and icons that open them, which so know them by name only. */
export const heroParts = new FeatureSet<Parts>({
  HeroChangeFc: 'HeroChangeFc',
  HeroFxView: 'HeroFxView',
  HeroJibanActiveView: 'HeroJibanActiveView',
  SkillTip: 'SkillTip',
});
