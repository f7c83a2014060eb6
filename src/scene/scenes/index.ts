// The scenes behind the interface: city, field, guild, the idle map. `SceneModel` knows which one shows.

import { bring } from '../../core/registry';
import { MapControl } from './MapControl';
import { SceneModel } from './SceneModel';
import { SceneDicCVO } from './tables';

declare module '../../core/registry/known' {
  interface KnownControls {
    map: MapControl;
  }
  interface KnownModels {
    f_getScene: SceneModel;
  }
  interface KnownTables {
    f_getScene: SceneDicCVO;
  }
}

bring({ controls: { map: MapControl }, models: { f_getScene: SceneModel }, tables: { f_getScene: SceneDicCVO } });
