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
/** Returns how much HP the player lacks to reach the value of a setting. `label` is a value of `GMingLabel`. */
const missingHp = (label: number) => GameManager.cvo.f_getGMing().f_number(label) - model().f_hpCount;

/** Dialog to buy HP, for players who have too little to leave the base. */
export class GMingBuyHpTip extends skinned(ScreenView, GMingBuyHpTipSkin) {
  /** Number of HP that the player has selected. */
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
    this.repeatingButton(() => this.select(this.$_buyHp + 1), this.$_addBtn);
    this.repeatingButton(() => this.select(this.$_buyHp - 1), this.$_delBtn);
    this.button(() => this.select(Number.POSITIVE_INFINITY), this.$_maxBtn);
    this.button(this.buy, this.$_buyBtn);
    this.button(this.close, this.$_closeBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GMingEvent.$_MY_DATA, GMingEvent.$_CHANGE_DATA], this.f_drawData);
  }

  /**
   * Returns the selected number within its limits: at least the HP that the player lacks to leave the base, at most the
   * HP that he lacks to the maximum. The limits change while the dialog is open, because HP is restored.
   */
  private get limitedCount(): number {
    return Math.min(
      Math.max(this.$_buyHp, missingHp(GMingLabel.MIN_HP_OUTSIDE), 0),
      Math.max(0, missingHp(GMingLabel.MAX_HP)),
    );
  }
  private f_drawData(): void {
    this.$_buyHp = this.limitedCount;
    this.$_hpTxt.text = `${this.$_buyHp}`;
    const needed = GameManager.cvo.f_getGMing().f_number(GMingLabel.MIN_HP_OUTSIDE);
    this.$_descTxt.html = word('gMingIV41', needed, f_priceText(model().f_price($_TYPE_HP, this.$_buyHp)));
  }
  /** Selects a number of HP. Returns false if a limit prevents any change. */
  private select(count: number): boolean {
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
