import type { Animation_T } from '../../framework/anim/Animation_T';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { Table } from '../registry/tables';

export interface TitleControl extends BaseControl_T {
  /** Opens the title screen, or tells from which level on there are titles. */
  f_showView(openType: number): void;
}

export interface TitleModel {
  /** The title that the role shows, 0 for none. */
  $_nowTitleId: number;
  /** Shows the effect of a title in a place, which it hides; `move` and `scale` say how the effect follows the place. */
  f_setAnim(effect: Animation_T, owner: unknown, title: number, place: object, move?: boolean, scale?: boolean): void;
  f_checkBagRed(level: number, before: number): void;
}

export interface TitlesCVO extends Table {
  /** The effect is empty for a title that is a mere picture. */
  f_getCvo(id: number): { $_effect: string } | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getTitleModel: TitleModel;
  }
  interface UpcomingControls {
    $_titleControl: TitleControl;
  }
  interface UpcomingTables {
    f_getTitles: TitlesCVO;
  }
}
