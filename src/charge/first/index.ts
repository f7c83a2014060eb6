// The offer for the first recharge (`Chaozhishouchong`, `Czsc`): a player who has recharged a certain amount can claim
// three rewards, which unlock on server days 1, 2 and 3. There are three such amounts, called tiers, with their own
// rewards.

import { activities } from '../../activity/framework/activities';
import { OpenCVO } from '../../core/config/OpenCVO';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T } from '../../framework/ui/ViewConst';
import { GuideConst } from '../../home/guide/GuideConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { ChaozhishouchongControl } from './ChaozhishouchongControl';
import { ChaozhishouchongModel } from './ChaozhishouchongModel';
import * as messages from './messages';
import * as skins from './skins';
import { ChaozhiShouchongDicCVO } from './tables';
import { ChaozhishouchongView } from './views/ChaozhishouchongView';

const classes = {
  controls: { $_chaozhishouchong: ChaozhishouchongControl },
  models: { f_getChaozhishouchong: ChaozhishouchongModel },
  tables: { f_getChaozhishouchong: ChaozhiShouchongDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.CHAOZHISHOUCHONG,
    view: ChaozhishouchongView,
    link: LinkType.$_CHAOZHI_SHOUCHONG,
    rule: OpenCVO.FIRST_CHARGE,
    modal: ModalType_T.$_ALERT1,
    level: ViewLevel_T.$_VIEW4,
  },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

// The server decides whether the icon shows.
activities.register({
  icon: {
    id: DailyActivityId.$_CHAOZHISHOUCHONG,
    red: RedId.FIRST_CHARGE,
    glows: () => models.f_getChaozhishouchong().f_showAni,
    isRecommended: () => models.f_getChaozhishouchong().f_tuijian,
    guide: { step: GuideConst.$_TYPE_HOME_FIRST_CHARGE },
  },
});
