import { HubRule } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { Model_T } from '../../../framework/Model_T';
import { pictureOf } from '../openings';
import { ActivityOpenTipViewSkin } from '../skins';
import { OpenedView } from './OpenedView';

/** Of what an activity is. */
const ActivityKind = { TITLE: 1, RANK: 2, CROSS: 3 } as const;
/** A small one fills the ring. */
const SMALL = { x: 60, y: 600, width: 220, height: 220 };
/** The first of the two places for themes. */
const FIRST_THEME = 1;

/** A timed activity has begun. It waits for the player's tap. */
export class ActivityOpenTipView extends skinned(OpenedView, ActivityOpenTipViewSkin) {
  private id = 0;
  private kind: number = ActivityKind.TITLE;

  override f_show(id = 0, kind: number = ActivityKind.TITLE): void {
    this.id = id;
    this.kind = kind;
    super.f_show();
    const { $_icon: icon = '' } = this.look ?? {};
    // As on the home screen, if there is none for the occasion
    const large = `theme_big_${icon}_png`;
    const isThere = !!Model_T.$_resConfig.f_getName(large);
    this.$_icon.source = isThere ? large : pictureOf(icon);
    if (!isThere) Object.assign(this.$_icon, SMALL);
  }
  private get look(): { $_icon: string; $_index?: number } | undefined {
    const icons = GameManager.cvo.f_getDailyActivity();
    if (this.kind === ActivityKind.RANK) return icons.f_getTitleRankActivityInfo(this.id);
    if (this.kind !== ActivityKind.CROSS) return icons.f_getTitleActivityInfo(this.id);
    return GameManager.cvo.f_getQuanMingCross().f_getActRes(this.id);
  }
  /** By its unlock rule the icon on the home screen is found. */
  protected get f_rule(): number {
    if (this.kind === ActivityKind.RANK) return HubRule.RACE_THEME;
    if (this.kind === ActivityKind.CROSS) return HubRule.CROSS_RACE;
    return this.look?.$_index === FIRST_THEME ? HubRule.THEME : HubRule.THEME_2;
  }
  protected f_onClick(): void {
    Manager_T.$_view.f_hide(ViewId.ACTIVITY_OPEN_TIP, false, true);
  }
  /** Whatever else closes screens leaves it, as long as there is a player. */
  override f_hide(isWanted = false): boolean {
    return (isWanted || !models.f_getLogin().$_isLogin) && super.f_hide(isWanted);
  }
}
