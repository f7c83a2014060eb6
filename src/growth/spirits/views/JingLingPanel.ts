/*
 * Builds the spirit screen and keeps its parts in step with the selected slot, which is stored in
 * the shared model and not here. Opening the screen, choosing another hero and new spirit data
 * first set that slot and then raise `$_CHANGE_ID`, so that listeners draw the right spirit. Tabs
 * are selected through the button row, whose callback creates or reuses the page, hides the others
 * and informs the upper half. Red dots, power and attributes are read afresh from the model.
 * Disposal resets the slot and the book flag, because the model is shared.
 */
import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { parts } from '../../../core/registry/parts';
import { explain } from '../../../core/ui/ask';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { AlignType_T } from '../../../framework/ui/widgets/looks/AlignType_T';
import type { EUIBtnGroup } from '../../../framework/ui/widgets/parts/EUIBtnGroup';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import type { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { EqmEvent } from '../../../hero/equipment/EqmConst';
import { HeroEvent } from '../../../hero/lineup/HeroEvent';
import { BATTLE_POSITIONS } from '../../../hero/lineup/IHeroModel';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedEvent } from '../../../home/red/RedConst';
import { RedId } from '../../../home/red/RedId';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import { JingLingConst, JingLingEvent } from '../JingLingConst';
import type { JingLingModel } from '../JingLingModel';
import { JingLingPanelSkin } from '../skins';
import { HeroJingLingItem } from './HeroJingLingItem';
import { JingLingJueXingView } from './JingLingJueXingView';
import { JingLingPeiYangView } from './JingLingPeiYangView';
import { JingLingUpgradeView, SPIRIT_ATTRIBUTES } from './JingLingUpgradeView';
import { JingLingUpView } from './JingLingUpView';

const { $_TAB_UPGRADE, $_TAB_PEIYANG, $_TAB_JUEXING, $_TAB_EQUIP } = JingLingConst;
const { $_RED_UPGRADE, $_RED_PEIYANG, $_RED_JUEXING } = JingLingConst;
/** The row of tab buttons. It is aligned to the right. */
const TAB_ROW = { right: 715, y: 1176, width: 126 };
/** Y position of the upper half, which shows the spirit. */
const TOP = 100;
/** Y position of the page of the selected tab, below the upper half. */
const BOTTOM = 609;

/**
 * `f_onTabSelected` calls `f_setData` without arguments whenever a tab is selected, so a page has
 * to find its spirit by itself.
 */
type Page = EUIView_T & { f_setData(): void };

/** The spirit screen: the spirit at the selected battle position, with a tab for each way to upgrade it. */
export class JingLingPanel extends skinned(ScreenView, JingLingPanelSkin) {
  /** The selected tab, a `$_TAB_` constant. 0 until one has been selected. */
  $_tabType = 0;
  /**
   * Null until `makeTabs` has run. Before that, a requested tab is just remembered in `$_tabType`.
   */
  private tabs: EUIBtnGroup | null = null;
  declare private upperHalf: JingLingUpView;
  /** Pages by tab. A page is created when its tab is first selected. */
  private pages: Map<number, Page> = new Map();
  /** Battle position whose spirit is shown. */
  private position: number = models.f_hero.f_selectPos;

  override f_start(): void {
    super.f_start();
    // `f_setData` looks for the worn spirit only while the slot is 0, so a slot left in the model
    // would prevent that.
    this.$_model.$_selectPos = 0;
  }
  get $_model(): JingLingModel {
    return models.f_getJingLing();
  }

  // Opening

  override f_show(tab?: number, slot?: number, spirit?: number, isFromBook = false): void {
    // If the screen is open already, it is not shown again but merely switches to the new tab and
    // spirit.
    if (!this.stage) super.f_show();
    // The flag is set here but not cleared by a later call without it. It stays until the screen
    // is disposed of.
    if (isFromBook) this.$_model.$_fromBookLink = true;
    this.f_setData(tab, slot, spirit);
  }
  /**
   * Selects a tab and a spirit. `slot` is `pos` of `JingLingInfo`, and `spirit` is a table id. If both are 0, keeps the
   * current spirit. If there is no current spirit yet, selects the one that the selected hero wears.
   */
  f_setData(tab?: number, slot = 0, spirit = 0): void {
    const { $_model: model } = this;
    // The first value that is not 0 wins: the requested tab, then the current one, then the
    // upgrade tab.
    const requestedTab = tab || this.$_tabType || $_TAB_UPGRADE;
    // A link can ask for the equipment tab before it is unlocked, so the lock is checked here and
    // not just for taps.
    this.$_tabType = requestedTab === $_TAB_EQUIP && !this.canEquip ? $_TAB_UPGRADE : requestedTab;
    // A slot without a spirit is ignored and the current selection stays. If `spirit` is given
    // too, it wins, because it is applied afterwards.
    if (slot && model.f_getJingLingInfoByPos(slot)) model.$_selectPos = slot;
    if (spirit) model.$_selectPos = model.f_getFirstPos(spirit);
    if (!model.$_selectPos) this.f_selectWorn();
    // The row may not exist yet on the first opening. `makeTabs` then selects the stored tab.
    if (this.tabs) this.tabs.f_selectId = this.$_tabType;
    model.raise(JingLingEvent.$_CHANGE_ID);
  }
  /**
   * The values are in the order of the parameters of `f_show`. The table id is passed on only in
   * book mode. Otherwise it is 0, which leaves the choice to the slot.
   */
  override f_getBackData(): unknown[] {
    const { $_selectPos: slot, $_fromBookLink: isFromBook, f_selectInfo: info } = this.$_model;
    return [this.$_tabType, slot, isFromBook ? info?.id : 0, isFromBook];
  }
  /** Selects the spirit that the selected hero wears, or a placeholder if he wears none. */
  private f_selectWorn(): void {
    const { $_model: model } = this;
    // Remembering the position lets `f_changeHero` recognise an event for the hero who is shown
    // already.
    this.position = models.f_hero.f_selectPos;
    model.$_selectPos = model.f_getInfoByHeroPos(this.position)?.pos ?? model.f_createNoneInfo().pos;
  }

  // Creating the parts

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getJingLingPath('jinglingBg3', 'jpg');
    rowsIn(this.$_scroller, HeroJingLingItem).show(BATTLE_POSITIONS);
    this.upperHalf = this.$_topLayer.addChild(this.own(Object.assign(new JingLingUpView(), { y: TOP })));
    this.button(this.goBack, this.$_closeBtn);
    this.button(() => explain(word('jinglingIV27')), this.$_help);
    // This must follow the creation of the upper half, because selecting a tab passes the tab on
    // to it.
    this.makeTabs();
    const { $_GROUP_JINGLING, $_TYPE_MAP_JINGLING } = GuideConst;
    if (models.red.f_isRed2(RedId.NEW, $_GROUP_JINGLING)) {
      models.f_getGuide().f_checkToGuideTips($_GROUP_JINGLING, $_TYPE_MAP_JINGLING);
    }
  }
  private makeTabs(): void {
    const tabs = this.tabRow(
      this.f_onTabSelected,
      [$_TAB_UPGRADE, this.$_btnTab1, this.$_btnTabLabel1, this.$_btnTabRed1],
      [$_TAB_PEIYANG, this.$_btnTab2, this.$_btnTabLabel2, this.$_btnTabRed2],
      [$_TAB_JUEXING, this.$_btnTab3, this.$_btnTabLabel3, this.$_btnTabRed3],
      [$_TAB_EQUIP, this.$_btnTab4, this.$_btnTabLabel4, this.$_btnTabRed4],
    );
    tabs.f_initAlign(TAB_ROW.right, TAB_ROW.y, TAB_ROW.width, AlignType_T.$_RIGHT);
    tabs.f_switchTabHide($_TAB_PEIYANG, false);
    tabs.f___beforeSelected(this.f_canSelect, this);
    this.tabs = tabs;
    // The selection comes last, when the check for locked tabs is in place. It leads to
    // `f_onTabSelected`, which creates the first page.
    tabs.f_selectId = this.$_tabType;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_model: model } = this;
    const items = models.f_getItems();
    this.f_addE(model, JingLingEvent.$_DATA_UPDATE, this.f_onData);
    this.f_addE(models.f_hero, HeroEvent.$_SELECT_HERO, this.f_changeHero);
    // `$_DATA_UPDATE` need not be listed here, because `f_onData` answers it by raising
    // `$_CHANGE_ID`.
    this.follow(model, [JingLingEvent.$_CHANGE_ID, JingLingEvent.$_CHANGE_RED], this.f_redChange);
    this.follow(models.red, [RedEvent.$_RED_CHANGE], this.f_redChange);
    this.follow(items, [ItemsEvent.$_EQUIP_UPDATE_EVENT, EqmEvent.$_EQM_WEAR_CHANGE], this.f_redChange);
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }

  // Current spirit

  /** Called when another hero has been selected. */
  private f_changeHero(): void {
    const { $_model: model } = this;
    // In book mode the spirit was chosen by its table id, so another hero must not replace it.
    if (models.f_hero.f_selectPos === this.position || model.$_fromBookLink) return;
    this.f_selectWorn();
    model.raise(JingLingEvent.$_CHANGE_ID);
  }
  /** Called when the spirits have changed. Selects the spirit again, because the hero may wear another one now. */
  private f_onData(): void {
    const { $_model: model } = this;
    // In book mode the same spirit is looked up again by its table id, since its slot may differ
    // in the new data.
    if (!model.$_fromBookLink) this.f_selectWorn();
    else if (model.f_selectInfo) model.$_selectPos = model.f_getFirstPos(model.f_selectInfo.id);
    model.raise(JingLingEvent.$_CHANGE_ID);
  }

  // Tabs

  /** True if spirit equipment is unlocked. */
  private get canEquip(): boolean {
    return OpenCVO.f_isOpenOne(OpenCVO.$_SPIRIT_EQUIP);
  }
  /**
   * Returns false to keep the row from selecting the locked equipment tab. The second call with
   * `true` is made just for taps, not for a selection by code.
   */
  private f_canSelect(button: EUIButton, isTap: boolean): boolean {
    if (button.$_id !== $_TAB_EQUIP || this.canEquip) return true;
    if (isTap) OpenCVO.f_isOpenOne(OpenCVO.$_SPIRIT_EQUIP, true);
    return false;
  }
  f_onTabSelected(button: EUIButton | undefined): void {
    if (!button) return;
    this.$_tabType = button.$_id;
    const current = this.pageOf(this.$_tabType);
    // Pages that were created earlier are hidden, not removed, so going back to a tab reuses its
    // page.
    for (const page of this.pages.values()) page.visible = page === current;
    current?.f_setData();
    this.upperHalf.f_setData(this.$_tabType);
    this.drawLater(this.f_redChange);
  }
  private pageOf(tab: number): Page | undefined {
    const existing = this.pages.get(tab);
    if (existing) return existing;
    const created = this.makePage(tab);
    if (!created) return undefined;
    // The equipment page has a layer of its own and starts at y 0. The other pages start at 609,
    // below the upper half.
    const isFullHeight = tab === $_TAB_EQUIP;
    created.y = isFullHeight ? 0 : BOTTOM;
    (isFullHeight ? this.$_equipLayer : this.$_bottomLayer).addChild(this.own(created));
    this.pages.set(tab, created);
    return created;
  }
  private makePage(tab: number): Page | undefined {
    switch (tab) {
      case $_TAB_PEIYANG:
        return new JingLingPeiYangView();
      case $_TAB_JUEXING:
        return new JingLingJueXingView();
      case $_TAB_EQUIP: {
        // The class comes from the registry of parts, so this module does not import the equipment
        // screen.
        const SpiritEquipView = parts.get('SpiritEquipView');
        return new SpiritEquipView();
      }
      // The upgrade tab has no case of its own and is handled here, together with unknown tabs.
      default:
        return new JingLingUpgradeView();
    }
  }

  // Attributes and red dots

  private f_redChange(): void {
    const { $_model: model } = this;
    const { f_selectInfo: info } = model;
    if (!info) return;
    const attributes = info.f_attr;
    const texts = [this.$_txtAttr1, this.$_txtAttr2, this.$_txtAttr3, this.$_txtAttr4];
    // The index pairs an attribute with its label, so `SPIRIT_ATTRIBUTES` must not have more
    // entries than there are labels above.
    for (const [i, id] of SPIRIT_ATTRIBUTES.entries()) texts[i].text = `${attributes.f_getAttrValue(id)}`;
    this.$_fight.value = info.f_fight;

    // The result is a set of bit flags. Testing it with `&` lets several tabs have a dot at the
    // same time.
    const red = model.f_getJingLingRed(info.pos);
    const hasBetter = !model.$_fromBookLink && model.f_getHeroBetterRed(this.position);
    // The first tab also shows a hint that belongs to the hero position. It is left out in book
    // mode, where the spirit does not depend on the hero.
    this.$_btnTabRed1.visible = !!(red & $_RED_UPGRADE) || hasBetter;
    // A hidden tab gets no dot. The same holds while the row does not exist, because the optional
    // chain then gives undefined.
    this.$_btnTabRed2.visible = !!(red & $_RED_PEIYANG) && !!this.tabs?.f_getBtn($_TAB_PEIYANG)?.f_visible;
    this.$_btnTabRed3.visible = !!(red & $_RED_JUEXING);
    const hero = info.f_getHeroInfo();
    this.tabs?.f_getBtn($_TAB_EQUIP)?.f_setGray(!this.canEquip);
    // The lock is tested first, so the equipment model is not asked while equipment is locked.
    this.$_btnTabRed4.visible = this.canEquip && models.f_getSpiritEquip().f_heroRed(hero);
  }

  override f_dispose(): void {
    const { $_model: model } = this;
    // With both values reset, the next opening starts from the worn spirit and is not taken for a
    // link from the book.
    model.$_selectPos = 0;
    model.$_fromBookLink = false;
    this.pages.clear();
    super.f_dispose();
  }
}
