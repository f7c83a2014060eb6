import { GameManager } from '../../../../core/GameManager';
import { EUIPanel } from '../../../../core/ui/EUIPanel';
import { hideMoneyBar, showTopBar } from '../../../../core/ui/moneyBar';
import { ViewId } from '../../../../core/ViewId';
import { Manager_T } from '../../../../framework/Manager_T';
import { RedId } from '../../../../home/red/RedId';
import { followRed } from '../../../../home/red/redDot';
import { MoneyConst } from '../../../../items/money/MoneyConst';
import { MARGIN_SCALE } from '../../draw/shortScreens';
import { DxChangeView } from './DxChangeView';
import { DxZhaomuView } from './DxZhaomuView';

const { $_MONEY_GOLD, $_MONEY_ZHAOMU_COIN, $_MONEY_DX_ZHAOMU_ITEM, $_MONEY_DX_ZHAOMU_DAN } = MoneyConst;

/** Height of the bar with the tabs and the back button. */
const BAR_HEIGHT = 215;

/**
 * Panel of targeted recruiting. On one tab, a seer draws heroes from a camp. On the other one, the player swaps a hero
 * for another one.
 */
export class DxZhaomuPanel extends EUIPanel {
  static readonly $_TAB_ZHAOMU = 0;
  static readonly $_TAB_CHANGE = 1;

  constructor() {
    super(ViewId.DX_ZHAOMU);
  }
  override f_start(): void {
    super.f_start();
    this.$__backHeigth = BAR_HEIGHT;
    this.f_start2();
    this.f_add(DxZhaomuPanel.$_TAB_ZHAOMU, 'label_tab_skzf1_png', 'label_tab_skzf2_png', true);
    this.f_add(DxZhaomuPanel.$_TAB_CHANGE, 'label_tab_yxzh1_png', 'label_tab_yxzh2_png');
  }
  override f_invalidScaleNow(): void {
    const { $_stage } = Manager_T;
    $_stage.f_updateScale(this, true, MARGIN_SCALE * $_stage.$_uiScale);
    // The bar is as high on short screens as on others, so move the content out of its way.
    this.y -= Math.ceil(BAR_HEIGHT * (1 - $_stage.$_uiScale));
  }
  override f_addEvent(): void {
    super.f_addEvent();
    followRed(this, RedId.TARGETED_RECRUITING, (isRed) => this.f_switchTabRed(DxZhaomuPanel.$_TAB_ZHAOMU, isRed));
  }

  override f_show(tab?: number | string): void {
    super.f_show();
    if (tab !== undefined && tab !== null) this.f_setData(Number(tab));
    showTopBar(ViewId.DX_ZHAOMU, (bar) => {
      bar.f_addBtn($_MONEY_GOLD);
      bar.f_addBtn($_MONEY_ZHAOMU_COIN, false);
      bar.f_addBtn($_MONEY_DX_ZHAOMU_ITEM);
      bar.f_addBtn($_MONEY_DX_ZHAOMU_DAN, false);
    });
  }
  f_setData(tab: number): void {
    this.f_setTabByType(tab);
  }
  f_getBackData(): unknown[] {
    return [this.$__tabType];
  }
  /** Closes the panel, unless the player has tapped outside it. */
  override f_hide(isTapOutside = false): boolean {
    if (isTapOutside) return false;
    hideMoneyBar(ViewId.DX_ZHAOMU);
    return super.f_hide();
  }

  override f_createSubView(tab: number | undefined): void {
    this.$__tabType = tab;
    const isDraw = tab === DxZhaomuPanel.$_TAB_ZHAOMU;
    this.f_setRemoteBack(GameManager.$_path.f_getDxPath(isDraw ? 'bg_1' : 'bg_2', 'jpg'));
    const view = isDraw ? new DxZhaomuView() : new DxChangeView();
    this.$__currentView = view;
    this.$__commonLayer.addChild(view);
  }
}
