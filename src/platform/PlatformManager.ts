import { GameManager } from '../core/GameManager';
import { models } from '../core/registry/models';
import { isMiniGame, isWebGame } from '../core/settings';
import { word } from '../framework/LangManager_T';
import { LogType_T } from '../framework/LogType_T';
import { Manager_T } from '../framework/Manager_T';
import { BelmaroH5SDK } from './BelmaroH5SDK';
import { urlParameter } from './input';
import { KvH5SDK } from './KvH5SDK';
import { KvHaiWaiApkSDK } from './KvHaiWaiApkSDK';
import { KvHaiWaiIosSDK } from './KvHaiWaiIosSDK';
import { loadScript } from './loadScript';
import { OstraleH5SDK } from './OstraleH5SDK';
import { PelaskSDK } from './PelaskSDK';
import { PlatformConst as P } from './PlatformConst';
import { QQMiniGameSDK } from './QQMiniGameSDK';
import { SdkBase } from './SdkBase';
import { TavrinH5SDK } from './TavrinH5SDK';
import { TvApkSDK } from './TvApkSDK';
import { TvIosSDK } from './TvIosSDK';
import { VarnexH5SDK } from './VarnexH5SDK';
import { WXGameSDK } from './WXGameSDK';

/** The adapter class of each channel, and the field that holds its instance. */
const adapters = {
  [P.$_P_KORVESH]: ['$_kvH5SDK', KvH5SDK],
  [P.$_P_TAVRIN_H5]: ['$_tavrinH5SDK', TavrinH5SDK],
  [P.$_P_OSTRALE_H5]: ['$_ostraleH5SDK', OstraleH5SDK],
  [P.$_P_VARNEX_H5]: ['$_varnexH5SDK', VarnexH5SDK],
  [P.$_P_BELMARO_H5]: ['$_belmaroH5SDK', BelmaroH5SDK],
  [P.$_P_TAVRIN]: ['$_tvApk', TvApkSDK],
  [P.$_P_PELASK]: ['$_pelaskApk', PelaskSDK],
  [P.$_P_PELASK2]: ['$_pelaskApk', PelaskSDK],
  [P.$_P_KvHaiWai]: ['$_kvHaiWaiApk', KvHaiWaiApkSDK],
  [P.$_P_IOS_HAIWAI]: ['$_kvHaiWaiIos', KvHaiWaiIosSDK],
  [P.$_P_IOS]: ['$_tvIOS', TvIosSDK],
  [P.$_P_IOS_3]: ['$_tvIOS', TvIosSDK],
  [P.$_P_IOS_4]: ['$_tvIOS', TvIosSDK],
  [P.$_P_WX]: ['$_wxSDK', WXGameSDK],
  [P.$_P_QQ]: ['$_qqSDK', QQMiniGameSDK],
} as const satisfies Record<string, readonly [field: string, adapter: new () => SdkBase]>;
const withoutChannel = ['$_defApk', SdkBase] as const;
type Entry = (typeof adapters)[keyof typeof adapters] | typeof withoutChannel;

/** Methods that are forwarded to the adapter of the channel. */
const forwarded = [
  'f_login',
  'f_getInviterId',
  'pay',
  'f_exportServerSelected',
  'f_exportCreate',
  'f_exportLevel',
  'f_exporOther',
  'f_exitPre',
  'f_exit',
  'f_share',
  'f_chatMonitor',
  'f_requestSubscribeMessage',
  'f_goLink',
  'f_fbInivit',
  'f_goAppStore',
  'f_kick',
  'f_enterGame',
] as const satisfies readonly (keyof SdkBase)[];

const isChannel = (...channels: string[]) => channels.includes(Config.platform);

/** Gives access to the publishing channel of this build, and tells what kind of build it is. */
export class PlatformManager {
  /** The adapter that `f_init` has initialised, for functions that only some channels have. */
  $_curSDK!: SdkBase;

  static readonly f_loadScript = loadScript;

  // Kind of build

  static get f_isWebGame(): boolean {
    return isWebGame();
  }
  static get f_isMiniGame(): boolean {
    return isMiniGame();
  }
  static get f_isWXGame(): boolean {
    return isChannel(P.$_P_WX);
  }
  static get f_isIosGame(): boolean {
    return isChannel(P.$_P_IOS, P.$_P_IOS_3, P.$_P_IOS_4, P.$_P_IOS_HAIWAI);
  }
  /** The overseas apps. */
  static get f_isHaiwaiGame(): boolean {
    return isChannel(P.$_P_KvHaiWai, P.$_P_IOS_HAIWAI);
  }
  static get f_isOstraleGame(): boolean {
    return isChannel(P.$_P_OSTRALE_H5);
  }
  static get f_isDrevikGame(): boolean {
    return isChannel(P.$_P_VARNEX_H5);
  }
  static get f_isBelmaroGame(): boolean {
    return isChannel(P.$_P_BELMARO_H5);
  }
  /** The apps of the channel Pelask. Their players must accept the terms before they can log in. */
  static get isPelask(): boolean {
    return isChannel(P.$_P_PELASK, P.$_P_PELASK2);
  }
  /** Whether prices are shown in dollars. */
  static get f_useDollar(): boolean {
    return isChannel(P.$_P_IOS) || PlatformManager.f_isHaiwaiGame;
  }
  /** Whether the web page has no loading screen of its own. */
  static get f_isUnuseLoadingJs(): boolean {
    const { isPelask, f_isMiniGame, f_isIosGame, f_isHaiwaiGame } = PlatformManager;
    return (isPelask || f_isMiniGame || f_isIosGame || f_isHaiwaiGame) && Number(Config.packageType) > 0;
  }

  // Adapter

  get sdk(): SdkBase {
    return this.adapter((adapters as Partial<Record<string, Entry>>)[Config.platform] ?? withoutChannel);
  }
  private adapter([field, Adapter]: Entry): SdkBase {
    const adapter = this[field] ?? new Adapter();
    this[field] = adapter;
    this.$_curSDK ??= adapter;
    return adapter;
  }

  /** Calls `done` when the channel is ready. */
  f_init(done: () => void, target?: unknown): void {
    const login = models.f_getLogin();
    const channels = GameManager.cvo.f_getPlatform();
    // With the page parameter `sys`, the account comes from the page URL, and the channel is not initialised. The
    // methods in `forwarded` still call the channel's adapter.
    login.sys = urlParameter('sys');
    if (login.sys) {
      log(Config.platform, channels.f_name(Config.platform), login.sys);
      this.adapter(withoutChannel).f_init(done, target);
      return;
    }
    // Some builds serve several channels. The page parameter `configPlatform` then selects one.
    const channelIds = channels.f_subList(Config.platform);
    if (channelIds?.length) {
      const selectedId = urlParameter('configPlatform');
      if (!channelIds.includes(selectedId)) {
        this.f_traceTips(`${word('sdkIV13')}${Config.platform} ${selectedId}`);
        return;
      }
      Config.platform = selectedId;
    }
    log(Config.platform, channels.f_name(Config.platform));
    this.sdk.f_init(done, target);
    login.$_clientPlatfrom = Config.platform;
  }

  /** Shows an error that prevents the start, using a dialog of the browser because no view can open yet. */
  f_traceTips(text: string): void {
    globalThis.alert?.(text);
    log(text);
  }

  f_copy(text: string): void {
    this.sdk.f_copy(text);
  }

  // These methods do nothing. Call `f_concert` and `f_verifyAdult` of `$_curSDK` instead.
  f_concert(): void {}
  f_verifyAdult(): void {}
  f_logout(): void {}
}
export interface PlatformManager
  extends Partial<Record<Entry[0], SdkBase>>,
    Pick<SdkBase, (typeof forwarded)[number]> {}

for (const name of forwarded) {
  Object.defineProperty(PlatformManager.prototype, name, {
    value(this: PlatformManager, ...args: unknown[]) {
      return (this.sdk[name] as (...args: unknown[]) => unknown)(...args);
    },
    writable: true,
  });
}

function log(...parts: unknown[]): void {
  Manager_T.$_log.f_trace(LogType_T.$_INFO, ...parts);
}
