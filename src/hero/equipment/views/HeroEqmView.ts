import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { parts } from '../../../core/registry/parts';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { ViewId } from '../../../core/ViewId';
import { EventType, type Group, type Image, type Label, skinned, stage } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { ShenwenInfo } from '../../../growth/runes/records';
import { ShenwenEvent } from '../../../growth/runes/ShenwenConst';
import { JingLingEvent } from '../../../growth/spirits/JingLingConst';
import type { JingLingInfo } from '../../../growth/spirits/records';
import { TitleEvent } from '../../../growth/titles/TitleEvent';
import { RedEvent } from '../../../home/red/RedConst';
import { RedId } from '../../../home/red/RedId';
import { HuishouConst } from '../../../items/recycle/HuishouConst';
import { ItemsConst, ItemsEvent, TREASURE_LEVEL, TREASURE_STAR } from '../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { itemTips } from '../../../items/tips/itemTips';
import { HeroEvent } from '../../lineup/HeroEvent';
import { heroParts } from '../../lineup/heroParts';
import type { IHeroModel } from '../../lineup/IHeroModel';
import { EqmEvent, WearType } from '../EqmConst';
import { HeroEqmViewSkin } from '../skins';
import { HeroMiscItem } from './HeroMiscItem';
import { RoleEquipDiamond } from './RoleEquipDiamond';
import { wear } from './wearing';

const SLOTS = ItemsConst.$_EQM_TYPE_LIST;
const MISC_X = [60, 150, 490, 580];

/**
 * Equipment of the hero's battle position, with buttons for other features of the hero, such as titles and runes. A
 * hero can wear one rune in addition to his equipment.
 */
export class HeroEqmView extends skinned(EUIView_T, HeroEqmViewSkin) {
  /** Whether this is the player's own hero. */
  declare $_isSelf: boolean;
  $_info: ItemsModelInfo | null = null;
  $_heroPos = 0;
  /** The selection of runes receives this as the id of the screen that opened it. */
  $_viewID: number = ViewId.HERO;
  $_iconList: RoleEquipDiamond[] = [];
  $_miscItems: HeroMiscItem[] = [];
  $_jingLingInfo: JingLingInfo | null = null;
  $_shenwenPos = 0;
  /** Whether the equipment button puts the best pieces on. Otherwise it takes all pieces off. */
  $_isUpEqm = true;
  $_btnCh: EUIButton | null = null;

  override f_start(): void {
    super.f_start();
    this.f_start0();
  }
  f_start0(): void {
    this.$_isSelf = true;
  }
  get $_model(): IHeroModel {
    return models.f_getHero(this.$_isSelf);
  }

  // `HeroEqmViewOther` overrides these methods for heroes of other players.

  protected f_isShowCh(): boolean {
    return true;
  }
  protected f_getItem(position: number, slot: number): ItemsModelInfo | undefined {
    return models.f_getItems().f_getEqmStore().f_getItem(position, slot);
  }
  protected f_getShenwenInfo(position: number): ShenwenInfo | undefined {
    return models.f_getShenwen().f_shenwenInfoArr.find((rune) => rune?.$_wearPos === position);
  }
  protected f_getJinglingInfo(position: number): JingLingInfo | undefined {
    return models.f_getJingLing().f_getInfoByHeroPos(position);
  }
  protected f_isMiscVisible(type: number): boolean {
    const card = this.$_info?.f_heroCVO;
    if (type === HeroMiscItem.$_TYPE_LH) return models.f_zhaomu.f_isShowBigCard(this.$_info);
    if (type !== HeroMiscItem.$_TYPE_SZ) return true;
    return !!card && (card.f_isMainRole || !!models.f_getDress().f_isHaveDressByHeroId(card.id));
  }

  // Creation

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onClickEqm, this.$_btnEqmBack, this.$_btnEqmLabel);
    this.button(this.f_onClickRune, this.$_btnSwBack, this.$_btnSwLabel);
    this.button(this.f_onClickRebirth, this.$_btnCsBack);
    this.button(this.f_onClickSpirit, this.$_btnJLBack, this.$_btnJLIcon);
    this.button(this.f_onClickSpiritBattle, this.$_btnJLBattleIcon);
    this.button(() => open(ViewId.HERO_CHOOSER, this.$_heroPos), this.$_btnChangeBack);
    this.$_btnCh = this.button(this.f_onClick, this.$_btnChBack);
    this.$_iconList = this.own(SLOTS.map((slot) => this.f_createEqmDiamond(slot)));
    this.$_miscItems = this.own(Array.from({ length: HeroMiscItem.$_TYPE_COUNT }, (_, type) => this.makeMisc(type)));

    const { $_btnEqmRed, $_btnSwRed, $_btnJLRed, $_btnChangeRed, $_btnChRed } = this;
    for (const dot of [$_btnEqmRed, $_btnSwRed, $_btnJLRed, $_btnChangeRed, $_btnChRed]) dot.visible = false;
    const { $_btnChangeBack, $_btnChangeTxt, $_btnSwIcon, $_btnJLOnBattled, $_btnJLBattleIcon } = this;
    for (const part of [$_btnChangeBack, $_btnChangeTxt, $_btnSwIcon, $_btnJLOnBattled, $_btnJLBattleIcon]) {
      part.visible = false;
    }
    this.$_eqmLayer.visible = this.$_isSelf;
    this.$_lockTxt5.text = word('heroIV262', TREASURE_LEVEL);
    this.$_lockTxt6.text = word('heroIV248', TREASURE_STAR);
    this.drawLater(this.f_drawData);
  }
  private layer(n: number, slot: number): Group {
    return (this as unknown as Record<string, Group>)[`$_iconLayer${n}${slot}`];
  }
  f_createEqmDiamond(slot: number): RoleEquipDiamond {
    const icon = Manager_T.$_pool.f_create(RoleEquipDiamond);
    icon.f_position = slot;
    icon.f_isOther = !this.$_isSelf;
    this.f_addViewChild(icon, ...icon.f_layers.map((_, n) => this.layer(n, slot)));
    this.f_getRedImg(slot).visible = false;
    this.f_getIconAdd(slot).visible = false;
    return icon;
  }
  f_getRedImg(slot: number): Image {
    return [this.$_red1, this.$_red2, this.$_red3, this.$_red4, this.$_red5, this.$_red6][slot - 1];
  }
  f_getIconAdd(slot: number): Image {
    return [this.$_add1, this.$_add2, this.$_add3, this.$_add4, this.$_add5, this.$_add6][slot - 1];
  }
  private makeMisc(type: number): HeroMiscItem {
    const item = new HeroMiscItem();
    item.f_setData(type);
    item.f_setVisible(false);
    item.f_click(() => this.f_onMisc(type));
    this.$_miscLayer.addChild(item);
    return item;
  }
  /** Layer of the small buttons, which `HeroEqmView2` moves. */
  get f_miscLayer(): Group {
    return this.$_miscLayer;
  }

  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.$_model, [HeroEvent.$_SELECT_HERO], this.f_drawData);
    if (!this.$_isSelf) return;
    const { red, eqm, $_roleDispatcher } = models;
    const items = models.f_getItems();
    this.follow(items, [ItemsEvent.$_EQUIP_UPDATE_EVENT, EqmEvent.$_EQM_WEAR_CHANGE], this.f_drawWorn);
    this.follow(models.f_getShenwen(), [ShenwenEvent.$_UPDATE_SINGLE_INFO], this.f_updateShenwenEquip);
    this.follow($_roleDispatcher, [RoleEvent.$_UPDATE_LEVEL], this.f_updateShenwenEquip);
    // After a change of the line-up, the dot is only known a moment later.
    this.follow(models.f_getJingLing(), [JingLingEvent.$_DATA_UPDATE, JingLingEvent.$_CHANGE_RED], this.f_drawJingLing);
    this.follow(red, [RedEvent.$_RED_CHANGE], this.f_drawReds);
    this.follow(models.f_getTitleModel(), [TitleEvent.$_TITLE_UPDATE], this.f_drawTitle);
    this.follow(eqm, [EqmEvent.$_BAOWU_SKILL_RED], this.f_drawBaowuTxt);
    this.f_addE(this.$_extraTxt5, EventType.LINK, this.f_gotoBaowuSkill5);
    this.f_addE(this.$_extraTxt6, EventType.LINK, this.f_gotoBaowuSkill6);
  }

  // Drawing

  /** Ignores the argument and shows the hero that is selected in the model. */
  f_setData(_hero?: ItemsModelInfo | null): void {
    this.drawLater(this.f_drawData);
  }
  f_drawData(): void {
    this.$_info = this.$_model.f_getSelectHero() ?? null;
    this.$_heroPos = this.$_info?.pos ?? 0;
    if (this.$_isSelf) this.f_drawChange();
    this.f_drawGroups();
    this.f_drawTitle();
    this.f_drawJingLing();
    this.f_drawHeroUpd();
    this.f_updateShenwenEquip();
    this.f_dressIconShow();
  }
  private f_drawChange(): void {
    const model = models.f_hero;
    model.$_hasBestQuality = model.f_hasBestHero(this.$_info, true);
    this.$_btnChangeBack.visible = this.$_heroPos > 0 && !this.$_info?.f_heroCVO?.f_isMainRole;
    this.$_btnChangeRed.visible = this.$_btnChangeBack.visible && model.$_hasBestQuality;
    this.$_btnChangeTxt.visible = this.$_btnChangeBack.visible;
  }
  /** Only heroes in battle positions have equipment. */
  private f_drawGroups(): void {
    const isPlaced = !!this.$_info?.isInBattle;
    const { $_iconLayer0, $_iconLayer1, $_iconLayer2, $_iconLayer3, $_iconLayer4 } = this;
    const { $_uiLayer, $_addLayer, $_redLayer } = this;
    for (const layer of [$_iconLayer0, $_iconLayer1, $_iconLayer2, $_iconLayer3, $_iconLayer4])
      layer.visible = isPlaced;
    for (const layer of [$_uiLayer, $_addLayer, $_redLayer]) layer.visible = isPlaced;
  }
  /** Called when the hero has changed, because the slots of treasures depend on the hero's level and star. */
  f_drawHeroUpd(): void {
    this.f_drawWorn();
  }
  private f_drawWorn(): void {
    this.f_drawIcons();
    this.f_drawChkWear();
  }
  private f_drawReds(): void {
    this.f_drawChange();
    this.f_drawTitle();
    this.f_dressIconShow();
  }

  private isLocked(slot: number): boolean {
    const { $_info: hero } = this;
    if (!this.$_isSelf || !hero) return false;
    return (slot === 5 && hero.f_level < TREASURE_LEVEL) || (slot === 6 && hero.f_getStar() < TREASURE_STAR);
  }
  f_drawIcons(): void {
    if (!this.$_info) return;
    for (const icon of this.$_iconList) {
      const slot = icon.f_position;
      const piece = this.f_getItem(this.$_heroPos, slot);
      icon.f_info = piece ?? null;
      icon.$_roleName = this.$_model.f_roleName;
      icon.f_invalidQh();
      icon.f_invalidJl();
      const isLocked = !piece && this.isLocked(slot);
      this.f_getIconAdd(slot).visible = this.$_isSelf && !piece && !isLocked;
      if (slot < 5) continue;
      const [back, lock, text] =
        slot === 5
          ? [this.$_iconImg5, this.$_lockIcon5, this.$_lockTxt5]
          : [this.$_iconImg6, this.$_lockIcon6, this.$_lockTxt6];
      back.source = ItemsConst.f_getBwIconBack(piece?.f_quality ?? 0);
      lock.visible = isLocked;
      text.visible = isLocked;
    }
  }
  /** Draws red dots on slots that can be improved, and the button that puts all equipment on or takes it off. */
  f_drawChkWear(): void {
    this.f_drawBaowuTxt();
    if (!this.$_info?.isInBattle) return;
    const better = models.f_getItems().f_bestEqmTypes(this.$_heroPos, true);
    const worn = SLOTS.map((slot) => this.f_getItem(this.$_heroPos, slot));
    for (const [i, slot] of SLOTS.entries()) {
      const hasSkill = slot > 4 && models.eqm.f_isRed2(worn[i]);
      this.f_getRedImg(slot).visible = better.includes(slot) || hasSkill;
    }
    const isUpEqm = better.length > 0 || !worn.some(Boolean);
    // The second tap of a double tap must not take off what the first one has put on.
    if (isUpEqm !== this.$_isUpEqm) stage.input.cancelPressOn(this.$_btnEqmBack);
    this.$_isUpEqm = isUpEqm;
    this.$_btnEqmBack.source = this.$_isUpEqm ? Pic.BUTTON : Pic.BUTTON_BLUE;
    this.$_btnEqmLabel.source = this.$_isUpEqm ? 'label_btn_yjchuandai_png' : 'label_btn_yjxiexia_png';
    this.$_btnEqmRed.visible = better.length > 0;
  }
  f_drawBaowuTxt(): void {
    const draw = (text: Label, slot: number) => {
      const treasure = this.$_isSelf && this.$_info ? this.f_getItem(this.$_heroPos, slot) : undefined;
      text.visible = !!treasure;
      if (treasure) text.html = word(models.eqm.f_isRed2(treasure, true) ? 'heroIV294' : 'heroIV295');
    };
    draw(this.$_extraTxt5, 5);
    draw(this.$_extraTxt6, 6);
  }

  f_drawTitle(): void {
    const isShown = this.f_isShowCh();
    this.$_btnChBack.visible = this.$_btnChTxt.visible = isShown;
    this.$_btnChRed.visible = false;
    if (!isShown) return;
    const opens = GameManager.cvo.f_getTitles().f_getTitleOpenLv;
    const isOpen = (models.$_role?.f_level ?? 0) >= opens;
    this.$_btnCh?.f_setGray(!isOpen);
    this.$_btnChRed.visible = isOpen && this.$_isSelf && models.red.f_isRed(RedId.TITLES);
  }

  f_drawJingLing(): void {
    const spirits = models.f_getJingLing();
    this.$_btnJLBattleIcon.visible = false;
    this.$_btnJLOnBattled.visible = false;
    const isShown = !this.$_isSelf || spirits.f_isShow;
    this.$_jlLayer.visible = isShown;
    this.$_btnJLRed.visible = false;
    if (!isShown || !this.$_info) return;
    this.$_btnJLRed.visible = this.$_isSelf && spirits.f_getHeroBetterRed(this.$_heroPos);
    const spirit = this.f_getJinglingInfo(this.$_heroPos) ?? null;
    this.$_jingLingInfo = spirit;
    const isOpen = OpenCVO.f_isOpenOne(OpenCVO.$_JINGLING);
    this.$_jlHead.visible = !!spirit;
    this.$_btnJLIcon.visible = !spirit && isOpen;
    this.$_lockIcon7.visible = !spirit && !isOpen;
    this.$_lockTxt7.visible = !spirit && !isOpen;
    if (!spirit) return;
    this.$_jlHead.url = GameManager.$_path.f_getJingLingPath(spirit.cvo?.$_headIcon ?? '', 'png');
    this.$_btnJLBattleIcon.visible = this.$_isSelf;
    this.$_btnJLBattleIcon.source = spirit.f_onBattle ? 'jingling_icon_xz_png' : 'jingling_icon_cz_png';
    this.$_btnJLOnBattled.visible = spirit.f_onBattle;
  }

  f_updateShenwenEquip(): void {
    const rune = this.f_getShenwenInfo(this.$_heroPos);
    const red = parts.get('ShenwenRedPoint');
    this.$_btnSwRed.visible = this.$_isSelf && red.f_shenwenEquip(this.$_heroPos);
    this.$_shenwenPos = this.$_heroPos && rune ? rune.pos : 0;
    const isWorn = this.$_shenwenPos > 0;
    this.$_btnSwLabel.source = isWorn ? `shenwen_main_icon${this.$_shenwenPos}_png` : 'shenwen_default_icon_png';
    [this.$_btnSwLabel.x, this.$_btnSwLabel.y] = isWorn ? [15, 19] : [19, 26];
    this.$_btnSwIcon.visible = isWorn;
    if (isWorn) this.$_btnSwIcon.source = this.f_getLoactionSource(this.$_shenwenPos);
  }
  /**
   * Each kind of rune is made for heroes of one location, such as tanks. Returns the badge of that location. `kind` is
   * also the number of the location in `Hero_location_type`.
   */
  f_getLoactionSource(kind: number): string {
    return ItemsConst.f_getLocationSource(kind);
  }

  f_dressIconShow(): void {
    this.$_miscLayer.visible = true;
    let visibleCount = 0;
    for (const item of this.$_miscItems) {
      const isVisible = this.f_isMiscVisible(item.f_type);
      item.f_setVisible(isVisible);
      if (!isVisible) continue;
      item.f_drawRed(this.$_info);
      item.f_move(MISC_X[visibleCount++], 0);
    }
  }

  // Actions

  f_onClickEqm(): void {
    if (this.$_isUpEqm) this.f_onKeyWear();
    else this.f_takeOff();
  }
  f_onKeyWear(): void {
    if (!this.$_info) return;
    const position = this.$_heroPos;
    const best = models.f_getItems().f_getBestEqms(position);
    const ids = best.map((piece) => piece.id);
    if (!ids.length) return;
    wear(position, best, 'eqmIV27', (type) => controls.$_equip.f_oneKeyWear(position, ids, type));
  }
  private f_takeOff(): void {
    for (const slot of SLOTS) {
      const piece = this.f_getItem(this.$_heroPos, slot);
      if (piece) controls.$_equip.f_wear(this.$_heroPos, piece.id, WearType.OFF);
    }
  }

  private f_onClickRune(): void {
    const rune = this.f_getShenwenInfo(this.$_heroPos);
    const lines = models.f_getShenwen().f_shenwenInfoArr;
    if (!this.$_isSelf) {
      if (rune) open(ViewId.SHENWEN_MESSAGE, rune, true);
    } else if (lines.length <= 1) open(ViewId.SHENWEN_COMPOSE);
    else if (rune) open(ViewId.SHENWEN_MESSAGE, rune, true);
    else open(ViewId.SHENWEN_SELECT_ITEM, 0, this.$_heroPos, this.$_viewID);
  }
  private f_onClickRebirth(): void {
    if (!this.$_isSelf || !this.$_info) return;
    const { $_TAB_CHONGSHENG, $_VIEW_TYPE_HERO } = HuishouConst;
    goTo(ViewId.HUISHOU, $_TAB_CHONGSHENG, $_VIEW_TYPE_HERO, this.$_info);
  }
  private f_onClickSpirit(): void {
    const spirit = this.$_jingLingInfo;
    if (!spirit && (!this.$_isSelf || !OpenCVO.f_isOpenOne(OpenCVO.$_JINGLING, true))) return;
    if (!spirit && models.f_getJingLing().f_getArrData.length) {
      open(ViewId.WEAR_JING_LING, this.$_heroPos);
      return;
    }
    const Tip = itemTips.find('JingLingTip');
    if (!Tip) return;
    const tip = Manager_T.$_tip.f_show(Tip);
    const about = { $_roleName: this.$_model.f_roleName, $_showUpLvBtn: this.$_isSelf, $_isOtherRole: !this.$_isSelf };
    Object.assign(tip, about, { $_isShowBtn: true });
    tip.f_jingLingInfo = spirit;
  }
  private f_onClickSpiritBattle(): void {
    const spirit = this.$_jingLingInfo;
    if (spirit) controls.$_jingLing.f_onBattle(spirit.f_onBattle ? 0 : spirit.pos);
  }
  /** Opens the titles. */
  f_onClick(): void {
    controls.$_titleControl.f_showView(ViewOpenType_T.$_GOTO);
  }
  f_gotoBaowuSkill5(): void {
    this.f_gotoBaowuSkill(5);
  }
  f_gotoBaowuSkill6(): void {
    this.f_gotoBaowuSkill(6);
  }
  private f_gotoBaowuSkill(slot: number): void {
    const treasure = this.f_getItem(this.$_heroPos, slot);
    if (treasure) goTo(ViewId.EQUIP_BAOWU_SKILL_TIP, treasure, 0);
  }
  private f_onMisc(type: number): void {
    const { $_info: hero } = this;
    const card = hero?.f_heroCVO;
    const { $_tip } = Manager_T;
    if (type === HeroMiscItem.$_TYPE_FX) {
      if (hero) $_tip.f_show(heroParts.get('HeroFxView')).f_setData(hero);
    } else if (type === HeroMiscItem.$_TYPE_LH) {
      if (hero) open(ViewId.ZHAOMU_BIG_CARD, hero, false, this.$_model.f_roleName, hero.f_dressBase);
    } else if (type === HeroMiscItem.$_TYPE_SZ) {
      const view = goTo(ViewId.DRESS);
      const [row] = card ? GameManager.cvo.f_getDress().f_getInfoByHeroId(card.id) : [];
      if (row) view?.f_setData1(row.$_itemId[0]);
    } else open(ViewId.HERO_CAMP_KZ, this.$_isSelf);
  }

  override f_dispose(): void {
    this.$_model.f_clearTupoSelected();
    super.f_dispose();
  }
}

/** Variant for heroes outside the line-up. */
export class HeroEqmView2 extends HeroEqmView {
  override f_configUI(): void {
    super.f_configUI();
    this.f_miscLayer.y = 700;
  }
}
