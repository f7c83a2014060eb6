// Camp stamps (`Longyin`): one for each of the three camps, and one for heroes without a camp, such as the main role.
// When the player upgrades a stamp, its heroes become stronger and learn skills.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { CampStampModel } from './CampStampModel';
import * as messages from './messages';
import * as skins from './skins';
import { CampStampLevDicCVO, CampStampPhaseDicCVO, CampStampSkillDicCVO } from './tables';
import { CampStampSkillView } from './views/CampStampSkillView';
import { CampStampView } from './views/CampStampView';

const classes = {
  models: { f_getCampStamp: CampStampModel },
  tables: {
    f_getCampStLev: CampStampLevDicCVO,
    f_getCampStSkill: CampStampSkillDicCVO,
    f_getCampStPhase: CampStampPhaseDicCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.CAMP_STAMP,
    view: CampStampView,
    link: LinkType.$_CAMP_STAMP,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.CAMP_STAMP_SKILL, view: CampStampSkillView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
