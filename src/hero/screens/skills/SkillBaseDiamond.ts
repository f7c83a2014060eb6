import { PassiveSkillCVO, SkillCVO } from '../../../battle/skills/tables';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { ViewId } from '../../../core/ViewId';
import { type Container, EventType, Image, type TouchEvent } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { type CallBack, type CallBackInfo_T, replaceCallback } from '../../../framework/CallBackInfo_T';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { LogType_T } from '../../../framework/LogType_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { ImageRemote_T } from '../../../framework/ui/layered/ImageRemote_T';
import { clearParts, View_T } from '../../../framework/ui/layered/View_T';
import { AlignType_T } from '../../../framework/ui/widgets/looks/AlignType_T';
import { DisplayLongClick_T } from '../../../framework/ui/widgets/parts/DisplayLongClick_T';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import type { JingLingInfo } from '../../../growth/spirits/records';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { HeroStarList } from '../../cards/HeroStarList';
import { heroParts } from '../../lineup/heroParts';
import { SkillBaseCVO, type SkillRow } from './SkillBaseCVO';

const BACK = 'comN2_diamond_skill_png';
const COMBINE_BACK = 'comN2_diamond_6_png';
const COMBINE_EFFECT = 'cskill_eff';

/** Icon of a skill. Skins use it as `skillIcon`. */
export class SkillBaseDiamond extends View_T {
  static readonly W = 81;
  static readonly H = 87;
  /** Size of the image. */
  static readonly ICON = 68;
  /** Distance from the image to the edge of the frame. */
  static readonly EDGE = 7;

  // Layers, from bottom to top
  declare $_commonLayer: Container;
  declare $_txtLayer: Container;
  declare $_commonLayer1: Container;
  declare $_offsetX: number;
  declare $_offsetY: number;

  declare $_cvo: SkillRow | null;
  /**
   * Owner of the skill: a hero or a spirit. Spirits have upgrades called awakenings. The icon of a spirit's skill shows
   * a star for each awakening.
   */
  declare $_info: ItemsModelInfo | JingLingInfo | null;
  declare $_heroCVO: CardConfigCVO | null;
  /** Text about what unlocks the skill, for the tip. */
  declare $_unLockDesc: string;
  declare $_backName: string;
  declare $_gray: boolean;
  declare $_isShowTip: boolean;
  declare $_clickCallback: CallBackInfo_T | null;
  declare $_longClick: DisplayLongClick_T | null;

  declare $_back: Image;
  declare $_icon: ImageRemote_T;
  declare $_cskillEff: Animation_T | null;
  declare $_starList: HeroStarList | null;

  override f_initLayer(): void {
    this.$_commonLayer = this.f_createLayer();
    this.$_txtLayer = this.f_createLayer();
    this.$_commonLayer1 = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.$_width = SkillBaseDiamond.W;
    this.$_height = SkillBaseDiamond.H;
    this.$_offsetX = 0;
    this.$_offsetY = 0;
    this.$_cvo = null;
    this.$_info = null;
    this.$_heroCVO = null;
    this.$_unLockDesc = '';
    this.$_backName = BACK;
    this.$_gray = false;
    this.$_isShowTip = false;
    this.$_clickCallback = null;
    this.$_longClick = null;
    this.$_cskillEff = null;
    this.$_starList = null;
    this.$_back = this.$_commonLayer.addChild(new Image());
    this.$_icon = Manager_T.$_component.f_createImageRemote();
    this.$_icon.$_isChangeClear = true;
    this.$_back.source = BACK;
    this.size(SkillBaseDiamond.W, SkillBaseDiamond.H, SkillBaseDiamond.ICON, SkillBaseDiamond.ICON);
    this.f_moveIconLocal(SkillBaseDiamond.EDGE, SkillBaseDiamond.EDGE);
  }

  // Content

  get cvo(): SkillRow | null {
    return this.$_cvo;
  }
  /** Accepts a table row or the id of an active skill. Null empties the icon. */
  set cvo(v: SkillRow | number | string | null | undefined) {
    const row = rowOf(v);
    const old = this.$_cvo;
    if (row === old || (row && old && row.id === old.id && row.$_skillIcon === old.$_skillIcon)) return;
    this.$_cvo = row;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  get f_back(): Image {
    return this.$_back;
  }
  get f_gray(): boolean {
    return this.$_gray;
  }
  set f_gray(v: boolean) {
    this.$_gray = v;
    for (const layer of this.f_layers) {
      if (v) FilterUtil_T.f_setGrayFilter(layer);
      else layer.filters = null;
    }
  }

  private size(backWidth: number, backHeight: number, width: number, height: number): void {
    this.$_back.width = backWidth;
    this.$_back.height = backHeight;
    this.$_icon.f_setSize(width, height);
  }
  /** Sets the size of the image in pixels. If `width` and `height` both differ from 72, also resizes the frame. */
  f_setPerIconSize(width = 72, height = 72, scale = 1): void {
    this.$_icon.f_setSize(Math.floor(width * scale), Math.floor(height * scale));
    if (width === 72 || height === 72) return;
    this.$_back.width = width + 9;
    this.$_back.height = height + 15;
  }
  f_moveIconLocal(x: number, y: number): void {
    this.$_icon.f_move(this.$_offsetX + x, this.$_offsetY + y);
  }
  /** Scales the icon to the size of an item icon. */
  f_updateNormalSize(): void {
    this.size(98, 103, 88, 88);
  }

  /** Gives the icon the frame and the effect of combination skills. */
  f_showCskill(): void {
    this.f_showCskillBack();
    this.f_showCskillEff();
  }
  f_showCskillBack(): void {
    this.$_backName = COMBINE_BACK;
    this.$_back.source = COMBINE_BACK;
  }
  f_showCskillEff(): void {
    if (this.$_cskillEff) return;
    this.$_cskillEff = GameManager.$_animation.f_createEffect(COMBINE_EFFECT, false);
    this.$_cskillEff.scaleX = 0.8;
    this.$_cskillEff.scaleY = 0.8;
    this.$_cskillEff.f_move(40, 43);
    this.$_txtLayer.addChild(this.$_cskillEff.f_layers[0]);
  }

  // Drawing

  override f_draw(): void {
    super.f_draw();
    if (!this.f_isInvalid(InvalidationType_T.$_DATA)) return;
    if (!this.$_cvo) {
      this.f_clear();
      return;
    }
    this.f_drawIcon(this.$_cvo);
    this.f_drawStar();
  }
  private f_drawIcon(row: SkillRow): void {
    const picture = row instanceof PassiveSkillCVO ? Number.parseInt(`${row.$_skillIcon}`, 10) : row.$_skillIcon;
    if (Number.isNaN(picture)) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, '被动技能图标配置错误', `${row.id} ${row.f_skillName}`);
    } else this.$_icon.f_url = GameManager.$_path.f_getSkillIconPath(picture);
    const [layer] = this.$_icon.f_layers;
    if (!layer.parent) this.$_txtLayer.addChildAt(layer, 0);
  }
  /** Call this when the owner or the number of his awakenings has changed. */
  f_drawStar(): void {
    if (!this.$_cvo) return;
    const star = (this.$_info as { $_jueXingLv?: number } | null)?.$_jueXingLv ?? 0;
    if (!star && !this.$_starList) return;
    if (!this.$_starList) {
      this.$_starList = Manager_T.$_pool.f_create(HeroStarList);
      this.$_starList.f_initialize(this.$_commonLayer1);
    }
    this.$_starList.f_updateStar(star, this.$_icon.x + 96, this.$_icon.y + 64, 10, AlignType_T.$_RIGHT, 0);
  }

  // Taps

  /** Set this to true to show the description after a tap. Setting it back to false has no effect. */
  set f_isShowTip(v: boolean) {
    this.$_isShowTip = v;
    if (!v) return;
    this.$_commonLayer.touchEnabled = true;
    this.$_commonLayer.on(EventType.TOUCH_TAP, this.f_click, this);
  }
  /** Calls `fun` for a tap instead of showing the description. It receives the touch event and the icon. */
  f_addClick(fun: CallBack, owner?: unknown): void {
    this.f_isShowTip = true;
    this.$_clickCallback = replaceCallback(this.$_clickCallback, fun, owner);
  }
  /** Calls `fun` repeatedly during a long press, and once with `isOver` = true after every press, even a short one. */
  f_addLongClick(fun: (icon: this, isOver: boolean) => void, owner: unknown): void {
    this.longClick.f_setLongClickCB(fun, owner, this);
  }
  /** Call this in addition to `f_addLongClick` to show the description after a short tap. */
  f_addClickTips(): void {
    this.longClick.f_click(this.f_click, this);
  }
  private get longClick(): DisplayLongClick_T {
    if (!this.$_longClick) {
      this.$_longClick = Manager_T.$_pool.f_create(DisplayLongClick_T);
      this.$_longClick.f_display = this.$_commonLayer;
    }
    return this.$_longClick;
  }
  f_setEnabled(v: boolean): void {
    this.touchEnabled = v;
    this.touchChildren = v;
  }

  f_click(e: TouchEvent): void {
    const { $_cvo: row, $_info: info, $_heroCVO: card } = this;
    if (this.$_clickCallback) this.$_clickCallback.f_runCallBack(e, this);
    else if (row instanceof SkillCVO && row.f_isCombineSkill && (info || card)) {
      const { $_view } = Manager_T;
      // If details of a hero are open, the new view must appear above them.
      const isOverTip = $_view.f_isOpenning(ViewId.SHARED_HERO) || $_view.f_isOpenning(ViewId.HERO_INFO);
      open(isOverTip ? ViewId.COMBINE_SKILL_TIPS2 : ViewId.COMBINE_SKILL_TIPS, info as ItemsModelInfo | null, card);
    } else if (row) {
      const tip = Manager_T.$_tip.f_show(heroParts.get('SkillTip'));
      tip.f_unLockDesc = this.$_unLockDesc;
      tip.f_cvo = row;
    }
  }

  // Release

  f_clear(): void {
    this.$_back.source = this.$_backName;
    this.$_icon.f_removeFromParent();
    this.$_icon.f_clear();
    this.$_cvo = null;
    this.$_gray = false;
    this.$_cskillEff?.f_pool();
    this.$_starList?.f_pool();
    clearParts(this, '$_cskillEff', '$_starList');
  }
  protected override release(): void {
    // If this has been released before, the pool may already have given its parts to other objects.
    if (this.$_icon) {
      this.f_gray = false;
      this.$_commonLayer.off(EventType.TOUCH_TAP, this.f_click, this);
      this.f_clear();
      this.$_back.removeFromParent();
      this.$_icon.f_pool();
      this.$_longClick?.f_pool();
      this.$_clickCallback?.f_pool();
      clearParts(this, '$_icon', '$_longClick', '$_clickCallback', '$_info', '$_heroCVO');
      clearParts(this, '$_commonLayer', '$_txtLayer', '$_commonLayer1');
    }
    super.release();
  }
}

function rowOf(v: SkillRow | number | string | null | undefined): SkillRow | null {
  if (!v) return null;
  if (v instanceof SkillCVO || v instanceof PassiveSkillCVO || v instanceof SkillBaseCVO) return v;
  return GameManager.cvo.f_getSkill().f_getCVO(Number(v)) ?? null;
}
