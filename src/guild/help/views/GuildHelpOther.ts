import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GuildHelpEvent } from '../GuildHelpConst';
import type { GuildHelpInfo } from '../records';
import { GuildHelpOtherItemSkin, GuildHelpOtherSkin } from '../skins';
import { BAR_WIDTH, itemText } from './texts';

const model = () => models.f_getGuildHelp();
const table = () => GameManager.cvo.f_getGuildHelp();
/** Returns the progress of a request as a ratio, with 1 for a complete one. */
const progressRatio = ({ id, $_progress }: GuildHelpInfo) => $_progress / table().f_getProgressAll(id);

/** Page with the requests of other members. Those that are almost complete come first. */
export class GuildHelpOther extends skinned(EUIView_T, GuildHelpOtherSkin) {
  declare private list: Rows<GuildHelpInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, GuildHelpOtherItem, { emptyText: 'guildHelpNobody' });
  }
  override f_addEvent(): void {
    super.f_addEvent();
    model().$_openTab2First = false;
    model().f_checkRed();
    const { $_UPDATE_OTHER_ITEM, $_UPDATE_MY_ITEM, $_UPDATE_OTHER_SCROLLER } = GuildHelpEvent;
    this.follow(model(), [$_UPDATE_MY_ITEM], this.drawCount);
    this.follow(model(), [$_UPDATE_OTHER_ITEM], this.refresh);
    this.follow(model(), [$_UPDATE_OTHER_SCROLLER], this.draw);
    this.draw();
  }
  /** The items ask for a new list themselves. An empty list has none, and would go on saying that nobody needs help. */
  private refresh(): void {
    if (this.list.f_getDataProvider().length) this.drawCount();
    else this.draw();
  }
  private draw(): void {
    this.drawCount();
    this.list.show(
      [...model().$_otherHelpInfo].sort((a, b) => progressRatio(b) - progressRatio(a) || a.$_time - b.$_time),
    );
  }
  private drawCount(): void {
    const { freeHelps, paidHelps } = model();
    const { f_freeHelpCount, f_moneyHelpCount, f_costMoney } = table();
    if (freeHelps) this.$_count.html = word('guildIV104', freeHelps, f_freeHelpCount);
    else if (paidHelps) this.$_count.html = word('guildIV116', f_costMoney?.f_name ?? '', paidHelps, f_moneyHelpCount);
    else this.$_count.html = word('guildIV115');
  }
}

export class GuildHelpOtherItem extends skinned(ScrollerItem2<GuildHelpInfo>, GuildHelpOtherItemSkin) {
  override f_initUI(): void {
    this.button(this.help, this.$_btnBack);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildHelpEvent.$_UPDATE_OTHER_ITEM, GuildHelpEvent.$_UPDATE_MY_ITEM], this.refresh);
  }
  /** Updates the item, or the whole list if the request is complete or does not exist any more. */
  private refresh(): void {
    const request = this.$_data && model().f_getInfo(this.$_data);
    if (request && !request.isComplete) this.f_drawData(request);
    else model().raise(GuildHelpEvent.$_UPDATE_OTHER_SCROLLER);
  }
  /**
   * Reads the present state from the model, because the list passes the old data again after the player has scrolled.
   */
  override f_drawData(oldRequest: GuildHelpInfo): void {
    const request = model().f_getInfo(oldRequest) ?? oldRequest;
    const row = table().f_getCVO(request.id);
    if (!row) return;
    this.$_icon.item = row.$_gainItem;
    this.$_name.html = request.f_colorName;
    this.$_item.html = itemText(row);
    this.$_value.text = `${request.$_progress}/${row.$_helpAllCount}`;
    this.$_bar.width = (BAR_WIDTH * request.$_progress) / row.$_helpAllCount;
    this.drawButton();
  }
  private drawButton(): void {
    const { freeHelps, paidHelps } = model();
    const isPaid = !freeHelps && paidHelps > 0;
    this.$_btnBack.source = freeHelps || isPaid ? Pic.BUTTON : Pic.BUTTON_GREY;
    this.$_btnLabel.source = freeHelps ? 'label_btn_mfyz_png' : 'label_btn_bkyz_png';
    this.$_btnLabel.visible = !isPaid;
    this.$_costIcon.visible = this.$_costTxt.visible = isPaid;
    const cost = table().f_costMoney;
    if (!isPaid || !cost) return;
    const { $_btnBack, $_costIcon, $_costTxt } = this;
    $_costIcon.source = cost.f_iconSource;
    $_costTxt.text = `${cost.num}`;
    $_costIcon.x = $_btnBack.x + ($_btnBack.width - $_costIcon.width - $_costTxt.textWidth) / 2;
    $_costTxt.x = $_costIcon.x + 41;
  }
  private help(): void {
    const { freeHelps, paidHelps } = model();
    const { $_data: request } = this;
    if (!request) return;
    if (!freeHelps && !paidHelps) FloatMsg.f_show(word('guildIV115'));
    else if (freeHelps || table().f_costMoney?.f_isEnough(true, true)) {
      controls.$_guild.f_reqGHelpHelpOther(request.id, request.$_playerId);
    }
  }
}
