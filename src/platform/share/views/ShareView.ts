import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { Collection, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { InvitedRoleInfo } from '../records';
import { ShareConst, ShareEvent } from '../ShareConst';
import { ShareInfo } from '../ShareInfo';
import { ShareViewSkin } from '../skins';
import { ShareRoleItem } from './ShareRoleItem';

/** Level that an invited role must reach for the first reward. Used if the table has no row for this reward. */
const DEFAULT_LEVEL = 10;

/** Base class of both layouts of the invite screen. */
abstract class InviteView extends skinned(ScreenView, ShareViewSkin) {
  declare $_close: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    const { x, y, width, height } = this.$_bgRect;
    const picture = this.own(Manager_T.$_component.f_createImageRemote(x, y, width, height));
    picture.f_url = GameManager.$_path.f_getSharePath('bg');
    this.f_addViewChild(picture, this.$_bgLayer);
    this.button(this.f_onClick, this.$_btnShareBack, this.$_btnShareLabel);
    this.$_close = this.button(this.f_onClick, this.$_btnClose);
    this.$_itemList.itemRenderer = ShareRoleItem;
    this.$_itemList.dataProvider = new Collection(this.rows());
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // `f_show` places the view. It then stays there when the size of the stage changes.
    this.f_addResize(null);
    const share = models.f_getshare();
    this.f_addE(share, ShareEvent.$_INVITED_ROLE_UPDATE, this.f_onInvitedRoleUpdated);
  }

  /** Called with the id of the invited role that has changed, or without an id if the whole list is new. */
  abstract f_onInvitedRoleUpdated(role?: number): void;
  /** Content of the list. Null is an empty row. */
  protected abstract rows(): (InvitedRoleInfo | null)[];

  /** Text with the level from which an invited role brings rewards. */
  protected get tip(): string {
    const level = GameManager.cvo.f_getShareGiftNor().f_getCvoById(1)?.$_cond2 ?? DEFAULT_LEVEL;
    return word('shareWX1', level);
  }

  f_onClick(_e: unknown, button: EUIButton): void {
    if (button === this.$_close) {
      this.close();
      return;
    }
    const query = `inviteId=${models.$_role?.id}`;
    GameManager.$_platform.f_share(ShareInfo.f_create(word('shareWX3'), ShareConst.f_getRandomImgUrl(), query));
  }
}

/** Appends empty rows if there are fewer roles than the screen shows. */
function withEmptyRows(roles: readonly InvitedRoleInfo[]): (InvitedRoleInfo | null)[] {
  const rowCount = GameManager.cvo.f_shareParams().f_maxNum();
  return [...roles, ...Array<null>(Math.max(0, rowCount - roles.length)).fill(null)];
}

/** The invited roles, those with a reward first, and a button for inviting more. */
export class ShareView extends InviteView {
  override f_configUI(): void {
    super.f_configUI();
    HtmlUtil_T.f_setHtml(this.$_tips, this.tip);
    this.$_tips2.text = word('shareWX12');
  }
  f_onInvitedRoleUpdated(): void {
    this.$_itemList.dataProvider?.replaceAll(this.rows());
  }
  protected rows(): (InvitedRoleInfo | null)[] {
    const roles = models.f_getshare().f_getInvitedList();
    const claimable = roles.filter((info) => info.f_canReward());
    const others = roles.filter((info) => !info.f_canReward());
    const rowCount = GameManager.cvo.f_shareParams().f_maxNum();
    return withEmptyRows([...claimable, ...others]).slice(0, rowCount);
  }
}

/** The second layout shows all invited roles in the order of the server. The client never opens this layout. */
export class ShareSpeView extends InviteView {
  override f_configUI(): void {
    super.f_configUI();
    this.$_tips.text = this.tip;
    this.$_tips2.visible = false;
    this.$_scroller.height = 232;
    this.$_itemList.gap = 0;
  }
  f_onInvitedRoleUpdated(role?: number): void {
    if (!role) return;
    for (const row of this.$_itemList.renderers as ShareRoleItem[]) {
      if (!row.data) return;
      if (row.data.$_roleId === role) row.f_refresh();
    }
  }
  protected rows(): (InvitedRoleInfo | null)[] {
    return withEmptyRows(models.f_getshare().f_getInvitedList());
  }
}
