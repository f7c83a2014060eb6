import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import type { Table } from '../registry/tables';

export interface MapControl extends BaseControl_T {
  f_showMain(force?: boolean, setSceneView?: boolean): void;
  f_showYewai(): void;
  f_showOnHook(force?: boolean): void;
  /** The battle of the role's next checkpoint. */
  f_showOnBattleBoss(): void;
  f_mapScene: { f_hide(): void };
}

export interface SceneModel {
  f_sceneId: number;
  /** None before the first scene. */
  cvo: SceneCVO | null;
  f_doDelayCheckScene(): void;
  f_backToSceneDisevent(): void;
  f_backToSceneDisevent2(): void;
  /** Shows what is due to pop up by itself, when the screen allows it. */
  f_openActView(): void;
}

export interface SceneCVO {
  $_type: number;
  /** The pictures of its layers. */
  $_farResArr: number[];
  $_midResArr: number[];
  $_forntResArr: number[];
  /** One of its tracks. */
  f_music: string;
  f_getPreloadPath(): PathInfo_T[];
}

export interface SceneDicCVO extends Table {
  f_getCVO(id: number): SceneCVO | undefined;
  /** The first scene of a type. */
  f_getSceneId(type: number): number;
  f_getRes(id: number): { $_source: string } | undefined;
}

export interface CheckPointCVO {
  id: number;
  $_name: string;
  /** 0 behind the last one. */
  $_nextID: number;
  $_sceneID: number;
  $_monsters: number[];
  /** Card ids by wave. */
  $_bossIDs: number[][];
}

export interface CheckPointDicCVO extends Table {
  f_firstCVO: CheckPointCVO | undefined;
  $_maxId: number;
  f_getCVO(id: number): CheckPointCVO | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getScene: SceneModel;
  }
  interface UpcomingControls {
    map: MapControl;
  }
  interface UpcomingTables {
    f_getCheckPoint: CheckPointDicCVO;
    f_getScene: SceneDicCVO;
  }
}
