/*
 * Holds the four friend tabs, creates the page for the chosen one and marks tabs with red dots.
 * Opening the panel goes through f_show and f_setData, which settle on a tab number, and
 * f_createSubView turns such a number into a page. The dots are computed from the friend model,
 * not from the pages, so they also work for tabs that are not open.
 */
import { models } from '../../../core/registry/models';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { GuideConst } from '../../../home/guide/GuideConst';
import { FriendEvent } from '../FriendConst';
import { FriendAdd } from './FriendAdd';
import { FriendBlack } from './FriendBlack';
import { FriendList } from './FriendList';
import { FriendReq } from './FriendReq';

/**
 * These numbers link the tab buttons, the red dots and the pages, so a new tab needs an entry in
 * pages and an f_add call as well.
 */
const Tab = { FRIENDS: 1, ADD: 2, REQUESTS: 3, BLACK: 4 } as const;
const pages = {
  [Tab.FRIENDS]: FriendList,
  [Tab.ADD]: FriendAdd,
  [Tab.REQUESTS]: FriendReq,
  [Tab.BLACK]: FriendBlack,
};

/** The screen for friends, with four tabs. */
export class FriendPanel extends Panel4 {
  constructor() {
    super(ViewId.FRIENDS, true);
  }
  override f_start(): void {
    super.f_start();
    this.f_start2();
    this.f_setBackSize(716, 943);
    this.f_setTitle('label_haoyou_biaoti_png', 76, 40);
    this.f_add(Tab.FRIENDS, 'label_tab_haoyou1_png', 'label_tab_haoyou2_png');
    this.f_add(Tab.ADD, 'label_tab_haoyoutianjia1_png', 'label_tab_haoyoutianjia2_png');
    this.f_add(Tab.REQUESTS, 'label_tab_haoyoushenqing1_png', 'label_tab_haoyoushenqing2_png');
    this.f_add(Tab.BLACK, 'label_tab_heimingdan1_png', 'label_tab_heimingdan2_png');
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const friends = models.f_getFriend();
    const { $_FRIEND_INFO, $_FRIEND_REQ, $_FRIEND_CHAT } = FriendEvent;
    for (const event of [$_FRIEND_INFO, $_FRIEND_REQ, $_FRIEND_CHAT]) this.f_addE(friends, event, this.drawReds);
    // The events only report later changes, so the present state is drawn once here.
    this.drawReds();
  }
  private drawReds(): void {
    const friends = models.f_getFriend();
    const hasUnread = friends.f_getFriends.some((friend) => friends.f_isRedPoint(friend.$_role_id));
    // One dot stands for two things: unread chat with any friend, or hearts that can be collected.
    this.f_switchTabRed(Tab.FRIENDS, hasUnread || friends.f_checkIsSend());
    this.f_switchTabRed(Tab.REQUESTS, friends.f_getReqRedPoint);
  }

  override f_show(tab?: unknown): void {
    super.f_show();
    // Showing the panel again without a tab keeps the page that is already there. A given tab
    // always replaces the choice.
    if (tab !== undefined || !this.$__currentView) this.f_setData(tab);
  }
  /** Opens a tab. The default is the friend list, or the search while the guide explains how to add friends. */
  f_setData(tab?: unknown): void {
    const isGuided = models.f_getGuide().f_isGuiding(GuideConst.$_TYPE_FRIEND_BTN_ADD);
    this.f_setTabByType(typeof tab === 'number' ? tab : isGuided ? Tab.ADD : Tab.FRIENDS);
  }
  f_getBackData(): unknown[] {
    return [this.$__tabType];
  }
  override f_createSubView(tab: number | undefined): void {
    super.f_createSubView(tab);
    const Page = pages[(tab ?? Tab.FRIENDS) as keyof typeof pages];
    this.$__currentView = this.$__commonLayer.addChild(new Page());
  }
}
