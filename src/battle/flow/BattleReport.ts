import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import type { GameOverBase } from '../results/GameOverBase';
import { type End, type Gains, modes, type ResultView } from './modes';

/** Milliseconds to wait for the server's response to a report. */
const RESPONSE_TIMEOUT = 10_000;

const ReportState = {
  /** The outcome has not been reported yet. */
  FIGHTING: 0,
  /** The outcome has been reported. The result screen opens when the server responds. */
  WAITING: 1,
  /** The response has not come in time, so the result screen says that the fight did not count. */
  UNANSWERED: 2,
  /**
   * The result screen shows the final outcome. Or the response to a victory has not come in time, and the client has
   * left the fight without a result.
   */
  SETTLED: 3,
} as const;

/** Reports the outcome of a fight to the server, waits for the response, and then opens the result screen. */
export class BattleReport {
  /**
   * Outcome of the last fight that the player has fought, for the result screen. Null before the first one. Replays do
   * not change it.
   */
  end: End | null = null;
  /** Gains that the server has sent. Undefined or null if the client computes the gains of this mode. */
  gains: Gains = null;
  private state: number = ReportState.FIGHTING;
  /** True if the fight was reported as a victory. */
  private isReportedWin = false;

  constructor(private readonly showResult: (isWin: boolean, gains?: Gains) => void) {}

  /** Call when a fight or a replay begins. */
  begin(): void {
    this.state = ReportState.FIGHTING;
  }
  get isReported(): boolean {
    return this.state !== ReportState.FIGHTING;
  }
  get isWaiting(): boolean {
    return this.state === ReportState.WAITING;
  }
  /** Call before the result screen of a replay opens. A replay needs no report. */
  skip(): void {
    this.state = ReportState.SETTLED;
  }

  /** Reports the outcome of a fight. Opens the result screen immediately if the mode needs no response. */
  send(end: End): void {
    this.end = end;
    this.gains = null;
    this.isReportedWin = end.isWin;
    this.state = ReportState.WAITING;
    if (models.f_getBattle().f_fight.report(end)) {
      Manager_T.$_render.f_add(this.giveUp, this, RESPONSE_TIMEOUT, 1, null, true);
    } else this.showResult(end.isWin);
  }

  /** Called when the server has not responded in time. */
  giveUp(): void {
    const model = models.f_getBattle();
    FloatMsg.f_show(word('commonIV88'));
    if (this.isReportedWin) {
      // The server may still confirm the victory, so do not show a defeat.
      this.state = ReportState.SETTLED;
      model.f_skipEnd();
      Manager_T.$_view.f_hideAll();
      modes.leave(model.$_curType, false);
      return;
    }
    this.setCounted(false);
    this.showResult(false, []);
    this.state = ReportState.UNANSWERED;
  }
  /** Cancels the timeout for the server's response. */
  stopWaiting(): void {
    Manager_T.$_render.f_remove(this.giveUp, this);
  }
  /** Stores the final outcome. Call before the result screen opens. */
  setFinal(isWin: boolean, gains: Gains): void {
    this.stopWaiting();
    this.state = ReportState.SETTLED;
    this.gains = gains;
    if (this.end) this.end = { ...this.end, isWin };
  }

  /** Call with the server's response, see `modes.settle`. `isCounted` is false if the server has refused the report. */
  handleResponse(mode: number, isWin: boolean | undefined, gains: Gains, isCounted = true): void {
    const model = models.f_getBattle();
    const { $_view } = Manager_T;
    const defeatScreen = $_view.f_getView<GameOverBase>(ViewId.GAME_OVER_FAIL);
    // Shows victories and, in some modes, defeats.
    const resultScreen = $_view.f_getView<GameOverBase & ResultView>(ViewId.GAME_OVER_WIN);
    const openScreen = defeatScreen ?? resultScreen;
    // After a lost connection the battle is gone, but its result screen may still be open.
    const modeOnScreen = model.f_flow ? model.$_curType : openScreen?.$__sceneType;
    if (!this.isReported || modeOnScreen !== mode) return;
    const isVictory = isWin ?? this.isReportedWin;
    if (this.isWaiting) {
      this.setCounted(isCounted);
      this.showResult(isVictory, gains);
    } else if (this.state === ReportState.UNANSWERED && openScreen && (isVictory || !defeatScreen)) {
      // The open screen says that the fight did not count, but now the response has arrived. Replace the screen.
      this.setCounted(isCounted);
      openScreen.$__notBackLastScene = true;
      $_view.f_hide(defeatScreen ? ViewId.GAME_OVER_FAIL : ViewId.GAME_OVER_WIN);
      this.showResult(isVictory, gains);
    } else if (resultScreen) {
      this.gains = gains;
      resultScreen.f_setData(gains);
    }
  }
  private setCounted(isCounted: boolean): void {
    if (this.end) this.end = { ...this.end, isCounted };
  }
}
