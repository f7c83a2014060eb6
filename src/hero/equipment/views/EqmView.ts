import type { GainLossVO } from '../../../core/config/GainLossVO';
import { OpenCVO } from '../../../core/config/OpenCVO';
import { FULL_RATE } from '../../../core/config/rates';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { hideMoneyBar, showTopBar } from '../../../core/ui/moneyBar';
import { ViewId } from '../../../core/ViewId';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { EffGiltter } from '../../../framework/anim/EffGiltter';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { NumImageView } from '../../../framework/anim/NumImageView';
import { word } from '../../../framework/LangManager_T';
import { endLongPresses } from '../../../framework/longPresses';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { EUIBtnGroup } from '../../../framework/ui/widgets/parts/EUIBtnGroup';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { ItemsConst, ItemsEvent } from '../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { AttrVO } from '../../attributes/AttrVO';
import { HeroConst } from '../../cards/HeroConst';
import { HeroEvent } from '../../lineup/HeroEvent';
import { EqmEvent, EqmTab } from '../EqmConst';
import { EqmViewSkin } from '../skins';
import { EqmLossItem } from './EqmLossItem';
import { EquipDiamond } from './EquipDiamond';
import type { GrowthRow } from './GrowthRow';
import { HeroEqmItem } from './HeroEqmItem';

/**
 * Describes a tab. Each tab has its own master level. This is a bonus that the position gets when all its pieces in the
 * tab have reached a certain level.
 */
interface TabInfo {
  rule: number;
  isStrengthen: boolean;
  slots: readonly number[];
  /** Key of the text with the name of the master level. */
  master: string;
  /** Key of the text with the requirement of the next master level. */
  need: string;
}
const { $_EQM_TYPE_LIST_EQM, $_EQM_TYPE_LIST_BW } = ItemsConst;
const tabs: Readonly<Record<EqmTab, TabInfo>> = {
  [EqmTab.$_TAB_QH_EQM]: {
    rule: OpenCVO.$_EQM_QH_EQM,
    isStrengthen: true,
    slots: $_EQM_TYPE_LIST_EQM,
    master: 'eqmIV3',
    need: 'eqmIV5',
  },
  [EqmTab.$_TAB_QH_BW]: {
    rule: OpenCVO.$_EQM_QH_BW,
    isStrengthen: true,
    slots: $_EQM_TYPE_LIST_BW,
    master: 'eqmIV7',
    need: 'eqmIV9',
  },
  [EqmTab.$_TAB_JL_EQM]: {
    rule: OpenCVO.$_EQM_JL_EQM,
    isStrengthen: false,
    slots: $_EQM_TYPE_LIST_EQM,
    master: 'eqmIV4',
    need: 'eqmIV6',
  },
  [EqmTab.$_TAB_JL_BW]: {
    rule: OpenCVO.$_EQM_JL_BW,
    isStrengthen: false,
    slots: $_EQM_TYPE_LIST_BW,
    master: 'eqmIV8',
    need: 'eqmIV10',
  },
};
const allTabs = Object.values(EqmTab);
const POSITIONS = Array.from({ length: HeroConst.$_BATTLE_CNT }, (_, i) => i + 1);

/** Width of the frame around the selected slot, in pixels. */
const FRAME_WIDTH = 8;
const COST_WIDTH = 155;
const MAX_VISIBLE_COSTS = 3;
/** X position of the left column, which shows the attributes when strengthening, and the costs when refining. */
const LEFT_X = 22;
/** X position of the right column, which shows the costs when strengthening, and the attributes when refining. */
const RIGHT_X = 368;
/** X position of the attributes of a piece that has reached its highest level and therefore has no costs. */
const MIDDLE_X = 195;
/** Distance between the corner and the centre of most effect images, in pixels. */
const EFFECT_CENTRE = 340;

/** The forge, which strengthens and refines the equipment of the battle positions. */
export class EqmView extends skinned(ScreenView, EqmViewSkin) {
  $_tabType: EqmTab = EqmTab.$_TAB_QH_EQM;
  $_heroPos = 0;
  $_heroInfo: ItemsModelInfo | null = null;
  $_eqmPos = 1;
  $_eqmInfo: ItemsModelInfo | null = null;
  /** True if `f_drawData` should select a slot whose piece can gain a level. */
  $_chkSelect = true;
  $_iconList: EquipDiamond[] = [];
  $_selIcon: EquipDiamond | null = null;
  $_tab: EUIBtnGroup | null = null;
  $_btn1: EUIButton | null = null;
  $_btn2: EUIButton | null = null;
  $_lossList: ScrollerContainer2 | null = null;
  $_canupNum: NumImageView | null = null;
  $_giltter: EffGiltter | null = null;
  /** Effects by name. For an effect over an icon, the key is the slot instead. */
  $_eqmUpAnis: Map<string | number, Animation_T> = new Map();

  private get tabInfo(): TabInfo {
    return tabs[this.$_tabType];
  }
  private get isTreasure(): boolean {
    return this.tabInfo.slots === $_EQM_TYPE_LIST_BW;
  }
  private levelOf(piece: ItemsModelInfo): number {
    return this.tabInfo.isStrengthen ? piece.f_level : piece.f_refine;
  }
  private wornPiece(slot: number): ItemsModelInfo | null {
    return models.f_getItems().f_getEqmStore().f_getItem(this.$_heroPos, slot) ?? null;
  }
  /** Returns whether the piece can gain a level now. If not, and if `show` is true, a message tells the player why. */
  private canGrow(piece: ItemsModelInfo | null, show = false): boolean {
    const items = models.f_getItems();
    return this.tabInfo.isStrengthen ? items.f_isEqmQhRed(piece, show) : items.f_isEqmJlRed(piece, show);
  }
  private isAtMaximum(piece: ItemsModelInfo): boolean {
    const { isStrengthen } = this.tabInfo;
    return this.levelOf(piece) >= models.f_getItems().f_getMaxLev(piece, isStrengthen);
  }
  /** Returns whether the piece has reached its highest level or the highest one that the role level allows. */
  private isAtLimit(piece: ItemsModelInfo): boolean {
    const items = models.f_getItems();
    const { isStrengthen } = this.tabInfo;
    const limit = isStrengthen ? items.f_qhLevLimit(!this.isTreasure) : items.f_jlLevLimit(!this.isTreasure);
    return this.levelOf(piece) >= limit || this.isAtMaximum(piece);
  }

  // Opening

  override f_show(tab?: EqmTab, position?: number, slot?: number, ...more: unknown[]): void {
    super.f_show();
    showTopBar(ViewId.EQM, (bar) => {
      bar.$_roleInfo = true;
      bar.f_addBtn(MoneyConst.$_MONEY_GOLD);
      bar.f_addBtn(MoneyConst.$_MONEY_COIN);
    });
    // Links can pass any number of parameters. If there are more than three, ignore all of them and open the first tab.
    if (more.length) this.f_setData(EqmTab.$_TAB_QH_EQM);
    else this.f_setData(tab, position, slot);
  }
  override f_hide(flag = false): boolean {
    hideMoneyBar(ViewId.EQM);
    return super.f_hide(flag);
  }
  override f_getBackData(): unknown[] {
    return [this.$_tabType, this.$_heroPos, this.$_eqmPos];
  }
  f_setData(tab?: EqmTab, position?: number, slot?: number): void {
    const { f_hero } = models;
    if (position) f_hero.f_selectPos = position;
    // Another screen may have selected a hero outside the line-up.
    else f_hero.f_setSelectHero();
    const wanted = allTabs.find((id) => id === Number(tab)) ?? this.$_tabType;
    if (this.$_tab) this.$_tab.f_selectId = wanted;
    else this.$_tabType = wanted;
    if (slot) {
      this.$_eqmPos = slot;
      this.$_chkSelect = false;
    }
    this.drawLater(this.f_drawData);
  }
  override f_configUI(): void {
    super.f_configUI();
    const { $_pool, $_component, $_layer } = Manager_T;
    // This second background covers the space around the view on devices with another aspect ratio.
    const back = this.own($_component.f_createImageRemote());
    back.f_url = GameManager.$_path.f_getEqmPath('bg', 'jpg');
    $_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, back.f_layers[0], 0);
    this.$_bg.url = GameManager.$_path.f_getEqmPath('bg', 'jpg');

    this.$_btn1 = this.repeatingButton(this.f_sendOnekey, this.$_btn1Back, this.$_btn1Label1, this.$_btn1Label2);
    this.$_btn2 = this.repeatingButton(this.f_sendOne, this.$_btn2Back, this.$_btn2Label1, this.$_btn2Label2);
    for (const button of [this.$_btn1, this.$_btn2]) button.$_longSpeed = 200;
    this.button(this.f_onClose, this.$_btnCloseBack);
    this.makeTabs();
    this.makeIcons();

    this.$_lossList = this.own($_pool.f_create<ScrollerContainer2>(ScrollerContainer2));
    this.$_lossList.f_initialize(EqmLossItem, COST_WIDTH, 150);
    this.$_lossScroller.f_container = this.$_lossList;
    rowsIn(this.$_scroller, HeroEqmItem).show(POSITIONS);

    this.play('lianqi_eff_loop', 360, 449);
    this.$_giltter = this.own($_pool.f_create(EffGiltter));
    this.$_giltter.f_addDisplayObj(this.$_effImg);
    this.$_giltter.f_duration = 700;
    this.$_giltter.f_play(1, 0.25);
    if (this.$_tab) this.$_tab.f_selectId = this.$_tabType;
  }
  private makeTabs(): void {
    this.$_tab = this.tabRow(
      this.f_onTab,
      [EqmTab.$_TAB_QH_EQM, this.$_btnTab0Back, this.$_btnTab0Label],
      [EqmTab.$_TAB_QH_BW, this.$_btnTab1Back, this.$_btnTab1Label],
      [EqmTab.$_TAB_JL_EQM, this.$_btnTab2Back, this.$_btnTab2Label],
      [EqmTab.$_TAB_JL_BW, this.$_btnTab3Back, this.$_btnTab3Label],
    );
    this.$_tab.f___beforeSelected(this.f_onBeforeTab, this);
  }
  private makeIcons(): void {
    const { $_iconBack1, $_iconBack2, $_iconBack3, $_iconBack4, $_iconBack5, $_iconBack6 } = this;
    const places = [$_iconBack1, $_iconBack2, $_iconBack3, $_iconBack4, $_iconBack5, $_iconBack6];
    const make = ({ x, y, scaleX, scaleY }: (typeof places)[number]) => {
      const icon = Manager_T.$_pool.f_create(EquipDiamond);
      this.f_addViewChild(icon, ...icon.f_layers.map(() => this.$_iconLayer));
      return Object.assign(icon, { x, y, scaleX, scaleY });
    };
    this.$_selIcon = this.own(make(this.$_iconBack));
    this.$_selIcon.f_setCountAlign('center');
    this.$_iconList = this.own(
      places.map((place, i) => {
        const icon = make(place);
        icon.f_position = i + 1;
        icon.f_addClick(() => this.f_onSlot(i + 1), this);
        return icon;
      }),
    );
  }

  override f_addEvent(): void {
    super.f_addEvent();
    const { eqm, f_hero } = models;
    const items = models.f_getItems();
    const redraw = () => this.drawLater(this.f_drawData);
    this.f_addE(f_hero, HeroEvent.$_SELECT_HERO, () => {
      this.$_chkSelect = true;
      redraw();
    });
    this.f_addE(eqm, EqmEvent.$_ACTIVE_DASHI, redraw);
    this.f_addE(eqm, EqmEvent.$_QIANGHUA_SUCC, this.f_onSucc);
    this.f_addE(eqm, EqmEvent.$_JINGLIAN_SUCC, this.f_onSucc);
    this.f_addE(items, ItemsEvent.$_EQUIP_UPDATE_EVENT, redraw);
    this.f_addE(items, ItemsEvent.$_ITEM_UPDATE_EVENT, redraw);
    this.followHoldings(this.drawSlotReds);
    this.f_addE(this.$_wearDescTxt, EventType.LINK, this.f_onLink);
  }

  // Selection

  f_onBeforeTab(button: EUIButton, isTap: boolean): boolean {
    const tabInfo = tabs[button.$_id as EqmTab];
    return !!tabInfo && OpenCVO.f_isOpenOne(tabInfo.rule, isTap);
  }
  f_onTab(button: EUIButton | undefined): void {
    if (!button || button.$_id === this.$_tabType) return;
    this.$_tabType = button.$_id as EqmTab;
    this.$_chkSelect = true;
    this.drawLater(this.f_drawData);
  }
  f_onSlot(slot: number): void {
    this.$_eqmPos = slot;
    this.$_eqmInfo = this.wornPiece(slot);
    this.drawLater(this.f_drawSelect);
  }
  f_onClose(): void {
    this.goBack();
  }
  f_onLink({ data }: EngineEvent): void {
    GameManager.$_link.f_linkStr(String(data), ViewOpenType_T.$_GOTO);
  }

  // Drawing

  f_drawData(): void {
    const { f_hero } = models;
    this.$_heroPos = f_hero.f_selectPos;
    this.$_heroInfo = f_hero.f_getSelectHero() ?? null;
    this.chooseSlot();
    const { isStrengthen } = this.tabInfo;
    for (const part of [this.$_needQhImg, this.$_btn1Label1, this.$_btn2Label1]) part.visible = isStrengthen;
    for (const part of [this.$_needJlImg, this.$_btn1Label2, this.$_btn2Label2]) part.visible = !isStrengthen;
    for (const dot of [this.$_btnTab0Red, this.$_btnTab1Red, this.$_btnTab2Red, this.$_btnTab3Red]) {
      dot.redKey = this.$_heroPos;
    }
    this.f_drawIcons();
    this.f_drawSelect();
    this.$_chongbang.update();
    this.f_checkShowGuide();
  }
  private chooseSlot(): void {
    const { slots } = this.tabInfo;
    if (this.$_chkSelect && this.$_heroInfo) {
      this.$_chkSelect = false;
      this.$_eqmPos = slots.find((slot) => this.canGrow(this.wornPiece(slot))) ?? slots[0];
    }
    if (!slots.includes(this.$_eqmPos)) [this.$_eqmPos] = slots;
    this.$_eqmInfo = this.wornPiece(this.$_eqmPos);
  }

  f_drawIcons(): void {
    const { isTreasure, tabInfo } = this;
    this.$_iconImg1.visible = isTreasure;
    this.$_iconImg2.visible = isTreasure;
    for (const icon of this.$_iconList) {
      const isShown = tabInfo.slots.includes(icon.f_position);
      icon.visible = isShown;
      // Draw it even if empty, because this also removes the glow of the previous piece.
      this.drawIcon(icon, isShown ? this.wornPiece(icon.f_position) : null);
    }
    this.$_iconImg1.source = this.frameOf(5);
    this.$_iconImg2.source = this.frameOf(6);
  }
  private frameOf(slot: number): string {
    return ItemsConst.f_getBwIconBack(this.wornPiece(slot)?.f_quality ?? 0);
  }
  private drawIcon(icon: EquipDiamond, piece: ItemsModelInfo | null): void {
    icon.f_info = piece;
    icon.f_hideQh = !this.tabInfo.isStrengthen;
    icon.f_hideJl = this.tabInfo.isStrengthen;
    icon.f_invalidQh();
    icon.f_invalidJl();
  }

  f_drawSelect(): void {
    if (this.$_selIcon) this.drawIcon(this.$_selIcon, this.$_eqmInfo);
    this.$_iconImg.visible = this.isTreasure;
    this.$_iconImg.source = this.frameOf(this.$_eqmPos);
    const selected = this.$_iconList[this.$_eqmPos - 1];
    this.$_selectImg.x = selected.x - FRAME_WIDTH;
    this.$_selectImg.y = selected.y - FRAME_WIDTH;
    this.f_drawInfo();
    this.f_drawLoss();
  }

  f_drawInfo(): void {
    const { $_eqmInfo: piece, tabInfo } = this;
    const isAtMaximum = !!piece && this.isAtMaximum(piece);
    this.$_infoLayer.visible = !!piece;
    this.$_nameBack.visible = !!piece;
    this.$_costLayer.visible = !!piece && !isAtMaximum;
    this.$_wearDescTxt.visible = !piece;
    if (piece?.cvo) {
      this.$_nameTxt.html = piece.cvo.f_colorName;
      this.f_drawGrowth(piece);
    } else this.$_wearDescTxt.html = word(this.isTreasure ? 'eqmIV25' : 'eqmIV24');
    this.$_infoLayer.x = tabInfo.isStrengthen ? LEFT_X : RIGHT_X;
    if (isAtMaximum) this.$_infoLayer.x = MIDDLE_X;
    this.$_costLayer.x = tabInfo.isStrengthen ? RIGHT_X : LEFT_X;
    this.f_drawDashi();
  }
  private f_drawGrowth(piece: ItemsModelInfo): void {
    const { isStrengthen } = this.tabInfo;
    const table = GameManager.cvo.f_getEqm();
    const slot = piece.cvo?.$_type ?? 0;
    const maxLevel = models.f_getItems().f_getMaxLev(piece, isStrengthen);
    const level = Math.min(this.levelOf(piece), maxLevel);
    const hasNext = level < maxLevel;
    this.$_levRow.f_show('', word(isStrengthen ? 'eqmIV22' : 'eqmIV23'), `${level}`, hasNext ? `${level + 1}` : null);

    const growth = isStrengthen ? table.f_qhGrowAttr(piece.f_base_id) : table.f_jlGrowAttr(piece.f_base_id);
    const [id] = growth?.f_keys ?? [];
    this.$_attrRow.visible = id !== undefined;
    if (!growth || id === undefined) return;
    const rates = isStrengthen ? table.qhLossOf(slot) : table.jlLossOf(slot);
    const value = (at: number) => {
      const gained = Math.floor((growth.f_getAttrValue(id) * rates.f_getAttrRate(at)) / FULL_RATE);
      return AttrVO.f_getValueShowString(id, 1, gained);
    };
    showAttribute(this.$_attrRow, id, value(level), hasNext ? value(level + 1) : null);
  }

  /** Draws the current and the next master level of the slots in this tab. */
  f_drawDashi(): void {
    const { isTreasure } = this;
    const { isStrengthen, master, need, slots } = this.tabInfo;
    const { eqm } = models;
    const info = eqm.f_getDashiInfo(this.$_heroPos);
    const [strengthening, refining] = isTreasure
      ? [info.$_bwQhDashiId, info.$_bwJlDashiId]
      : [info.$_eqmQhDashiId, info.$_eqmJlDashiId];
    const level = isStrengthen ? strengthening : refining;
    const equipment = GameManager.cvo.f_getEqm();
    const masters = isStrengthen ? equipment.qhDashiOf(slots[0]) : equipment.jlDashiOf(slots[0]);
    const isHighest = level >= masters.$_maxDashiId;
    const [now, next] = [masters.f_getAttr(level), isHighest ? undefined : masters.f_getAttr(level + 1)];

    const levelText = (n: number) => word('eqmIV20', n);
    this.$_dashiRow0.f_show('', word(master), levelText(level), isHighest ? null : levelText(level + 1));
    const ids = (now ?? next)?.f_keys ?? [];
    for (const [i, row] of [this.$_dashiRow1, this.$_dashiRow2].entries()) {
      const id = ids[i];
      row.visible = id !== undefined;
      if (id !== undefined) showAttribute(row, id, valueIn(now, id), isHighest ? null : valueIn(next, id));
    }
    const needed = masters.f_getNeedEqmLev(isHighest ? level : level + 1) ?? 0;
    const count = eqm.f_getDashiEqmCnt(this.$_heroPos, !isTreasure, isStrengthen, needed);
    const counted = count < slots.length ? HtmlUtil_T.f_addColorTag(`${count}`, GameColor.$_YELLOW_2) : count;
    this.$_attrDescTxt.html = word(need, needed, counted, slots.length);
  }

  private drawSlotReds(): void {
    const reds = [this.$_iconRed1, this.$_iconRed2, this.$_iconRed3, this.$_iconRed4, this.$_iconRed5, this.$_iconRed6];
    for (const [i, dot] of reds.entries()) {
      dot.visible = this.tabInfo.slots.includes(i + 1) && this.canGrow(this.wornPiece(i + 1));
    }
  }
  f_drawLoss(): void {
    this.drawSlotReds();
    this.$_needLayer.visible = false;
    this.$_yimanjiImg.visible = false;
    this.$_canupGroup.visible = false;
    const { $_eqmInfo: piece } = this;
    if (!piece) return;
    const { isStrengthen } = this.tabInfo;
    const items = models.f_getItems();
    if (this.isAtMaximum(piece)) this.$_yimanjiImg.visible = true;
    else if (this.isAtLimit(piece)) this.f_drawRoleLevel(items.f_getUpRoleLev(piece, isStrengthen));
    else this.f_drawCosts(this.costsOf(piece));
  }
  /** Shows the role level that the next level requires. */
  private f_drawRoleLevel(level: number): void {
    const { $_canupGroup, $_canupImg0, $_canupImg } = this;
    if (!this.$_canupNum) {
      this.$_canupNum = this.addOwned(Manager_T.$_pool.f_create(NumImageView), $_canupGroup);
      this.$_canupNum.f_move($_canupImg0.x + 65, $_canupImg0.y + 6);
    }
    const { $_canupNum: number } = this;
    number.f_update(level, NumImageConfig.$_TYPE_FIGHT2);
    $_canupImg.source = this.tabInfo.isStrengthen ? 'label_eqm_kjxqh_png' : 'label_eqm_kjxjl_png';
    $_canupImg.x = number.x + number.width + 2;
    $_canupGroup.visible = true;
  }
  private costsOf(piece: ItemsModelInfo): GainLossVO[] {
    const table = GameManager.cvo.f_getEqm();
    const slot = piece.cvo?.$_type ?? 0;
    const next = this.levelOf(piece) + 1;
    if (this.tabInfo.isStrengthen) return table.f_qhLoss(slot, piece.f_quality, next) ?? [];
    const copies = this.isTreasure ? table.$_bwJlLoss.f_getSelfCnt(next, piece.f_base_id) : undefined;
    return [...(table.f_jlLoss(slot, piece.f_quality, next) ?? []), ...(copies ? [copies.f_clone()] : [])];
  }
  private f_drawCosts(costs: readonly GainLossVO[]): void {
    const scroller = this.$_lossScroller;
    const width = COST_WIDTH * Math.min(MAX_VISIBLE_COSTS, costs.length);
    this.$_needLayer.visible = true;
    scroller.x = Math.floor((this.$_needBack.width - width * scroller.scaleX) / 2);
    scroller.width = width + 20;
    scroller.scrollPolicyH = costs.length > MAX_VISIBLE_COSTS ? 'on' : 'off';
    this.$_lossList?.f_setDataProvider(costs);
  }

  // Levelling up

  f_sendOnekey(): void {
    this.sendLowest();
    // Continue the guide even if nothing can gain a level, so that a new player does not get stuck.
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_EQM_UP5);
  }
  /** Levels up all pieces in this tab that have the lowest level. */
  private sendLowest(): void {
    const worn = this.tabInfo.slots.flatMap((slot) => this.wornPiece(slot) ?? []);
    const pieces = worn.filter((piece) => !this.isAtLimit(piece));
    const lowest = Math.min(...pieces.map((piece) => this.levelOf(piece)));
    this.send(
      pieces.filter((piece) => this.levelOf(piece) === lowest),
      this.$_btn1,
    );
  }
  /** Levels up the selected piece. */
  f_sendOne(): void {
    this.send(this.$_eqmInfo ? [this.$_eqmInfo] : [], this.$_btn2);
  }
  /**
   * Requests the next level of the pieces. Checks the cost of the first piece only, because the server checks all of
   * them.
   */
  private send(pieces: readonly ItemsModelInfo[], button: EUIButton | null): void {
    const [firstPiece = null] = pieces;
    if (!this.canGrow(firstPiece, true) || !firstPiece) {
      button?.f_stopLongClick();
      return;
    }
    if (!this.$_eqmInfo || this.levelOf(this.$_eqmInfo) !== this.levelOf(firstPiece))
      this.f_onSlot(firstPiece.cvo?.$_type ?? 0);
    const ids = pieces.map((piece) => piece.id);
    const { $_equip } = controls;
    if (this.tabInfo.isStrengthen) $_equip.f_qianghua(ids);
    else $_equip.f_jinglian(ids);
  }

  // Response

  f_onSucc(ids: readonly number[]): void {
    if (!ids.length) {
      // The server has refused all pieces.
      endLongPresses();
      return;
    }
    this.f_showSuccAni();
    this.f_showEqmUpAni(ids);
    this.f_drawUpSucc();
  }
  f_showSuccAni(): void {
    this.play('lianqi_eff_ranbao', 360, 452);
    this.play('lianqi_eff_qh', 360, 400, 1.2).$_blendModel = 'add';
    this.play('eqm_qh_succ', 360, this.height / 2 - 120);
  }
  f_showEqmUpAni(ids: readonly number[]): void {
    const store = models.f_getItems().f_getEqmStore();
    for (const id of ids) {
      const slot = store.f_getItemById(id)?.cvo?.$_type ?? 0;
      const icon = this.tabInfo.slots.includes(slot) ? this.$_iconList[slot - 1] : undefined;
      if (icon?.visible) this.play('item_loss_eff', icon.x + 34, icon.y + 34, undefined, slot);
    }
  }
  /** On the refining tabs, selects another piece if the player cannot refine the current one now. */
  f_drawUpSucc(): void {
    const { tabInfo } = this;
    if (!tabInfo.isStrengthen && !this.canGrow(this.$_eqmInfo)) {
      const next = tabInfo.slots.find((slot) => slot !== this.$_eqmPos && this.canGrow(this.wornPiece(slot)));
      if (next) this.$_eqmPos = next;
    }
    this.drawLater(this.f_drawData);
  }
  /** Plays an effect from the start. Creates it only the first time. */
  private play(name: string, x: number, y: number, scale?: number, key: string | number = name): Animation_T {
    let effect = this.$_eqmUpAnis.get(key);
    if (!effect) {
      const isForge = name.startsWith('lianqi');
      const offsets = isForge ? ([EFFECT_CENTRE, EFFECT_CENTRE] as const) : [];
      effect = this.own(GameManager.$_animation.f_createEffect(name, false, null, null, ...offsets));
      this.$_eqmUpAnis.set(key, effect);
      (isForge ? this.$_aniLayer : this.$_topLayer).addChild(effect.f_layers[0]);
    }
    const played = effect;
    effect.f_setPlayCompleteFun(() => {
      played.visible = false;
    }, this);
    effect.visible = true;
    effect.f_move(x, y);
    if (scale) effect.scaleX = effect.scaleY = scale;
    effect.f_gotoAndPlay(1);
    return effect;
  }

  // Guide for new players

  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    const { $_GROUP_LIANQI, $_TYPE_MAP_LIANQI, $_TYPE_EQM_UP5 } = GuideConst;
    if (models.red.f_isRed2(RedId.NEW, $_GROUP_LIANQI)) guide.f_checkToGuideTips($_GROUP_LIANQI, $_TYPE_MAP_LIANQI);
    if (guide.f_toCheckShowGuide($_TYPE_EQM_UP5)) guide.pointAt(this, this.$_btn1Back, () => this.f_sendOnekey());
  }

  override f_dispose(): void {
    this.$_eqmUpAnis.clear();
    super.f_dispose();
  }
}

function showAttribute(row: GrowthRow, id: number, now: string, next: string | null): void {
  const { $_attr } = controls;
  row.f_show($_attr.f_getTypeIcon(id) ?? '', $_attr.f_getAttrName(id), now, next);
}
const valueIn = (attributes: AttrVO | undefined, id: number): string =>
  AttrVO.f_getValueShowString(id, 1, attributes?.f_getAttrValue(id) ?? 0);
