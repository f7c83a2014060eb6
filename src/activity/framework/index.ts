// The activity hubs: screens with a strip of entries, to which each activity brings its page by `hubTabs.bring(…)`.

import { bring } from '../../core/registry';
import { ViewId } from '../../core/ViewId';
import { ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { ActivityControl } from './ActivityControl';
import { ActivityPanel } from './ActivityPanel';
import * as skins from './skins';
import { ViewIndexDicCVO } from './tables';

declare module '../../core/registry/known' {
  interface KnownControls {
    $_activity: ActivityControl;
  }
  interface KnownTables {
    f_getViewIndex: ViewIndexDicCVO;
  }
}

bring({
  controls: { $_activity: ActivityControl },
  tables: { f_getViewIndex: ViewIndexDicCVO },
  skins,
  views: [{ id: ViewId.ACTIVITY, view: ActivityPanel, level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL }],
});
