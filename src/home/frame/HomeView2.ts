import { BattleHud } from '../../battle/controls/BattleHud';
import { BattleEvent } from '../../battle/engine/BattleEvent';
import { State } from '../../battle/flow/State';
import { GameConst } from '../../core/config/GameConst';
import { HideConst } from '../../core/config/HideConst';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { nextHashCode } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { ViewSizeType_T } from '../../framework/ui/ViewConst';
import { CrossPvpEvent } from '../../pvp/crossladder/CrossPvpConst';
import { BattleHome } from '../../scene/campaign/overlay/BattleHome';
import { CheckRed } from '../checks/CheckRed';
import type { ActBaseIcon } from '../icons/ActBaseIcon';
import { CheckShow } from '../icons/CheckShow';
import { ShowPos } from '../icons/IconConst';
import { LeftTopHome } from '../icons/LeftTopHome';
import { BottomHome } from './BottomHome';
import { DownCenterHome } from './DownCenterHome';
import { HeadHome } from './HeadHome';
import { type HomeParts, homeParts } from './homeParts';
import { LeftCenterHome } from './LeftCenterHome';
import { LeftCenterHome1 } from './LeftCenterHome1';
import { LeftDownHome } from './LeftDownHome';
import { RightDownHome } from './RightDownHome';
import { RightTopHome } from './RightTopHome';

type PartOf<Name extends keyof HomeParts> = HomeParts[Name] extends new (...args: never) => infer M ? M | null : never;

/**
 * The interface that stays over every scene while a role is in the game. It creates its parts and switches them on and
 * off as scenes and battles need the space.
 */
export class HomeView2 {
  readonly hashCode = nextHashCode();
  private $_head: HeadHome;
  private $_actPush: PartOf<'ActPushHome'>;
  private $_bottom: BottomHome;
  private $_leftTop: LeftTopHome | null;
  private $_leftDown: LeftDownHome;
  private $_rightDown: RightDownHome;
  private $_leftCenter: LeftCenterHome | null;
  private $_leftCenter1: LeftCenterHome1;
  private $_downCenter: DownCenterHome;
  private $_rightTop: RightTopHome | null;
  private $_mainlinTask: PartOf<'MainlineTaskHome'>;
  private $_checkShow: CheckShow;
  private $_battle: BattleHome | null = null;
  /** Controls of a fight. They appear and disappear by themselves when a fight begins and ends. */
  private hud: BattleHud;
  /** True if the current scene has battles. */
  private $_canShowBatle = false;

  constructor() {
    const hasIcons = !GameConst.$_minGame_verify;
    this.f_swtichCrossTips();
    this.$_head = shown(new HeadHome());
    this.$_actPush = shown(createPart('ActPushHome'));
    this.$_bottom = shown(new BottomHome());
    this.$_leftTop = hasIcons ? shown(new LeftTopHome()) : null;
    this.$_leftDown = shown(new LeftDownHome());
    this.$_rightDown = shown(new RightDownHome());
    this.$_leftCenter = !models.f_getGongnengYugao().f_isClose() ? shown(new LeftCenterHome()) : null;
    this.$_leftCenter1 = shown(new LeftCenterHome1());
    this.$_downCenter = new DownCenterHome();
    this.$_rightTop = hasIcons ? shown(new RightTopHome()) : null;
    this.$_mainlinTask = shown(createPart('MainlineTaskHome'));
    models.red.$_checkRed = new CheckRed(this);
    this.$_checkShow = new CheckShow();
    this.hud = new BattleHud();
    this.f_addEvent();
  }
  f_addEvent(): void {
    EventFunManager.f_addFun(this.battles, BattleEvent.$_CHANGE_STATE, this.f_doChangeState, this);
    Manager_T.$_render.f_add(this.hideCoveredParts, this);
    EventFunManager.f_addFun(models.f_getCrossPvp(), CrossPvpEvent.$_INIT_INFO, this.f_swtichCrossTips, this);
  }
  f_removeEvent(): void {
    EventFunManager.f_removeFunAll2(this);
    Manager_T.$_render.f_remove(this.hideCoveredParts, this);
  }
  private get battles() {
    return models.f_getBattle();
  }

  get f_bottom(): BottomHome {
    return this.$_bottom;
  }
  get f_leftTop(): LeftTopHome | null {
    return this.$_leftTop;
  }
  get f_leftDown(): LeftDownHome {
    return this.$_leftDown;
  }
  get f_rightDown(): RightDownHome {
    return this.$_rightDown;
  }
  get f_battle(): BattleHome | null {
    return this.$_battle;
  }
  get f_battleBoss(): BattleHud['$_battleBoss'] {
    return this.hud.$_battleBoss;
  }
  get f_bossBottom(): BattleHud['$_bossBottom'] {
    return this.hud.$_bossBottom;
  }
  get f_leftCenter(): LeftCenterHome | null {
    return this.$_leftCenter;
  }
  get f_leftCenter1(): LeftCenterHome1 {
    return this.$_leftCenter1;
  }
  get f_downCenter(): DownCenterHome {
    return this.$_downCenter;
  }
  get f_rightTop(): RightTopHome | null {
    return this.$_rightTop;
  }
  get f_mainlineTask(): PartOf<'MainlineTaskHome'> {
    return this.$_mainlinTask;
  }
  get f_actPush(): PartOf<'ActPushHome'> {
    return this.$_actPush;
  }
  get f_checkShow(): CheckShow {
    return this.$_checkShow;
  }

  // Visibility of the parts

  /** Shows and hides the parts. `hidden` contains the `HideConst` bits of the parts that the scene hides. */
  f_switchVisible(hidden = 0): void {
    const isIdle = this.battles.f_battleType === State.$_AUTO_HOOK;
    const canShow = (bit: number) => !(hidden & bit);
    const { f_isShowMain, f_isShowHook } = models.f_getScene();
    const isTop = isIdle && canShow(HideConst.$_TOP);

    this.$_head.f_switch(canShow(HideConst.$_HEAD));
    // On the idle map, the mascot's speech bubble would cover the button for the boss.
    showOnTop(this.$_actPush, isTop && !f_isShowHook);
    showOnTop(this.$_bottom, isIdle && canShow(HideConst.$_BOTTOM));
    this.$_leftTop?.f_switch(isTop);
    this.$_rightDown.f_switch(f_isShowMain && !this.battles.f_isBattle);
    this.$_leftDown.f_switch(isIdle && canShow(HideConst.$_DOWN));
    this.$_downCenter.f_switch(false);
    if (models.f_getCrossPvp().$_haveSelfRank) this.f_swtichCrossTips();
    // `LeftCenterHome` hides itself while no function is left to announce.
    this.$_leftCenter?.f_switch(isIdle && f_isShowMain && canShow(HideConst.$_CENTER));
    this.$_leftCenter1.f_switch(f_isShowMain);
    this.$_rightTop?.f_switch(isTop);
    this.$_battle?.f_switch(canShow(HideConst.$_BATTLE));
    this.hud.f_switchVisible(hidden);
    this.$_mainlinTask?.f_switch(isTop);
    this.$_bottom.f_refreshFightIcon();
  }

  /**
   * Hides the icons while a full screen is open, because their edges would stick out from behind it. Runs in each frame,
   * so that the player never sees the city without icons after he has closed the screen.
   */
  private hideCoveredParts(): void {
    const { $_view } = Manager_T;
    const first = $_view.f_firstViewID;
    const isCovered = !!first && $_view.f_getViewSizeType(first) === ViewSizeType_T.$_FULL;
    const { $_leftTop, $_leftDown, $_leftCenter, $_leftCenter1, $_rightDown, $_rightTop } = this;
    const icons = [$_leftTop, $_leftDown, $_leftCenter, $_leftCenter1, $_rightDown, $_rightTop];
    for (const part of [...icons, this.$_battle, this.$_mainlinTask, this.$_actPush]) {
      if (part) part.isCovered = isCovered;
    }
  }

  /** Shows or hides the controls of battles. Call it with true if the scene has battles. */
  f_showBattle(isAllowed = true): void {
    this.$_canShowBatle = isAllowed;
    this.hud.f_showBattle(isAllowed);
    this.$_battle?.f_switch(isAllowed);
    if (isAllowed) this.f_doChangeState();
    else this.closeBattleHome();
  }
  f_doChangeState(): void {
    if (!this.$_canShowBatle) return;
    if (this.battles.f_battleType === State.$_AUTO_HOOK) this.$_battle ??= shown(new BattleHome());
    else this.closeBattleHome();
  }
  private closeBattleHome(): void {
    this.$_battle?.f_dispose();
    this.$_battle = null;
  }

  /** Closes the message that the player has lost ranks in the cross-server ladder, if it is open. */
  f_swtichCrossTips(): void {
    const { $_view } = Manager_T;
    if (!$_view.f_isOpenning(ViewId.CROSS_PVP_MAIN_TIPS)) return;
    $_view.f_hide(ViewId.CROSS_PVP_MAIN_TIPS);
    models.f_getCrossPvp().$_haveInit = true;
  }

  /** Called after each login, once the models have handled it. `isFirst` is false after a reconnect. */
  f_loginSucc(isFirst: boolean): void {
    this.$_checkShow.f_afterLogin(isFirst);
  }

  // Marks on activity icons

  /**
   * Calls `mark` with the icon of an activity if the home screen shows it. If the icon belongs to the panel that
   * `LeftDownHome` unfolds, `updatePanel` then updates the marks on the button of that panel.
   */
  private markIcon(id: number, mark: (icon: ActBaseIcon) => void, updatePanel?: () => void): void {
    const row = this.$_leftTop && GameManager.cvo.f_getDailyActivity().f_getCvo(id);
    if (!row) return;
    const { TOP, PANEL, RIGHT } = ShowPos;
    const part = { [TOP]: this.$_leftTop, [PANEL]: this.$_leftDown, [RIGHT]: this.$_rightTop }[row.$_showPos];
    const icon = part?.f_actIcon.f_getIcon(row);
    if (icon) mark(icon);
    if (row.$_showPos === PANEL) updatePanel?.();
  }
  f_showRedIcon(id: number, isRed: boolean, isRecommended = false, isGlowing = false, hasEffect = true): void {
    const mark = (icon: ActBaseIcon) => {
      icon.f_switchRed(isRed);
      icon.f_switchTuijian(isRecommended);
      icon.f_switchAni(isGlowing);
      if (hasEffect) icon.f_showMainAni();
    };
    this.markIcon(id, mark, () => this.$_leftDown.f_showRedPoint());
  }
  f_showNewImg(id: number, isNew: boolean): void {
    this.markIcon(
      id,
      (icon) => icon.f_switchNew(isNew),
      () => this.$_leftDown.f_checkShowNew(),
    );
  }
  f_showNewAni(id: number, isNew: boolean): void {
    this.markIcon(id, (icon) => icon.f_switchNewAni(isNew));
  }

  f_dispose(): void {
    this.f_removeEvent();
    const { $_head, $_bottom, hud, $_leftTop, $_leftDown, $_leftCenter, $_leftCenter1, $_rightDown } = this;
    const { $_downCenter, $_rightTop, $_battle, $_mainlinTask, $_actPush, $_checkShow } = this;
    const first = [$_head, $_bottom, hud, $_leftTop, $_leftDown, $_leftCenter, $_leftCenter1, $_rightDown];
    for (const part of first) part?.f_dispose();
    for (const part of [$_downCenter, $_rightTop, $_battle, $_mainlinTask, $_actPush, $_checkShow]) part?.f_dispose();
    this.$_battle = null;
  }
}

interface Switchable {
  f_switch(show: boolean): void;
}
/** Creates a part that another feature provides. Returns null if that feature is not loaded. */
function createPart<Name extends 'ActPushHome' | 'MainlineTaskHome'>(name: Name): PartOf<Name> {
  const Class = homeParts.find(name) as (new () => PartOf<Name>) | undefined;
  return (Class ? new Class() : null) as PartOf<Name>;
}
/** Switches a part on and returns it. */
function shown<T extends Switchable | null>(part: T): T {
  part?.f_switch(true);
  return part;
}
/** Hides a part, or shows it above the others. A visible part is hidden first, which brings it to the top. */
function showOnTop(part: Switchable | null, show: boolean): void {
  if (show) part?.f_switch(false);
  part?.f_switch(show);
}
