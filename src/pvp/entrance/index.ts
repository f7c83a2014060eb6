// The list of all fights between players, to which the building of the arena leads.

import { bring } from '../../core/registry';
import { ViewId } from '../../core/ViewId';
import { ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { PvpEntranceView } from './PvpEntranceView';
import * as skins from './skins';

bring({
  skins,
  views: [{ id: ViewId.PVP_ENTRANCE, view: PvpEntranceView, level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL }],
});
