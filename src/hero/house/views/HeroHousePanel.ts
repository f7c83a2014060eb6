import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { EUIPanel } from '../../../core/ui/EUIPanel';
import { hideMoneyBar, showTopBar } from '../../../core/ui/moneyBar';
import { ViewId } from '../../../core/ViewId';
import { Manager_T } from '../../../framework/Manager_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { HuishouConst } from '../../../items/recycle/HuishouConst';
import { HuishouFjView } from '../../../items/recycle/views/HuishouFjView';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import { HeroHouseConst } from '../HeroHouseConst';
import { HeroComposeView } from './HeroComposeView';
import { HeroExchangeView } from './HeroExchangeView';

const { $_TAB_COMPOSE, $_TAB_EXCHANGE, $_TAB_FENJIE } = HeroHouseConst;
const { $_MONEY_GOLD, $_MONEY_COIN, $_MONEY_SOUL, $_MONEY_ZHYS } = MoneyConst;
/** Height of the bar with the tabs. */
const BAR_HEIGHT = 105;
/** Additional scale if the interface is scaled. */
const WIDE_SCREEN_SCALE = 0.9;
/** Unlock rules by tab. */
const rules: Record<number, number> = {
  [$_TAB_COMPOSE]: OpenCVO.$_HERO_COMPOSE,
  [$_TAB_FENJIE]: OpenCVO.$_HERO_FENJIE,
  [$_TAB_EXCHANGE]: OpenCVO.$_HERO_EXCHANGE,
};

/** Data with which the hero house is opened: the tab, an unused number, and the heroes selected for decomposing. */
type OpenData = [tab?: number, unused?: number, decomposeIds?: readonly number[]];

/** Panel of the hero house with its tabs: compose, decompose and exchange. */
export class HeroHousePanel extends EUIPanel {
  /** Ids of the heroes that are selected on the decompose tab when it opens. */
  declare $_fenjieSelectIds: readonly number[];

  constructor() {
    super(ViewId.HERO_HOUSE);
  }
  override f_start(): void {
    super.f_start();
    this.$_fenjieSelectIds = [];
    this.$__backHeigth = BAR_HEIGHT;
    this.$_hideBback1 = true;
    this.f_start2();
    const tab = (type: number, up: string, selected: string, isRed = false) =>
      this.f_add(type, up, selected, false, isRed, this.f_check(type, false));
    tab($_TAB_COMPOSE, 'label_tab_yxhc1_png', 'label_tab_yxhc2_png', this.f_isRed);
    tab($_TAB_FENJIE, 'label_tab_yxfj1_png', 'label_tab_yxfj2_png');
    tab($_TAB_EXCHANGE, 'label_tab_yxzhih1_png', 'label_tab_yxzhih2_png');
  }
  private get f_isRed(): boolean {
    return models.f_getHeroHouse().f_composeRed;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getItems(), ItemsEvent.$_HERO_UPDATE_EVENT, () =>
      this.f_switchTabRed($_TAB_COMPOSE, this.f_isRed),
    );
  }
  override f_invalidScaleNow(): void {
    const { $_uiScale } = Manager_T.$_stage;
    Manager_T.$_stage.f_updateScale(this, true, $_uiScale === 1 ? 1 : WIDE_SCREEN_SCALE * $_uiScale);
  }
  override f_check(tab: number, show = true): boolean {
    return !(tab in rules) || OpenCVO.f_isOpenOne(rules[tab], show);
  }

  // Opening

  override f_show(...data: OpenData): void {
    super.f_show();
    this.f_setData(...data);
  }
  /** Opens the given tab, or the first one that is unlocked. */
  f_setData(...[tab, , decomposeIds]: OpenData): void {
    const requested = Number(tab ?? $_TAB_COMPOSE);
    this.$_fenjieSelectIds = [...(decomposeIds ?? [])];
    const tabs = [requested, $_TAB_COMPOSE, $_TAB_EXCHANGE, $_TAB_FENJIE];
    const unlocked = tabs.find((type) => this.f_check(type, false));
    if (unlocked !== undefined) this.f_setTabByType(unlocked);
  }
  f_getBackData(): unknown[] {
    return [this.$__tabType, 0, [...models.f_huishou.$_selectIds]];
  }

  // Current tab

  override f_change(before: number | undefined, now: number | undefined): void {
    if (before !== now) super.f_change(before, now);
  }
  override f_createSubView(tab: number | undefined): void {
    showTopBar(ViewId.HERO_HOUSE, (bar) => {
      bar.f_addBtn($_MONEY_GOLD);
      bar.f_addBtn($_MONEY_COIN);
      if (tab === $_TAB_FENJIE) bar.f_addBtn($_MONEY_SOUL, false);
      if (tab === $_TAB_EXCHANGE) bar.f_addBtn($_MONEY_ZHYS, false);
    });
    this.$__tabType = tab;
    this.$__currentView ??= this.f_makeView(tab);
    this.$_fenjieSelectIds = [];
    const { $_path } = GameManager;
    this.f_setRemoteBack($_path.f_getHeroHouse(tab === $_TAB_EXCHANGE ? 'bg_zh' : 'bg_fj'));
    const { $_GROUP_YXSD, $_TYPE_MAP_YXSD } = GuideConst;
    if (models.red.f_isRed2(RedId.NEW, $_GROUP_YXSD)) {
      models.f_getGuide().f_checkToGuideTips($_GROUP_YXSD, $_TYPE_MAP_YXSD);
    }
  }
  private f_makeView(tab: number | undefined): HeroComposeView | HeroExchangeView | HuishouFjView {
    let view: HeroComposeView | HeroExchangeView | HuishouFjView;
    if (tab === $_TAB_FENJIE) view = new HuishouFjView();
    else if (tab === $_TAB_EXCHANGE) view = new HeroExchangeView();
    else view = new HeroComposeView();
    models.f_huishou.$_isHeroView = view instanceof HuishouFjView;
    if (view instanceof HuishouFjView) view.f_setData(HuishouConst.$_VIEW_TYPE_HERO, this.$_fenjieSelectIds);
    this.$__commonLayer.addChild(view);
    return view;
  }

  /** Keeps the panel open when the player taps outside it. */
  override f_hide(flag = false): boolean {
    if (flag) return false;
    hideMoneyBar(ViewId.HERO_HOUSE);
    return super.f_hide();
  }
  override f_dispose(): void {
    super.f_dispose();
    models.f_huishou.$_isHeroView = false;
  }
}
