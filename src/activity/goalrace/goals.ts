import type { GainLossVO } from '../../core/config/GainLossVO';
import { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { GameManager } from '../../core/GameManager';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import type { ClaimState } from '../../tasks/claim';
import { activities } from '../framework/activities';

/** A goal as shown on the page of a single-server or cross-server race. */
export interface Goal {
  id: number;
  state: ClaimState;
  text: string;
  progress: number;
  target: number;
  gains: readonly GainLossVO[];
  effects: readonly string[];
  /** Asks the server for the reward. */
  claim(): void;
  /** Opens the screen where the player can reach the goal. */
  go(): void;
}

/** Replaces %d by the target. */
export const goalText = (text: string, target: number): string =>
  text.replace('%d', () => HtmlUtil_T.f_addColorTag(`${target}`, GameColor.$_GREEN));

/**
 * Opens the screen where the player can reach the goals. Follows the first link or, if the links lead to activities,
 * the last link whose activity is running.
 */
export function openGoalLink(links: readonly number[], isToActivity: boolean): void {
  const isRunning = (id: number) => {
    const [tab] = GameManager.cvo.f_getViewLink().f_getCvo(id)?.$_params ?? [];
    return tab !== undefined && activities.f_getIsOpenByIndex(Number(tab));
  };
  const link = isToActivity ? links.findLast(isRunning) : links[0];
  if (link) ViewLinkCVO.f_gotoTo(link);
  else FloatMsg.f_show(word('qmzmIV13'));
}
