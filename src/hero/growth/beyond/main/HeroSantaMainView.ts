import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { isPending } from '../../../../core/net/message';
import { models } from '../../../../core/registry/models';
import { AlertPanel } from '../../../../core/ui/AlertPanel';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { EventType, type Group, type Image, skinned, stage, type TouchEvent, Tween } from '../../../../engine';
import type { Animation_T } from '../../../../framework/anim/Animation_T';
import { FigureAction } from '../../../../framework/anim/FigureAction';
import { NumImageConfig } from '../../../../framework/anim/NumImageConfig';
import { NumImageView } from '../../../../framework/anim/NumImageView';
import { word } from '../../../../framework/LangManager_T';
import { Manager_T } from '../../../../framework/Manager_T';
import { rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import type { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { RedEvent } from '../../../../home/red/RedConst';
import { ItemsEvent } from '../../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { AttrType } from '../../../attributes/AttrType';
import { HeroConst } from '../../../cards/HeroConst';
import { HeroEvent } from '../../../lineup/HeroEvent';
import type { HeroModel } from '../../../lineup/HeroModel';
import { BATTLE_POSITIONS } from '../../../lineup/IHeroModel';
import { HeroSantaConst, HeroSantaEvent } from '../HeroSantaConst';
import type { HeroSantaModel } from '../HeroSantaModel';
import { HeroSantaStarMapView } from '../map/HeroSantaStarMapView';
import { HeroSantaActiveCMD } from '../messages';
import { HeroSantaEqmView } from '../weapon/HeroSantaEqmView';
import { HeroSantaHeroItem } from './HeroSantaHeroItem';
import { HeroSantaStarView } from './HeroSantaStarView';
import { HeroSantaMainSkin } from './skins';
import { f_getDisplayInfo, f_getIconPos, f_getShowIndex, SECTION_NAMES, SECTIONS, sectionAt } from './slots';

const { $_VIEW_TYPE_0, $_VIEW_TYPE_1, $_VIEW_TYPE_2, $_SYS_TYPE_STAR_MAP } = HeroSantaConst;
const POWER = { x: 300, width: 150 };
/** Minimum length of a swipe that changes the section, in pixels. */
const MIN_SWIPE = 50;
/** Duration of the animation between two sections, in milliseconds. */
const MOVE_TIME = 300;
/**
 * Two icons for each section: highlighted and plain. In the row of icons below the title, only the current section is
 * highlighted.
 */
const ICONS = [
  ['shengjie_icon_yingxiong1_png', 'shengjie_icon_yingxiong02_png'],
  ['shengjie_icon_shengqi1_png', 'shengjie_icon_shengqi2_png'],
  ['shengjie_icon_xingtu1_png', 'shengjie_icon_xingtu2_png'],
] as const;

type SectionView = EUIView_T & { f_setData(): void };

/** Main screen of the growth beyond ten stars. `slots.ts` describes its three sections. */
export class HeroSantaMainView extends skinned(ScreenView, HeroSantaMainSkin) {
  $_info: ItemsModelInfo | null = null;
  /** The current section, one of `SECTIONS`. */
  $_curType: number = $_VIEW_TYPE_0;
  /** True if the opening effect must be played: when the player opens this screen for a hero for the first time. */
  $_isShowAni = false;
  /** Stars of the hero when the screen was last drawn. */
  private drawnStar = 0;
  private section: SectionView | null = null;
  declare private power: NumImageView;
  private entranceEffect: Animation_T | null = null;
  /** Horizontal position at which the finger has touched the screen, null if no swipe is possible. */
  private swipeStart: number | null = null;

  get $_heroModel(): HeroModel {
    return models.f_hero;
  }
  private get model(): HeroSantaModel {
    return models.f_getHeroSanta();
  }

  // Opening

  /**
   * Shows the hero at a battle position, or the selected hero if `position` is missing. If `isEntering` is true, plays
   * the opening effect.
   */
  override f_show(position?: number, section = $_VIEW_TYPE_0, isEntering = false): void {
    if (!this.stage) super.f_show();
    this.f_setData(position ?? this.$_heroModel.f_selectPos, section, isEntering);
  }
  override f_getBackData(): unknown[] {
    return [this.$_heroModel.f_selectPos, this.$_curType];
  }
  f_setData(position: number, section: number, isEntering = false): void {
    this.$_heroModel.f_setSelectPos(position, false);
    this.$_curType = section;
    this.$_isShowAni = isEntering;
    this.drawLater(this.f_drawHero);
  }

  override f_configUI(): void {
    super.f_configUI();
    const { $_pool } = Manager_T;
    const { $_path } = GameManager;
    this.$_bg.url = $_path.f_getHeroSanta('bg', 'jpg');
    this.$_mapPicture.url = $_path.f_getHeroSanta('bg1', 'png');
    this.$_weaponFigure.action = FigureAction.$_WEAPON;
    this.$_power.x = POWER.x;
    this.power = this.addOwned($_pool.f_create(NumImageView), this.$_fightLayer);
    rowsIn(this.$_scroller, HeroSantaHeroItem).show(BATTLE_POSITIONS);
    this.button(this.goBack, this.$_btnCloseBack);
    this.button(this.showRules, this.$_btnTipsBack, this.$_btnTipsLabel);
    this.$_BtnAttrBack.visible = false;
    this.button(
      () => this.f_newChangeOtherSys(this.f_getLeftIndex()),
      this.$_leftBack,
      this.$_leftImg,
      this.$_leftLabel,
    );
    this.button(
      () => this.f_newChangeOtherSys(this.f_getRightIndex()),
      this.$_rightBack,
      this.$_rightImg,
      this.$_rightLabel,
    );
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_heroModel: heroes, model } = this;
    for (const part of [this.$_titleBack, ...this.icons]) this.f_addE(part, EventType.TOUCH_TAP, this.f_changeToNext);
    this.f_addE(this.$_heroFigure, EventType.TOUCH_TAP, this.f_changeToHero);
    this.f_addE(this.$_weaponFigure, EventType.TOUCH_TAP, this.f_changeToEqm);
    this.f_addE(this.$_mapImg, EventType.TOUCH_TAP, () => this.f_newChangeOtherSys($_VIEW_TYPE_2));
    this.f_addE(this.$_campImg, EventType.TOUCH_TAP, () => open(ViewId.HERO_CAMP_KZ, true));
    this.f_addE(this, EventType.TOUCH_BEGIN, this.f_onSwipe);
    this.f_addE(this, EventType.TOUCH_MOVE, this.f_onSwipe);

    this.f_addE(heroes, HeroEvent.$_SELECT_HERO, this.f_invalidaHero);
    this.f_addE(model, HeroSantaEvent.$_SINGLE_HERO_UPDATE, this.f_invalidaHero);
    this.f_addE(model, HeroSantaEvent.$_SANTA_SINGLE_INFO, this.onRecord);
    this.follow(models.f_getItems(), [ItemsEvent.$_HERO_UPDATE_EVENT], this.onHeroChanged);
    this.follow(models.red, [RedEvent.$_RED_CHANGE], this.f_drawRed);
    this.followHoldings(this.f_drawRed);
  }
  f_invalidaHero(): void {
    this.drawLater(this.f_drawHero);
  }
  /**
   * Redraws the screen if the hero has a new star. Otherwise updates only the power and the attributes. After a
   * star-up, the screen is redrawn when the effects have ended.
   */
  private onHeroChanged(): void {
    const { $_info: hero, model } = this;
    if (hero && hero.f_getStar() !== this.drawnStar && !model.isShowingStarUp) this.f_drawHero();
    else this.f_showAttr();
  }
  /**
   * Called when the server has sent the record of a hero (`HeroSantaInfoData`). The screen can only show heroes that
   * have a record.
   */
  private onRecord(): void {
    if (this.section && this.$_info === this.$_heroModel.f_getSelectHero()) this.drawLater(this.f_drawRed);
    else this.drawLater(this.f_drawHero);
  }

  // Drawing

  f_drawHero(): void {
    const hero = this.$_heroModel.f_getSelectHero();
    const card = hero?.f_heroCVO;
    if (!hero || !card || !this.model.f_isSysActive(hero.id)) {
      const wasOpened = !!hero?.f_isClickSanta;
      // Wait for the hero's record. `onRecord` draws the hero when the record arrives.
      if (wasOpened && isPending(HeroSantaActiveCMD)) return;
      // The hero has no record. Show the first hero that has one.
      if (this.model.f_checkBattleList(false, !wasOpened)) this.drawLater(this.f_drawHero);
      else if (!wasOpened) this.goBack();
      return;
    }
    this.$_info = hero;
    this.drawnStar = hero.f_getStar();
    const camp = card.f_campSource;
    this.$_campImg.visible = !!camp;
    this.$_campEff.visible = !!camp;
    if (camp) this.$_campImg.source = camp;
    this.$_locationImg.source = HeroConst.f_locationSource3(card.$_location);
    this.$_nameTxt.html = card.f_isMainRole ? hero.f_getColorName(this.$_heroModel.f_roleName) : hero.f_colorName;
    this.$_starLayer.stars = hero.f_getStar();
    const model = card.f_getCardModel(hero.f_dressBase);
    this.$_heroFigure.look = model?.$_resource ?? '';
    this.$_weaponFigure.look = model?.f_weaponSoure(card.id) ?? '';
    const weapon = GameManager.cvo.f_getSanTaEqm().f_getInfoByHero(card.id);
    this.$_starCloud.url = weapon ? GameManager.$_path.f_getHeroSanta(weapon.$_back, 'png') : null;
    this.f_showAttr();
    this.f_setCurSelect();
    if (this.$_isShowAni) this.f_playOpenAni();
  }
  f_showAttr(): void {
    const hero = this.$_info;
    if (!hero) return;
    this.power.f_update(hero.f_fight, NumImageConfig.$_TYPE_FIGHT2);
    this.power.x = Math.max(0, Math.floor((POWER.width - this.power.width) / 2));
    const { $_hp_Max, $_attack, $_phy_Def, $_mag_Def } = AttrType;
    const texts = [this.$_txtAttr1, this.$_txtAttr2, this.$_txtAttr3, this.$_txtAttr4];
    for (const [i, id] of [$_hp_Max, $_attack, $_phy_Def, $_mag_Def].entries()) texts[i].text = `${hero.f_getAttr(id)}`;
  }
  private get icons(): Image[] {
    return [this.$_typeIcon0, this.$_typeIcon1, this.$_typeIcon2];
  }
  private get reds(): Image[] {
    return [this.$_typeRed0, this.$_typeRed1, this.$_typeRed2];
  }
  /** Returns the section on the left. */
  f_getLeftIndex(): number {
    return sectionAt(2, this.$_curType);
  }
  /** Returns the section on the right. */
  f_getRightIndex(): number {
    return sectionAt(1, this.$_curType);
  }

  f_setCurSelect(): void {
    for (const section of SECTIONS) {
      const slot = f_getShowIndex(section, this.$_curType);
      const { x, y } = f_getIconPos(slot);
      this.icons[section].source = ICONS[section][slot ? 1 : 0];
      Object.assign(this.icons[section], { x, y });
      Object.assign(this.reds[section], slot ? { x: x + 19, y: y - 5 } : { x: x + 27, y: y - 13 });
    }
    this.$_titleImg.source = `label_shengjie_title${this.$_curType}_png`;
    const [left, right] = [this.f_getLeftIndex(), this.f_getRightIndex()];
    this.$_leftImg.source = ICONS[left][0];
    this.$_leftLabel.text = word(SECTION_NAMES[left]);
    this.$_leftLock.text = this.lockText(left);
    this.$_leftLock.visible = !!this.$_leftLock.text;
    this.$_rightImg.source = ICONS[right][0];
    this.$_rightLabel.text = word(SECTION_NAMES[right]);
    this.$_rightLock.text = this.lockText(right);
    this.$_rightLock.visible = !!this.$_rightLock.text;
    this.f_drawItemType();
    this.f_drawTypeDisplay();
    this.f_drawRed();
  }
  /** Table row of the star that unlocks the star map. Undefined if the hero already has this star. */
  private get mapUnlock() {
    const row = GameManager.cvo.f_getSanTaUnlock().f_getInfoByType($_SYS_TYPE_STAR_MAP);
    return row && (this.$_info?.f_getStar() ?? 0) < row.$_star ? row : undefined;
  }
  private lockText(section: number): string {
    return section === $_VIEW_TYPE_2 ? (this.mapUnlock?.$_desc ?? '') : '';
  }

  f_drawItemType(): void {
    const isStars = this.$_curType === $_VIEW_TYPE_0;
    const classes: readonly (new () => SectionView)[] = [HeroSantaStarView, HeroSantaEqmView, HeroSantaStarMapView];
    this.section = this.own(new classes[this.$_curType](), this.section);
    this.$_partLayer.addChild(this.section);
    this.section.f_setData();
    this.$_starCloud.visible = isStars;
    this.$_starFire.visible = isStars;
  }
  /** The parts that move when the section changes, each with the section for which it stands. */
  private figures(): readonly (readonly [Group, section: number])[] {
    return [
      [this.$_heroFigure, $_VIEW_TYPE_0],
      [this.$_weaponFigure, $_VIEW_TYPE_1],
      [this.$_mapImg, $_VIEW_TYPE_2],
      [this.$_mapBackEff, $_VIEW_TYPE_2],
    ];
  }
  f_drawTypeDisplay(): void {
    const current = this.$_curType;
    const isMap = current === $_VIEW_TYPE_2;
    for (const [figure, section] of this.figures()) {
      Tween.removeTweens(figure);
      Object.assign(figure, f_getDisplayInfo(f_getShowIndex(section, current), section));
    }
    for (const [section, figure] of [this.$_heroFigure, this.$_weaponFigure].entries()) {
      figure.alpha = section === current ? 1 : 0.5;
      figure.touchEnabled = section !== current;
    }
    this.$_mapImg.visible = !isMap;
    this.$_mapBackEff.visible = isMap;
    this.$_meteorEff.visible = isMap;
  }
  f_drawRed(): void {
    const hero = this.$_info;
    if (!hero) return;
    const { model } = this;
    const isRed = [
      model.f_getStarUpRed(hero) || model.f_getSkillRed(hero),
      model.f_getEqmRed(hero),
      !this.mapUnlock && (model.hasMapRed(hero) || model.f_starMapComposeRed()),
    ];
    for (const section of SECTIONS) this.reds[section].visible = isRed[section];
  }

  // Opening effect

  f_playOpenAni(): void {
    this.$_isShowAni = false;
    const effect = GameManager.$_animation.f_createEffect('santa_enter', false);
    this.entranceEffect = this.own(effect, this.entranceEffect);
    effect.f_move(360, 560);
    effect.f_setPlayCompleteFun(this.f_hideLuoRect, this);
    for (const layer of effect.f_layers) this.$_coverEff.addChild(layer);
  }
  f_hideLuoRect(): void {
    this.entranceEffect = this.own(null, this.entranceEffect);
  }

  // Changing the section

  f_changeToNext(): void {
    const next = this.f_getRightIndex();
    this.change(next === $_VIEW_TYPE_2 && this.mapUnlock ? $_VIEW_TYPE_0 : next);
  }
  f_changeToHero(): void {
    this.f_newChangeOtherSys($_VIEW_TYPE_0);
  }
  f_changeToEqm(): void {
    this.f_newChangeOtherSys($_VIEW_TYPE_1);
  }
  /** Changes to a section, or tells the player why it is locked. */
  f_newChangeOtherSys(section: number): void {
    if (section === this.$_curType) return;
    const lock = section === $_VIEW_TYPE_2 ? this.mapUnlock : undefined;
    if (lock) FloatMsg.f_show(word('heroSantaIV10', lock.$_desc));
    else this.change(section);
  }
  private change(section: number): void {
    if (!this.$_info || section === this.$_curType) return;
    const before = this.$_curType;
    this.$_curType = section;
    this.f_setCurSelect();
    this.f_typeIconEff(before);
  }
  /**
   * Animates figures and icons after a change of the section. They are already at their new positions, so the animation
   * starts by moving them back. `before` is the previous section.
   */
  private f_typeIconEff(before: number): void {
    for (const red of this.reds) red.visible = false;
    for (const [figure, section] of this.figures()) {
      const { x, y, scaleX, scaleY } = figure;
      Object.assign(figure, f_getDisplayInfo(f_getShowIndex(section, before), section));
      Tween.get(figure).to({ x, y, scaleX, scaleY }, MOVE_TIME);
    }
    for (const [i, icon] of this.icons.entries()) {
      const { x, y } = icon;
      Object.assign(icon, f_getIconPos(f_getShowIndex(i, before)));
      Tween.removeTweens(icon);
      const tween = Tween.get(icon).to({ x, y }, MOVE_TIME);
      if (!i) tween.call(() => this.f_iconEffEnd());
    }
  }
  f_iconEffEnd(): void {
    this.f_drawRed();
  }
  f_onSwipe(e: TouchEvent): void {
    if (e.type === EventType.TOUCH_BEGIN) {
      this.swipeStart = e.stageX;
      return;
    }
    if (this.swipeStart === null) return;
    const distance = e.stageX - this.swipeStart;
    if (Math.abs(distance) < MIN_SWIPE) return;
    this.swipeStart = null;
    // Take over the touch so that it does not press a button. This fails if a list is scrolling.
    const section = distance < 0 ? this.f_getRightIndex() : this.f_getLeftIndex();
    if (stage.input.startScrolling(e.touchId, this)) this.f_newChangeOtherSys(section);
  }

  private showRules(): void {
    AlertPanel.f_show(word('heroSantaIV9'), null, null, null, 0, 0);
  }
  override f_dispose(): void {
    if (this.$_heroFigure) {
      for (const part of [...this.figures().map(([figure]) => figure), ...this.icons]) Tween.removeTweens(part);
    }
    this.$_info = null;
    super.f_dispose();
  }
}
