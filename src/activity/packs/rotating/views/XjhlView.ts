import { pay } from '../../../../charge/purchase/buyButton';
import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import type { EUIButton } from '../../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { xjhl1Skin } from '../skins';
import type { XjhlCVO } from '../tables';
import { Xjhlevent } from '../XjhlConst';

const model = () => models.f_getXjhl();

/** The two packs, with the content of the selected one. */
export class XjhlView extends skinned(ScreenView, xjhl1Skin) {
  private packs: readonly XjhlCVO[] = [];
  /** Index of the selected pack. */
  private selected = 0;
  declare private buyButton: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.select(0), this.$_choice0);
    this.button(() => this.select(1), this.$_choice1);
    this.buyButton = this.button(this.f_onBuy, this.$_buybtn0, this.$_buybtn2, this.$_price);
    this.button(this.goBack, this.$_close);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [Xjhlevent.$_ISRECHARGE], this.f_drawInfo);
  }
  /** Selects the given pack, or else the first one that the player has not bought. */
  override f_show(index?: number): void {
    super.f_show();
    this.selected =
      index ??
      Math.max(
        0,
        model().f_packs.rows.findIndex((row) => !model().f_checkBuy(row)),
      );
    this.f_drawInfo();
    model().f_see();
  }
  override f_getBackData(): unknown[] {
    return [this.selected];
  }

  private select(index: number): void {
    if (index === this.selected) return;
    this.selected = index;
    this.f_drawInfo();
  }
  f_drawInfo(): void {
    const { rows, end } = model().f_packs;
    // If the sale has ended and no other packs follow, the packs stay on the screen, but cannot be bought.
    if (rows.length) {
      this.packs = rows;
      this.$_timetext.end = end;
    }
    const { packs } = this;
    const pack = packs[this.selected];
    if (!pack) {
      this.goBack();
      return;
    }
    const choices = [
      [this.$_blackbg0, this.$_text0, this.$_eff0],
      [this.$_blackbg1, this.$_text1, this.$_eff1],
    ] as const;
    for (const [i, [back, text, light]] of choices.entries()) {
      const isSelected = i === this.selected;
      back.source = `${packs[i].$_btnbackRes}_png`;
      text.source = isSelected ? packs[i].$_textRes2 : packs[i].$_textRes1;
      light.effect = isSelected ? packs[i].$_btn_eff : '';
    }
    // The picture with the name may be wider than the button. Draw the selected one above the other.
    this.$_choices.addChild(this.selected ? this.$_choice1 : this.$_choice0);
    const { $_bigbgStr1, $_bigbgStr2 } = pack;
    const poster = models.$_role?.$_career === 1 ? $_bigbgStr1 : $_bigbgStr2;
    this.$_bg.url = GameManager.$_path.f_getXjhlPath(poster, 'png');
    this.$_midtext.source = pack.$_midtextRes;
    this.$_gains.items = pack.$_gain;
    this.$_gains.effects = pack.$_gain_eff;
    this.$_price.value = controls.$_charge.f_getChargeImgText(pack.$_money);
    const isBought = model().f_checkBuy(pack);
    this.$_price.visible = !isBought;
    this.$_buybtn2.visible = isBought;
    this.buyButton.f_setEnable(!isBought);
  }
  private f_onBuy(): void {
    const pack = this.packs[this.selected];
    // The screen may still show packs that have just ended.
    if (!model().f_packs.rows.includes(pack)) FloatMsg.f_show(word('xjhlIV1'));
    else if (model().f_checkBuy(pack)) FloatMsg.f_show(word('xjhlIV2'));
    else pay(pack);
  }
}
