import type { Table } from '../registry/tables';

/** A model of timed activities, with the ids of those that run. */
export interface ActivitiesModel {
  f_getActIDArr(): number[];
}

/** A new day raises them: that of the login gifts on its model, the others on the role dispatcher. */
export const ActivityEvent = {
  $_ACTIVITY_VIEW_UPDATE: 'E',
  /** The player has chosen a day of the login gifts, which comes with it. */
  $_SEVEN_LOGIN_SELECT: 'G',
  $_SEVEN_LOGIN_INFO: 'H',
  $_FUFEI_TUISONG: 'R',
} as const;

/** Knows the tabs of the activity hubs. */
export interface EUIActPanelParams {
  /** None for a tab that the tables do not have. */
  f_getParams(tab: number): { $_isShow: boolean; $_redId: number } | undefined;
}

/** A tab of an activity hub. */
export interface ViewIndexCVO {
  id: number;
  /** The hub. */
  $_belongView: number;
}

export interface ViewIndexDicCVO extends Table {
  f_getInfo(tab: number): ViewIndexCVO | undefined;
  /** The tabs of a hub in their order. */
  f_getInfoArr(hub: number): ViewIndexCVO[];
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getNewSevenTarget: ActivitiesModel;
    f_getTitAct: ActivitiesModel;
  }
  interface UpcomingTables {
    f_getViewIndex: ViewIndexDicCVO;
  }
}
