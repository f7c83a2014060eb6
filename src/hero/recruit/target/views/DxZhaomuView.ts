/*
 * Lets the player choose a camp and then pay for a draw from it. Setup puts the seer on a layer of
 * her own, binds the buttons and shows the price. A tap on a camp sends nothing: it stores the
 * camp in `$_camp` and moves the light. The draw button later passes that stored camp to
 * `controls.$_zhaomu`.
 */
import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { explain } from '../../../../core/ui/ask';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { Manager_T } from '../../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../../framework/ui/LayerSubIndex_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { GuideConst } from '../../../../home/guide/GuideConst';
import { RedId } from '../../../../home/red/RedId';
import { HeroConst } from '../../../cards/HeroConst';
import { DxZhaomuViewSkin } from '../skins';
import { DxSeer } from './DxSeer';
import { drawShopButton } from './shopButton';

/** Offset from the top left corner of a camp button to the centre of its light effect. */
const LIGHT_OFFSET = { x: 90, y: 86 };

/** Tab with the seer, who draws heroes from the camp that the player selects. */
export class DxZhaomuView extends skinned(EUIView_T, DxZhaomuViewSkin) {
  /** -1 if no camp is selected. */
  $_camp = -1;

  override f_configUI(): void {
    super.f_configUI();
    // Above the background of the panel, which has the index 0.
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, this.own(new DxSeer()), 1);
    this.button(this.f_onDraw, this.$_btnBack, this.$_btnIcon, this.$_btnCount, this.$_btnLabel);
    this.button(this.f_onHelp, this.$_btnHelpBack);
    const { $_CAMP_1, $_CAMP_2, $_CAMP_3 } = HeroConst;
    this.button(() => this.f_onCamp($_CAMP_1), this.$_btnCamp1);
    this.button(() => this.f_onCamp($_CAMP_2), this.$_btnCamp2);
    this.button(() => this.f_onCamp($_CAMP_3), this.$_btnCamp3);
    // `drawShopButton` runs at once, setting pictures and visibility, and only the function it
    // returns is bound to the tap.
    this.button(drawShopButton(this.$_shopBack, this.$_shopIcon, this.$_shopName), this.$_shopBack, this.$_shopIcon);

    // Without a price, both fallbacks keep the text "undefined" off the button.
    const { f_price: price } = GameManager.cvo.f_getDxZhaomu();
    this.$_btnIcon.source = price?.f_iconSource ?? '';
    this.$_btnCount.text = `${price?.num ?? ''}`;
    this.f_drawRed();
    this.checkGuide();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.followHoldings(this.f_drawRed);
  }
  /**
   * Runs once at setup and is then handed to `followHoldings`. A missing price hides the mark,
   * although `f_onDraw` lets such a draw through.
   */
  f_drawRed(): void {
    this.$_redImg.visible = !!GameManager.cvo.f_getDxZhaomu().f_price?.f_isEnough();
  }
  private checkGuide(): void {
    const { $_GROUP_SKZF, $_TYPE_MAP_SKZF } = GuideConst;
    if (!models.red.f_isRed2(RedId.NEW, $_GROUP_SKZF)) return;
    models.f_getGuide().f_checkToGuideTips($_GROUP_SKZF, $_TYPE_MAP_SKZF);
  }

  private f_onCamp(camp: number): void {
    this.$_camp = camp;
    // The camp doubles as a position in this list, so camp 1 reads index 0. A value outside 1 to 3
    // would find no button and throw here. With a button at (100, 200), the light goes to (190,
    // 286).
    const { x, y } = [this.$_btnCamp1, this.$_btnCamp2, this.$_btnCamp3][camp - 1];
    this.$_selectEff.effect = 'dx_zhaomu_box';
    this.$_selectEff.x = x + LIGHT_OFFSET.x;
    this.$_selectEff.y = y + LIGHT_OFFSET.y;
  }
  f_onDraw(): void {
    // Prevents a second draw by a double tap.
    if (models.f_zhaomu.f_isWaiting) return;
    // The price is checked before the camp, so a player who cannot pay never gets the hint to
    // select one.
    const { f_price: price } = GameManager.cvo.f_getDxZhaomu();
    if (price && !price.f_isEnough(true, true)) return;
    if (this.$_camp < 0) FloatMsg.f_show(word('dingxiangIV2'));
    else controls.$_zhaomu.f_dxOperate(this.$_camp);
  }
  private f_onHelp(): void {
    explain(word('dingxiangIV7'), true);
  }
}
