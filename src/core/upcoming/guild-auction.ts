/** The auction. */
export interface PaimaiModel {
  f_showMainIcon: boolean;
  /** Today's share of an auction has come by mail, unread. */
  $_fenhongRed: boolean;
  /** The guild's auction has something that nobody has bought. */
  $_buyRedGuild: boolean;
  /** Somebody has offered more than the player. */
  f_betterThanMe: boolean;
  /** Of an auction, in server seconds. */
  f_getEndTime(type: number): number;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getPaimai: PaimaiModel;
  }
}
