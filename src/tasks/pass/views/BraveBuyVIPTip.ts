import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { GainRow } from '../../../items/icons/itemIcon';
import { MoneyConst } from '../../../items/money/MoneyConst';
import type { BraveModel } from '../BraveModel';
import { BraveBuyVIPTipSkin } from '../skins';

/** Width of the label on the button. */
const LABEL_WIDTH = 76;
/** Distance between the price and the label. */
const GAP = 12;

/**
 * Dialog for buying the paid track of the battle pass. It shows the rewards that the player gets immediately, and the
 * sum of the paid rewards of all levels.
 */
export class BraveBuyVIPTip extends skinned(ScreenView, BraveBuyVIPTipSkin) {
  declare private buyButton: EUIButton;

  private get model(): BraveModel {
    return models.f_getBraveModel();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getBravePath('yzzl_qizhi_01', 'png');
    this.buyButton = this.button(() => this.model.f_buyVIP(), this.$_buyBack, this.$_buyLabel);
    this.button(this.goBack, this.$_closeBtn);
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [ActivityEvent.$_BRAVE_UPDATE], this.f_drawData);
  }
  f_setData(): void {
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [1];
  }

  f_drawData(): void {
    const { f_isVIP } = this.model;
    const table = GameManager.cvo.f_getBraveCVO();
    const offer = GameManager.cvo.f_getBraveCharge().f_getVIPCharge();
    this.buyButton.f_setGray(f_isVIP);
    this.$_buyLabel.source = f_isVIP ? 'label_btn_yijihuo_png' : 'label_btn2_goumai_png';
    this.$_price.visible = !f_isVIP;
    const price = offer?.$_priceRMB ?? 0;
    this.$_price.value = controls.$_charge.f_getChargeImgText(price, true);
    // Centre the price and the label together.
    const length = this.$_price.scaleX * this.$_price.length;
    this.$_price.x = this.$_buyBack.x + (this.$_buyBack.width + length - GAP - LABEL_WIDTH) / 2;
    this.$_buyLabel.horizontalCenter = f_isVIP ? 0 : (length + GAP) / 2;
    HtmlUtil_T.f_setHtml(this.$_vipTxt, word('braveIV17', table.f_getVIPRewardLv()));
    show(this.$_nowGains, offer?.$_reward ?? []);

    const sum: GainLossVO[] = [];
    for (const { $_vipReward } of table.f_getRewardCVOList(this.model.lv).reverse()) {
      GainLossVO.f_addGains(sum, $_vipReward);
    }
    show(this.$_allGains, sum.sort(byWorth));
  }
}

function show(row: GainRow, gains: readonly GainLossVO[]): void {
  row.items = gains;
  row.effects = gains.map(({ $_showEffectPath }) => $_showEffectPath);
}

/** Sorts diamonds first, then rewards with an effect, then by quality. */
function byWorth(a: GainLossVO, b: GainLossVO): number {
  const rank = ({ $_moneyType, $_showEffectPath, cvo }: GainLossVO) => [
    Number($_moneyType === MoneyConst.$_MONEY_GOLD),
    Number(!!$_showEffectPath),
    cvo?.f_quality ?? 0,
  ];
  const [first, second] = [rank(a), rank(b)];
  return second.map((value, i) => value - first[i]).find(Boolean) ?? 0;
}
