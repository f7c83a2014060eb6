import { type EngineEvent, EventType } from '../../engine/events';
import { HttpRequest } from '../../engine/net';
import { StringUtil_T } from '../../framework/util/StringUtil_T';

type AnswerFun = (answer: string) => void;
/** `answer` is null if no response was received. */
type FailFun = (answer: string | null) => void;
/** Either the encoded text, or names and values for a multipart body. */
export type HttpParams = string | readonly (readonly [name: string, value: unknown])[];

/**
 * Timeout in milliseconds for requests without callbacks. A browser opens at most six connections to a server, so
 * unanswered reports could otherwise block the requests that are needed to enter the game.
 */
const REPORT_TIMEOUT = 3000;

/** Encodes the values as a URL-encoded form. Null and undefined become empty strings. */
export function formOf(values: object): string {
  return new URLSearchParams(Object.entries(values).map(([name, value]) => [name, String(value ?? '')])).toString();
}

/** A request that waits for its response. */
export interface HttpObj {
  url: string;
  $_params: string;
  cb?: AnswerFun | null;
  $_thisObj: unknown;
  $_failCb?: FailFun | null;
  req: HttpRequest;
}

/**
 * Sends requests to the game's HTTP API and to the services of the channels. Each response is a text. It is passed to
 * `cb` if the request succeeded, otherwise to `failed`.
 */
export class HttpManager {
  static readonly FORM_URLENCODED = 'application/x-www-form-urlencoded';
  static readonly FORM_DATA = 'multipart/form-data';
  static readonly $_requests: HttpObj[] = [];

  static f_get(url: string, query: string, cb?: AnswerFun | null, thisObject?: unknown, failed?: FailFun | null): void {
    const req = HttpManager.open(`${url}?${query}`, 'GET', HttpManager.FORM_URLENCODED);
    HttpManager.send({ url, $_params: query, cb, $_thisObj: thisObject, $_failCb: failed, req });
  }

  static f_post(
    url: string,
    params: HttpParams,
    cb?: AnswerFun | null,
    thisObject?: unknown,
    failed?: FailFun | null,
    contentType = HttpManager.FORM_URLENCODED,
  ): void {
    const boundary = `----WebKitFormBoundary${StringUtil_T.f_randomString(16)}`;
    const body = HttpManager.f_parseParams(params, boundary);
    const req = HttpManager.open(url, 'POST', HttpManager.f_parseParamType(contentType, boundary));
    HttpManager.send({ url, $_params: body, cb, $_thisObj: thisObject, $_failCb: failed, req }, body);
  }

  private static open(url: string, method: 'GET' | 'POST', contentType: string): HttpRequest {
    const req = new HttpRequest();
    req.responseType = 'text';
    req.on(EventType.COMPLETE, HttpManager.f_onPostComplete, HttpManager);
    req.on(EventType.IO_ERROR, HttpManager.f_onPostIOError, HttpManager);
    req.open(url, method);
    req.setHeader('Content-Type', contentType);
    return req;
  }
  private static send(request: HttpObj, body?: string): void {
    if (!request.cb && !request.$_failCb) request.req.timeout = REPORT_TIMEOUT;
    HttpManager.$_requests.push(request);
    request.req.send(body);
  }

  static f_parseParams(params: HttpParams, boundary: string): string {
    if (typeof params === 'string') return params;
    const parts = params.map(
      ([name, value]) => `--${boundary}\r\nContent-Disposition: form-data; name="${name}"\r\n\r\n${value}\r\n`,
    );
    return `\r\n${parts.join('')}--${boundary}--`;
  }
  static f_parseParamType(contentType: string, boundary: string): string {
    return contentType === HttpManager.FORM_DATA ? `${contentType}; boundary=${boundary}` : contentType;
  }

  static f_onPostComplete(e: EngineEvent): void {
    const request = HttpManager.takeRequest(e);
    request?.cb?.call(request.$_thisObj, request.req.response as string);
  }
  static f_onPostIOError(e: EngineEvent): void {
    const request = HttpManager.takeRequest(e);
    request?.$_failCb?.call(request.$_thisObj, request.req.response as string | null);
  }

  /**
   * Removes the request from the list before its callback runs, because the callback may throw or send another request.
   */
  private static takeRequest(e: EngineEvent): HttpObj | undefined {
    const index = HttpManager.$_requests.findIndex(({ req }) => req === e.target);
    if (index < 0) return undefined;
    const [request] = HttpManager.$_requests.splice(index, 1);
    request.req.offAll(HttpManager);
    return request;
  }
}
