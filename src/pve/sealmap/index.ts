// The seal map (`Fyyw`; in its tables `Ffyw`). Monsters guard places on a map, which are called points. The first
// player who attacks a point holds it, even if some of its monsters are still alive. He gets the reward of the point
// when he has held it long enough, or when he has sealed (beaten) all its monsters. Until then, other players can take
// the point from him.
//
// A player has a limited number of challenges each day. A challenge is used up when he gets the reward of a point, or
// when he attacks another player and loses.

import './battle';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { FyywControl } from './FyywControl';
import { FyywModel } from './FyywModel';
import * as messages from './messages';
import * as skins from './skins';
import { FfywDictCVO } from './tables';
import { FyywChallengeView } from './views/FyywChallengeView';
import { FyywMapView } from './views/FyywMapView';
import { FyywShowView } from './views/FyywShowView';

const classes = {
  controls: { $_fyyw: FyywControl },
  models: { f_getFyyw: FyywModel },
  tables: { f_getFyyw: FfywDictCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const modal = ModalType_T.$_ALERT1;
const views = [
  {
    id: ViewId.FYYW_MAP,
    view: FyywMapView,
    link: LinkType.$_FYYW,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.FYYW_CHALLENGE, view: FyywChallengeView, modal },
  { id: ViewId.FYYW_SHOW, view: FyywShowView, data: 'f_setData', modal },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
