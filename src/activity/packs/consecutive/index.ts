// Consecutive packs (`Lianchl`): one pack per day, and rewards for the number of packs bought. Opened by an icon on the
// home screen. The window of the packs shows the next reward. Around the reward is a ring with a picture for each day.

import { LinkType } from '../../../core/links/LinkType';
import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { activities } from '../../framework/activities';
import { LianchlControl } from './LianchlControl';
import { LianchlModel } from './LianchlModel';
import * as messages from './messages';
import * as skins from './skins';
import { LchlDicCVO, LianchongExtraDicCVO } from './tables';
import { LianchlShowView } from './views/LianchlShowView';
import { LianchlView } from './views/LianchlView';
import { words } from './words';

const classes = {
  controls: { $_lianchl: LianchlControl },
  models: { f_getLianchl: LianchlModel },
  tables: { f_getLCHL: LchlDicCVO, f_getlianchongextra: LianchongExtraDicCVO },
};
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  { id: ViewId.LIANCHL, view: LianchlView, link: LinkType.$_LCHL, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.LIANCHL_SHOW, view: LianchlShowView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });

activities.register({
  runs: () => models.f_getLianchl().f_runs,
  icon: {
    id: DailyActivityId.$_LCHL,
    view: ViewId.LIANCHL,
    red: RedId.DAILY_PURCHASE,
    glows: () => models.f_getLianchl().ani,
  },
});
