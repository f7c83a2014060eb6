import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { EUIMoneyIcon } from '../../../core/ui/EUIMoneyIcon';
import { ViewId } from '../../../core/ViewId';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { GuildEvent } from '../../core/GuildConst';
import { GuildJsItemSkin, GuildJsViewSkin } from '../skins';
import { BoxBar } from './GuildBox';

/** Ids of the kinds of donation. */
const DONATIONS = [1, 2, 3];
/** Distance in pixels and duration in milliseconds of the speech bubble's movement in one direction. */
const BUBBLE_MOVE = { distance: 5, ms: 500 };
const BOX_SCALE = 1.25;
/** Distance between the names and the values of a donation's rewards, in pixels. */
const GAP = 12;
/** Rewards of a donation. The first one goes to the member, the others to his guild. */
const REWARDS = [MoneyConst.$_MONEY_DONATE, MoneyConst.$_MONEY_GUILD_EXP, MoneyConst.$_MONEY_GUILD_JS];
const model = () => models.f_getGuild();
const table = () => GameManager.cvo.f_getGuild();

/**
 * Page with the three kinds of donation, and the boxes that open when all members together have donated enough today.
 */
export class GuildJsView extends skinned(EUIView_T, GuildJsViewSkin) {
  declare private bar: BoxBar;

  override f_configUI(): void {
    super.f_configUI();
    const icon = this.own(Manager_T.$_pool.f_create(EUIMoneyIcon));
    icon.f_initialize(MoneyConst.$_MONEY_GUILD_JS, this.$_moneyIcon, true);
    icon.f_updateMoneyType(MoneyConst.$_MONEY_GUILD_JS);
    const boxes = {
      row: (id: number) => table().f_getJsGainCVO(id),
      progress: () => model().$_jsProgress,
      opened: () => model().$_jsGains,
      open: (id: number) => controls.$_guild.f_jsGains(id),
      showContent: ({ $_gain }: { $_gain: readonly GainLossVO[] }) =>
        open(ViewId.PRE_GAIN_TIP, $_gain, word('guildIV62')),
    };
    this.bar = new BoxBar(this.$_boxes, boxes, (box) => this.own(box), BOX_SCALE);
    rowsIn(this.$_scroller, GuildJsItem).show(DONATIONS);
    this.button(() => explain(word('guildIV55')), this.$_help);
    const { y } = this.$_cloud;
    Tween.get(this.$_cloud, { loop: true })
      .to({ y: y + BUBBLE_MOVE.distance }, BUBBLE_MOVE.ms)
      .to({ y }, BUBBLE_MOVE.ms);
    this.drawProgress();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_GUILD_JS_GAIN, $_GUILD_JS_PROGRESS, $_GUILD_DONATE, $_GUILD_MIDNIGHT, $_GUILD_INFO } = GuildEvent;
    this.follow(model(), [$_GUILD_JS_GAIN, $_GUILD_JS_PROGRESS, $_GUILD_INFO], this.drawProgress);
    this.follow(model(), [$_GUILD_DONATE, $_GUILD_MIDNIGHT], this.drawProgress);
  }
  private drawProgress(): void {
    this.$_value.text = `${model().$_jsProgress}`;
    this.bar.draw();
    this.$_progress.width = this.bar.filledWidth;
    this.$_cloud.visible = !model().$_donateType;
  }
  override f_dispose(): void {
    Tween.removeTweens(this.$_cloud);
    super.f_dispose();
  }
}

/** Item of the list: a kind of donation. The data is its id. */
class GuildJsItem extends skinned(ScrollerItem2<number>, GuildJsItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const rows = REWARDS.map((money) => GameManager.cvo.f_getMoneyIcon().f_getByType(money));
    this.$_names.text = rows.map((row) => row?.f_name ?? '').join('\n');
    this.$_values.x = Math.max(this.$_values.x, this.$_names.x + this.$_names.textWidth + GAP);
    for (const [i, image] of [this.$_icon1, this.$_icon2, this.$_icon3].entries()) this.showMoney(REWARDS[i], image);
    this.button(this.donate, this.$_donate);
  }
  private showMoney(money: number, image: typeof this.$_icon1): void {
    const icon = this.own(Manager_T.$_pool.f_create(EUIMoneyIcon));
    icon.f_initialize(money, image, true);
    icon.f_updateMoneyType(money);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_GUILD_DONATE, GuildEvent.$_GUILD_MIDNIGHT], this.drawButton);
  }
  private get donation() {
    return table().f_getDonateCVO(this.$_data ?? 0);
  }
  override f_drawData(id: number): void {
    const { donation } = this;
    if (!donation) return;
    const { $_gain, exp, $_progress, $_loss } = donation;
    this.$_icon.source = `gonghui_jx_icon${id}_png`;
    this.$_values.text = [$_gain?.num ?? 0, exp, $_progress].map((value) => `+${value}`).join('\n');
    this.$_lossIcon.source = $_loss?.f_iconSource ?? '';
    this.$_loss.text = `${$_loss?.num ?? 0}`;
    this.drawButton();
  }
  private drawButton(): void {
    const { $_donateType } = model();
    const isDone = $_donateType === this.$_data;
    for (const part of [this.$_donate, this.$_loss, this.$_lossIcon]) part.visible = !isDone;
    this.$_done.visible = isDone;
    // The player can donate only once a day.
    this.$_donate.word = $_donateType ? 'label_gonghui_bukejuanxian_png' : 'label_btn_juanxian_png';
    this.$_donate.back = $_donateType ? Pic.BUTTON_GREY : Pic.BUTTON;
    this.$_donate.touchEnabled = !$_donateType;
  }
  private donate(): void {
    const { donation } = this;
    if (!model().$_donateType && donation?.$_loss?.f_isEnough(true)) controls.$_guild.f_donate(donation.id);
  }
}
