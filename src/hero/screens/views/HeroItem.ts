import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { parts } from '../../../core/registry/parts';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { EventType, skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedEvent } from '../../../home/red/RedConst';
import { RedId } from '../../../home/red/RedId';
import { Diamond } from '../../../items/icons/Diamond';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroConst } from '../../cards/HeroConst';
import { HeroEvent } from '../../lineup/HeroEvent';
import type { IHeroModel } from '../../lineup/IHeroModel';
import { HeroItemSkin } from '../skins';
import { chooseHero } from './chooseHero';

/** Red dots whose state is stored separately for each battle position. */
const POSITION_REDS = [RedId.HERO_LEVEL, RedId.HERO_STAR, RedId.HERO_BETTER];

/**
 * A battle position in the row at the bottom of the hero screen. Shows its hero, or that it is empty or still locked.
 */
export class HeroItem extends skinned(ScrollerItem2<number>, HeroItemSkin) {
  /** Flag for `f_invalidate`: only the frame, the stars and the level of the icon need to be redrawn. */
  static readonly $_DRAW_QH_JL = 1;

  $_heroPos = 0;
  $_info: ItemsModelInfo | null = null;
  declare $_isSelf: boolean;
  declare $_icon: Diamond | null;

  override f_start(): void {
    super.f_start();
    this.$_icon = null;
    this.f_start0();
  }
  f_start0(): void {
    this.$_isSelf = true;
  }
  get $_model(): IHeroModel {
    return models.f_getHero(this.$_isSelf);
  }
  override f_initUI(): void {
    const icon = this.own(Manager_T.$_pool.f_create(Diamond));
    const { $_commonLayer, $_iconLayer1, $_iconLayer2, $_iconLayer3, $_iconBack } = this;
    this.f_addViewChild(icon, $_commonLayer, $_iconLayer1, $_iconLayer2, $_iconLayer3, $_iconLayer3);
    icon.f_move($_iconBack.x, $_iconBack.y);
    this.$_icon = icon;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_commonLayer, EventType.TOUCH_TAP, this.f_onClick);
    this.f_addE(this.$_model, HeroEvent.$_SELECT_HERO, this.f_drawSelected);
    if (!this.$_isSelf) return;
    this.follow(models.red, [RedEvent.$_RED_CHANGE], this.f_checkShowRed);
    // War souls and awakening have one red dot for all positions, so it may stay the same when a position changes.
    this.follow(this.$_model, [HeroEvent.$_SOUL_RED, HeroEvent.$_JUEXING_RED], this.f_checkShowRed);
    this.f_addE(models.f_getItems(), ItemsEvent.$_HERO_UPDATE_EVENT, this.f_onHeroUpd);
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_UPDATE_BATTLE_CNT, this.redraw);
  }

  override f_dataChange(position: number): void {
    super.f_dataChange(position);
    this.$_heroPos = position;
    this.$_info = this.$_model.f_getItemByPos(position) ?? null;
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_info = null;
  }
  /** Whether the player can tap the empty position to select a hero for it. */
  f_isCanUp(): boolean {
    return true;
  }
  f_isLock(): boolean {
    return this.$_lockImg.visible;
  }

  override f_draw(): void {
    super.f_draw();
    if (!this.f_isInvalid(HeroItem.$_DRAW_QH_JL)) return;
    this.$_icon?.f_drawBack();
    this.$_icon?.f_drawStar();
    this.$_icon?.f_drawQh();
  }
  override f_drawData(): void {
    const { $_info: info, $_icon: icon } = this;
    const isShown = !!info?.cvo || !this.$_isSelf;
    const place = isShown ? undefined : GameManager.cvo.f_getBiandui().f_getCVO(this.$_heroPos);
    const isOpen = !!place?.f_isOpen();
    if (icon) {
      icon.visible = isShown;
      icon.f_info = info;
    }
    this.$_iconBack.visible = !isShown;
    this.$_addImg.visible = !isShown && isOpen && this.f_isCanUp();
    this.$_lockImg.visible = !isShown && !isOpen;
    this.$_descTxt.visible = this.$_lockImg.visible;
    if (place && !isOpen) this.$_descTxt.text = word('jibanIV5', place.f_openLev);
    this.f_drawSelected();
    this.f_checkShowRed();
  }
  f_drawSelected(): void {
    this.$_selectImg.visible = this.$_model.f_selectPos === this.$_heroPos;
  }

  // Red dot

  f_checkShowRed(): void {
    const isRed = this.f_isShowRed();
    if (this.$_redImg.visible !== isRed) this.$_redImg.visible = isRed;
  }
  f_isShowRed(): boolean {
    if (!this.$_isSelf || this.f_isLock()) return false;
    const { $_heroPos: position, $_model: model } = this;
    const { red, f_hero } = models;
    const isMainRole = position === HeroConst.$_HERO_POS_MASTER;
    if (isMainRole && red.f_isRed(RedId.COSTUMES)) return true;
    return (
      POSITION_REDS.some((id) => red.f_isRed2(id, position)) ||
      !!model.$_soulRed[position] ||
      !!model.$_juexingRed[position] ||
      parts.get('ShenwenRedPoint').f_shenwenEquip(position) ||
      models.f_getJingLing().f_getHeroBetterRed(position) ||
      (isMainRole && (red.f_isRed(RedId.TITLES) || (f_hero.f_isToUpAim() && red.f_isRed(RedId.GOAL_STAR))))
    );
  }

  // Events

  protected f_onClick(): void {
    if (this.$_info || this.f_isCanUp()) chooseHero(this.$_info, this.$_heroPos, !this.f_isLock(), this.$_isSelf);
  }
  /** Called when the number of unlocked positions changes. */
  private redraw(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /** Called when the player's heroes change. If this position was empty and now has a hero, it becomes selected. */
  f_onHeroUpd(): void {
    const { $_heroPos: position, $_model: model } = this;
    const info = model.f_getItemByPos(position) ?? null;
    if (info === this.$_info) {
      this.f_invalidate(HeroItem.$_DRAW_QH_JL);
      return;
    }
    const wasEmpty = !this.$_info;
    this.$_info = info;
    this.f_invalidate(InvalidationType_T.$_DATA);
    if ((info && wasEmpty) || position === model.f_selectPos) model.f_selectPos = position;
    const guide = models.f_getGuide();
    if (guide.f_isGuiding(GuideConst.$_TYPE_HERO_UP_COMBAT)) guide.f_closeGuideModal();
  }
}

/** A battle position in the line-up of another player. */
export class HeroItemOther extends HeroItem {
  override f_start0(): void {
    this.$_isSelf = false;
  }
}
