/** The settings script of the page. What it leaves out is off or empty; `shell/config.js` says more about each. */
export interface Settings {
  // Texts and pictures of the loading screen
  language_load?: string;
  language_netErro?: string;
  language_loadInfo?: string;
  gameName?: string;
  loadingBack?: string;
  loadingVersion?: string;
  serverBack?: string;

  // Where things are
  isWss?: boolean;
  resourceUrl: string;
  apiHttpUrl: string;
  apiHttpsUrl: string;
  /** For the server list alone. */
  apiHttpUrl2?: string;
  apiHttpsUrl2?: string;
  unUseCompress?: boolean;
  /** Files go by hashed names, which "map.json" lists. */
  useMd5Res?: boolean;

  // The build
  platform: string;
  sdkLogin?: boolean;
  packageType?: number;
  payType?: number;
  checkNewVersion?: boolean;
  agentID?: string;
  defSrvName?: string;
  /** The role level from which a mini-game offers its subscription. */
  dingYueLvl?: number;
  /** Account names by the channel's user ids. */
  acc?: Record<string, string>;

  // Channels in whose page the game runs
  /** The https address of the script with their accounts and payments, without a query. */
  channelScript?: string;
  /** By which the channel knows the game, with the secret that signs reports and the server that takes them. */
  channelGame?: string;
  channelSecret?: string;
  channelReports?: string;

  // Pages outside the game
  /** Where a mini-game's platform fetches the pictures of shares; ends with "/". */
  pictureHost?: string;
  /** The game's page for its fans, by the page's name and by its number, and those in the app stores. */
  fanPage?: string;
  fanPageById?: string;
  androidStorePage?: string;
  iosStorePage?: string;

  // The picture
  /** Width over height beyond which the picture is letter-boxed. */
  screenWHRate?: number;
  isGcFast?: boolean;
  isDefaultAssets?: boolean;
  showFPS?: boolean;
  showSizePer?: boolean;

  // For developers
  isRelease?: boolean;
  /** Skins hold the words that players read, and no placeholders: nothing marks them. */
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
  /** Date and time of the build, 14 digits; start-up takes the "*" of a first package off. */
  var version: string;
}

/** A build for one of the mini-game platforms, where there is no page. */
export function isMiniGame(): boolean {
  return Config.platform === 'wxgame' || Config.platform === 'qqgame';
}

/** A page of a channel whose players mostly come with the browsers of phones. */
export function isWebGame(): boolean {
  return (Config.platform === 'korvesh' || Config.platform === 'tavrinH5') && Number(Config.packageType) === 0;
}
