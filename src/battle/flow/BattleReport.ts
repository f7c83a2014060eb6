import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import type { GameOverBase } from '../results/GameOverBase';
import { type End, type Gains, modes, type ResultView, showGains } from './modes';

/** Milliseconds to wait for the server's response to a report. */
const RESPONSE_TIMEOUT = 10_000;

const State = {
  /** The outcome has not been reported yet. */
  FIGHTING: 0,
  /** The result screen waits for the server's response. */
  WAITING: 1,
  /** The response has not come in time, so the result screen says that the fight did not count. */
  UNANSWERED: 2,
  /** The result is settled. */
  SETTLED: 3,
} as const;

/** Reports the outcome of a fight, waits for the server's response and settles the result with it. */
export class BattleReport {
  /**
   * Outcome of the player's last fight, for the result screen. Null before the first fight. Replays do not change it.
   */
  end: End | null = null;
  /** Gains that the server has given. Undefined or null if the mode itself knows the gains. */
  gains: Gains = null;
  private state: number = State.FIGHTING;
  /** True if the fight was reported as a victory. */
  private isReportedWin = false;
  /** Gains of a defeat. Shown when the player leaves the result. */
  private defeatGains: Gains = null;

  constructor(private readonly showResult: (isWin: boolean, gains?: Gains) => void) {}

  /** Call when a fight begins, also one that is only watched. */
  begin(): void {
    this.state = State.FIGHTING;
  }
  get isReported(): boolean {
    return this.state !== State.FIGHTING;
  }
  get isWaiting(): boolean {
    return this.state === State.WAITING;
  }
  /** Call before the result screen of a replay opens. A replay needs no report. */
  skip(): void {
    this.state = State.SETTLED;
  }

  /** Reports the outcome of a fight to the server. Opens the result screen, unless it must wait for the response. */
  send(end: End): void {
    this.end = end;
    this.gains = this.defeatGains = null;
    this.isReportedWin = end.isWin;
    this.state = State.WAITING;
    if (models.f_getBattle().f_fight.report(end)) {
      Manager_T.$_render.f_add(this.giveUp, this, RESPONSE_TIMEOUT, 1, null, true);
    } else this.showResult(end.isWin);
  }

  /** Called when the server has not responded in time. */
  giveUp(): void {
    const model = models.f_getBattle();
    FloatMsg.f_show(word('commonIV88'));
    if (this.isReportedWin && !Manager_T.$_socket.f_isConnected) {
      // The report is sent again when the connection is restored, and the player is told its result then.
      this.state = State.SETTLED;
      model.f_skipEnd();
      Manager_T.$_view.f_hideAll();
      modes.leave(model.$_curType, false);
      return;
    }
    this.setCounted(false);
    this.showResult(false, []);
    this.state = State.UNANSWERED;
  }
  /** Call when the player leaves the battle. A later response then opens no result screen. */
  stopWaiting(): void {
    Manager_T.$_render.f_remove(this.giveUp, this);
  }
  /** Call before the result screen opens. */
  settled(isWin: boolean, gains: Gains): void {
    this.stopWaiting();
    this.state = State.SETTLED;
    this.gains = gains;
    if (this.end) this.end = { ...this.end, isWin };
  }

  /** Call with the server's response, see `modes.settle`. `isCounted` is false if the server has refused the report. */
  settle(mode: number, isWin: boolean | undefined, gains: Gains, isCounted = true): boolean {
    const model = models.f_getBattle();
    const isHere = !!model.f_flow && this.isReported && model.$_curType === mode;
    if (!isHere) {
      if (gains?.length) showGains(gains);
      else if (isWin !== undefined) FloatMsg.f_show(word(isWin ? 'arenaIV21' : 'arenaIV22'));
      return false;
    }
    const isVictory = isWin ?? this.isReportedWin;
    if (this.isWaiting) {
      this.setCounted(isCounted);
      this.showResult(isVictory, gains);
      return true;
    }
    const { $_view } = Manager_T;
    const defeat = $_view.f_getView<GameOverBase>(ViewId.GAME_OVER_FAIL);
    const result = $_view.f_getView<GameOverBase & ResultView>(ViewId.GAME_OVER_WIN);
    const shown = defeat ?? result;
    if (this.state === State.UNANSWERED && shown && (isVictory || !defeat)) {
      // The response has arrived late, so draw the result screen again.
      this.setCounted(isCounted);
      shown.$__notBackLastScene = true;
      $_view.f_hide(defeat ? ViewId.GAME_OVER_FAIL : ViewId.GAME_OVER_WIN);
      this.showResult(isVictory, gains);
    } else if (result) {
      this.gains = gains;
      result.f_setData(gains);
    } else if (defeat) this.defeatGains = gains;
    else {
      showGains(gains);
      return false;
    }
    return true;
  }
  private setCounted(isCounted: boolean): void {
    if (this.end) this.end = { ...this.end, isCounted };
  }

  /** Call when the player leaves the result of a defeat. */
  showDefeatGains(): void {
    showGains(this.defeatGains);
    this.defeatGains = null;
  }
}
