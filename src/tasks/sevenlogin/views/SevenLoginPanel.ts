import { QiandaoPanelList } from '../../../activity/framework/QiandaoPanelList';
import { QiandaoTopData } from '../../../activity/framework/QiandaoTopData';
import { QiandaoTopItem } from '../../../activity/framework/QiandaoTopItem';
import { GameManager } from '../../../core/GameManager';
import { ViewId } from '../../../core/ViewId';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { EUIPanel2 } from '../../../framework/ui/widgets/EUIPanel2';
import { hideMoneyBar, showMoneyBar } from '../../../framework/ui/widgets/moneyBar';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { SevenLoginConst } from '../SevenLoginConst';
import { SevenLoginView } from './SevenLoginView';

const BODY_TOP = 260;
/** Of the body on flat screens, where the strip keeps its size. */
const FLAT_SCALE = 0.9;

/** The screen of the login gifts, which are its only entry. */
export class SevenLoginPanel extends EUIPanel2 {
  declare $_data: QiandaoTopData;
  declare $_container: ScrollerContainer2;
  declare $__currentView: SevenLoginView | null;

  constructor() {
    super(ViewId.SEVEN_LOGIN);
  }
  override f_start(): void {
    super.f_start();
    const { $_SEVEN_LOGIN, $_RED } = SevenLoginConst;
    this.$_data = new QiandaoTopData(
      $_SEVEN_LOGIN,
      'sevendaylogin_qr_png',
      'label_sevendaylogin_qrdl1_png',
      105,
      $_RED,
    );
    this.$_container = Manager_T.$_pool.f_create(ScrollerContainer2);
    this.$_container.f_initialize(QiandaoTopItem, QiandaoTopItem.W, QiandaoTopItem.H);
    this.f_initItemList(this.$__commonLayer, QiandaoPanelList, 0, 0);
    const list = this.$__itemList as QiandaoPanelList;
    list.f_getScroller().f_container = this.$_container;
    this.$_container.f_initArrow(list.f_getLeftArrow(), list.f_getRightArrow());
    this.$_container.f_setDataProvider([this.$_data]);
    this.f_start2(false, false);
  }

  override f_show(viewType?: number, tab?: number): void {
    super.f_show();
    this.f_setData(viewType, tab);
  }
  f_setData(viewType: number = SevenLoginConst.$_SEVEN_LOGIN, tab = 0): void {
    this.$__tabType = tab;
    this.$_container.f_selectData = this.f_getData(viewType);
  }
  f_getBackData(): unknown[] {
    return [this.f_getViewType(), this.$__tabType];
  }
  f_getViewType(): number {
    return (this.$_container.f_selectData as QiandaoTopData | null)?.$_viewType ?? Number.NaN;
  }
  f_getData(_viewType: number): QiandaoTopData {
    return this.$_data;
  }

  /** The body stays as long as the screen. */
  override f_change(): void {}
  override f_changeViewType(): void {}
  override f_createSubView(): void {
    showMoneyBar(ViewId.SEVEN_LOGIN, MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN);
    this.f_setRemoteBack(GameManager.$_path.f_getSevenLoginPath('bg', 'jpg'));
    if (this.$__currentView) {
      this.$__currentView.f_setData();
      return;
    }
    this.$__currentView = this.$__commonLayer.addChild(new SevenLoginView());
    this.f_layoutView();
  }

  override f_updataPos(): void {}
  override f_layoutView(): void {
    const body = this.$__currentView;
    if (!body) return;
    const { $_uiScale } = Manager_T.$_stage;
    body.x = 0;
    Manager_T.$_stage.f_updateScale(body, true, $_uiScale === 1 ? 1 : FLAT_SCALE * $_uiScale);
    body.y = BODY_TOP;
  }

  /** A tap beside it does not close it. */
  override f_hide(flag = false): boolean {
    if (flag) return false;
    hideMoneyBar(ViewId.SEVEN_LOGIN);
    return super.f_hide();
  }
}
