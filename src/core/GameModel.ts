import { EventType, getTimer } from '../engine';
import { BaseModel_T } from '../framework/BaseModel_T';
import { Manager_T } from '../framework/Manager_T';
import type { HomeView2 } from '../home/frame/HomeView2';
import { GameManager } from './GameManager';
import { models } from './registry/models';

/** Id of the chat bubble (`f_getChatCVO`) that is shown after a defeat. */
const DEFEAT_CHAT = 3;

/** Holds the home screen and the time of the last touch. */
export class GameModel extends BaseModel_T {
  /** Creates the home screen. Set by the home feature. */
  static makeHome: () => HomeView2;

  declare $_home: HomeView2 | null;
  /** When the player last touched the screen, as a value of `getTimer()` in milliseconds. */
  declare $_lastClickTimer: number;

  /** Also called at logout. Keeps the home screen, which `f_disposeHomeView` closes. */
  override f_init(): void {
    this.$_home ??= null;
    this.$_lastClickTimer ??= 0;
  }
  constructor() {
    super();
    // The parent of the map layer contains all layers, so this receives every touch.
    Manager_T.$_layer.$_mapLayer.parent?.on(EventType.TOUCH_BEGIN, this.f_onRootClick, this);
  }

  f_isClickInSeconds(seconds: number): boolean {
    return this.f_isClickInMilliSeconds(seconds * 1000);
  }
  f_isClickInMilliSeconds(ms: number): boolean {
    return getTimer() - this.$_lastClickTimer <= ms;
  }
  f_onRootClick(): void {
    this.$_lastClickTimer = getTimer();
    if (Manager_T.$_view.f_anyViewID && !models.find('f_getBattle')?.f_isBattle) this.showRoleChat(false);
    this.$_home?.f_bottom?.f_showBattleChatView(false);
    this.$_home?.f_battle?.f_showChatView(false);
  }
  private showRoleChat(show: boolean): void {
    const login = models.f_getLogin();
    if (login) login.$_isRoleShowChat = show;
    this.$_home?.f_bottom?.f_showRoleChatView(show);
  }

  f_showHomeView(): void {
    const isFirst = !this.$_home;
    this.$_home ??= GameModel.makeHome();
    models.f_enter(isFirst);
    this.$_home.f_loginSucc(isFirst);
  }
  f_disposeHomeView(): void {
    this.$_home?.f_dispose();
    this.$_home = null;
    const red = models.red;
    red.$_checkRed?.f_dispose();
    red.$_checkRed = null;
  }

  /** After a defeat, a chat bubble may advise the player to become stronger. */
  f_afterBattle(won: boolean): void {
    if (!won && GameManager.cvo.f_getGuide().f_getChatCVO(DEFEAT_CHAT)?.f_isSatisfyLev()) this.showRoleChat(true);
  }
}
