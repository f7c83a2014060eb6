/*
 * Shows the rune at one battle position and hosts the upgrade pages behind its tabs. A tap on a
 * list row raises an event on the shared model; the screen takes the position from it and
 * schedules `f_updateShenwen`, which turns the position into a rune kind and draws either the rune
 * or the panel for an empty position. The kind found there also feeds the red points of the tabs.
 * A tab change creates or reveals its page and hands it the current position. Position and tab
 * must be stored before the tabs are built, because `f_configUI` reads both.
 */
import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { hideMoneyBar, showMoneyBar } from '../../../core/ui/moneyBar';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import type { EUIBtnGroup } from '../../../framework/ui/widgets/parts/EUIBtnGroup';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HeroConst } from '../../../hero/cards/HeroConst';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import type { ShenwenInfo } from '../records';
import { ShenwenEvent } from '../ShenwenConst';
import { ShenwenRedPoint } from '../ShenwenRedPoint';
import { ShenwenMainSkin } from '../skins';
import { baseAttribute, RUNE_ATTRIBUTES } from './attributes';
import { composeNeed } from './composeNeed';
import type { RunePage } from './RunePage';
import { ShenwenHeroItem } from './ShenwenHeroItem';
import { ShenwenQianghuaView2 } from './ShenwenQianghuaView2';
import { ShenwenShengjieView2 } from './ShenwenShengjieView2';
import { ShenwenXilianView2 } from './ShenwenXilianView2';
import { wearerText } from './wearer';

const { $_SHENWEN_QIANGHUA, $_SHENWEN_JINJIE, $_SHENWEN_XILIAN } = OpenCVO;
interface Tab {
  /** Unlock rule. */
  rule: number;
  /** Class of the page that the tab shows, and its y position. */
  page: new () => RunePage;
  y: number;
}
/**
 * The index in this array is the tab's number everywhere: `button.$_id`, `$_tabType` and `pages`
 * all use it. A new or moved entry needs the same change in `makeTabs` and in the red points of
 * `f_tabRed`.
 */
const TABS: readonly Tab[] = [
  {
    rule: $_SHENWEN_QIANGHUA,
    page: ShenwenQianghuaView2,
    y: 755,
  },
  {
    rule: $_SHENWEN_JINJIE,
    page: ShenwenShengjieView2,
    y: 0,
  },
  {
    rule: $_SHENWEN_XILIAN,
    page: ShenwenXilianView2,
    y: 755,
  },
];
const SHOP_LINK = '1|906';
/** The x positions of the buttons for composing and wearing. If only one of them is visible, it is at `alone`. */
const BUTTONS = { alone: 246, left: 106, right: 386 };

/** The rune screen: the rune at the selected battle position, with a tab for each way to upgrade it. */
export class ShenwenMainView extends skinned(ScreenView, ShenwenMainSkin) {
  /** Selected battle position. */
  $_selectRole = 1;
  /** Index of the selected tab. */
  $_tabType = 0;
  /** Kind of the rune at the selected position, 0 for none. */
  $_curPos = 0;
  /** Pages by index of their tab. A page is created when its tab is first selected. */
  private pages: (RunePage | undefined)[] = [];
  declare private tabs: EUIBtnGroup;
  /** True after the first `f_show`. Later calls keep the selected position and tab. */
  private wasShown = false;

  private get model() {
    return models.f_getShenwen();
  }

  // Opening and closing

  override f_show(position = 1, tab = 0): void {
    if (!this.wasShown) {
      this.wasShown = true;
      // The model gets the position too, because each row of the list compares itself with
      // `$_curHero` to decide whether it is marked.
      this.$_selectRole = this.model.$_curHero = position;
      // An index without an entry or a tab that is still locked falls back to 0. For example, tab
      // 5 has no entry and becomes 0, and tab 2 becomes 0 until its rule is open.
      this.$_tabType = TABS[tab] && OpenCVO.f_isOpenOne(TABS[tab].rule) ? tab : 0;
    }
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    // The order matches the parameters of `f_show`, so the values can be passed straight back to
    // it.
    return [this.$_selectRole, this.$_tabType];
  }
  override f_hide(isTapOutside = false): boolean {
    // A tap outside does not close this screen. Returning before the other steps keeps the money
    // bar in place as well.
    if (isTapOutside) return false;
    hideMoneyBar(ViewId.SHENWEN_MAIN);
    return super.f_hide();
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_senwen('bg', 'jpg');
    // Battle positions count from 1, while array indexes count from 0. With a count of 6, the rows
    // would get 1 to 6.
    rowsIn(this.$_scroller, ShenwenHeroItem).show(Array.from({ length: HeroConst.$_BATTLE_CNT }, (_, i) => i + 1));
    this.button(this.goBack, this.$_closeBtn);
    this.button(() => explain(word('shenwenIV37')), this.$_helpImg);
    this.button(() => GameManager.$_link.f_linkStr(SHOP_LINK, ViewOpenType_T.$_GOTO), this.$_shopBtn);
    this.button(this.openRuneList, this.$_changeBtn);
    this.button(this.f_compose, this.$_btnButton);
    this.button(this.f_changeEquip, this.$_newBtn0);
    this.makeTabs();
    // Assigning through the setter schedules the first drawing. The tabs are made before this,
    // since the drawing ends up in `f_tabRed`, which uses them.
    this.f_selectRole = this.$_selectRole;
  }
  private makeTabs(): void {
    this.tabs = this.tabRow(
      this.f_change,
      [0, this.$_tabBack0, this.$_tabLabel0],
      [1, this.$_tabBack1, this.$_tabLabel1],
      [2, this.$_tabBack2, this.$_tabLabel2],
    );
    this.tabs.f___beforeSelected(this.f_checkOpen, this);
    this.tabs.f_selectId = this.$_tabType;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_HERO_SELECT, $_UPDATE_SINGLE_INFO, $_OPEN_XILIAN } = ShenwenEvent;
    // The row has already stored its position in `$_curHero` before it raises this event, so only
    // the screen's own copy is set here.
    this.f_addE(this.model, $_HERO_SELECT, (position: number) => {
      this.f_selectRole = position;
    });
    this.follow(this.model, [$_UPDATE_SINGLE_INFO], this.f_updateShenwen);
    this.follow(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT], this.f_updateShenwen);
    // An unlock changes the grey state and the red points of the tabs but not the rune, so a full
    // redraw is not needed.
    this.follow(this.model, [$_OPEN_XILIAN], this.f_tabRed);
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }

  // Tabs

  f_checkOpen(button: EUIButton, isTap: boolean): boolean {
    return OpenCVO.f_isOpenOne(TABS[button.$_id].rule, isTap);
  }
  f_change(button: EUIButton | undefined): void {
    if (!button) return;
    this.$_tabType = button.$_id;
    // The array can have gaps: if tab 2 is opened first, indexes 0 and 1 are still undefined.
    for (const page of this.pages) if (page) page.visible = false;
    const { page: Page, y } = TABS[this.$_tabType];
    let page = this.pages[this.$_tabType];
    if (!page) {
      page = this.own(new Page());
      page.y = y;
      this.$_pageGroup.addChild(page);
      this.pages[this.$_tabType] = page;
    }
    page.visible = true;
    // The page gets the position at every selection, not just when it is created, because the
    // player may have chosen another position while it was hidden.
    page.f_setData(this.$_selectRole);
  }
  f_tabRed(): void {
    const { ins } = ShenwenRedPoint;
    const { $_curPos: kind } = this;
    for (const [i, { rule }] of TABS.entries()) this.tabs.f_getBtn(i)?.f_setGray(!OpenCVO.f_isOpenOne(rule));
    this.$_tabRed0.visible = ins.f_singleStreng(kind);
    this.$_tabRed1.visible = ins.f_singleJie(kind) || ins.f_singleShengpin(kind);
    this.$_tabRed2.visible = ins.f_singleXilian(kind);
  }

  // Rune

  get f_selectRole(): number {
    return this.$_selectRole;
  }
  /**
   * Stores the position at once but leaves the drawing for later, so `$_curPos` still belongs to
   * the earlier position until `f_updateShenwen` has run.
   */
  set f_selectRole(position: number) {
    this.$_selectRole = position;
    this.drawLater(this.f_updateShenwen);
  }
  private get hasHero(): boolean {
    return !!models.f_hero.f_getItemByPos(this.$_selectRole);
  }
  f_updateShenwen(): void {
    const { model } = this;
    // Converts the battle position into the kind of the rune worn there. The kind, not the
    // position, is the index into `f_shenwenInfoArr`, and 0 means that no rune is worn. The model
    // keeps a copy in `$_curShenwenPos`.
    this.$_curPos = model.$_curShenwenPos = model.f_getPosByWearpos(this.$_selectRole);
    const rune = this.$_curPos ? model.f_shenwenInfoArr[this.$_curPos] : undefined;
    this.$_equipGroup.visible = this.$_headGroup.visible = !!rune;
    this.$_noEquipGroup.visible = !rune;
    // A rune can stay at a position without a hero, so either of them is enough to offer the
    // button.
    this.$_changeBtn.visible = !!rune || this.hasHero;
    this.$_wearTxt.html = wearerText(rune ?? model.f_getPresumeShenwenInfo());
    if (rune) this.showRune(rune);
    else this.f_showNoEquip();
    // Must follow the assignment of `$_curPos`, which the red points are computed from.
    this.f_tabRed();
    this.checkGuide();
  }
  private showRune(rune: ShenwenInfo): void {
    const { model, $_curPos: kind } = this;
    const { base, $_itemId } = rune;
    if (!base) return;
    showMoneyBar(ViewId.SHENWEN_MAIN, MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN);
    this.$_fight.value = model.f_shenwenPower(kind);
    this.$_quality.source = `label_herobook_${base.letter}_png`;
    this.$_quality2.source = `label_shenwen2_${base.letter}_png`;
    this.$_nameImg.source = base.$_nameSource;
    this.$_shenwenName.html = GameManager.cvo.f_getItem().f_getCvo($_itemId)?.f_colorName ?? '';
    this.$_locationImg.source = HeroConst.f_locationSource3(kind, 'juese_location2_1_png');
    this.$_shenwenEff.effect = base.$_eff;
    this.$_shenwenEff.x = kind === 1 ? 350 : 360;
    // The order must match `RUNE_ATTRIBUTES`, since the loop pairs the two by index.
    const labels = [this.$_hp, this.$_atk, this.$_def, this.$_mdef];
    for (const [i, attribute] of RUNE_ATTRIBUTES.entries()) {
      // Several slots can hold the same attribute, so all matches are kept. A slot without a row
      // matches nothing.
      const rolled = rune.$_xilianInfo.filter(({ row }) => row?.attribute === attribute);
      // The total of all four sources. For example, 100 from the item, 40 from strengthening, 30
      // from the grade and rolled values of 5 and 7 show as 182.
      const sum =
        baseAttribute($_itemId, attribute) +
        model.f_getQianghuaAttr(kind, attribute) +
        model.f_getShengjieAttr(kind, attribute) +
        rolled.reduce((all, { $_value }) => all + $_value, 0);
      labels[i].text = `${sum}`;
    }
  }
  f_showNoEquip(): void {
    // Counterpart of `showMoneyBar` in `showRune`: the bar belongs to a drawn rune.
    hideMoneyBar(ViewId.SHENWEN_MAIN);
    const { model, hasHero } = this;
    const { max_id } = GameManager.cvo.f_getShenwenConst().getInfo();
    this.$_maxName.source = GameManager.cvo.f_getShenwenBase().f_getInfo(max_id)?.$_nameSource ?? '';
    this.$_noEquip.url = GameManager.$_path.f_senwen('baowu_0');
    const need = composeNeed();
    this.$_composeIcon.item = need.item;
    this.$_needTxt.html = need.html;
    this.$_composeNeed.visible = hasHero && !model.f_getIsAllActive();
    this.$_noEquipRed.visible = need.isEnough;

    // The two buttons share one row. With no runes, only composing is shown, at 246. With some
    // runes, composing is at 106 and wearing at 386. With all of them, composing disappears and
    // wearing moves to 246.
    const ownedCount = model.owned.length;
    const ownsAll = model.f_getIsAllActive();
    this.$_composeGroup.visible = !ownsAll;
    this.$_wearGroup.visible = ownedCount > 0;
    this.$_composeGroup.x = ownedCount ? BUTTONS.left : BUTTONS.alone;
    this.$_wearGroup.x = ownsAll ? BUTTONS.alone : BUTTONS.right;
  }
  /**
   * Runs after every redraw, so the red flag decides whether the guide is called at all.
   */
  private checkGuide(): void {
    const { $_GROUP_SHENWEN, $_TYPE_MAP_SHENWEN } = GuideConst;
    if (models.red.f_isRed2(RedId.NEW, $_GROUP_SHENWEN))
      models.f_getGuide().f_checkToGuideTips($_GROUP_SHENWEN, $_TYPE_MAP_SHENWEN);
  }

  f_compose(): void {
    if (this.hasHero) open(ViewId.SHENWEN_COMPOSE, true, this.$_selectRole);
    else FloatMsg.f_show(word('shenwenIV53'));
  }
  /**
   * Serves the button of the empty position, where a hero is required. `$_changeBtn` calls
   * `openRuneList` directly and skips this check.
   */
  f_changeEquip(): void {
    if (this.hasHero) this.openRuneList();
    else FloatMsg.f_show(word('shenwenIV53'));
  }
  /** Opens the list of runes. Does not require a hero at the position, because a rune can still be there. */
  private openRuneList(): void {
    // The 0 is `ListType.WEAR` of the list, which makes the next argument a battle position
    // instead of a rune kind.
    open(ViewId.SHENWEN_SELECT_ITEM, 0, this.$_selectRole, ViewId.SHENWEN_MAIN);
  }

  override f_dispose(): void {
    // The model is shared, so the selection goes back to 1, the same default that `f_show` uses.
    this.model.$_curHero = 1;
    this.pages = [];
    super.f_dispose();
  }
}
