import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { openPlayerCard } from '../../../login/portrait/player';
import { CrossPvpEvent, LOOK_CONTEXT } from '../CrossPvpConst';
import type { CrossPvpData } from '../records';
import { CrossPvpGodItemSkin } from '../skins';

const model = () => models.f_getCrossPvp();
/** Distance from the left edge of the thumb to a one-digit number of likes. Longer numbers begin further left. */
const COUNT_X = 51;
const DIGIT_WIDTH = 7;

/** One of last season's top three, with a button to like him. */
export class CrossPvpGodItem extends skinned(EUIView_T, CrossPvpGodItemSkin) {
  private player: CrossPvpData | null = null;
  declare private like: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    this.like = this.button(this.f_like, this.$_btn);
    this.button(() => this.player && openPlayerCard(this.player.player, LOOK_CONTEXT), this.$_holder);
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [CrossPvpEvent.$_GOD_ZAN], this.drawLike);
  }
  f_setData(player: CrossPvpData): void {
    this.player = player;
    if (this.$_loadComplete) this.draw();
  }

  private draw(): void {
    const { player } = this;
    if (!player) return;
    const count = `${player.$_zanCount}`;
    this.$_medal.source = `gonghui_bqian0${player.$_rank}_png`;
    this.$_nameTxt.text = player.f_showRoleName;
    this.$_figure.look = player.look;
    this.$_titleImg.title = player.title;
    this.$_count.value = player.$_zanCount;
    this.$_count.x = this.$_btnLabel.x + COUNT_X - DIGIT_WIDTH * (count.length - 1);
    this.drawLike();
  }
  private drawLike(): void {
    const canLike = model().f_likeRed();
    this.$_red.visible = canLike;
    // A tap on the grey button shows why the player cannot like anybody.
    this.like.f_setGray(!canLike);
  }
  private f_like(): void {
    if (!model().f_likeRed()) FloatMsg.f_show(word('kuafu1v1IV1'));
    else if (this.player) controls.$_crossPvp.f_sendRank3Zan(this.player.$_rank);
  }
}
