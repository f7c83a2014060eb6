// Scenes behind the user interface: city, field, guild and idle map, which is the scene of the idle battle.
// `SceneModel` knows the current one.

import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { MapControl } from './MapControl';
import { SceneModel } from './SceneModel';
import { SceneDicCVO } from './tables';

const classes = {
  controls: { map: MapControl },
  models: { f_getScene: SceneModel },
  tables: { f_getScene: SceneDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

/** Shows the idle map. Does nothing if it is already visible. */
function showIdleMap(): void {
  const checkPoint = GameManager.cvo.f_getCheckPoint().f_getCVO(models.$_role?.$_curBattleCheckPoint ?? 0);
  if (checkPoint?.$_sceneID !== models.f_getScene().f_sceneId) controls.map.f_showOnHook(true);
}

register({
  ...classes,
  scenes: [
    { id: ViewId.CITY_SCENE, enter: () => controls.map.f_showMain(), link: LinkType.$_HOME_VIEW },
    { id: ViewId.FIELD_SCENE, enter: () => controls.map.f_showYewai(), link: LinkType.$_YEWAI_SCENE },
    // Links to the boss of the main line lead to the idle map, because the boss button is there.
    { id: ViewId.IDLE_SCENE, enter: showIdleMap, link: [LinkType.$_HOOK_SCENE, LinkType.$_BATTLE_BOSS] },
  ],
});
