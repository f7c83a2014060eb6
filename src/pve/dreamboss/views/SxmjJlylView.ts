import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { SxmjEvent } from '../SxmjConst';
import { SxmjJlylViewSkin } from '../skins';
import { f_getLimitMin, type SxmjShjlCVO } from '../tables';

// Colours of the damage or time that a reward requires
const REACHED = '#509e0c';
const NOT_REACHED = '#f32f2d';
/** Vertical position of the text about the next reward. It is in the middle of its panel if there is no next reward. */
const NEXT_TEXT_Y = { withReward: 350, withoutReward: 412 };
const model = () => models.f_getSxmj();

/**
 * Shows the reward for the player's best fight of the day, and the next higher reward. He can claim the first one after
 * his last fight of the day.
 */
export class SxmjJlylView extends skinned(ScreenView, SxmjJlylViewSkin) {
  declare private claim: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    this.claim = this.button(this.f_onClaim, this.$_imgLingQu, this.$_imgLingQu2);
    this.button(this.close, this.$_imgClose);
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [SxmjEvent.$_SXMJ_INFO_UPDATE], () => {
      if (model().$_bRewardedHurtGift) this.close();
      else this.f_drawData();
    });
  }
  private f_onClaim(): void {
    const { $_maxNum } = GameManager.cvo.f_getSxmjDicCVO().$_sxmjZaXiang;
    if (model().$_curTime <= 0) FloatMsg.f_show(word('sxmjIV28'));
    else if (model().$_curTime < $_maxNum) FloatMsg.f_show(word('sxmjIV31', $_maxNum));
    else controls.$_sxmj.f_rewardHurtGift();
  }

  /** Returns a text with the result that a reward requires. */
  private requirementOf(tier: SxmjShjlCVO): string {
    const required = f_getLimitMin(tier);
    const color = model().f_best >= required ? REACHED : NOT_REACHED;
    return word(tier.$_hurt > 0 ? 'sxmjIV1' : 'sxmjIV2', color, required);
  }
  private f_drawData(): void {
    const [current, next] = model().f_getShjlToday() ?? [];
    if (!current) return;
    this.$_lbDesc1.html = this.requirementOf(current);
    this.$_scrollList1.items = model().f_gainsOf(current);
    this.$_lbDesc2.y = next ? NEXT_TEXT_Y.withReward : NEXT_TEXT_Y.withoutReward;
    this.$_lbDesc2.html = next ? this.requirementOf(next) : word('sxmjIV3');
    this.$_scrollList2.items = next ? model().f_gainsOf(next) : [];
    this.claim.f_setEnable(model().f_canRewardHurtGift);
    this.$_imgLingQu2.source = model().$_bRewardedHurtGift ? 'label_btn_yilingqu_png' : 'label_btn_lingqu2_png';
    this.$_light.visible = model().f_isDayRed;
  }
}
