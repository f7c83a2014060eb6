import { addDebugMessage } from '../../core/console/WXDebugView';
import { GameManager } from '../../core/GameManager';
import { ReportType, reports } from '../../core/net/reports';
import { SceneryView } from '../../core/start/SceneryView';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { assets, EventType, HttpRequest } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewLoading_T } from '../../framework/ui/ViewLoading_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { PlatformManager } from '../../platform/PlatformManager';
import type { LoginModel } from '../LoginModel';
import { readNotice, readServerList, type ServerList } from './answers';

/** Milliseconds that an answer may take before the server list is asked for once more, beside the first request. */
const PATIENCE = 2000;
/** Milliseconds to wait after failures in a row, the first of which may be chance. The last one stays. */
const WAITS = [0, 1000, 2000, 4000, 8000];
/** Without these nobody could read the notice or close it. */
const NOTICE_ART = [Pic.DIALOG, Pic.CLOSE];
/** So many late answers in a row until the player is told. */
const LATE = 5;

/** The part of the login screen that asks the operator's API: for the servers as long as it takes, for the notice once. */
export abstract class AskingView extends SceneryView {
  /** Attempts to get the server list; it only grows. */
  $_getServerTimes = 0;
  /** Those that are under way: whichever is answered first counts. */
  $_serverListPaths: HttpRequest[] = [];
  /** None once the view is gone. */
  $_model: LoginModel | null = null;
  private notice: HttpRequest | null = null;
  /** Of the server list, in a row. */
  private failures = 0;

  protected get model(): LoginModel {
    return this.$_model as LoginModel;
  }
  /** The applications of these channels show a spinner of their own. */
  protected showWaiting(v: boolean): void {
    if (PlatformManager.f_isIosGame) return;
    if (v) ViewLoading_T.f_getInstance().f_show();
    else ViewLoading_T.f_getInstance().f_hide();
  }

  private ask(address: string, more: string, done: (answer: string) => void, failed: () => void): HttpRequest {
    const { $_clientName, $_channel, sys } = this.model;
    const fields = { username: $_clientName, channel: $_channel, agent: Config.agentID ?? '' };
    const pairs = Object.entries(fields).map(([name, value]) => `&${name}=${encodeURIComponent(value)}`);
    const request = new HttpRequest();
    request.on(EventType.COMPLETE, () => done(request.response as string));
    request.on(EventType.IO_ERROR, failed);
    request.open(`${address}?${pairs.join('')}${more}${sys && `&sys=${encodeURIComponent(sys)}`}`);
    request.send();
    return request;
  }

  // The servers

  /** One more attempt. */
  f_askServerList(): void {
    Manager_T.$_render.f_remove(this.f_askServerList, this);
    this.showWaiting(true);
    const attempt = this.ask(
      GameManager.$_reqPath.f_server_list,
      `&v=${Math.random()}`,
      (answer) => this.f_onServerList(answer),
      () => {
        this.$_serverListPaths = this.$_serverListPaths.filter((other) => other !== attempt);
        reports.send(ReportType.$_getServerListErr);
        this.askAgain();
      },
    );
    this.$_serverListPaths.push(attempt);
    addDebugMessage(`** request server list: ${attempt.url}`);
    Manager_T.$_render.f_add(this.f_onLate, this, PATIENCE, 1, null, true);
    this.$_getServerTimes++;
    reports.send(ReportType.$_getServerLis, { url: attempt.url, times: this.$_getServerTimes });
  }
  private f_onLate(): void {
    reports.send(ReportType.$_getServerListPass);
    if (this.$_getServerTimes % LATE === 0) FloatMsg.f_show(word('loginNoServers'));
    this.f_askServerList();
  }
  /** Unless a later attempt may still succeed. */
  private askAgain(tells = this.failures > 0): void {
    if (this.$_serverListPaths.length) return;
    this.showWaiting(true);
    Manager_T.$_render.f_remove(this.f_onLate, this);
    if (tells) FloatMsg.f_show(word('loginNoServers'));
    const wait = WAITS[Math.min(this.failures++, WAITS.length - 1)];
    Manager_T.$_render.f_add(this.f_askServerList, this, wait, 1, null, true);
  }
  /** Nothing more comes of what is under way. */
  protected abandon(): void {
    this.abandonList();
    this.notice?.abort();
    this.notice = null;
  }
  protected abandonList(): void {
    const isAsking =
      this.$_serverListPaths.length > 0 || Manager_T.$_render.f_contains(this.f_askServerList, this) >= 0;
    // Nobody else would take away the spinner that stands for them.
    if (isAsking) this.showWaiting(false);
    for (const attempt of this.$_serverListPaths.splice(0)) attempt.abort();
    Manager_T.$_render.f_remove(this.f_onLate, this);
    Manager_T.$_render.f_remove(this.f_askServerList, this);
  }

  f_onServerList(answer: string): void {
    for (const attempt of this.$_serverListPaths.splice(0)) attempt.abort();
    Manager_T.$_render.f_remove(this.f_onLate, this);
    this.showWaiting(false);
    const list = readServerList(answer);
    if (!list) {
      reports.send(ReportType.$_getServerJsonErr, { sys_ver: answer.slice(0, 99) });
      this.askAgain(true);
      return;
    }
    this.failures = 0;
    this.model.$_serverList = list.items;
    reports.send(ReportType.$_getServerListSuc, { sys_ver: `${list.items[0].list[0]?.name ?? ''}   ` });
    this.f_onServers(list);
  }
  protected abstract f_onServers(list: ServerList): void;

  // The notice

  f_askNotice(): void {
    this.notice?.abort();
    this.notice = this.ask(
      GameManager.$_reqPath.f_login_notice,
      '',
      (answer) => this.f_onNotice(answer),
      () => reports.send(ReportType.$_ServerLoadFail),
    );
  }
  private f_onNotice(answer: string): void {
    const notice = readNotice(answer);
    if (!notice) return;
    this.model.$_login_notice = notice;
    if (!notice.is_award) this.offerNotice();
  }
  private offerNotice(): void {
    let missing = NOTICE_ART.length;
    for (const name of NOTICE_ART) {
      assets.adapter?.getAsset(name, (picture) => {
        if (picture) missing--;
        if (!missing) this.f_offerNotice();
        return !!this.$_model;
      });
    }
  }
  /** Unasked. */
  protected abstract f_offerNotice(): void;
}
