// Targeted recruiting (`Dx`) at the seer: the player draws from a camp that he selects, or swaps one of his heroes for
// another one of the same quality. A draw can bring several heroes, and also other items. The messages and the model
// are in `../draw`.

import { LinkType } from '../../../core/links/LinkType';
import { type Instances, register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { files } from '../../../core/resources/files';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../../framework/ui/ViewConst';
import * as skins from './skins';
import { DxZhaomuDicCVO } from './tables';
import { DxGainView } from './views/DxGainView';
import { DxZhaomuPanel } from './views/DxZhaomuPanel';
import { DxZhaomuResult } from './views/DxZhaomuResult';
import { words } from './words';

const classes = {
  tables: { f_getDxZhaomu: DxZhaomuDicCVO },
};
declare module '../../../core/registry/known' {
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.DX_ZHAOMU,
    view: DxZhaomuPanel,
    link: LinkType.$_DX_ZHAOMU,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    preload: files(
      'f_getDxPath',
      'dxzm.sheet',
      `dxzm.sheet bg_1.jpg zhuozi.png eff_back0.png eff_back1.png eff_back2.png eff_back3.jpg
      dx_zhaomu_box dx_zhaomu_eff zhaomu_eff_4_2 zhaomu_eff_5_2 dx_eff_baoza dx_eff_ball`,
    ),
  },
  { id: ViewId.DX_GAIN, view: DxGainView, data: 'f_setData', modal: ModalType_T.$_ALERT3 },
  { id: ViewId.DX_ZHAOMU_RESULT, view: DxZhaomuResult, data: 'f_setData' },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, words, views });
