/*
 * Fills the notice popup from the notice that the login model holds when the view is configured.
 * The text goes into an HTML label, and the rewards become pooled icons in one row. Layout comes
 * last, because it depends on whether an icon was created. Without a notice, the view opens with
 * an empty text and no rewards.
 */
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { EventType, skinned } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { EUIDiamond } from '../../items/icons/EUIDiamond';
import type { LoginNotice } from '../LoginModel';
import { ServerNoticeSkin } from './skins';

/**
 * Horizontal step between rewards: the third icon stands 266 to the right of $_item0.
 */
const ICON_DISTANCE = 133;

/** The operator's notice on the login screen, with the rewards that it announces. */
export class ServerNoticeView extends skinned(ScreenView, ServerNoticeSkin) {
  $_icon: EUIDiamond[] = [];

  constructor() {
    super();
    this.touchEnabled = true;
  }

  override f_configUI(): void {
    super.f_configUI();
    const notice = models.f_getLogin().$_login_notice;
    HtmlUtil_T.f_setHtml(this.$_noticeLabel, notice?.content ?? '');
    this.showRewards(notice?.items ?? []);
    this.$_itemGroup.visible = this.$_icon.length > 0;
    // With rewards, the scroller ends where the reward group begins, so that the text cannot run
    // behind the icons. Without them, it keeps its height.
    if (this.$_itemGroup.visible) this.$_scroller.height = this.$_itemGroup.y - this.$_scroller.y;
  }
  private showRewards(items: LoginNotice['items']): void {
    for (const [i, { item_id, num }] of items.entries()) {
      const row = GameManager.cvo.f_getItem().f_getCvo(item_id);
      if (!row) continue;
      const icon = this.own(Manager_T.$_pool.f_create(EUIDiamond));
      icon.cvo = row;
      // The tip contains links to features, which cannot be opened before the game has started.
      icon.f_isShowTip = false;
      icon.f_setCount(num);
      icon.f_move(this.$_item0.x + ICON_DISTANCE * i, this.$_item0.y);
      this.f_addViewChild(icon);
      this.$_icon.push(icon);
    }
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const button of [this.$_closeNoticeBtn, this.$_closeBtn]) {
      this.f_addE(button, EventType.TOUCH_TAP, () => this.close());
    }
  }
  /** Centres the view without scaling it. */
  override f_resize(): void {
    Manager_T.$_stage.f_layoutCenter(this);
  }
}
