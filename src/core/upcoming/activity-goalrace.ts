/** The races of all players of a server. */
export interface QuanMingModel {
  /** One with that theme runs, and shows at that place. */
  f_checkisExtra(theme: number, place: number): boolean;
  /** The race on that tab runs. */
  f_isShowIcon(tab: number): boolean;
  /** How much more of something it allows; 2 are quick fights to buy. */
  f_getQuanMingExtraCount(type: number): number;
  /** In server seconds, by the tab of the race. */
  f_getEndTime(tab: number): number;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getQuanMing: QuanMingModel;
  }
}
