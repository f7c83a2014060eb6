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

const REACHED = '#7fe04a';
const NOT_YET = '#ff6a5a';
/** Position of the line about the current reward, with and without a next one. */
const NEXT = 350;
const ALONE = 412;
const model = () => models.f_getSxmj();

/** Daily reward for the best fight. It can be claimed after the last fight. */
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
    else if (model().f_canRewardHurtGift) controls.$_sxmj.f_rewardHurtGift();
    else FloatMsg.f_show(word('dreamBossTooLow'));
  }

  private textOf(tier: SxmjShjlCVO): string {
    const least = f_getLimitMin(tier);
    return word(tier.$_hurt > 0 ? 'sxmjIV1' : 'sxmjIV2', model().f_best >= least ? REACHED : NOT_YET, least);
  }
  private f_drawData(): void {
    const [now, next] = model().f_getShjlToday() ?? [];
    if (!now) return;
    this.$_lbDesc1.html = this.textOf(now);
    this.$_scrollList1.items = model().f_gainsOf(now);
    this.$_lbDesc2.y = next ? NEXT : ALONE;
    this.$_lbDesc2.html = next ? this.textOf(next) : word('sxmjIV3');
    this.$_scrollList2.items = next ? model().f_gainsOf(next) : [];
    const { $_bRewardedHurtGift: isClaimed } = model();
    // The button stays active while it is gray, because a tap tells what is missing.
    this.claim.f_setGray(!model().f_isDayRed);
    this.claim.f_touchEnabled = !isClaimed;
    this.$_imgLingQu2.source = isClaimed ? 'label_btn_yilingqu_png' : 'label_btn_lingqu2_png';
    this.$_light.visible = model().f_isDayRed;
  }
}
