// The home screen. `HomeView2` places its bars around the scene and hides them when another part needs the space.

import { GameModel } from '../../core/GameModel';
import { register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { HomeView2 } from './HomeView2';
import * as skins from './skins';
import { TopInfoView } from './TopInfoView';

declare module '../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [{ id: ViewId.TOP_INFO, view: TopInfoView, data: 'f_setData' }] as const satisfies readonly ViewEntry[];

register({ skins, views });

GameModel.makeHome = () => new HomeView2();
