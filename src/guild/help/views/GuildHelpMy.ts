/*
 * Shows the player's own requests and the box as the model describes them. `f_configUI` builds the
 * list and connects the buttons, `f_addEvent` follows the model and draws once, and each later
 * event runs `draw` again in full. Taps go to the model, to `controls` or to another dialog.
 */
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ConfigConst, ConfigEvent } from '../../../login/settings/ConfigConst';
import { GuildHelpEvent } from '../GuildHelpConst';
import { GuildHelpMySkin } from '../skins';
import { GuildHelpMyItem } from './GuildHelpMyItem';
import { drawGuide } from './guide';

const model = () => models.f_getGuildHelp();
const table = () => GameManager.cvo.f_getGuildHelp();
/** Number of requests that fit into the list. */
const VISIBLE_REQUESTS = 2;

/** Page with the player's own requests, and the box with a reward. */
export class GuildHelpMy extends skinned(EUIView_T, GuildHelpMySkin) {
  /**
   * With `declare` no field is created here. A plain field could be reset to undefined after the
   * base constructor and lose a list set there.
   */
  declare private list: Rows<number>;

  override f_configUI(): void {
    super.f_configUI();
    this.$_banner.url = 'res4/gonghui/help.jpg';
    this.list = rowsIn(this.$_scroller, GuildHelpMyItem, { emptyText: 'guildHelpNoRequestsLeft' });
    this.button(this.f_onBox, this.$_boxTouch);
    this.button(() => model().f_sendHelp(), this.$_post);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // Cleared before `f_checkRed`, so that the check already finds both flags off.
    Object.assign(model(), { $_openTab1ReqFirst: false, $_openTab1RewardFirst: false });
    model().f_checkRed();
    const { $_UPDATE_MY_ITEM, $_UPDATE_MY_SCROLLER } = GuildHelpEvent;
    this.follow(model(), [$_UPDATE_MY_ITEM, $_UPDATE_MY_SCROLLER], this.draw);
    this.follow(models.f_getConfig(), [ConfigEvent.$_CONFIG_RED_SIGN], this.drawGuide);
    this.draw();
    this.drawGuide();
  }

  private draw(): void {
    const { slots, completeCount } = model();
    this.$_scroller.scrollPolicyV = slots.length > VISIBLE_REQUESTS ? 'on' : 'off';
    this.list.show(slots);
    const maxRequests = table().f_helpCountLimit;
    const canOpenBox = model().f_canGetBoxReward();
    this.$_progress.text = word('guildIV105', completeCount, maxRequests);
    // With a maximum of 3, image 2 belongs to 3 complete requests. While the box can be claimed,
    // the effect replaces the image, so the player sees image 2 only after the claim.
    this.$_boxImg.source = `jtyz_baoxiang${completeCount === maxRequests ? 2 : 1}_png`;
    this.$_boxImg.visible = !canOpenBox;
    this.$_boxEff.effect = canOpenBox ? 'guildhelp_box' : '';
  }
  private drawGuide(): void {
    drawGuide(this, ConfigConst.$_RED_GHELP1);
  }
  f_onBox(): void {
    if (model().f_canGetBoxReward()) controls.$_guild.f_reqGHelpGetReward();
    else open(ViewId.GUILD_HELP_REWARD_TIP, table().f_helpBoxReward);
  }
  override f_dispose(): void {
    // A tween that is still running would go on moving the bubble of a disposed page.
    Tween.removeTweens(this.$_bubble);
    super.f_dispose();
  }
}
