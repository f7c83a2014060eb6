import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { playSound } from '../../../core/resources/playSound';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import type { Container } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { NumImageView } from '../../../framework/anim/NumImageView';
import { EventFunManager } from '../../../framework/EventFunManager';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { Container_T } from '../../../framework/ui/layered/Container_T';
import type { Image_T } from '../../../framework/ui/layered/Image_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { GuideConst } from '../../../home/guide/GuideConst';
import { AimTaskEvent } from '../../../tasks/goals/AimTaskConst';
import type { CheckPointCVO } from '../tables';
import { BossChat } from './BossChat';

const WIDTH = 230;
const HEIGHT = 70;
/** Milliseconds without a touch after which the player is invited to tap the button. */
const INVITATION_DELAY = 3000;
const DIGIT_STEP = 22;

/**
 * Button that leads to the boss of the checkpoint. If the player cannot fight him yet, the button shows the required
 * level or the required number of goal stars.
 */
export class BossBtn extends Container_T {
  declare private effectLayer: Container;
  declare private touchLayer: Container;
  /** Shows the button with a light around it. Takes the place of `plate` if the player can fight the boss. */
  declare private effect: Animation_T;
  declare private plate: Image_T;
  declare private label: Image_T;
  declare private number: NumImageView;
  /** Second half of the text about missing goal stars (`tasks/goals`), after the number. Null until it is needed. */
  declare private starsLabel: Image_T | null;
  declare private canFight: boolean;
  declare private invitation: BossChat;

  override f_initLayer(): void {
    this.effectLayer = this.f_createLayer();
    this.touchLayer = this.f_createLayer();
    this.touchLayer.touchChildren = true;
  }
  override f_start(): void {
    super.f_start();
    this.canFight = false;
    this.starsLabel = null;
    const { $_component, $_pool, $_render } = Manager_T;
    this.effect = this.f_addChild(GameManager.$_animation.f_createEffect('btn_effct_big', false), this.effectLayer);
    this.effect.f_move(125, 40);
    this.plate = this.f_addChild($_component.f_createImage(Pic.LARGE_BUTTON, 5, 0), this.touchLayer);
    this.label = this.f_addChild($_component.f_createImage(null, 28, 10), this.touchLayer);
    this.number = this.f_addChild($_pool.f_create(NumImageView), this.touchLayer);
    // A transparent image makes the whole button react to taps.
    const hit = this.f_addChild($_component.f_createImage('comS9_bg_an7_png', 0, 0, WIDTH, HEIGHT), this.touchLayer);
    hit.alpha = 0;
    hit.f_click(this.f_onBossClick, this);
    this.invitation = new BossChat(this.touchLayer);
    EventFunManager.f_addFun(models.$_roleDispatcher, RoleEvent.$_UPDATE_LEVEL, this.f_refresh, this);
    const goals = models.f_getAimTask();
    EventFunManager.f_addFun(goals, AimTaskEvent.$_UPDATE_STAR, this.f_refresh, this);
    $_render.f_add(this.f_checkChat, this, 1000);
  }
  /** The guide points to this layer. */
  get f_layer(): Container {
    return this.touchLayer;
  }

  private get row(): CheckPointCVO | undefined {
    return GameManager.cvo.f_getCheckPoint().f_getCVO(models.$_role?.$_curBattleCheckPoint ?? 0);
  }

  // Appearance

  f_refresh(): void {
    const { row } = this;
    const { level, power, stars } = roleProgress();
    const isTooWeak = !!row && (level < row.$_openLev || power < row.$_power);
    const lacksStars = !!row && !isTooWeak && stars < row.$_ling;
    this.canFight = !!row && !isTooWeak && !lacksStars;
    this.effect.visible = this.canFight;
    this.plate.visible = !this.canFight;
    this.number.visible = isTooWeak || lacksStars;
    if (this.starsLabel) this.starsLabel.visible = lacksStars;
    const scale = lacksStars ? 0.9 : 1;
    for (const part of [this.label, this.number]) part.scaleX = part.scaleY = scale;
    if (!row) this.showLabel('label_btn_ytg_png', 64);
    else if (isTooWeak) this.showLevel(row.$_openLev);
    else if (lacksStars) this.showStars(row.$_ling);
    else this.showLabel('label_btn_tzsl_png', 28);
  }
  private showLabel(source: string, x: number, y = 10): void {
    // Reset the size. Otherwise the new picture would be stretched to the size of the old one.
    if (source !== this.label.source) this.label.f_setSize(-1, -1);
    this.label.source = source;
    this.label.f_move(x, y);
  }
  private showLevel(level: number): void {
    this.number.f_update(level, NumImageConfig.$_TYPE_NORMAL);
    this.number.f_move(level > 99 ? 22 : 28, 12);
    this.showLabel('label_btn_jxyg_png', this.number.x + this.number.width - 8);
  }
  private showStars(stars: number): void {
    const digits = `${stars}`.length;
    const x = digits === 1 ? 25 : 16;
    this.number.f_update(stars, NumImageConfig.$_TYPE_NORMAL);
    this.number.f_move(x + 65, 14);
    this.showLabel('label_mbxt_lj_png', x, 12);
    this.starsLabel ??= this.f_addChild(Manager_T.$_component.f_createImage('label_mbxt_ktz_png'), this.touchLayer);
    this.starsLabel.visible = true;
    this.starsLabel.scaleX = this.starsLabel.scaleY = 0.9;
    this.starsLabel.f_move(this.number.x + DIGIT_STEP * digits, 12);
  }

  // Tap

  f_onBossClick(): void {
    const { row } = this;
    if (!row) return;
    const { level, power, stars } = roleProgress();
    const guide = models.f_getGuide();
    if (level < row.$_openLev) {
      open(ViewId.BOSS_BTN_TIPS);
      guide.f_checkHideGuide(GuideConst.$_TYPE_MAINLINE_BOSS);
      return;
    }
    if (power < row.$_power) {
      FloatMsg.f_show(word('commonIV73', row.$_power));
      guide.f_checkHideGuide(GuideConst.$_TYPE_MAINLINE_BOSS);
      return;
    }
    if (stars < row.$_ling) {
      FloatMsg.f_show(word('aimTaskIV1', row.$_ling));
      goTo(ViewId.AIM_TASK);
      return;
    }
    this.parent?.f_removeChild(this);
    if (row.id <= GameManager.cvo.f_getGuide().f_maxBattleId) {
      controls.map.f_showGuideBattle(row.id, row);
    } else controls.$_battle.f_hoodToBoss();
    playSound('zhengzhan_click');
    if (guide.f_isGuiding(GuideConst.$_TYPE_MAINLINE_BOSS)) guide.f_battleShowGuide2();
  }

  // Invitation to tap the button

  private f_checkChat(): void {
    const isBusy =
      models.f_getGame().f_isClickInMilliSeconds(INVITATION_DELAY) ||
      models.f_getGuide().f_isInGuiding ||
      models.f_getBattle().f_isBattle;
    if (!isBusy) this.f_showChatView(true);
  }
  f_showChatView(show: boolean): void {
    if (show && this.canFight) this.invitation.f_show();
    else this.invitation.f_hide();
  }

  protected override release(): void {
    EventFunManager.f_removeFunAll2(this);
    Manager_T.$_render.f_remove(this.f_checkChat, this);
    this.invitation.f_dispose();
    this.starsLabel = null;
    super.release();
  }
}

/** Returns the role's level and power, and his number of goal stars. */
function roleProgress(): { level: number; power: number; stars: number } {
  const { $_role } = models;
  const stars = models.f_getAimTask().f_lingLv;
  return { level: $_role?.f_level ?? 0, power: $_role?.f_fight ?? 0, stars };
}
