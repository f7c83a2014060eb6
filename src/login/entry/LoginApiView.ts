import { debugMessages } from '../../core/console/WXDebugView';
import { GameManager } from '../../core/GameManager';
import { ReportType, reports } from '../../core/net/reports';
import { SceneryView } from '../../core/start/SceneryView';
import { EventType, HttpRequest } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { ViewLoading_T } from '../../framework/ui/ViewLoading_T';
import { PlatformManager } from '../../platform/PlatformManager';
import type { LoginModel } from '../LoginModel';
import { readNotice, readServerList, type ServerList } from './answers';

/** After this many milliseconds without a response, the server list is requested again in parallel. */
const REPEAT_DELAY = 2000;
/**
 * Milliseconds until the next request after a failure. Without this pause, the client would send requests without end
 * while it is offline.
 */
const RETRY_DELAY = 1000;

/**
 * The part of the login screen that calls the operator's API. Requests the server list until that succeeds, and the
 * notice once.
 */
export abstract class LoginApiView extends SceneryView {
  /** Number of requests for the server list. Never reset. */
  $_getServerTimes = 0;
  /** Pending requests for the server list. The first response is used. */
  $_serverListPaths: HttpRequest[] = [];
  /** Null after the view has been disposed. */
  $_model: LoginModel | null = null;
  private notice: HttpRequest | null = null;

  protected get model(): LoginModel {
    return this.$_model as LoginModel;
  }
  /** Does nothing on iOS, where the app shows its own loading indicator. */
  protected showWaiting(v: boolean): void {
    if (PlatformManager.f_isIosGame) return;
    if (v) ViewLoading_T.f_getInstance().f_show();
    else ViewLoading_T.f_getInstance().f_hide();
  }

  private request(
    address: string,
    parameters: string,
    onResponse: (answer: string) => void,
    onError: () => void,
  ): HttpRequest {
    const { $_clientName, $_channel, sys } = this.model;
    const fields = { username: $_clientName, channel: $_channel, agent: Config.agentID ?? '' };
    const pairs = Object.entries(fields).map(([name, value]) => `&${name}=${encodeURIComponent(value)}`);
    const request = new HttpRequest();
    request.on(EventType.COMPLETE, () => onResponse(request.response as string));
    request.on(EventType.IO_ERROR, onError);
    request.open(`${address}?${pairs.join('')}${parameters}${sys && `&sys=${encodeURIComponent(sys)}`}`);
    request.send();
    return request;
  }

  // Server list

  /** Sends a request for the server list. */
  f_askServerList(): void {
    Manager_T.$_render.f_remove(this.f_askServerList, this);
    this.showWaiting(true);
    const attempt = this.request(
      GameManager.$_reqPath.f_server_list,
      `&v=${Math.random()}`,
      (answer) => this.f_onServerList(answer),
      () => {
        this.$_serverListPaths = this.$_serverListPaths.filter((other) => other !== attempt);
        reports.send(ReportType.$_getServerListErr);
        this.retryServerList();
      },
    );
    this.$_serverListPaths.push(attempt);
    debugMessages.push(`** request server list: ${attempt.url}`);
    Manager_T.$_render.f_add(this.f_onLate, this, REPEAT_DELAY, 1, null, true);
    this.$_getServerTimes++;
    reports.send(ReportType.$_getServerLis, { url: attempt.url, times: this.$_getServerTimes });
  }
  private f_onLate(): void {
    reports.send(ReportType.$_getServerListPass);
    this.f_askServerList();
  }
  private retryServerList(): void {
    this.showWaiting(true);
    Manager_T.$_render.f_remove(this.f_onLate, this);
    Manager_T.$_render.f_add(this.f_askServerList, this, RETRY_DELAY, 1, null, true);
  }
  /** Cancels all requests. */
  protected cancelRequests(): void {
    this.notice?.abort();
    this.notice = null;
    const isAsking =
      this.$_serverListPaths.length > 0 || Manager_T.$_render.f_contains(this.f_askServerList, this) >= 0;
    // Hide the loading indicator that was shown for these requests.
    if (isAsking) this.showWaiting(false);
    for (const attempt of this.$_serverListPaths.splice(0)) attempt.abort();
    Manager_T.$_render.f_remove(this.f_onLate, this);
    Manager_T.$_render.f_remove(this.f_askServerList, this);
  }

  f_onServerList(answer: string): void {
    for (const attempt of this.$_serverListPaths.splice(0)) attempt.abort();
    Manager_T.$_render.f_remove(this.f_onLate, this);
    // If a later request has failed, it would otherwise be repeated.
    Manager_T.$_render.f_remove(this.f_askServerList, this);
    this.showWaiting(false);
    const list = readServerList(answer);
    if (!list) {
      reports.send(ReportType.$_getServerJsonErr, { sys_ver: answer.slice(0, 99) });
      this.retryServerList();
      return;
    }
    this.model.$_serverList = list.items;
    reports.send(ReportType.$_getServerListSuc, { sys_ver: `${list.items[0].list[0]?.name ?? ''}   ` });
    this.f_onServers(list);
  }
  protected abstract f_onServers(list: ServerList): void;

  // Notice

  f_askNotice(): void {
    this.notice?.abort();
    this.notice = this.request(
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
    if (!notice.is_award) this.f_showNotice();
  }
  protected abstract f_showNotice(): void;
}
