/*
 * Lays out a column of buttons and the folding icon panel beside it, and keeps their marks
 * current. `$_showFlag` stores whether the player wants the panel open, while `f___resize`
 * combines that wish with the current scene to decide what is on screen. Level, scene and guild
 * events ask for a new layout; a red dot event refreshes only the marks on the buttons. While the
 * panel is folded, a dot on its button stands for the red icons inside.
 */
import { GameConst } from '../../core/config/GameConst';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { goTo, open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { ViewId } from '../../core/ViewId';
import { Tween } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import type { Container_T } from '../../framework/ui/layered/Container_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { GuildEvent } from '../../guild/core/GuildConst';
import { PlatformManager } from '../../platform/PlatformManager';
import { SceneEvent } from '../../scene/scenes/SceneConst';
import { GuideConst } from '../guide/GuideConst';
import { ActBaseIcon2 } from '../icons/ActBaseIcon';
import { ActIcons, ActIcons2 } from '../icons/ActIcons';
import { ShowPos } from '../icons/IconConst';
import type { DailyActivityCVO } from '../icons/tables';
import { RedEvent } from '../red/RedConst';
import { RedId } from '../red/RedId';
import { BaseHome } from './BaseHome';
import { LeftDownHomeBtn } from './LeftDownHomeBtn';

/** Vertical distance between the top edges of two buttons. */
const BUTTON_DISTANCE = 78;
/** Milliseconds in which the plus sign on the lowest button rotates. */
const ROTATION_TIME = 200;
/** Ids of the red dots that the task button shows. */
const TASK_REDS = [73, 71, 72, 113];

/**
 * Small buttons in a column at the lower right. The lowest one unfolds a panel with more icons towards the left. The
 * class name says "left", but the column is on the right.
 */
export class LeftDownHome extends BaseHome {
  /**
   * Holds the upper buttons on its layer 0 and their red dots on layer 1, so that a dot is drawn
   * over its button.
   */
  declare $_container: Container_T;
  declare $_task: LeftDownHomeBtn;
  declare $_shareMini: LeftDownHomeBtn;
  declare $_paimai: LeftDownHomeBtn;
  /**
   * Its `visible` also tells the mark methods whether the panel button is on screen.
   */
  declare $_moreBack: Image_T;
  declare $_moreSkin: LeftDownHomeBtn;
  declare $_moreRedPoint: Image_T;
  declare $_actIcon: ActIcons;
  /** True if the panel is unfolded. Does not change outside the city, although the panel is hidden there. */
  declare $_showFlag: boolean;
  /**
   * The red dot of each button that has needed one so far. `f_setRed` fills it on demand.
   */
  declare private reds: Map<LeftDownHomeBtn, Image_T>;

  constructor() {
    super();
    this.f_addEvent();
  }
  override f_start(): void {
    super.f_start();
    const { $_component } = Manager_T;
    const { $_uiLayer, $_txtLayer, $_txt2Layer } = this;
    this.reds = new Map();
    this.$_showFlag = true;
    this.$_container = $_component.f_createContainer(3);
    this.$_container.touchChildren = true;
    this.f_addChild(this.$_container, $_uiLayer, $_txtLayer, $_txtLayer);
    // Shifts the container up by 156, so that the task button at y 78 ends up at -78, one step
    // above the panel button at 0.
    this.$_container.f_move(0, -2 * BUTTON_DISTANCE);
    const button = (image: string, y: number, click: () => void) => {
      const created = LeftDownHomeBtn.f_createButton(image, 73, 75, 0, y);
      // The handlers are passed as plain method references, so `this` has to be supplied here.
      created.f_click(click, this);
      return this.$_container.f_addChild(created, this.$_container.f_layers[0]);
    };
    this.$_task = button('main_icon_task_png', BUTTON_DISTANCE, this.f_onTask);
    this.$_shareMini = button('main_fxIcon_png', 0, this.f_onShare);
    this.$_paimai = button('main_paimaiIcon_png', -BUTTON_DISTANCE, this.f_onPaimai);

    this.$_moreBack = this.f_addChild($_component.f_createImage('main_moreIconBack_png', 0, 0, 73, 75), $_uiLayer);
    this.$_moreBack.f_click(this.f_onMore, this);
    this.$_moreSkin = LeftDownHomeBtn.f_createButton('main_iconMoreSkin_png', 54, 54, 36, 34);
    this.f_addChild(this.$_moreSkin, $_uiLayer);
    // Half of the size of 54, so that the sign rotates around its own middle instead of a corner.
    this.$_moreSkin.anchorX = this.$_moreSkin.anchorY = 27;
    this.$_moreSkin.$_btnBack = this.$_moreBack;
    this.$_moreSkin.f_click(this.f_onMore, this);
    this.$_moreRedPoint = this.f_addChild($_component.f_createImage(Pic.RED, 45, -5), $_txtLayer);

    this.$_actIcon = this.f_addChild(new ActIcons2(), $_txt2Layer);
    this.$_actIcon.f_setType(ShowPos.PANEL);
    // Puts the right edge of the panel at the left edge of the column.
    this.$_actIcon.f_move(-this.$_actIcon.width, -89);
    // Comes last because it touches the sign, the panel, the red dot and the task button, which
    // must all exist by then.
    this.f_updataMore(true, false);
  }
  f_addEvent(): void {
    const { $_roleDispatcher, red, f_getScene } = models;
    EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_UPDATE_LEVEL, this.f___doResize, this);
    EventFunManager.f_addFun(f_getScene(), SceneEvent.$_UPD_SCENE_ID, this.f___doResize, this);
    EventFunManager.f_addFun(red, RedEvent.$_RED_CHANGE, this.f_onRed, this);
    EventFunManager.f_addFun(models.f_getGuild(), GuildEvent.$_GUILD_INFO, this.f___doResize, this);
  }
  get f_actIcon(): ActIcons {
    return this.$_actIcon;
  }
  get f_showFlag(): boolean {
    return this.$_showFlag;
  }

  // Icons

  f_addIcons(row: DailyActivityCVO): void {
    // An id that is already in the panel is ignored, so a repeated call adds no second icon.
    if (this.$_actIcon.f_containsIcon(row.id)) return;
    this.$_actIcon.f_addIcon(ActIcons.f_createIcon(row, ActBaseIcon2));
    this.f_showRedPoint();
  }
  f_delIcons(row: DailyActivityCVO): void {
    this.$_actIcon.f_removeIcon(row.id);
    this.f_showRedPoint();
  }
  private get isInCity(): boolean {
    return models.f_getScene().f_isShowMain;
  }
  /**
   * Records the player's choice and then moves the panel. Use this for a real change of state;
   * `f_slideMore` alone leaves `$_showFlag` as it was.
   */
  f_updataMore(show: boolean, animated = true): void {
    this.$_showFlag = show;
    this.f_slideMore(show, animated);
  }
  private f_slideMore(show: boolean, animated: boolean): void {
    // A rotation that is still running after a quick second tap would compete with the new one, or
    // overwrite the angle that is set directly below.
    Tween.removeTweens(this.$_moreSkin);
    const rotation = show ? 45 : 0;
    if (animated) Tween.get(this.$_moreSkin).to({ rotation }, ROTATION_TIME);
    else this.$_moreSkin.rotation = rotation;
    if (show) this.$_actIcon.f_slow_show(0, animated);
    else this.$_actIcon.f_slow_hide(this.$_actIcon.width + 20, animated);
    this.f_showRedPoint();
    this.f_checkShowNew();
  }

  // Marks

  f_onRed(): void {
    this.f_checkShowNew();
    this.f_setReds();
  }
  f_showRedPoint(): void {
    // An unfolded panel shows the dots on its own icons, so the button needs one only while the
    // panel is folded.
    const isHiding = !this.$_showFlag && this.$_moreBack.visible;
    this.$_moreRedPoint.visible = isHiding && this.$_actIcon.f_icons.some((icon) => icon.f_isRed);
  }
  /**
   * Unlike the red dot, the "new" mark on the panel button does not depend on whether the panel is
   * folded.
   */
  f_checkShowNew(): void {
    this.$_moreSkin.f_switchNew(this.$_moreBack.visible && this.$_actIcon.f_icons.some((icon) => icon.f_isNew));
    this.$_task.f_switchNew(models.red.f_isRed2(RedId.NEW, GuideConst.$_GROUP_TASK));
  }
  private f_setReds(): void {
    const { red } = models;
    this.f_setTaskRedPont();
    this.f_setRed(this.$_paimai, red.f_isRed(RedId.AUCTION));
    this.f_setRed(this.$_shareMini, red.f_isRed(RedId.INVITE));
  }
  f_setTaskRedPont(): void {
    this.f_setRed(
      this.$_task,
      TASK_REDS.some((id) => models.red.f_isRed(id)),
    );
  }
  /**
   * Creates the dot the first time a visible button needs it, and afterwards only shows or hides
   * it. A button that is hidden never shows a dot, even if its red state is set.
   */
  private f_setRed(button: LeftDownHomeBtn, isRed: boolean): void {
    const isShown = isRed && button.visible;
    let dot = this.reds.get(button);
    if (isShown && !dot) {
      dot = this.$_container.f_addChild(Manager_T.$_component.f_createImage(Pic.RED), this.$_container.f_layers[1]);
      this.reds.set(button, dot);
    }
    // Runs for hidden dots too. A button at y 78 gets its dot at (50, 80).
    dot?.f_move(button.x + 50, button.y + 2);
    if (dot) dot.visible = isShown;
  }

  // Layout

  override f___resize(width: number, height: number): void {
    const { isInCity } = this;
    const isMini = !GameConst.$_minGame_verify && PlatformManager.f_isMiniGame;
    this.$_shareMini.f_switchVisible(isInCity && isMini && OpenCVO.f_isOpenOne(OpenCVO.$_SHARE_MINIGAME));
    this.$_paimai.f_switchVisible(isInCity && models.f_getPaimai().f_showMainIcon);
    this.$_moreBack.visible = isInCity;
    this.$_moreSkin.f_switchVisible(isInCity);
    // Folds the panel outside the city without changing `$_showFlag`, so that the player's choice
    // is restored on return.
    this.f_slideMore(isInCity && this.$_showFlag, false);
    // On a screen of 720 x 1280 this gives (630, 1080) in the city and (630, 1150) elsewhere,
    // where the panel button is hidden and the column can sit lower.
    this.f_move(width - 90, height - (isInCity ? 200 : 130));
    const shown = [this.$_task, this.$_shareMini, this.$_paimai].filter((button) => button.visible);
    // Closes gaps from the bottom up: the visible buttons get y 78, 0 and -78. If the share button
    // is hidden, the auction button takes 0 instead of -78.
    for (const [i, button] of shown.entries()) button.y = (1 - i) * BUTTON_DISTANCE;
    // Must follow the layout, because `f_setRed` reads the `visible` and `y` values set above.
    this.f_setReds();
  }

  // Taps

  private f_open(view: number): void {
    if (GameManager.$_module.f_isOpen(view, true)) Manager_T.$_view.f_show(view);
  }
  f_onTask(): void {
    this.f_open(ViewId.DAILY_ACT);
  }
  f_onPaimai(): void {
    this.f_open(ViewId.PAIMAI);
  }
  f_onShare(): void {
    open(ViewId.SHARE);
  }
  /**
   * Reports the tap to the guide before toggling, so a guide step that waits for this button moves
   * on whether the tap came from the guide or from the player.
   */
  f_onMore(): void {
    const guide = models.f_getGuide();
    guide.f_continueGuide(GuideConst.$_TYPE_HOME_MORE);
    guide.f_checkHideGuide(GuideConst.$_TYPE_HOME_FRIEND);
    this.f_updataMore(!this.$_showFlag);
  }

  override f_switch(show: boolean): void {
    super.f_switch(show);
    // The guide cannot point at a hidden button.
    if (show) this.f_checkShowGuide();
  }
  /**
   * Serves one guide step at a time: first the one for the panel button, then the one for the task
   * button, and otherwise any step for the icons in an unfolded panel.
   */
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    if (guide.f_toCheckShowGuide(GuideConst.$_TYPE_HOME_MORE)) {
      // The step asks for an open panel. If it is open already, the step is completed without a
      // tap and the icons inside get their turn.
      if (this.$_showFlag) {
        guide.f_continueGuide(GuideConst.$_TYPE_HOME_MORE);
        this.$_actIcon.f_checkShowGuide();
      } else guide.pointAt(this, this.$_moreBack, () => this.f_onMore());
    } else if (guide.f_toCheckShowGuide(GuideConst.$_TYPE_HOME_TASK)) {
      guide.pointAt(this, this.$_task, () => goTo(ViewId.DAILY_ACT));
    } else if (this.$_showFlag) this.$_actIcon.f_checkShowGuide();
  }

  protected override release(): void {
    EventFunManager.f_removeFunAll2(this);
    Tween.removeTweens(this.$_container);
    // The map would otherwise keep references to the dots after their container is released.
    // `f_start` creates a new map.
    this.reds.clear();
    super.release();
    clearParts(this, '$_container', '$_task', '$_shareMini', '$_paimai', '$_moreBack', '$_moreSkin', '$_moreRedPoint');
    clearParts(this, '$_actIcon');
  }
}
