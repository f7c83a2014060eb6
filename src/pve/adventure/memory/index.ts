// The memory board of the adventure: a mission in which the player turns over cards to find pairs

import { register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ViewLevel_T, ViewSizeType_T } from '../../../framework/ui/ViewConst';
import * as skins from './skins';
import { MaoXianView2 } from './views/MaoXianView2';

declare module '../../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const { mxwfCardBoardSkin } = skins;
const views = [
  { id: ViewId.MAO_XIAN2, view: MaoXianView2, level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL },
] as const satisfies readonly ViewEntry[];

register({
  skins: { mxwfCardBoardSkin },
  views,
});
