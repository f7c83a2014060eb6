/**
 * What the client relies on of features that are yet to be built: just the members in use. A feature that arrives
 * replaces its interface here by its class.
 */
export interface GuideModel {
  f_afterResize(view: unknown): void;
  f_toCheckShowGuide(type: number): boolean;
  f_isGuiding(type: number): boolean;
  f_continueGuide(type: number, delay?: number): void;
  f_showGuide(): void;
  $_guideInfo: GuideInfo | null;
}

export interface GuideInfo {
  f_updatePos(o: unknown, dx?: number, dy?: number): void;
  $_width: number;
  $_height: number;
  // biome-ignore lint/suspicious/noExplicitAny: callbacks take whatever arguments were given with them
  f_updateClickObj(fun: (...args: any[]) => void, thisObject: unknown, ...args: unknown[]): void;
  // biome-ignore lint/suspicious/noExplicitAny: as above
  f_nextCallBack(fun: (...args: any[]) => void, thisObject: unknown, ...args: unknown[]): void;
}
