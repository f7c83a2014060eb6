import { ConditionConst } from '../../core/config/ConditionConst';
import { serverClock } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ImageAnimation } from '../../core/resources/ImageAnimation';
import { playSound } from '../../core/resources/playSound';
import { type Container, EventType, type TouchEvent, Tween } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import { View_T } from '../../framework/ui/layered/View_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { FilterUtil_T } from '../../framework/util/FilterUtil_T';
import { RedId } from '../../home/red/RedId';
import type { MapImageList } from '../scenes/MapImageList';
import { SceneConst } from '../scenes/SceneConst';
import { guideSteps } from './guideSteps';
import type { MapBuildCVO } from './tables';
import { secondBadge, tipBadge } from './tipBadges';

/**
 * Drawing order of the parts of all buildings on a map layer. All pictures are drawn first, then all animations, and so
 * on. So no building covers the name of another one.
 */
const Level = { PICTURE: 0, ANIMATION: 1, BACK: 2, LABEL: 3, TOP: 4 } as const;
const LEVELS = 5;

const LABEL_WIDTH = 168;
const LABEL_HEIGHT = 44;
const TEXT_WIDTH = 200;
const DAY = 86_400;

/** Maximum distance in pixels between the beginning and the end of a tap. A longer movement scrolls the map. */
const MAX_TAP_DISTANCE = 20;
/** Badges rise by this distance in pixels, and sink again. Each movement takes `BOB_TIME` milliseconds. */
const BOB_HEIGHT = 8;
const BOB_TIME = 600;

/** A building on the map: its picture, its name, its lock, and marks such as the red dot. */
export class SceneJianzuItem extends View_T {
  declare $_cvo: MapBuildCVO;
  declare $_isOpen: boolean;
  /** False if the building's function is not available yet. The building is hidden then. */
  declare private isAvailable: boolean;
  declare private images: MapImageList | null;
  declare private animations: ImageAnimation[];
  declare private picture: Image_T | null;
  declare private labelBack: Image_T | null;
  declare private label: Image_T | null;
  // Shown while the building is locked
  declare private lockBack: Image_T | null;
  declare private lockIcon: Image_T | null;
  declare private lockText: Text_T | null;
  // Shown while the building is open
  declare private red: Image_T | null;
  /** Badges that tell what is happening in the building, see `tipBadges.ts`. */
  declare private tip: Image_T | null;
  declare private tip2: Image_T | null;
  declare private guideMark: Image_T | null;
  /** Point on the stage at which the touch began. */
  declare private pressedX: number;
  declare private pressedY: number;

  override f_start(): void {
    this.$_isOpen = true;
    this.isAvailable = true;
    this.images = null;
    this.animations = [];
    this.picture = null;
    this.labelBack = null;
    this.label = null;
    this.lockBack = null;
    this.lockIcon = null;
    this.lockText = null;
    this.red = null;
    this.tip = null;
    this.tip2 = null;
    this.guideMark = null;
    super.f_start();
  }
  override f_initLayer(): void {
    this.f_autoCreateLayer(LEVELS);
    this.$_layers[Level.PICTURE].touchChildren = true;
    // A tap on a badge also opens the building.
    this.$_layers[Level.LABEL].touchChildren = true;
  }

  f_init(cvo: MapBuildCVO, images: MapImageList): void {
    this.$_cvo = cvo;
    this.images = images;
    if (cvo.$_resId > 0) {
      this.labelBack = this.addImage(Level.BACK, 'comS9_bg_line2_png', cvo.$_labelBgPosX, cvo.$_labelBgPosY);
      this.labelBack.f_setSize(LABEL_WIDTH, LABEL_HEIGHT);
      this.label = this.addImage(Level.LABEL, `label_map_${cvo.$_resId}_png`, cvo.$_labelPosX, cvo.$_labelPosY);
      this.picture = this.addImage(Level.PICTURE, `map_pic_${cvo.$_resId}_png`, cvo.$_picPosX, cvo.$_picPosY);
      this.picture.f_bitmap.pixelHitTest = true;
      if (cvo.$_viewLinkId > 0) this.makeTappable(this.picture);
      this.f_updateIcon(this.$_isOpen);
    }
    for (const text of cvo.$_effs) {
      const [name, x, y] = text.split(',');
      if (!name) continue;
      const animation = Manager_T.$_pool.f_create(ImageAnimation);
      animation.f_update(name);
      animation.f_move(Number(x), Number(y));
      this.layerOf(Level.ANIMATION).addChild(animation.f_layers[0]);
      this.animations.push(animation);
    }
  }
  private layerOf(level: number): Container {
    return this.$_layers[level];
  }
  private addImage(level: number, source: string, x: number, y: number): Image_T {
    const image = Manager_T.$_component.f_createImage(null, x, y);
    image.$_priority = ResPriorityType_T.$_LOAD_SCENE_BUILDING_UI;
    image.f_repaintNow = true;
    image.source = source;
    this.layerOf(level).addChild(image.f_layers[0]);
    return image;
  }
  private makeTappable(image: Image_T): void {
    image.f_click(this.f_onClick, this);
    image.f_layers[0].on(EventType.TOUCH_BEGIN, this.onPress, this);
  }

  get f_sortIndex(): number {
    return this.$_cvo.$_sortIdx;
  }
  set f_visible(v: boolean) {
    this.visible = v;
  }

  private releaseImage(image: Image_T | null): null {
    if (!image) return null;
    Tween.removeTweens(image);
    image.f_layers[0].off(EventType.TOUCH_BEGIN, this.onPress, this);
    image.f_pool();
    return null;
  }

  // Taps

  private onPress({ stageX, stageY }: TouchEvent): void {
    this.pressedX = stageX;
    this.pressedY = stageY;
  }
  f_onClick({ stageX, stageY }: TouchEvent): void {
    const distance = Math.hypot(stageX - this.pressedX, stageY - this.pressedY);
    if (distance <= MAX_TAP_DISTANCE) this.f_onAutoClickIcon();
  }
  /** Opens the building's function. The guide for new players calls this method, too. */
  f_onAutoClickIcon(): void {
    playSound('jianzhu_click');
    const type = this.f_getGuideType;
    if (type) models.f_getGuide().f_continueGuide(type);
    this.$_cvo.f_openLinkView(ViewOpenType_T.$_GOTO);
  }

  // Locked or open

  /** Updates the lock. Returns true if the building has just been locked or unlocked. */
  f_updateOpen(): boolean {
    const isOpen = this.$_cvo.f_isOpen;
    const hasChanged = isOpen !== this.$_isOpen;
    const isAvailable = isOpen || !this.$_cvo.f_isLvBigger999;
    this.$_isOpen = isOpen;
    if (isAvailable !== this.isAvailable) {
      this.isAvailable = isAvailable;
      this.f_visible = isAvailable;
    }
    if (isOpen) this.unlock();
    else this.lock();
    if (!isAvailable) return hasChanged;
    if (hasChanged) this.f_updateIcon(isOpen);
    const checks = models.red.$_checkRed;
    if (checks && this.$_cvo.$_buildType === SceneConst.$_SCENE_TYPE_YEWAI) checks.f_checkMaoxianRedIcon = true;
    return hasChanged;
  }
  private unlock(): void {
    this.lockBack = this.releaseImage(this.lockBack);
    this.lockIcon = this.releaseImage(this.lockIcon);
    this.lockText?.f_pool();
    this.lockText = null;
    this.showMarks();
  }
  private lock(): void {
    this.showMarks();
    const { $_cvo: cvo } = this;
    if (!this.isAvailable) return;
    const { $_labelPosX: x, $_labelPosY: y } = cvo;
    this.lockBack ??= this.addImage(Level.BACK, 'map_back2_png', x, y);
    this.lockIcon ??= this.addImage(Level.LABEL, 'map_icon_0_png', x + 15, y - 80);
    this.lockText ??= this.makeLockText(x - 48, y - 25);
    this.lockText.f_htmlText = this.f_getWaitText() ?? cvo.f_getOpenDesc(ConditionConst.$_TIPS_MAP_ICON);
  }
  private makeLockText(x: number, y: number): Text_T {
    const text = Manager_T.$_component.f_createText(x, y, TEXT_WIDTH, 20, 0xffffff, 20, 'center', 3);
    text.f_verticalAlign = 'middle';
    this.layerOf(Level.LABEL).addChild(text.f_layers[0]);
    return text;
  }
  /**
   * Returns a text with the time until the server day on which the building opens, or undefined if that day has begun.
   */
  private f_getWaitText(): string | undefined {
    const clock = serverClock();
    const day = clock.f_serverOpenDays;
    const openingDay = this.$_cvo.f_getOpenServerDay;
    if (openingDay <= day) return undefined;
    const seconds = DAY * (openingDay - day - 1) + clock.f_nextDayLimitSeconds;
    if (Number.isNaN(seconds)) return undefined;
    return DateUtil_T.f_formatStr(seconds, DateUtil_T.$_DD_HH_MM_SS) + word('commonIV129');
  }
  /** Shows locked buildings in grey and without animations. */
  f_updateIcon(isOpen: boolean): void {
    if (!this.picture) return;
    const [layer] = this.picture.f_layers;
    if (isOpen) layer.filters = null;
    else FilterUtil_T.f_setGrayFilter(layer);
    for (const { f_layers } of this.animations) f_layers[0].visible = isOpen;
  }

  // Marks

  private showMarks(): void {
    const { $_isOpen: isOpen, tip, tip2, red } = this;
    if (tip) tip.visible = isOpen;
    if (tip2) tip2.visible = isOpen;
    // Show either the first badge or the red dot.
    if (red) red.visible = isOpen && !tip;
  }
  f_switchRed(isRed: boolean): void {
    const { $_redPosX, $_redPosY } = this.$_cvo;
    if (isRed) this.red ??= this.addImage(Level.TOP, Pic.RED, $_redPosX, $_redPosY);
    else this.red = this.releaseImage(this.red);
    this.showMarks();
  }
  f_switchTips(isOn: boolean): void {
    const { $_tipPosX, $_tipPosY } = this.$_cvo;
    const source = isOn && this.$_isOpen ? tipBadge(this.$_cvo) : null;
    this.tip = this.switchBadge(this.tip, source, $_tipPosX, $_tipPosY);
    this.showMarks();
  }
  f_switchTips2(): void {
    const { $_tip2PosX, $_tip2PosY } = this.$_cvo;
    const source = this.$_isOpen ? secondBadge(this.$_cvo) : null;
    this.tip2 = this.switchBadge(this.tip2, source, $_tip2PosX, $_tip2PosY);
    this.showMarks();
  }
  private switchBadge(badge: Image_T | null, source: string | null, x: number, y: number): Image_T | null {
    if (!source) return this.releaseImage(badge);
    if (badge) {
      badge.source = source;
      return badge;
    }
    const newBadge = this.addImage(Level.LABEL, source, x, y);
    this.makeTappable(newBadge);
    f_startTipEff(newBadge);
    return newBadge;
  }

  // Guide for new players

  get f_getGuideGroupId(): number | undefined {
    return guideSteps[this.$_cvo.$_buildType]?.[this.$_cvo.id]?.group;
  }
  get f_getGuideType(): number | undefined {
    return guideSteps[this.$_cvo.$_buildType]?.[this.$_cvo.id]?.type;
  }
  /** Shows or hides the "new" mark of the building's function. */
  f_checkGuideTips(): void {
    const group = this.f_getGuideGroupId;
    if (!group || !models.red.f_isRed2(RedId.NEW, group)) {
      this.guideMark = this.releaseImage(this.guideMark);
    } else if (!this.guideMark) {
      const { $_labelPosX, $_labelPosY } = this.$_cvo;
      this.guideMark = this.addImage(Level.LABEL, 'map_icon_new_tips_png', $_labelPosX, $_labelPosY - LABEL_HEIGHT);
      f_startTipEff(this.guideMark);
    }
  }
  /** If the next step of the guide is a tap on this building, shows the guide here. */
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    const type = this.f_getGuideType;
    if (!type || !this.picture || !guide.f_toCheckShowGuide(type)) return;
    guide.$_guideInfo?.f_updateClickObj(this.f_updateGuidePos, this);
    guide.$_guideInfo?.f_nextCallBack(this.f_onAutoClickIcon, this);
    guide.f_showGuide();
  }
  private f_updateGuidePos(): void {
    const info = models.f_getGuide().$_guideInfo;
    if (!info || !this.picture) return;
    const { $_width, $_height, $_picPosX, $_picPosY } = this.$_cvo;
    // The building may be outside the screen or, on a short screen, behind the icons at the top.
    controls.map.f_mapScene.f_scrollTo($_picPosX + $_width / 2, $_picPosY + $_height / 2);
    info.f_updatePos(this.picture.f_layers[0]);
    info.$_width = $_width;
    info.$_height = $_height;
  }

  protected override release(): void {
    for (const animation of this.animations) animation.f_pool();
    this.animations = [];
    this.lockText?.f_pool();
    this.lockText = null;
    if (this.picture) this.picture.f_layers[0].filters = null;
    this.picture = this.releaseImage(this.picture);
    this.labelBack = this.releaseImage(this.labelBack);
    this.label = this.releaseImage(this.label);
    this.lockBack = this.releaseImage(this.lockBack);
    this.lockIcon = this.releaseImage(this.lockIcon);
    this.red = this.releaseImage(this.red);
    this.tip = this.releaseImage(this.tip);
    this.tip2 = this.releaseImage(this.tip2);
    this.guideMark = this.releaseImage(this.guideMark);
    this.images = null;
    super.release();
  }
}

function f_startTipEff(badge: Image_T): void {
  const { y } = badge;
  Tween.get(badge, { loop: true })
    .to({ y: y - BOB_HEIGHT }, BOB_TIME)
    .to({ y }, BOB_TIME);
}
