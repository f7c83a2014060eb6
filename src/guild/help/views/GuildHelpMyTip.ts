import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { checkBoxPicture } from '../../../framework/ui/widgets/looks/styles';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ConfigConst, ConfigEvent } from '../../../login/settings/ConfigConst';
import { GuildHelpConst, GuildHelpEvent } from '../GuildHelpConst';
import { GuildHelpMyTipSkin, GuildHelpSelectDiamondSkin } from '../skins';
import type { GuildHelpCvo } from '../tables';
import { drawGuide } from './guide';

const { $_SEND_MSG_NONE, $_SEND_MSG_SURE } = GuildHelpConst;
const { $_RED_GHELP1, $_RED_GHELP2, $_RED_GHELP3 } = ConfigConst;
const model = () => models.f_getGuildHelp();
/** Number of items that fit into the list. */
const VISIBLE_ITEMS = 4;
const ICON_WIDTH = 98;
const GAP = 27;
/** Positions to which the guide points: the first item, then the button. */
const GUIDE_POSITIONS = [
  { x: 127, y: 226 },
  { x: 317, y: 386 },
];

/** Positions of the description, so that the speech bubble of the guide does not cover it. */
const DESCRIPTION_POSITIONS = [
  { x: 370, y: 76, width: 200 },
  { x: 40, y: 92, width: 554 },
];
/** Distance in pixels by which the check box moves to the left of the speech bubble. */
const CHECK_BOX_OFFSET = 62;

/** Dialog in which the player selects the item to request. */
export class GuildHelpMyTip extends skinned(ScreenView, GuildHelpMyTipSkin) {
  /** Position of the new request in the player's list of requests, 1-based. */
  private pos = 1;
  /** Whether to post the request in the chat: `$_SEND_MSG_NONE` or `$_SEND_MSG_SURE`. */
  private chatFlag: number = $_SEND_MSG_SURE;

  override f_start(): void {
    super.f_start();
    model().$_selectHelpId = 0;
    models.f_getConfig().f_endGuide($_RED_GHELP1);
  }
  override f_show(pos = 1): void {
    super.f_show();
    this.pos = pos;
  }
  override f_getBackData(): unknown[] {
    return [this.pos];
  }
  override f_configUI(): void {
    super.f_configUI();
    const rows = GameManager.cvo.f_getGuildHelp().$_data.f_values.sort((a, b) => a.id - b.id);
    const list = rowsIn(this.$_scroller, GuildHelpSelectDiamond);
    if (rows.length <= VISIBLE_ITEMS) {
      this.$_scroller.x += (this.$_scroller.width - ICON_WIDTH * rows.length - GAP * (rows.length - 1)) / 2 - 15;
      this.$_scroller.scrollPolicyH = 'off';
    }
    list.show(rows);
    this.button(this.toggleChat, this.$_check);
    this.button(this.ask, this.$_ask);
    this.button(this.close, this.$_close);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getConfig(), [ConfigEvent.$_CONFIG_RED_SIGN], this.drawGuide);
    this.drawGuide();
  }
  private drawGuide(): void {
    const step = models.f_getConfig().f_haveGuide($_RED_GHELP2) ? 0 : 1;
    Object.assign(this.$_guide, GUIDE_POSITIONS[step]);
    Object.assign(this.$_desc, DESCRIPTION_POSITIONS[step]);
    drawGuide(this, $_RED_GHELP2, $_RED_GHELP3);
    this.$_chat.x = this.$_guide.visible && step ? -CHECK_BOX_OFFSET : 0;
  }
  private toggleChat(): void {
    this.chatFlag = this.chatFlag === $_SEND_MSG_SURE ? $_SEND_MSG_NONE : $_SEND_MSG_SURE;
    this.$_check.source = checkBoxPicture(this.chatFlag === $_SEND_MSG_SURE);
  }
  private ask(): void {
    const { $_selectHelpId } = model();
    if (!$_selectHelpId) {
      FloatMsg.f_show(word('guildIV118'));
      return;
    }
    models.f_getConfig().f_endGuide($_RED_GHELP3);
    controls.$_guild.f_reqGHelpReqHelp($_selectHelpId, this.pos, this.chatFlag);
    this.close();
  }
  override f_dispose(): void {
    Tween.removeTweens(this.$_bubble);
    super.f_dispose();
  }
}

/** An item that the player can request. It is grey if he has already requested it. */
class GuildHelpSelectDiamond extends skinned(ScrollerItem2<GuildHelpCvo>, GuildHelpSelectDiamondSkin) {
  override f_initUI(): void {
    this.button(this.select, this.$_touch);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildHelpEvent.$_ITEM_SELECT], this.drawMark);
    // Requests end at midnight. The player can then request all items again, so they must not stay grey.
    this.follow(model(), [GuildHelpEvent.$_UPDATE_MY_SCROLLER], this.drawRequested);
  }
  override f_drawData(row: GuildHelpCvo): void {
    this.$_icon.item = row.$_gainItem;
    this.drawRequested();
    this.drawMark();
  }
  private drawRequested(): void {
    this.$_icon.gray = this.isRequested;
  }
  private get isRequested(): boolean {
    return model().$_myHelpInfo.has(this.$_data?.id ?? 0);
  }
  private drawMark(): void {
    this.$_mark.visible = !!this.$_data && this.$_data.id === model().$_selectHelpId;
  }
  private select(): void {
    models.f_getConfig().f_endGuide($_RED_GHELP2);
    if (!this.$_data || this.isRequested) return;
    model().$_selectHelpId = this.$_data.id;
    model().raise(GuildHelpEvent.$_ITEM_SELECT);
  }
}
