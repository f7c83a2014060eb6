import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GMingConst, GMingEvent, GMingLabel } from '../GMingConst';
import { f_priceText } from '../GMingModel';
import { GMingBuyHpTipSkin } from '../skins';

const { $_TYPE_HP } = GMingConst;
const model = () => models.f_getGMing();
const missing = (label: number) => GameManager.cvo.f_getGMing().f_number(label) - model().f_hpCount;

/** Dialog to buy HP, for players who have too little to leave the base. */
export class GMingBuyHpTip extends skinned(ScreenView, GMingBuyHpTipSkin) {
  declare $_buyHp: number;

  override f_show(count = 0): void {
    this.$_buyHp = count;
    super.f_show();
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.$_buyHp];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.repeatingButton(() => this.choose(this.$_buyHp + 1), this.$_addBtn);
    this.repeatingButton(() => this.choose(this.$_buyHp - 1), this.$_delBtn);
    this.button(() => this.choose(Number.POSITIVE_INFINITY), this.$_maxBtn);
    this.button(this.buy, this.$_buyBtn);
    this.button(this.close, this.$_closeBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GMingEvent.$_MY_DATA, GMingEvent.$_CHANGE_DATA], this.f_drawData);
  }

  /** HP is restored while the dialog is open, so limit the number to what is still missing. */
  private get allowed(): number {
    return Math.min(
      Math.max(this.$_buyHp, missing(GMingLabel.MIN_HP_OUTSIDE), 0),
      Math.max(0, missing(GMingLabel.MAX_HP)),
    );
  }
  private f_drawData(): void {
    this.$_buyHp = this.allowed;
    this.$_hpTxt.text = `${this.$_buyHp}`;
    const needed = GameManager.cvo.f_getGMing().f_number(GMingLabel.MIN_HP_OUTSIDE);
    this.$_descTxt.html = word('gMingIV41', needed, f_priceText(model().f_price($_TYPE_HP, this.$_buyHp)));
  }
  /** Returns false if the limit is reached. */
  private choose(count: number): boolean {
    const before = this.$_buyHp;
    this.$_buyHp = count;
    this.f_drawData();
    return this.$_buyHp !== before;
  }
  private buy(): void {
    this.f_drawData();
    const { $_buyHp } = this;
    if ($_buyHp > 0) {
      if (!model().f_price($_TYPE_HP, $_buyHp)?.f_isEnough(true, true)) return;
      controls.$_gMing.f_buy($_TYPE_HP, $_buyHp);
    }
    this.close();
  }
}
