/*
 * Switches between the goal view and the artifact view, and keeps the tab selection, the red
 * points and the guide in step with them. `f_show` picks the tab, `f_configUI` creates the tab
 * items, and `f_changeTab` then builds the content. The index of the open tab lives here, whereas
 * the artifact tab and the child index live in the shared goal model. Events of that model redraw
 * the red points or lead to an artifact tab.
 */
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { TabSelectItem } from '../../../framework/ui/widgets/parts/TabSelectItem';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import { AimTaskGodView } from '../../artifacts/views/AimTaskGodView';
import { AimTaskConst, AimTaskEvent } from '../AimTaskConst';
import { AimTaskPanelSkin } from '../skins';
import { AimTaskStarView } from './AimTaskStarView';

const { $_VIEW_TAB0, $_VIEW_TAB2, $_VIEW_TAB3, $_GOD_TAB_ACTIVE, $_GOD_TAB_LING } = AimTaskConst;
const TABS = [$_VIEW_TAB0, $_VIEW_TAB2, $_VIEW_TAB3] as const;
const { $_GROUP_AIM_TASK, $_GROUP_MAINLINE_BOX, $_TYPE_HOME_AIM_TASK, $_TYPE_MAINLINE_BOX } = GuideConst;
const { $_TYPE_AIM_BACK, $_TYPE_AIM_SHENQI_BACK } = GuideConst;
/** Additional scale on screens that are not tall enough for the layout. */
const LOW_SCREEN_SCALE = 0.9;

/**
 * Panel with three tabs. The first one shows the goals. Their rewards pay for goal stars, which strengthen the line-up.
 * In the other tabs, the player awakens artifacts and strengthens them by infusion.
 */
export class AimTaskPanel extends skinned(ScreenView, AimTaskPanelSkin) {
  /** Artifact tab that is open: one of the `$_GOD_TAB_` constants, 0 for none. */
  static get $_SelectGodIndex(): number {
    return models.f_getAimTask().$_godTab;
  }

  $_index: number = $_VIEW_TAB0;
  private tabs: TabSelectItem[] = [];
  /**
   * Null until `f_configUI` makes the first call of `f_changeTab`.
   */
  private content: AimTaskStarView | AimTaskGodView | null = null;

  private get model() {
    return models.f_getAimTask();
  }

  override f_show(tab?: number | string, child?: number | string): void {
    // A panel that is already on the stage keeps its tab, and the arguments are ignored.
    if (!this.stage) {
      const index = Number.parseInt(`${tab}`, 10);
      // Accepts a number or a numeric string. A missing or unknown tab falls back to the first
      // one.
      this.$_index = TABS.find((known) => known === index) ?? $_VIEW_TAB0;
      if (this.$_index === $_VIEW_TAB2 && child) this.model.$_childTabIdx = Number(child);
    }
    super.f_show();
  }
  override f_resize(): void {
    super.f_resize();
    // The background keeps its size, so that it covers the screen.
    const scale = Manager_T.$_stage.$_uiScale === 1 ? 1 : LOW_SCREEN_SCALE;
    // Centres the scaled panel. At a width of 720 and a scale of 0.9, x is 0.1 * 720 / 2 = 36,
    // which leaves the same margin on both sides.
    const [x, y] = [this.width, this.height].map((size) => ((1 - scale) * size) / 2);
    Object.assign(this.$_panel, { x, y, scaleX: scale, scaleY: scale });
  }
  override f_hide(isTapOutside = false): boolean {
    // A tap outside does not close the panel. The result false reports that it stays open.
    if (isTapOutside) return false;
    this.f_dispose();
    return true;
  }
  override f_getBackData(): unknown[] {
    // Same order as the parameters of `f_show`, so these values can be passed to it to restore the
    // tab.
    return [this.$_index, this.model.$_childTabIdx];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getAimTask('bg_02');
    const parts = [
      [this.$_tab0, this.$_select0, this.$_redPoint0],
      [this.$_tab1, this.$_select1, this.$_redPoint1],
      [this.$_tab2, this.$_select2, this.$_redPoint2],
    ] as const;
    this.tabs = this.own(
      parts.map(([area, mark, red], i) => {
        const tab = Manager_T.$_pool.f_create(TabSelectItem);
        // The numbers in the skin and in the constants differ: `$_tab1` belongs to `$_VIEW_TAB2`,
        // and `$_tab2` to `$_VIEW_TAB3`. `TABS` must therefore keep the order of `parts`.
        tab.f_initialize(area, mark, red, TABS[i], this.$_index);
        tab.f_check(() => true, this);
        tab.f_click(this.f_changeTab, this);
        return tab;
      }),
    );
    this.button(this.f_onAutoBack, this.$_closeBtn);
    // Must come after the tabs are created, because `f_changeTab` draws their red points.
    this.f_changeTab(this.$_index);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(
      this.model,
      [AimTaskEvent.$_UPDATE_TASK, AimTaskEvent.$_UPDATE_STAR, AimTaskEvent.$_BOX_REWARD_RED],
      this.drawReds,
    );
    this.f_addE(this.model, AimTaskEvent.$_GOTO_GOD_ACTIVE, () => this.showArtifacts($_GOD_TAB_ACTIVE));
    this.f_addE(this.model, AimTaskEvent.$_GOTO_GOD_LING, () => this.showArtifacts($_GOD_TAB_LING));
  }
  /**
   * Both artifact events open the same tab and differ only in the child index, which is stored
   * before the content is built.
   */
  private showArtifacts(child: number): void {
    this.model.$_childTabIdx = child;
    for (const tab of this.tabs) tab.f_setSelect($_VIEW_TAB2);
    this.f_changeTab($_VIEW_TAB2);
  }
  private drawReds(): void {
    const { $_godRed1, $_godRed2, $_godRed3, $_godRed4, $_boxRewardRed } = this.model;
    this.tabs[0].f_setRed(this.model.f_getAimTaskRed());
    this.tabs[1].f_setRed($_godRed1 || $_godRed3 || $_boxRewardRed);
    this.tabs[2].f_setRed($_godRed2 || $_godRed4);
  }

  /**
   * Builds a new view on each call, so nothing that the previous content kept in its own fields
   * carries over.
   */
  f_changeTab(index: number): void {
    this.$_index = index;
    // The first tab has no entry here and gives 0, the value for no artifact tab.
    this.model.$_godTab = { [$_VIEW_TAB2]: $_GOD_TAB_ACTIVE, [$_VIEW_TAB3]: $_GOD_TAB_LING }[index] ?? 0;
    this.content = this.own(index === $_VIEW_TAB0 ? new AimTaskStarView() : new AimTaskGodView(), this.content);
    this.content.f_setData();
    this.$_content.addChild(this.content);
    this.drawReds();
    this.f_checkShowGuide(true);
  }

  f_checkShowGuide(withTips = false): void {
    const guide = models.f_getGuide();
    const { red } = models;
    if (withTips) {
      // New goals take precedence: the tip for the main-line box is checked only if the goals have
      // no such red point.
      if (red.f_isRed2(RedId.NEW, $_GROUP_AIM_TASK)) guide.f_checkToGuideTips($_GROUP_AIM_TASK, $_TYPE_HOME_AIM_TASK);
      else if (red.f_isRed2(RedId.NEW, $_GROUP_MAINLINE_BOX))
        guide.f_checkToGuideTips($_GROUP_AIM_TASK, $_TYPE_MAINLINE_BOX);
    }
    this.content?.f_checkShowGuide();
    // Either of two guide steps can point at the close button. The callback runs the same method
    // as a normal tap, so the guide advances and the panel closes.
    if (guide.f_toCheckShowGuide($_TYPE_AIM_BACK) || guide.f_toCheckShowGuide($_TYPE_AIM_SHENQI_BACK))
      guide.pointAt(this, this.$_closeBtn, () => this.f_onAutoBack());
  }
  f_onAutoBack(): void {
    this.model.$_childTabIdx = 0;
    const guide = models.f_getGuide();
    guide.f_continueGuide($_TYPE_AIM_BACK);
    guide.f_continueGuide($_TYPE_AIM_SHENQI_BACK);
    this.goBack();
  }

  override f_dispose(): void {
    // The model outlives the panel, so without this reset `$_SelectGodIndex` would still report an
    // open artifact tab.
    this.model.$_godTab = 0;
    super.f_dispose();
  }
}
