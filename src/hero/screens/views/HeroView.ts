import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { ViewId } from '../../../core/ViewId';
import { EventType, type Group, skinned, Tween } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { NumImageView } from '../../../framework/anim/NumImageView';
import { LogType_T } from '../../../framework/LogType_T';
import { Manager_T } from '../../../framework/Manager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { AlignType_T } from '../../../framework/ui/widgets/looks/AlignType_T';
import type { EUIBtnGroup } from '../../../framework/ui/widgets/parts/EUIBtnGroup';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { TitleEvent } from '../../../growth/titles/TitleEvent';
import { RedEvent } from '../../../home/red/RedConst';
import { RedId } from '../../../home/red/RedId';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { AttrType } from '../../attributes/AttrType';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { CardSkeletal } from '../../cards/CardSkeletal';
import { HeroConst } from '../../cards/HeroConst';
import { HeroEqmView } from '../../equipment/views/HeroEqmView';
import { HeroSantaEvent } from '../../growth/beyond/HeroSantaConst';
import { HeroEvent } from '../../lineup/HeroEvent';
import { BATTLE_POSITIONS, type IHeroModel } from '../../lineup/IHeroModel';
import { type HeroTab, HeroViewConst } from '../HeroViewConst';
import { type HeroStarBack, type HeroStarTab, type HeroTabView, heroTabs } from '../heroTabs';
import { HeroViewSkin } from '../skins';
import { allTabs, canChoose, tabRules } from '../tabRules';
import { chooseHero } from './chooseHero';
import { GrowthEffects } from './GrowthEffects';
import { HeroAttrView } from './HeroAttrView';
import { HeroItem } from './HeroItem';
import { showHeroGuide } from './heroGuide';

const { $_TAB_LEV, $_TAB_STAR, $_TAB_SOUL, $_TAB_JUEXING } = HeroViewConst;
type TabViewName = keyof typeof heroTabs.classes;

/** Position of the hero. */
const FIGURE = { x: 360, y: 530 };
/** The tabs are aligned to the right edge of the screen. */
const TABS = { right: 715, y: 1176, width: 126 };
const POWER_WIDTH = 150;
/** If the row with the heroes of the line-up is hidden, the panel above it moves down by this many pixels. */
const OFFSET_WITHOUT_ROW = 80;
/** The content of the awakening tab is taller than that of the others and begins this many pixels further up. */
const AWAKENING_OFFSET = 300;
/** Background while there is no hero, and for heroes without a camp. */
const DEFAULT_BACKGROUND = 'back1';
/** Backgrounds by camp. */
const BACKGROUNDS: Partial<Record<number, string>> = { 1: 'bg3', 2: 'bg2', 3: 'bg1' };

/**
 * The hero screen for the player's line-up. The player selects a hero at the bottom, and the tabs show his equipment
 * and let him grow.
 */
export class HeroView extends skinned(ScreenView, HeroViewSkin) {
  static readonly f_afterItemClick = chooseHero;

  declare $_isSelf: boolean;
  $_tabType: HeroTab = $_TAB_LEV;
  $_heroPos = 0;
  $_info: ItemsModelInfo | null = null;
  /** Level that the hero had when he was last drawn. If it has risen, the screen plays an effect. */
  $_heroLev = 0;
  /** Stars that the hero had when he was last drawn. If they have risen, the screen plays an effect. */
  private star = 0;
  /** True while the star-up effect plays. The screen is not redrawn until it ends. */
  $_isStarUpEff = false;
  /** View whose `f_onHeroUpd` and `f_onItemUpd` are called; null on the tab for war souls, which needs neither. */
  $_curView: HeroTabView | null = null;
  $_eqmView: HeroEqmView | null = null;
  private tabViews: Map<TabViewName, HeroTabView> = new Map();
  $_tab: EUIBtnGroup | null = null;
  declare $_figure: CardSkeletal;
  declare private power: NumImageView;
  private title: Animation_T | null = null;
  private shownTitle = 0;
  declare private effects: GrowthEffects;

  override f_start(): void {
    super.f_start();
    this.f_start0();
    this.effects = this.own(new GrowthEffects(this));
  }
  f_start0(): void {
    this.$_isSelf = true;
  }
  get $_model(): IHeroModel {
    return models.f_getHero(this.$_isSelf);
  }

  // `HeroView2` and `HeroViewOther` override most of these members

  get f_viewID(): number {
    return ViewId.HERO;
  }
  protected makeEquipment(): HeroEqmView {
    return new HeroEqmView();
  }
  protected get itemClass(): (new () => ScrollerItem2) | null {
    return HeroItem;
  }
  f_isShowSoul(): boolean {
    return true;
  }
  f_isShowTitle(): boolean {
    // On the awakening tab, the spirit of the position would cover the title.
    return this.$_info?.pos === HeroConst.$_HERO_POS_MASTER && this.$_tabType !== $_TAB_JUEXING;
  }
  /** Called each time the screen opens. By default, keeps the current tab and position. */
  f_checkUpdData(tab?: HeroTab, position?: number): void {
    this.f_setData(tab ?? this.$_tabType, position || this.$_model.f_selectPos);
  }

  // Opening

  override f_show(...args: [tab?: HeroTab | ItemsModelInfo, position?: number]): void {
    if (!this.stage) super.f_show();
    this.f_checkUpdData(...(args as Parameters<HeroView['f_checkUpdData']>));
  }
  override f_getBackData(): unknown[] {
    return [this.$_tabType, this.$_heroPos];
  }
  f_setData(tab: HeroTab, position: number): void {
    this.$_model.f_selectPos = position;
    this.f_setTabType(tab);
    this.drawLater(this.f_drawData);
  }
  f_setTabType(tab: HeroTab): void {
    // The tab of a link is a text and may be invalid.
    if (!(tab in tabRules)) return;
    const id = Number(tab) as HeroTab;
    if (this.$_tab) this.$_tab.f_selectId = id;
    else this.$_tabType = id;
  }

  // Building

  override f_configUI(): void {
    super.f_configUI();
    const { $_pool } = Manager_T;
    this.$_bg.url = GameManager.$_path.f_getHeroPath(DEFAULT_BACKGROUND, 'jpg');
    this.button(this.f_close, this.$_btnCloseBack);
    this.button(this.f_showAttributes, this.$_BtnAttrBack);
    this.makeTabs();
    const { itemClass } = this;
    if (itemClass) rowsIn(this.$_scroller, itemClass, { columns: BATTLE_POSITIONS.length }).show(BATTLE_POSITIONS);
    this.power = this.addOwned($_pool.f_create(NumImageView), this.$_fightLayer);
    this.$_figure = this.addOwned(new CardSkeletal(), this.$_aniLayer, this.$_aniLayer, this.$_aniLayer);
    this.$_figure.$_defAction = FigureAction.$_STAND;
    this.f_placeFigure();
    Tween.get(this.$_campEff, { loop: true }).to({ alpha: 1 }, 900).to({ alpha: 0.4 }, 900);
    if (this.$_tab) this.$_tab.f_selectId = this.$_tabType;
    this.drawLater(this.f_drawData);
  }
  f_placeFigure(): void {
    const { x, y } = FIGURE;
    this.$_figure.visible = true;
    this.$_figure.scaleX = 1;
    this.$_figure.scaleY = 1;
    this.$_figure.f_move(x, y);
  }
  private makeTabs(): void {
    this.$_tab = this.tabRow(
      this.f_onTabSelected,
      [$_TAB_LEV, this.$_btnTab1Back, this.$_btnTab1Label, this.$_btnTab1Red],
      [$_TAB_STAR, this.$_btnTab2Back, this.$_btnTab2Label, this.$_btnTab2Red],
      [$_TAB_SOUL, this.$_btnTab3Back, this.$_btnTab3Label, this.$_btnTab3Red],
      [$_TAB_JUEXING, this.$_btnTab4Back, this.$_btnTab4Label, this.$_btnTab4Red],
    );
    this.$_tab.f_initAlign(TABS.right, TABS.y, TABS.width, AlignType_T.$_RIGHT);
    this.$_tab.f___beforeSelected(this.f_onBeforeTabSelected, this);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_model: model } = this;
    this.follow(model, [HeroEvent.$_SELECT_HERO], this.f_drawData);
    this.f_addE(this.$_campImg, EventType.TOUCH_TAP, this.f_showCamps);
    this.f_addE(this.$_titleClick, EventType.TOUCH_TAP, this.f_showTitles);
    if (!this.$_isSelf) return;
    const { $_roleDispatcher, red } = models;
    const items = models.f_getItems();
    this.follow(model, [HeroEvent.$_SOUL_RED, HeroEvent.$_JUEXING_RED], this.f_drawRed);
    this.follow(red, [RedEvent.$_RED_CHANGE], this.f_drawRed);
    this.f_addE(model, HeroEvent.$_DRAGON_ALPHA, this.f_onAwakened);
    this.f_addE(items, ItemsEvent.$_HERO_UPDATE_EVENT, this.f_onHeroUpd);
    this.follow(items, [ItemsEvent.$_ITEM_UPDATE_EVENT], this.f_drawItemUpd);
    this.follow($_roleDispatcher, [RoleEvent.$_UPDATE_COIN, RoleEvent.$_UPDATE_GOLD], this.f_drawHeroUpd);
    this.follow(models.f_getTitleModel(), [TitleEvent.$_TITLE_UPDATE], this.f_drawTitle);
    const santa = models.f_getHeroSanta();
    this.follow(santa, [HeroSantaEvent.$_SANTA_SINGLE_INFO], this.f_drawHeroUpd);
    this.f_addE(santa, HeroSantaEvent.$_TUPO_EFF, () => this.effects.f_playMenAni());
  }

  // Tabs

  f_onBeforeTabSelected(button: EUIButton, fromTap: boolean): boolean {
    return canChoose(button.$_id as HeroTab, this.$_info ?? this.$_model.f_getSelectHero() ?? null, fromTap);
  }
  f_onTabSelected(button: EUIButton | undefined): void {
    if (!button) return;
    const tab = button.$_id as HeroTab;
    this.$_tabType = tab;
    if (tab === $_TAB_LEV) {
      this.$_model.f_clearTupoSelected();
      this.$_eqmView ??= this.$_infoLayer.addChild(this.own(this.makeEquipment()));
    }
    const views = this.makeViews(tab);
    this.$_curView = tab === $_TAB_SOUL ? null : views[0];
    for (const view of this.tabViews.values()) view.visible = views.includes(view);
    if (this.$_eqmView) this.$_eqmView.visible = tab === $_TAB_LEV;
    this.$_bottomLayer1.visible = views.some(Boolean);
    this.drawLater(this.f_drawData);
  }
  /** Returns the views of a tab, and creates them if necessary. */
  private makeViews(tab: HeroTab): (HeroTabView | null)[] {
    switch (tab) {
      case $_TAB_LEV:
        return [this.f_addDetailView('HeroLevView')];
      case $_TAB_STAR:
        return [this.f_addDetailView('HeroStarView'), this.tabView('HeroStarBgView', this.$_starBgLayer)];
      case $_TAB_SOUL:
        return [this.f_addDetailView('HeroSoulInfoView'), this.f_addInfoView('HeroSoulEquipView')];
      case $_TAB_JUEXING:
        return [this.f_addDetailView('HeroJueXingView', -AWAKENING_OFFSET)];
    }
  }
  private tabView(name: TabViewName, layer: Group, y = 0): HeroTabView | null {
    const existing = this.tabViews.get(name);
    if (existing || !heroTabs.has(name)) return existing ?? null;
    const view = this.own<HeroTabView>(new (heroTabs.get(name))());
    view.$_isSelf = this.$_isSelf;
    view.y = y;
    this.tabViews.set(name, view);
    layer.addChild(view);
    return view;
  }
  private f_addDetailView(name: TabViewName, y = 0): HeroTabView | null {
    return this.tabView(name, this.$_detailLayer, y);
  }
  private f_addInfoView(name: TabViewName): HeroTabView | null {
    return this.tabView(name, this.$_infoLayer);
  }
  /** The views of the star tab, or null if another tab is selected. */
  get f_starViews(): { view: HeroStarTab; back: HeroStarBack } | null {
    const view = this.tabViews.get('HeroStarView') as HeroStarTab | undefined;
    const back = this.tabViews.get('HeroStarBgView') as HeroStarBack | undefined;
    return view?.visible && back ? { view, back } : null;
  }
  private hasTab(tab: HeroTab, hero: ItemsModelInfo): boolean {
    return tabRules[tab].isShown(hero) && (tab !== $_TAB_SOUL || this.f_isShowSoul());
  }
  /** Selects the first tab if the current one does not exist for this hero. */
  private checkTab(hero: ItemsModelInfo): void {
    if (!this.hasTab(this.$_tabType, hero)) this.f_setTabType($_TAB_LEV);
  }
  /** Hides the tabs that do not exist for this hero. */
  private drawTabs(hero: ItemsModelInfo): void {
    for (const tab of allTabs) this.$_tab?.f_switchTabHide(tab, this.hasTab(tab, hero));
  }
  isTabRed(tab: HeroTab): boolean {
    const { $_info: hero, $_isSelf, $_model } = this;
    if (!$_isSelf || !hero) return false;
    if (tabRules[tab].isRed(hero, $_model)) return true;
    return tab === $_TAB_LEV && this.isSpiritOrTitleRed(hero);
  }
  /** Whether there is a better spirit or a new title for the hero. */
  private isSpiritOrTitleRed({ pos }: ItemsModelInfo): boolean {
    if (!pos) return false;
    const isTitle = pos === HeroConst.$_HERO_POS_MASTER && models.red.f_isRed(RedId.TITLES);
    return isTitle || models.f_getJingLing().f_getHeroBetterRed(pos);
  }
  f_drawRed(): void {
    const reds = [this.$_btnTab1Red, this.$_btnTab2Red, this.$_btnTab3Red, this.$_btnTab4Red];
    for (const [i, tab] of allTabs.entries()) {
      reds[i].visible = !!this.$_tab?.f_getBtn(tab)?.f_visible && this.isTabRed(tab);
    }
  }

  // Drawing

  f_drawData(): void {
    const { $_model: model } = this;
    this.effects.f_stopStarUpEff();
    this.$_heroPos = model.f_selectPos;
    this.$_info = model.f_getSelectHero() ?? null;
    if (this.$_isSelf) {
      const { f_hero } = models;
      f_hero.$_hasBestQuality = f_hero.f_hasBestHero(this.$_info, true);
    }
    const { $_info: hero } = this;
    const mainRolePosition = HeroConst.$_HERO_POS_MASTER;
    if (!hero && model.f_getItemByPos(mainRolePosition)) {
      // The selected hero has been taken out of the line-up. Selecting another one calls this method again.
      model.f_selectPos = mainRolePosition;
      return;
    }
    const card = hero?.f_heroCVO;
    if (hero && card) {
      this.$_heroLev = hero.f_level;
      this.star = hero.f_getStar();
      this.checkTab(hero);
      this.drawTabs(hero);
      this.f_trace(hero, card);
      this.f_drawCard(hero, card);
    }
    this.f_drawShowLayer();
    if (this.$_eqmView?.visible) this.$_eqmView.f_setData(hero);
    if (!hero) return;
    this.f_drawTitle();
    this.f_drawHeroUpd();
    if (!this.$_isSelf) return;
    this.f_checkShowGuide();
    this.f_checkShowMainline();
  }
  f_checkShowGuide(): void {
    if (this.$_isSelf && this.$_info) showHeroGuide(this);
  }
  /** Shows the main task on this screen, too, because it may be about the player's heroes. */
  private f_checkShowMainline(): void {
    models.f_getMainlineTask().f_showView();
  }
  /** Writes the values of the hero to the log. */
  private f_trace(hero: ItemsModelInfo, card: CardConfigCVO): void {
    if (!GameManager.$_config.f_isTrace) return;
    const values = {
      '------id': hero.id,
      ',pos': hero.pos,
      ',hero_base': card.$_heroBase,
      ',item_base': hero.f_base_id,
      ', lev': hero.f_level,
      ', star': hero.f_getStar(),
      ', phase': hero.f_phase,
      ', lev_type': card.$_levType,
      ', tupo_type': card.$_tupoType,
      ', lev_max': card.$_levMax,
      ', star_max': card.$_tupoMax,
    };
    const line = Object.entries(values).map(([name, value]) => `${name}:${value}`);
    Manager_T.$_log.f_trace(LogType_T.$_INFO, line.join(''));
  }
  private f_drawCard(hero: ItemsModelInfo, card: CardConfigCVO): void {
    const tabBackground = { [$_TAB_STAR]: 'bg_star', [$_TAB_JUEXING]: 'bg_juexing' }[this.$_tabType as number];
    this.$_starLayer.visible = !tabBackground;
    this.$_starBack.visible = !tabBackground;
    const background = tabBackground ?? BACKGROUNDS[card.$_camp] ?? DEFAULT_BACKGROUND;
    this.$_bg.url = GameManager.$_path.f_getHeroPath(background, 'jpg');
    const camp = card.f_campSource;
    this.$_campImg.visible = !!camp;
    this.$_campEff.visible = !!camp;
    if (camp) this.$_campImg.source = camp;
    this.$_locationImg.source = HeroConst.f_locationSource3(card.$_location);
    this.f_placeFigure();
    this.$_figure.f_updateModel(card, hero.f_dressBase, this.$_isSelf);
    this.$_figure.alpha = 1;
    this.$_figure.f_play(FigureAction.$_STAND);
    this.$_figure.f_play(FigureAction.$_ATTACK2, true);
    card.f_playMusic();
  }
  /**
   * Shows or hides the row with the heroes of the line-up. It is hidden for heroes who do not belong to the line-up.
   */
  private f_drawShowLayer(): void {
    const { $_info: hero } = this;
    if (this.$_tabType === $_TAB_SOUL && hero?.pos) this.$_model.f_clickSoulTab(hero.pos);
    const hasRow = !!this.itemClass && (!this.$_isSelf || !hero || hero.pos > 0);
    this.$_stripLayer.visible = hasRow;
    const y = hasRow ? 0 : OFFSET_WITHOUT_ROW;
    for (const layer of [this.$_bottomLayer1, this.$_bottomLayer2, this.$_bottomLayer3]) layer.y = y;
  }

  /** Redraws the values that can change while the same hero is shown, such as his name, power and stars. */
  f_drawHeroUpd(): void {
    const { $_info: hero } = this;
    const card = hero?.f_heroCVO;
    if (!hero || !card || this.$_isStarUpEff) return;
    this.$_nameTxt.html = card.f_isMainRole ? hero.f_getColorName(this.$_model.f_roleName) : hero.f_colorName;
    this.power.f_update(hero.f_fight, NumImageConfig.$_TYPE_FIGHT2);
    this.power.x = Math.max(0, Math.floor((POWER_WIDTH - this.power.width) / 2));
    const { $_hp_Max, $_attack, $_phy_Def, $_mag_Def } = AttrType;
    const texts = [this.$_txtAttr1, this.$_txtAttr2, this.$_txtAttr3, this.$_txtAttr4];
    for (const [i, id] of [$_hp_Max, $_attack, $_phy_Def, $_mag_Def].entries()) texts[i].text = `${hero.f_getAttr(id)}`;
    this.$_starLayer.stars = hero.f_getStar();
    for (const view of this.tabViews.values()) if (view.visible) view.f_setData(hero);
    this.$_curView?.f_onHeroUpd?.();
    if (this.$_eqmView?.visible) this.$_eqmView.f_drawHeroUpd();
    this.f_drawRed();
    if (hero.f_level === this.$_heroLev) return;
    this.$_heroLev = hero.f_level;
    this.effects.f_showLevEff();
  }
  f_drawItemUpd(): void {
    if (!this.$_isStarUpEff) this.$_curView?.f_onItemUpd?.();
    this.f_drawRed();
  }
  /** If the hero has a new star, plays the star-up effect before redrawing. */
  private f_onHeroUpd(): void {
    const hero = this.$_info;
    const star = hero?.f_getStar() ?? 0;
    const hasNewStar = !!hero && star > this.star && this.$_model.f_getSelectHero() === hero;
    this.star = star;
    if (hasNewStar) this.f_showStarUpEff();
    else this.drawLater(this.f_drawHeroUpd);
  }
  f_drawTitle(): void {
    if (this.$_eqmView?.visible) this.$_eqmView.f_drawTitle();
    const { $_model: model } = this;
    const requiredLevel = GameManager.cvo.f_getTitles().f_getTitleOpenLv;
    const title = this.f_isShowTitle() && model.f_level >= requiredLevel ? model.f_title : 0;
    this.$_titleClick.visible = title > 0;
    if (title !== this.shownTitle) {
      this.shownTitle = title;
      const effect = title ? GameManager.cvo.f_getTitles().f_getCvo(title)?.$_effect : '';
      this.title = this.own(effect ? GameManager.$_animation.f_createEffect(effect, false) : null, this.title);
      if (this.title) this.$_titleLayer.addChild(this.title.f_layers[0]);
    }
    if (this.title) models.f_getTitleModel().f_setAnim(this.title, this, title, this.$_titleImg);
  }

  // Taps

  f_close(): void {
    this.goBack();
  }
  /** Called when the player taps the position that the guide points at. The default is the first empty position. */
  f_selectGuided(position?: number): void {
    const emptyPosition = BATTLE_POSITIONS.find((p) => !this.$_model.f_getItemByPos(p));
    const target = position || (emptyPosition ?? HeroConst.$_HERO_POS_MASTER);
    chooseHero(this.$_model.f_getItemByPos(target) ?? null, target, true, this.$_isSelf);
  }
  private f_showAttributes(): void {
    const attributes = this.$_info?.f_getAttrVO();
    if (attributes) Manager_T.$_tip.f_show(HeroAttrView).f_setData(attributes);
  }
  private f_showCamps(): void {
    open(ViewId.HERO_CAMP_KZ, this.$_isSelf);
  }
  private f_showTitles(): void {
    if (this.$_isSelf) controls.$_titleControl.f_showView(ViewOpenType_T.$_GOTO, this.$_model.f_title);
  }

  // Growth

  f_showStarUpEff(): void {
    this.effects.f_showStarUpEff();
  }
  f_afterStarUp(): void {
    // The main role gets the awakening tab at a certain star.
    if (this.$_info) this.drawTabs(this.$_info);
    this.drawLater(this.f_drawHeroUpd);
  }
  /** Called when the light of the awakening effect fades out. Fades in the hero. */
  private f_onAwakened(): void {
    this.$_figure.alpha = 0;
    Tween.get(this.$_figure).to({ alpha: 1 }, 600);
  }

  override f_dispose(): void {
    models.f_getMainlineTask().f_hideView();
    this.effects.f_stopStarUpEff();
    if (this.$_figure) Tween.removeTweens(this.$_figure);
    Tween.removeTweens(this.$_campEff);
    this.$_model.f_clearTupoSelected();
    this.tabViews.clear();
    this.$_curView = null;
    super.f_dispose();
  }
}
