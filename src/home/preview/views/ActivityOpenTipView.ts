import { HubRule } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { pictureOf } from '../openings';
import { ActivityOpenTipViewSkin } from '../skins';
import { OpenedView } from './OpenedView';

/**
 * Kinds of activities that can be announced: those of a theme, goal races, and cross-server goal races. In a goal race,
 * players reach goals. Most races also have a ranking.
 */
const ActivityKind = { TITLE: 1, RANK: 2, CROSS: 3 } as const;
/** `$_index` of themes that belong to the first theme hub. */
const FIRST_THEME = 1;

/** Announces that a timed activity has begun, and stays open until the player taps. */
export class ActivityOpenTipView extends skinned(OpenedView, ActivityOpenTipViewSkin) {
  private id = 0;
  private kind: number = ActivityKind.TITLE;

  override f_show(id = 0, kind: number = ActivityKind.TITLE): void {
    this.id = id;
    this.kind = kind;
    super.f_show();
    this.$_icon.source = pictureOf(this.tableRow?.$_icon);
  }
  private get tableRow(): { $_icon: string; $_index?: number } | undefined {
    const icons = GameManager.cvo.f_getDailyActivity();
    if (this.kind === ActivityKind.RANK) return icons.f_getTitleRankActivityInfo(this.id);
    if (this.kind !== ActivityKind.CROSS) return icons.f_getTitleActivityInfo(this.id);
    return GameManager.cvo.f_getQuanMingCross().f_getActRes(this.id);
  }
  protected get f_rule(): number {
    if (this.kind === ActivityKind.RANK) return HubRule.RACE_THEME;
    if (this.kind === ActivityKind.CROSS) return HubRule.CROSS_RACE;
    return this.tableRow?.$_index === FIRST_THEME ? HubRule.THEME : HubRule.THEME_2;
  }
  protected f_onClick(): void {
    Manager_T.$_view.f_hide(ViewId.ACTIVITY_OPEN_TIP, false, true);
  }
  /** Only a tap or a logout closes this view. */
  override f_hide(isTapped = false): boolean {
    return (isTapped || !models.f_getLogin().$_isLogin) && super.f_hide(isTapped);
  }
}
