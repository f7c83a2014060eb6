/** Steps of the start-up, the login and the first battles. The operator's API uses these numbers. */
export const ReportType = {
  $_preloadComplete: 3,
  $_platForm: 4,
  $_ServerSelected: 5,
  $_ServerLoadFail: 6,
  $_roleCreate: 7,
  $_Login: 8,
  $_Guild: 9,
  $_NewGuild: 10,
  $_preloadFail: 11,
  $_sdkFail: 12,
  $_addSubPackOut: 13,
  $_loadUrlconfigComplete: 14,
  $_onThemeLoadComplete: 15,
  $_onloadDataComplete: 16,
  $_onUnzipgameEuiComplete: 17,
  $_onUnzipJsonDataComplete: 18,
  $_onCVOComplete: 19,
  $_showLogin: 20,
  $_sdkLoginSuc: 21,
  $_getServerLis: 22,
  $_getServerListPass: 23,
  $_getServerListErr: 24,
  $_getServerListSuc: 25,
  $_getServerJsonErr: 26,
  $_clickEnter: 27,
  $_serverClose: 28,
  $_socketSucToLogin: 29,
  $_autoCreate: 30,
  $_createBegin: 31,
  $_createBgSuc: 32,
  $_createView: 33,
  $_createEenter: 34,
  $_loginFail: 35,
  $_createFail: 36,
  $_preloadLogin: 37,
  $_preloadLoginEnd: 38,
  $_textClose: 39,
  $_close: 40,
  $_hide: 41,
} as const;
export type ReportType = (typeof ReportType)[keyof typeof ReportType];

/**
 * Values of the field `subType` in reports of the type `$_NewGuild`. These describe the progress in the scripted
 * battles with which a new player begins.
 */
export const ReportType2 = {
  $_NewGuildFirstEnter: 1,
  /** Sent with the fields `checkpointId` and `guideIndex`. */
  $_NewGuildBattle: 2,
  /** Sent with the id of the map in the field `preloadEnterBattle`. */
  $_preloadBattleStart: 3,
  // Both are sent with the id of the map in the field `prepareEnterMapID`
  $_preloadBattleSucceed: 4,
  /** Also sent for battles that are not scripted. */
  $_preloadBattleFail: 5,
} as const;

/** Tells the operator which steps the player has reached. The platform feature replaces `send`. */
export const reports = {
  send(_type: ReportType, _fields?: Record<string, unknown>): void {},
};
