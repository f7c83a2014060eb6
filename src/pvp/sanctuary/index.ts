// Sanctuaries (`ShengDian`): a player who beats the boss of a sanctuary holds it and has its title until another player
// beats the boss. Before a fight, the player can make the boss stronger, so that others beat it less easily afterwards.
// The arena rank decides for which sanctuaries a player can fight.

import { OpenCVO } from '../../core/config/OpenCVO';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import './battle';
import * as messages from './messages';
import { ShengDianControl } from './ShengDianControl';
import { ShengDianModel } from './ShengDianModel';
import * as skins from './skins';
import { ShengDianDefDicCVO, ShengDianDictCvo } from './tables';
import { ShengDianBossView } from './views/ShengDianBossView';
import { ShengDianPanel } from './views/ShengDianPanel';
import { ShengDianRecView } from './views/ShengDianRecView';
import { words } from './words';

/** State of the sanctuaries for the hints above the arena building. */
interface SanctuaryTips {
  /** True if another player has taken the player's sanctuary. */
  readonly isLost: boolean;
  /** True if the player holds no sanctuary, and has either lost one or reached the arena rank to fight for one. */
  readonly canFight: boolean;
}
const classes = {
  controls: { $_shengDian: ShengDianControl },
  models: { f_getShenDian: ShengDianModel },
  tables: { f_getShengDian: ShengDianDictCvo, f_getShengDianDef: ShengDianDefDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownParts {
    sanctuaryTips: SanctuaryTips;
  }
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.SANCTUARY,
    view: ShengDianPanel,
    link: LinkType.$_SHENGDIAN,
    rule: OpenCVO.$_SHENGDIAN,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.SHENG_DIAN_BOSS, view: ShengDianBossView, modal: ModalType_T.$_ALERT1, level: ViewLevel_T.$_VIEW4 },
  { id: ViewId.SHENG_DIAN_REC, view: ShengDianRecView, modal: ModalType_T.$_ALERT2 },
] as const satisfies readonly ViewEntry[];

register({
  ...classes,
  parts: {
    sanctuaryTips: {
      get isLost() {
        return models.f_getShenDian().f_ShowShengDianBeiQiangTip();
      },
      get canFight() {
        return models.f_getShenDian().f_ShowShengDianBattleTip();
      },
    },
  },
  messages,
  skins,
  words,
  views,
});
