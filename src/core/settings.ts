/** The settings script of the page. Omitted settings are off or empty. `shell/config.js` explains them. */
export interface Settings {
  // Texts and pictures of the loading screen
  language_load?: string;
  language_netErro?: string;
  language_loadInfo?: string;
  gameName?: string;
  loadingBack?: string;
  loadingVersion?: string;
  serverBack?: string;

  // Servers and files
  isWss?: boolean;
  resourceUrl: string;
  apiHttpUrl: string;
  apiHttpsUrl: string;
  /** URLs of the API for the server list only. */
  apiHttpUrl2?: string;
  apiHttpsUrl2?: string;
  unUseCompress?: boolean;
  /** True if files have hashed names, which are listed in "map.json". */
  useMd5Res?: boolean;

  // The build
  platform: string;
  sdkLogin?: boolean;
  packageType?: number;
  payType?: number;
  checkNewVersion?: boolean;
  agentID?: string;
  defSrvName?: string;
  /** Level from which a mini-game offers a subscription to its messages. */
  dingYueLvl?: number;
  /** Account names, by the channel's user ids. */
  acc?: Record<string, string>;

  // Channels that embed the game in their page
  /** HTTPS URL of the channel's script for accounts and payments, without a query. */
  channelScript?: string;
  /** Id of the game at the channel, the secret that signs reports, and the server that receives them. */
  channelGame?: string;
  channelSecret?: string;
  channelReports?: string;

  // Pages outside the game
  /** URL prefix from which the platform of a mini-game loads the pictures for shares. Ends with "/". */
  pictureHost?: string;
  /** The fan page by name and by number, and the pages in the app stores. */
  fanPage?: string;
  fanPageById?: string;
  androidStorePage?: string;
  iosStorePage?: string;

  // Display
  /** Width divided by height above which borders are shown at the sides. */
  screenWHRate?: number;
  isGcFast?: boolean;
  isDefaultAssets?: boolean;
  showFPS?: boolean;
  showSizePer?: boolean;

  // For developers
  isRelease?: boolean;
  /** If true, texts in skins are final and are not marked as placeholders. */
  trustSkinTexts?: boolean;
  traceDebug?: boolean;
  traceInfo?: boolean;
  traceWarning?: boolean;
  traceError?: boolean;
  traceResDispose?: boolean;
  loadTrace?: boolean;
  isTrace?: boolean;
  showConsole?: boolean;
  noBattleLog?: boolean;
  isBattleLog?: boolean;
  isSkillLog?: boolean;
  isBuffLog?: boolean;
  isFixIp?: boolean;
  srvIp?: string;
  srvPort?: number;
  srvId?: number;
  isFixAcc?: boolean;
  account?: string;
  accChannel?: string;
}

declare global {
  var Config: Settings;
  /** Date and time of the build, 14 digits. In a first package it ends with "*", which start-up removes. */
  var version: string;
}

/** Whether this is a build for a mini-game platform, where there is no web page. */
export function isMiniGame(): boolean {
  return Config.platform === 'wxgame' || Config.platform === 'qqgame';
}

/** Whether the game is embedded in the page of a channel whose players mostly use phone browsers. */
export function isWebGame(): boolean {
  return (Config.platform === 'korvesh' || Config.platform === 'tavrinH5') && Number(Config.packageType) === 0;
}
