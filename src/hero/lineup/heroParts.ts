import { FeatureSet } from '../../core/registry/FeatureSet';
import type { SkillTip } from '../screens/skills/SkillTip';
import type { HeroChangeFc } from '../screens/views/HeroChangeFc';
import type { HeroFxView } from '../screens/views/HeroFxView';
import type { HeroJibanActiveView } from '../screens/views/HeroJibanActiveView';

interface Parts {
  /** Shows a change of fighting power. */
  HeroChangeFc: typeof HeroChangeFc;
  /** Offers to share a hero. */
  HeroFxView: new () => HeroFxView;
  /** Announces a new bond: attributes that the line-up gains if enough of its heroes belong to certain camps. */
  HeroJibanActiveView: new () => HeroJibanActiveView;
  SkillTip: new () => SkillTip;
}

/**
 * Pop-ups about heroes. The models and icons that open a pop-up look it up here by its name. They cannot import its
 * class, because that class imports them.
 */
export const heroParts = new FeatureSet<Parts>({
  HeroChangeFc: 'HeroChangeFc',
  HeroFxView: 'HeroFxView',
  HeroJibanActiveView: 'HeroJibanActiveView',
  SkillTip: 'SkillTip',
});
