// List of all PvP modes. The arena building in the field opens it.

import { LinkType } from '../../core/links/LinkType';
import { register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { PvpEntranceView } from './PvpEntranceView';
import * as skins from './skins';

declare module '../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.PVP_ENTRANCE,
    view: PvpEntranceView,
    link: LinkType.$_PVP_ENTRANCE,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
] as const satisfies readonly ViewEntry[];

register({
  skins,
  views,
});
