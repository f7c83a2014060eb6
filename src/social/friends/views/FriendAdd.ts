/*
 * Lets the player look up others by text or ask for recommendations, and sends friend requests to
 * them. The buttons only send requests through the friend control. The answers come back as events
 * of the friend model, and both kinds pass through one method that stores the players, sets the
 * title and fills the list. Each row keeps its own mark of whether its player has been asked, and
 * sets it when the model reports that request.
 */
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { FriendEvent } from '../FriendConst';
import type { FriendInfo } from '../records';
import { FriendAddItemSkin, FriendAddSkin } from '../skins';

const { $_TYPE_FRIEND_BTN_ADD } = GuideConst;
/** Area of the button in the first row of the list. The guide points to it. */
const FIRST_BUTTON = { x: 424, y: 39, width: 146, height: 50 };

/** Tab in which the player searches for others and sends friend requests. */
export class FriendAdd extends skinned(EUIView_T, FriendAddSkin) {
  declare private list: Rows<FriendInfo>;
  /** The players in the list. Null until the first answer. */
  $_datas: readonly FriendInfo[] | null = null;

  /**
   * Shared by the button of a row and by the target that the guide points to, so both ways move
   * the guide on and send the same request.
   */
  static f_onFriendReq(id: number): void {
    models.f_getGuide().f_continueGuide($_TYPE_FRIEND_BTN_ADD);
    controls.$_friend.f_friendReq(id);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, FriendAddItem, { emptyText: 'friendsNobodyFound' });
    this.button(this.search, this.$_search);
    this.button(this.recommend, this.$_refresh);
    this.button(this.addAll, this.$_addAll);
    this.recommend();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const model = models.f_getFriend();
    // A search finds a single player, so he is wrapped in an array to fit the list.
    // Recommendations arrive as an array already.
    this.f_addE(model, FriendEvent.$_FRIEND_SEARCH, (found: FriendInfo) => {
      this.show([found], 'label_haoyou_chaxunjiehguo_png');
    });
    this.f_addE(model, FriendEvent.$_FRIEND_RECOMMEND, (found: readonly FriendInfo[]) => {
      this.show(found, 'label_haoyou_tuijianhaoyou01_png');
    });
  }
  private show(found: readonly FriendInfo[], title: string): void {
    this.$_datas = found;
    this.$_titleImg.source = title;
    this.list.show(found);
    this.f_checkShowGuide();
  }
  /** Points a new player to the first button. The guide also calls this when it looks for its target. */
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    // Before the first answer there is no row to point to, so nothing happens. The answer leads
    // back here through show.
    if (!this.$_datas || !guide.f_toCheckShowGuide($_TYPE_FRIEND_BTN_ADD)) return;
    const [first] = this.$_datas;
    // With an empty list there is no button to tap, so the guide moves on instead of waiting for
    // it.
    if (first) guide.pointAt(this, this.$_scroller, () => FriendAdd.f_onFriendReq(first.$_role_id), FIRST_BUTTON);
    else guide.f_continueGuide($_TYPE_FRIEND_BTN_ADD);
  }

  private search(): void {
    const { text } = this.$_input;
    // An empty text must not reach f_search, because recommend sends exactly that to ask for
    // recommendations.
    if (!text) {
      FloatMsg.f_show(word('friendIV8'));
      return;
    }
    controls.$_friend.f_search(text);
    this.$_input.text = '';
    this.$_input.prompt = word('friendIV7');
  }
  private recommend(): void {
    controls.$_friend.f_search('');
  }
  private addAll(): void {
    for (const { $_role_id } of this.$_datas ?? []) controls.$_friend.f_friendReq($_role_id);
  }
}

export class FriendAddItem extends skinned(ScrollerItem2<FriendInfo>, FriendAddItemSkin) {
  /** Role id of the player in this row. */
  declare private shownId: number;
  /** True if a friend request has been sent to him since the row shows him. */
  declare private $_isApply: boolean;

  /**
   * The two fields are only declared, which creates no value, so they get their starting values
   * here.
   */
  override f_start(): void {
    super.f_start();
    this.shownId = 0;
    this.$_isApply = false;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => {
      if (this.$_data) FriendAdd.f_onFriendReq(this.$_data.$_role_id);
    }, this.$_add);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getFriend(), FriendEvent.$_FRIEND_REQ_RETURN, (id: number) => {
      // Each row hears the answer to every request, so it has to pick out the one for its own
      // player.
      if (id !== this.shownId) return;
      this.$_isApply = true;
      this.drawButton();
    });
  }
  override f_drawData(found: FriendInfo): void {
    this.$_player.player = found.player;
    this.$_title.title = found.$_titleId;
    // Compare before shownId is overwritten. A row that showed player 7 and is drawn with 7 again
    // keeps its mark, but drawn with 9 it starts unmarked.
    if (found.$_role_id !== this.shownId) this.$_isApply = false;
    this.shownId = found.$_role_id;
    this.drawButton();
  }
  private drawButton(): void {
    const { $_isApply: isApplied } = this;
    this.$_add.word = isApplied ? 'label_haoyou_yishengqing_png' : 'label_haoyou_jiaweihaoyou01_png';
    this.$_add.back = isApplied ? Pic.BUTTON_GREY : Pic.BUTTON;
    // Once the request is reported, the button is grey and ignores taps, so the row cannot send a
    // second one.
    this.$_add.touchEnabled = !isApplied;
  }
}
