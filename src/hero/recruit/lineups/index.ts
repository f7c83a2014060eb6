// Recommended line-ups (`TuijianTeam`), with a reward for each of their heroes that the player has got.

import { bring } from '../../../core/registry';
import { ViewId } from '../../../core/ViewId';
import { ViewLevel_T, ViewSizeType_T } from '../../../framework/ui/ViewConst';
import * as skins from './skins';
import { TuijianTeamModel } from './TuijianTeamModel';
import { TuijianTeamDicCVO } from './tables';
import { TuijianTeamView } from './views/TuijianTeamView';
import { TuijianTeamView2 } from './views/TuijianTeamView2';

declare module '../../../core/registry/known' {
  interface KnownModels {
    f_getTuijianTeam: TuijianTeamModel;
  }
  interface KnownTables {
    f_getTuijianTeam: TuijianTeamDicCVO;
  }
}

const full = { level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL };
bring({
  models: { f_getTuijianTeam: TuijianTeamModel },
  tables: { f_getTuijianTeam: TuijianTeamDicCVO },
  skins,
  views: [
    { id: ViewId.TUIJIAN_TEAM, view: TuijianTeamView, ...full },
    { id: ViewId.TUIJIAN_TEAM2, view: TuijianTeamView2, ...full },
  ],
});
