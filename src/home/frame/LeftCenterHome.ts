import { FftsEvent } from '../../charge/pushed/FftsConst';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { ViewId } from '../../core/ViewId';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { NumImageView } from '../../framework/anim/NumImageView';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { SceneEvent } from '../../scene/scenes/SceneConst';
import { BaseHome } from './BaseHome';

const WIDTH = 97;
/** A y position above the screen. */
const OUT_OF_SIGHT = -300;

/** Moves a part to `y` in the city, and out of sight in scenes with battles, which need the space. */
export function placeInCity(part: BaseHome, y: number): void {
  const scene = models.f_getScene().cvo;
  part.f_move(0, !scene || scene.f_isShowBattle ? OUT_OF_SIGHT : y);
}

/** Shows a picture in its natural size. Returns false if it was already shown. */
function setPicture(image: Image_T, name: string): boolean {
  const source = name && `${name}_png`;
  if (image.source === source) return false;
  image.f_setSize(-1, -1);
  image.source = source;
  return true;
}

/** Announces the function that unlocks next, with its icon, its name and the required level. */
export class LeftCenterHome extends BaseHome {
  declare $_back: Image_T | null;
  declare $_icon: Image_T;
  declare $_title: Image_T;
  declare $_level: NumImageView;
  declare $_label: Image_T;
  /** Id of the unlock rule that is shown, 0 for none. */
  declare $_showId: number;

  constructor() {
    super();
    EventFunManager.f_addFun(models.$_roleDispatcher, RoleEvent.$_UPDATE_LEVEL, this.f_updateView, this);
    EventFunManager.f_addFun(models.f_getScene(), SceneEvent.$_UPD_SCENE_ID, this.f___doResize, this);
  }
  override f_start(): void {
    super.f_start();
    this.$_back = null;
    this.$_showId = 0;
    this.f_updateView();
  }
  private createParts(): void {
    if (this.$_back) return;
    const { $_component, $_pool } = Manager_T;
    this.$_back = this.f_addChild($_component.f_createImage('gnyg_di02_png', 0, 9, WIDTH, 100), this.$_uiLayer);
    this.$_back.f_click(this.f_onClick, this);
    this.$_icon = this.f_addChild($_component.f_createImage('', 10, 17), this.$_uiLayer);
    this.$_title = this.f_addChild($_component.f_createImage('', 0, 75), this.$_txtLayer);
    this.$_title.f_setCompleteFun(this.f_onTitle, this);
    this.$_level = this.f_addChild($_pool.f_create(NumImageView), this.$_txtLayer);
    this.$_label = this.f_addChild($_component.f_createImage('label_gnyg_jkq_png'), this.$_txtLayer);
  }

  f_updateView(): void {
    const preview = models.f_getGongnengYugao();
    this.$_showId = (preview.f_showLeftCenter() && preview.f_getNextOneOpenId()) || 0;
    const rule = GameManager.cvo.f_getOpen().f_getCVO(this.$_showId);
    this.visible = !!rule;
    // The row of offers above this part moves up while this part is visible. The class of the row is `RightDownHome`,
    // although the row is on the left.
    const offers = models.f_getFufeits();
    const { $_UPDATE_FFTS_LOCAL_UP, $_UPDATE_FFTS_LOCAL_DOWN } = FftsEvent;
    EventFunManager.f_dispatchFun(offers, rule ? $_UPDATE_FFTS_LOCAL_UP : $_UPDATE_FFTS_LOCAL_DOWN);
    if (!rule) return;
    this.createParts();
    setPicture(this.$_icon, rule.$_icon);
    // The new title is placed in `f_onTitle`, once it has loaded.
    if (setPicture(this.$_title, rule.$_title)) this.$_title.visible = false;
    const level = rule.$_conds[0]?.$_value ?? 0;
    this.$_level.f_update(level, NumImageConfig.$_TYPE_GNYG);
    this.$_level.f_move(level < 10 ? 25 : 15, 0);
    this.$_label.f_move(this.$_level.width + this.$_level.x - 5, 0);
  }
  f_onTitle(_loader: unknown, title: Image_T): void {
    title.x = (WIDTH - title.width) >> 1;
    title.visible = this.visible;
  }
  f_onClick(): void {
    open(ViewId.JI_JIANG_KAI_QI, this.$_showId);
  }

  override f___resize(): void {
    placeInCity(this, 305);
  }
  protected override release(): void {
    EventFunManager.f_removeFunAll2(this);
    super.release();
    clearParts(this, '$_back', '$_icon', '$_title', '$_level', '$_label');
  }
}
