import { EventType, getTimer } from '../engine';
import { BaseModel_T } from '../framework/BaseModel_T';
import { Manager_T } from '../framework/Manager_T';
import type { HomeView2 } from '../home/frame/HomeView2';
import { GameManager } from './GameManager';
import { models } from './registry/models';

/** The row of the guide's chat table that shows after a defeat. */
const DEFEAT_CHAT = 3;

/** The home screen, and when the player last touched anything. */
export class GameModel extends BaseModel_T {
  /** Named by the home feature. */
  static makeHome: () => HomeView2;

  declare $_home: HomeView2 | null;
  /** In engine time. */
  declare $_lastClickTimer: number;
  /** What the player pays for with diamonds today without being asked any more. */
  declare $_unasked: Set<string>;

  /** The home screen outlives the reset at a logout, which closes it by itself. */
  override f_init(): void {
    this.$_home ??= null;
    this.$_lastClickTimer ??= 0;
    this.$_unasked = new Set();
  }
  override f_newDay(): void {
    this.$_unasked.clear();
  }
  constructor() {
    super();
    // The parent of the map layer holds every layer.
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

  /** After a defeat the role may advise the player to grow stronger. */
  f_afterBattle(won: boolean): void {
    if (!won && GameManager.cvo.f_getGuide().f_getChatCVO(DEFEAT_CHAT)?.f_isSatisfyLev()) this.showRoleChat(true);
  }
}
