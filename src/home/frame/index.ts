// The home screen: `HomeView2` puts its bars around the scene and hides them when something else takes the room.

import { GameModel } from '../../core/GameModel';
import { bring } from '../../core/registry';
import { ViewId } from '../../core/ViewId';
import { HomeView2 } from './HomeView2';
import * as skins from './skins';
import { TopInfoView } from './TopInfoView';

bring({ skins, views: [{ id: ViewId.TOP_INFO, view: TopInfoView }] });

GameModel.makeHome = () => new HomeView2();
