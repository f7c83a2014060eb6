// The seer (`Dx`): draws heroes of a chosen camp, and turns a hero into another one. `draw/` has the messages and
// state.

import { bring } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../../framework/ui/ViewConst';
import * as skins from './skins';
import { DxZhaomuDicCVO } from './tables';
import { DxGainView } from './views/DxGainView';
import { DxZhaomuPanel } from './views/DxZhaomuPanel';
import { DxZhaomuResult } from './views/DxZhaomuResult';

declare module '../../../core/registry/known' {
  interface KnownTables {
    f_getDxZhaomu: DxZhaomuDicCVO;
  }
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.DX_ZHAOMU, view: DxZhaomuPanel, level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL },
  { id: ViewId.DX_GAIN, view: DxGainView, modal: ModalType_T.$_ALERT3 },
  { id: ViewId.DX_ZHAOMU_RESULT, view: DxZhaomuResult },
] as const satisfies readonly ViewEntry[];

bring({
  tables: { f_getDxZhaomu: DxZhaomuDicCVO },
  skins,
  views,
});
