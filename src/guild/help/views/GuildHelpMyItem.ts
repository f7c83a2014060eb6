import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GuildHelpConst } from '../GuildHelpConst';
import { GuildHelpMyItemSkin } from '../skins';
import { BAR_WIDTH, itemText } from './texts';

const { $_MY_ITEM_STATE_FINISH, $_MY_ITEM_STATE_END, $_MY_ITEM_STATE_ING } = GuildHelpConst;

/**
 * Shows one of the player's requests, or an empty place with a button for a new request. The data is the position in
 * his list of requests, 1-based.
 */
export class GuildHelpMyItem extends skinned(ScrollerItem2<number>, GuildHelpMyItemSkin) {
  override f_initUI(): void {
    this.button(this.ask, this.$_ask);
    this.button(this.ask, this.$_slot);
    this.button(this.claim, this.$_claim);
  }
  private get request() {
    return models.f_getGuildHelp().$_myHelpArr.get(this.$_data ?? 0);
  }
  override f_drawData(): void {
    const { request } = this;
    const row = request && GameManager.cvo.f_getGuildHelp().f_getCVO(request.id);
    const state = request?.f_state;
    for (const part of [this.$_ask, this.$_slot, this.$_add, this.$_invitation]) part.visible = !request;
    for (const part of [this.$_track, this.$_bar, this.$_value, this.$_icon]) part.visible = !!request;
    this.$_claim.visible = state === $_MY_ITEM_STATE_FINISH || state === $_MY_ITEM_STATE_END;
    this.$_state.text = state === $_MY_ITEM_STATE_ING ? word('guildHelpWaiting') : '';
    this.$_icon.item = row?.$_gainItem;
    this.$_name.visible = !!request;
    if (!request || !row) return;
    this.$_name.html = itemText(row);
    this.$_value.text = `${request.$_progress}/${row.$_helpAllCount}`;
    this.$_bar.width = BAR_WIDTH * Math.min(1, request.$_progress / row.$_helpAllCount);
    this.$_claim.state = state === $_MY_ITEM_STATE_FINISH ? 'ready' : 'claimed';
  }
  private ask(): void {
    if (this.$_data && !this.request) open(ViewId.GUILD_HELP_MY_TIP, this.$_data);
  }
  private claim(): void {
    if (this.request) controls.$_guild.f_reqGHelpGetReward(this.request.id);
  }
}
