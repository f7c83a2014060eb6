// Recruiting (`Zhaomu`): the player draws one or ten heroes from a pool. The reveal shows the good ones one after the
// other, then a result screen lists all of them. The quality of a drawn hero has a letter (C to SSS) and a colour: A is
// purple, S is orange.
//
// Most draws add to a score. A score box is a reward for reaching a certain score.

import { LinkType } from '../../../core/links/LinkType';
import { type Instances, register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { files } from '../../../core/resources/files';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../../framework/ui/ViewConst';
import { shareZhaomuResultView } from '../../../platform/share/views/ShareZhaomuResultView';
import * as messages from './messages';
import * as skins from './skins';
import { ZhaomuDictCVO } from './tables';
import { ZhaomuBigCard } from './views/ZhaomuBigCard';
import { ZhaomuCampSelect } from './views/ZhaomuCampSelect';
import { ZhaomuOneResult } from './views/ZhaomuOneResult';
import { ZhaomuResultView } from './views/ZhaomuResultView';
import { ZhaomuSureTips } from './views/ZhaomuSureTips';
import { ZhaomuTenResult } from './views/ZhaomuTenResult';
import { ZhaomuView } from './views/ZhaomuView';
import { words } from './words';
import { ZhaomuControl } from './ZhaomuControl';
import { ZhaomuModel } from './ZhaomuModel';

const classes = {
  controls: { $_zhaomu: ZhaomuControl },
  models: { f_zhaomu: ZhaomuModel },
  tables: { f_getZhaomu: ZhaomuDictCVO },
};
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.ZHAOMU,
    view: ZhaomuView,
    link: LinkType.$_ZHAOMU_VIEW,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    preload: files(
      'f_getZhaomuPath',
      'beijing_low.jpg',
      `beijing.jpg zhaomu_eff_new1 beijing2.jpg zhaomu_eff_new2 zhaomu_eff_4_2 zhaomu_eff_5_2
      beijing_star5.jpg beijing_star6.jpg fazhen_star5_1.png fazhen_star5_2.png beijing_star4.jpg fazhen_star4.png`,
    ),
  },
  { id: ViewId.ZHAOMU_CAMP_SELECT, view: ZhaomuCampSelect, data: 'f_setData', modal: ModalType_T.$_ALERT2 },
  { id: ViewId.ZHAOMU_SURE_TIPS, view: ZhaomuSureTips, data: 'f_setData', modal: ModalType_T.$_ALERT1 },
  { id: ViewId.ZHAOMU_RESULT, view: ZhaomuResultView, data: 'f_setData' },
  { id: ViewId.ZHAOMU_ONE_RESULT, view: ZhaomuOneResult, data: 'f_setData', level: ViewLevel_T.$_VIEW4 },
  { id: ViewId.ZHAOMU_TEN_RESULT, view: ZhaomuTenResult, data: 'f_setData', level: ViewLevel_T.$_VIEW4 },
  { id: ViewId.ZHAOMU_BIG_CARD, view: ZhaomuBigCard, data: 'f_setData', modal: ModalType_T.$_TIP },
  { id: ViewId.SHARE_ZHAOMU_RESULT, view: shareZhaomuResultView(ZhaomuResultView), data: 'f_setData' },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });
