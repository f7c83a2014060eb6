import type { Animation_T } from '../../framework/anim/Animation_T';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { Table } from '../registry/tables';

// At `f_newLevel` their model runs `f_checkBagRed(level, before)`.

export interface TitleControl extends BaseControl_T {
  /** Opens the title screen, or tells from which level on there are titles. */
  f_showView(openType: number, title?: number): void;
}

export interface TitleModel extends BaseModel_T {
  /** The title that the role shows, 0 for none. */
  $_nowTitleId: number;
  /** Shows the effect of a title in a place, which it hides; `move` and `scale` say how the effect follows the place. */
  f_setAnim(effect: Animation_T, owner: unknown, title: number, place: object, move?: boolean, scale?: boolean): void;
  f_checkBagRed(level?: number, before?: number): void;
  /** A title whose tip waits to be shown. */
  $_newGetTitleId: number;
}

export interface TitlesCVO extends Table {
  /** The effect is empty for a title that is a mere picture. */
  f_getCvo(id: number): { $_effect: string } | undefined;
  /** The role level from which on there are titles. */
  f_getTitleOpenLv: number;
}

/** Tells of a title that the player has just got. */
export interface TitleConst {
  f_showNewTitleTips(text: string, title: number): void;
}

declare module '../registry/known' {
  interface UpcomingParts {
    TitleConst: TitleConst;
  }
  interface UpcomingControls {
    $_titleControl: TitleControl;
  }
  interface UpcomingModels {
    f_getTitleModel: TitleModel;
  }
  interface UpcomingTables {
    f_getTitles: TitlesCVO;
  }
}
