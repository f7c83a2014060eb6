// The war college: players summon teachers, which are bosses, and invite others to fight them. Everyone who has fought
// a teacher gets a reward when it is defeated. Teachers have grades from 1 to 6; the higher grades are called elite.
// Each fight also brings points for the weekly ranking, whose rewards come by mail. A double attack costs more tickets
// and brings twice the rewards and points.

import { OpenCVO } from '../../core/config/OpenCVO';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { files } from '../../core/resources/files';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import * as skins from './skins';
import {
  WarCollegeConstDicCVO,
  WarCollegeRankDicCVO,
  WarCollegeStarDicCVO,
  WarCollegeTaskDicCVO,
  WarSummonDicCVO,
  WarSummonInfoDicCVO,
} from './tables';
import { WarCollegePanel } from './views/WarCollegePanel';
import { WarCollegeRankPanel } from './views/WarCollegeRankPanel';
import { WarCollegeControl } from './WarCollegeControl';
import { WarCollegeModel } from './WarCollegeModel';
import { words } from './words';

const classes = {
  controls: { $_warCollege: WarCollegeControl },
  models: { f_getWarCollege: WarCollegeModel },
  tables: {
    f_getWarCollegeConst: WarCollegeConstDicCVO,
    f_getWarCollegeSummon: WarSummonDicCVO,
    f_getWarCollegeSummonInfo: WarSummonInfoDicCVO,
    f_getWarCollegeTask: WarCollegeTaskDicCVO,
    WarCollegeRankDicCVO,
    f_getWarCollegeStar: WarCollegeStarDicCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.WAR_COLLEGE,
    view: WarCollegePanel,
    link: LinkType.$_WAR_COLLEGE,
    rule: OpenCVO.$_WarCollege,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    preload: files(
      'f_getWarCollege',
      'bg.jpg',
      'bg.jpg bg1.png summon_blue.jpg summon_red.jpg zzxy_door_blue zzxy_door_red',
    ),
  },
  { id: ViewId.WAR_COLLEGE_RANK, view: WarCollegeRankPanel, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });
