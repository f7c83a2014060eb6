/** The settings in `shell/config.js`, which the page loads first. Omitted settings are off or empty. */
export interface Settings {
  // Name and texts on the loading screen
  language_load?: string;
  /** Shown when a download has failed. */
  language_netErro?: string;
  /** Shown below the other texts when loading has failed or takes long. Its link reloads the page. */
  language_loadInfo?: string;
  gameName?: string;
  /** Not used. */
  loadingBack?: string;
  /** Not used. */
  loadingVersion?: string;
  /** Not used. */
  serverBack?: string;

  // Servers and files
  isWss?: boolean;
  resourceUrl: string;
  apiHttpUrl: string;
  apiHttpsUrl: string;
  /** Base URLs of the server list. Set both or none. Without them, the client loads the list from the API server. */
  apiHttpUrl2?: string;
  apiHttpsUrl2?: string;
  /** True to load the configuration data from "data.txt" instead of "data.zip". */
  unUseCompress?: boolean;
  /** True if files have hashed names, which are listed in "map.json". */
  useMd5Res?: boolean;

  // The build
  /** The channel. */
  platform: string;
  /** True if the player logs in through the channel. */
  sdkLogin?: boolean;
  /** 0: web page, 1: Android app, 2: iOS app. */
  packageType?: number;
  /** Type of the app store products that this build sells: `$_type` of `ChargeIosCVO`. */
  payType?: number;
  checkNewVersion?: boolean;
  agentID?: string;
  /** Name of the server that is selected on the login screen until the player chooses another one. */
  defSrvName?: string;
  /** For mini-games (`isMiniGame`): role level from which the player is asked for permission to send him messages. */
  dingYueLvl?: number;
  /** Account names by the channel's user id. Users who are not listed have this id as their account name. */
  acc?: Record<string, string>;

  // Channels that embed the game in their page
  /** HTTPS URL of the channel's script for accounts and payments, without a query. */
  channelScript?: string;
  /** Id that the channel has given to the game. */
  channelGame?: string;
  /**
   * Secret for signing the reports to the channel. Everybody can read it, because the page loads `shell/config.js`. So do
   * not use it for anything else.
   */
  channelSecret?: string;
  /** URL of the server that receives these reports, without a final "/". */
  channelReports?: string;

  // Pages outside the game
  /** For mini-games: URL prefix from which the surrounding app loads the pictures for shares. Ends with "/". */
  pictureHost?: string;
  /** URL of the fan page, in the form that contains the name of the page. */
  fanPage?: string;
  /** URL of the same page, in the form that contains its number. */
  fanPageById?: string;
  // The game in the app stores
  androidStorePage?: string;
  iosStorePage?: string;

  // Display
  /** If the screen's ratio of width to height is higher than this, there are borders at the sides. */
  screenWHRate?: number;
  /** True to release unused resources sooner. */
  isGcFast?: boolean;
  /** True to show a plain picture in place of missing ones. */
  isDefaultAssets?: boolean;
  showFPS?: boolean;
  /** True to show the ratio of width to height after login. */
  showSizePer?: boolean;

  // For developers
  isRelease?: boolean;
  /**
   * During development, the client marks texts that still come from the skin, because they may be forgotten
   * placeholders. True switches this off.
   */
  trustSkinTexts?: boolean;
  traceDebug?: boolean;
  traceInfo?: boolean;
  traceWarning?: boolean;
  /** True to write errors to the browser's console, such as failed downloads. */
  traceError?: boolean;
  traceResDispose?: boolean;
  loadTrace?: boolean;
  isTrace?: boolean;
  /** Not used. */
  showConsole?: boolean;
  /** Not used. */
  noBattleLog?: boolean;
  isBattleLog?: boolean;
  isSkillLog?: boolean;
  isBuffLog?: boolean;
  /** True to connect to the server below instead of one from the server list. */
  isFixIp?: boolean;
  srvIp?: string;
  srvPort?: number;
  srvId?: number;
  /** True to log in with the account below. */
  isFixAcc?: boolean;
  account?: string;
  accChannel?: string;
}

declare global {
  var Config: Settings;
  /**
   * Date and time of the build, 14 digits. It ends with "*" in an app that contains few files and downloads the rest
   * later (a first package). Start-up removes the "*".
   */
  var version: string;
}

/** Whether the game is a mini-game: it runs inside another app and not in a web page. */
export function isMiniGame(): boolean {
  return Config.platform === 'wxgame' || Config.platform === 'qqgame';
}

/**
 * Whether the game runs in the page of a channel whose players mostly use phones. It then releases resources sooner.
 */
export function isWebGame(): boolean {
  return (Config.platform === 'korvesh' || Config.platform === 'tavrinH5') && Number(Config.packageType) === 0;
}
