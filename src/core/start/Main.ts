import {
  assets,
  bridge,
  Container,
  EventType,
  FrameCounter,
  HttpRequest,
  readZip,
  reloadPage,
  skins,
  stage,
  Tween,
  themes,
} from '../../engine';
import { open } from '../links/open';
import '../services';
import { AnimationPool } from '../../framework/anim/Animation_T';
import { CardGameSkeletalPool } from '../../framework/anim/CardGameSkeletal';
import { SkeletalPool } from '../../framework/anim/SkeletalAnimation';
import { Manager_T } from '../../framework/Manager_T';
import { LibConst_T, Model_T, Version_T } from '../../framework/Model_T';
import type { LoadFun, ProgressFun } from '../../framework/res/BaseLoader_T';
import type { ByteLoader_T } from '../../framework/res/ByteLoader_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { ResourceConfig_T, type ResourceTable } from '../../framework/res/ResourceConfig_T';
import { ResourceGCType_T } from '../../framework/res/ResourceGCType_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import type { TextLoader_T } from '../../framework/res/TextLoader_T';
import { ButtonImage_T } from '../../framework/ui/layered/ButtonImage_T';
import { ThemeAdapter_T } from '../../framework/ui/layered/ThemeAdapter_T';
import { ViewLoading_T } from '../../framework/ui/ViewLoading_T';
import { GameConst } from '../config/GameConst';
import { GameManager } from '../GameManager';
import { AssetAdapter_T } from '../resources/AssetAdapter_T';
import '../managers';
import { HttpManager } from '../net/HttpManager';
import { ReportType, reports } from '../net/reports';
import { installViews } from '../registry/views';
import { isMiniGame, isWebGame } from '../settings';
import { ViewId } from '../ViewId';
import type { UpdateInfo } from './CheckNewPanel';
import { GameContainer } from './GameContainer';
import { loadGameScript } from './gameScript';
import { PreloadPanel } from './PreloadPanel';

/** Settings that the operator overrides for one version of the client if it runs as a mini-game inside another app. */
interface Overrides {
  loadingBack?: string;
  resourceUrl: string;
  apiHttpUrl: string;
  apiHttpsUrl: string;
  dingYueLvl?: number | null;
  resVersion?: string | number | null;
  verify?: boolean | null;
  autoCreate?: boolean | null;
}

/** Maximum size of each pool of animations in the fast mode for slow devices (`GameConst.$_isMobilWeb`). */
const FAST_POOL_SIZE = 10;
/** Milliseconds between the opening of the first screen and the closing of the loading panel. */
const HIDE_DELAY = 200;

/**
 * After the login screen has opened, the late script (see `gameScript.ts`) is loaded as soon as the loader is idle. The
 * loader is checked at this interval, in milliseconds.
 */
const IDLE_CHECK_INTERVAL = 250;
/** After this many checks, the late script is loaded even if the loader is still busy. */
const IDLE_CHECKS = 16;

// Milliseconds before a failed stage is repeated. The delay doubles with each failure.
const FIRST_RETRY_DELAY = 500;
const MAX_RETRY_DELAY = 15_000;

/** After this many version checks without a valid response, the player may log in anyway. */
const VERSION_ATTEMPTS = 3;
/**
 * After this many truncated downloads of the configuration data, the truncated data is used, because the file on the
 * server is probably truncated as well.
 */
const DATA_ATTEMPTS = 3;

/**
 * Starts the client, from the loaded page to the login screen. It creates the services, loads the resource table, the
 * configuration data and the login background, initialises the channel, and checks the version.
 *
 * If a required file does not load, the loading panel says so, and the client requests it again at growing intervals.
 * If a stage takes too long, the panel offers to reload the page.
 */
export class Main extends Container {
  $_resVersion = '';
  $_content: GameContainer | null = null;
  $_preloadPanel: PreloadPanel | null = null;
  /** Highest progress so far, from 0 to 10. */
  private reached = 0;
  /** Number of failures since the last progress. */
  private failures = 0;
  /** Number of truncated downloads of the configuration data. */
  private truncatedDownloads = 0;

  constructor() {
    super();
    this.once(EventType.ADDED_TO_STAGE, this.f_handleAddToStage, this);
    bridge.on('clearAllCacheSuc', () => {
      bridge.call('gameServiceInitialize');
      reloadPage();
    });
  }

  f_handleAddToStage(): void {
    // The page sets `version`. It ends with "*" in an app that contains few files and downloads the rest later.
    const stamp = String(version);
    GameConst.$_isFirstPacket = stamp.endsWith('*');
    version = GameConst.$_isFirstPacket ? stamp.slice(0, -1) : stamp;
    if (Config.screenWHRate) GameConst.$_SCENE_LIMIT_Rate = Config.screenWHRate;
    this.f_start();
  }

  // Before the services exist

  f_start(): void {
    const root = Config.resourceUrl;
    if (Config.useMd5Res) this.request(`${root}map.json`, this.f_onLoadMd5Complete);
    else if (isMiniGame()) this.request(`${root}urlConfig.json?t=${Date.now()}`, this.f_onUrlConfigComplete);
    else this.f_initGameSetting();
  }

  private request<T>(url: string, done: (answer: T) => void): void {
    const request = new HttpRequest();
    request.on(EventType.IO_ERROR, this.f_onUrlConfigErro, this);
    request.on(EventType.COMPLETE, () => {
      const answer = parse(request.response as string);
      if (answer) done.call(this, answer as T);
      else this.f_onUrlConfigErro();
    });
    request.open(url);
    request.setHeader('Content-Type', 'application/x-www-form-urlencoded;charset=UTF-8');
    request.send();
  }

  f_onLoadMd5Complete(nameMap: Record<string, string>): void {
    this.f_initGameSetting(nameMap);
  }

  f_onUrlConfigComplete(all: Record<string, Overrides | undefined>): void {
    const overrides = all[version];
    // The operator may not have added this version yet.
    if (!overrides) {
      this.f_onUrlConfigErro();
      return;
    }
    const { loadingBack, resourceUrl, apiHttpUrl, apiHttpsUrl } = overrides;
    Object.assign(Config, { loadingBack, resourceUrl, apiHttpUrl, apiHttpsUrl });
    Config.dingYueLvl = overrides.dingYueLvl ?? Config.dingYueLvl;
    this.$_resVersion = String(overrides.resVersion ?? this.$_resVersion);
    GameConst.$_minGame_verify = overrides.verify ?? GameConst.$_minGame_verify;
    GameConst.$_minGame_autoCreate = overrides.autoCreate ?? GameConst.$_minGame_autoCreate;
    this.f_initGameSetting();
  }
  f_onUrlConfigErro(): void {
    this.retryLater(this.f_start);
  }

  // Services and managers

  f_initGameSetting(nameMap?: Record<string, string>): void {
    const container = this.addChildAt(new GameContainer(), 0);
    this.$_content = container;
    Version_T.$_clientVersion = version + this.$_resVersion;
    LibConst_T.$_MODE_TEXTURE_NAME = 'comS9_fill_black_png';
    LibConst_T.$_LOADING_TEXTURE_NAME = 'comN1_viewLoading_png';
    Model_T.f_setup();
    Model_T.$_resConfig = new ResourceConfig_T();
    Manager_T.f_setup(container.$_content, Config.resourceUrl, true, nameMap);
    Manager_T.$_socket.f_isWss = !!Config.isWss;
    GameManager.f_setup();
    installViews();
    this.applySettings();

    // `Manager_T.$_stage` exists now. Tell it the size of the stage.
    recomputeStageSize();
    const panel = this.panel();
    Object.assign(panel, { scaleX: 1, scaleY: 1 });
    container.$_content.addChild(panel);
    this.progress(3);
    this.f_initRes();
    reports.send(ReportType.$_loadUrlconfigComplete);
  }

  private applySettings(): void {
    const { $_loader, $_log } = Manager_T;
    $_loader.$_isTrace = GameManager.$_config.f_isLoadTrace;
    $_loader.$_traceResDispose = !!Config.traceResDispose;
    ButtonImage_T.$_defauClickSound = GameManager.$_path.f_getSoundPath('btn_click');
    if (GameManager.$_config.f_isDefaultAssets) Model_T.$_resConfig.$_defaultSource = 'comS9_fill_black_png';

    const isFast = !!Config.isGcFast || isWebGame();
    ResourceGCType_T.$_isGcFast = isFast;
    GameConst.$_isMobilWeb = isFast;
    if (isFast) for (const pool of [AnimationPool, SkeletalPool, CardGameSkeletalPool]) pool.$_MAX_NUM = FAST_POOL_SIZE;

    $_log.$_isRelease = !!Config.isRelease;
    $_log.$_marksSkinTexts = !Config.trustSkinTexts;
    $_log.$_CAN_TRACE_WARNING = !!Config.traceWarning;
    $_log.$_CAN_TRACE_DEBUG = !!Config.traceDebug;
    $_log.$_CAN_TRACE_ERROR = !!Config.traceError;
    $_log.$_CAN_TRACE_INFO = !!Config.traceInfo;
  }

  f_initRes(): void {
    this.panel().f_show();
    stage.on(EventType.PAUSE, GameManager.f_onPause, GameManager);
    stage.on(EventType.RESUME, GameManager.f_onResume, GameManager);
    assets.adapter = new AssetAdapter_T();
    themes.adapter = new ThemeAdapter_T();
    this.f_loadDefaultResJson();
  }

  // The resource table

  /** After a faulty response, pass a random suffix. Otherwise the browser would use the cached response again. */
  f_loadDefaultResJson(suffix: string | number = ''): void {
    const path = GameManager.$_path.f_getResTablePath(suffix);
    this.load(path, this.f_resComplete, () => this.retryLater(() => this.f_loadDefaultResJson(Math.random())));
  }
  f_resComplete(loader: TextLoader_T): void {
    const table = parse(loader.$_text) as ResourceTable | null;
    this.releaseFile(loader, this.f_resComplete);
    if (!Array.isArray(table?.resources)) {
      Manager_T.$_log.f_fault('default.res.json', new Error('the file contains no resources'));
      this.retryLater(() => this.f_loadDefaultResJson(Math.random()));
      return;
    }
    Model_T.$_resConfig.f_parseConfig(table, 'compress/');
    this.progress(4);
    this.f_onThemeLoadComplete();
  }

  // The configuration data

  f_onThemeLoadComplete(suffix: string | number = ''): void {
    this.progress(5);
    reports.send(ReportType.$_onThemeLoadComplete);
    const path = GameManager.$_path.f_getCVOPath(suffix, !Config.unUseCompress);
    this.load(path, this.f_loadDataComplete, this.f_reloadCvo, this.f_loadDataConfPropress);
  }
  f_loadDataConfPropress(loaded: number, total: number): void {
    this.panel().f_setProgress(5 + (loaded / total) * 0.5);
  }
  f_reloadCvo(): void {
    this.retryLater(() => this.f_onThemeLoadComplete(Math.random()));
  }

  f_loadDataComplete(loader: ByteLoader_T): void {
    const file = loader.$_bytes as ArrayBuffer;
    this.releaseFile(loader, this.f_loadDataComplete);
    this.progress(5.5);
    reports.send(ReportType.$_onloadDataComplete);
    try {
      GameManager.cvo.f_loadDataComplete(Config.unUseCompress ? file : this.unpack(file));
      if (!Config.unUseCompress) reports.send(ReportType.$_onUnzipJsonDataComplete);
      const { f_isLoaded, f_isWhole } = Model_T.$_cvo;
      if (!f_isLoaded) throw new Error('the file contains no sections');
      if (!f_isWhole && ++this.truncatedDownloads < DATA_ATTEMPTS) throw new Error('the file is truncated');
    } catch (error) {
      Manager_T.$_log.f_fault('data.txt', error);
      this.f_reloadCvo();
      return;
    }
    this.f_handleParaCVOComplete();
  }
  /** Returns the data from the archive. The archive of a mini-game also contains the skins. */
  private unpack(file: ArrayBuffer): Uint8Array {
    const files = readZip(file);
    const entry = (name: string): Uint8Array => {
      const bytes = files.get(name);
      if (!bytes) throw new Error(`the archive does not contain ${name}`);
      return bytes;
    };
    if (isMiniGame()) {
      const skinFile = entry('gameEui.json');
      this.progress(6);
      skins.addAll(JSON.parse(new TextDecoder().decode(skinFile)));
      reports.send(ReportType.$_onUnzipgameEuiComplete);
    }
    const data = entry('data.txt');
    this.progress(6.5);
    return data;
  }

  f_handleParaCVOComplete(): void {
    this.progress(7);
    reports.send(ReportType.$_onCVOComplete);
    this.f_loadSelectServerBg();
  }

  // The login background

  f_loadSelectServerBg(): void {
    Manager_T.$_loader.f_load(
      GameManager.$_path.f_getSelectServerBg(),
      this.f_onLoadSelectServerBg,
      this,
      ResourceGCType_T.$_COMMON,
      ResPriorityType_T.$_LOAD_LEVEL5,
      this.f_onLoadSelectServerBg,
      this,
    );
  }
  /** Continues even if the background could not be loaded. */
  f_onLoadSelectServerBg(): void {
    this.progress(8);
    reports.send(ReportType.$_preloadComplete);
    Manager_T.$_loader.f_remove(GameManager.$_path.f_getSelectServerBg(), this.f_onLoadSelectServerBg, this);
    GameManager.$_platform.f_init(this.f_initPlatformComplete, this);
    reports.send(ReportType.$_platForm);
  }

  // The version check

  f_initPlatformComplete(): void {
    this.progress(9);
    this.f_checkNewVersion();
  }
  f_checkNewVersion(): void {
    bridge.call('stopSplash');
    if (Config.checkNewVersion) this.requestVersion();
    else this.f_startCreateScene();
  }
  /** Repeats the check if the API does not respond or its response is invalid, up to `VERSION_ATTEMPTS` times. */
  private requestVersion(): void {
    const settle = (answer: string | null): void => {
      ViewLoading_T.f_getInstance().f_hide();
      const update = parse(answer) as UpdateInfo | null;
      if (update?.url) {
        open(ViewId.CHECK_NEW, update);
        this.hideLoadingSoon();
      } else if (update || this.failures + 1 >= VERSION_ATTEMPTS) this.f_startCreateScene();
      else this.retryLater(this.requestVersion);
    };
    HttpManager.f_post(GameManager.$_reqPath.f_check_version, `version=${version}`, settle, null, () => settle(null));
  }

  f_startCreateScene(): void {
    recomputeStageSize();
    this.progress(10);
    open(ViewId.LOGIN, Config.sdkLogin);
    this.hideLoadingSoon();
    // Let the pictures of the login screen load first.
    Manager_T.$_render.f_add(this.loadGameScriptWhenIdle, this, IDLE_CHECK_INTERVAL, IDLE_CHECKS, loadGameScript);
    if (GameManager.$_config.f_showFPS && !isMiniGame()) this.f_showFPS();
  }
  private loadGameScriptWhenIdle(): void {
    if (!Manager_T.$_loader.f_isLoading) loadGameScript();
  }
  private hideLoadingSoon(): void {
    Manager_T.$_render.f_add(this.f_delayHideLoading, this, HIDE_DELAY, 1);
  }
  f_delayHideLoading(): void {
    this.$_preloadPanel?.f_dispose();
    this.$_preloadPanel = null;
  }
  f_showFPS(): void {
    FrameCounter.show(0, 400, 12);
  }

  // Progress and failures

  /** Returns the loading panel. Creates it at the first call, which can be before `$_content` exists. */
  private panel(): PreloadPanel {
    if (!this.$_preloadPanel) {
      const scale = Math.min(stage.width / 720, stage.height / 1280);
      this.$_preloadPanel = this.addChild(Object.assign(new PreloadPanel(), { scaleX: scale, scaleY: scale }));
    }
    return this.$_preloadPanel;
  }

  private progress(value: number): void {
    // The benchmarks and the developer tools of the browser show these marks.
    performance.mark(`start ${value}`);
    if (value > this.reached) {
      this.reached = value;
      this.failures = 0;
    }
    this.panel().f_setProgress(value);
  }

  private retryLater(step: () => void): void {
    this.panel().f_setErro(Config.language_netErro || '网络不稳定，已为您重新加载');
    const wait = Math.min(FIRST_RETRY_DELAY * 2 ** this.failures++, MAX_RETRY_DELAY);
    Tween.get(step).wait(wait).call(step, this);
  }

  private load(path: PathInfo_T, done: LoadFun, failed: () => void, progress: ProgressFun | null = null): void {
    const { $_NOW } = ResourceGCType_T;
    Manager_T.$_loader.f_load(path, done, this, $_NOW, ResPriorityType_T.$_MAX, failed, this, false, progress, this);
  }
  private releaseFile(loader: TextLoader_T | ByteLoader_T, done: LoadFun): void {
    Manager_T.$_loader.f_remove(loader.$_path as PathInfo_T, done, this);
  }
}

/** Returns null if the text is not a JSON object. */
function parse(text: string | null): object | null {
  try {
    const value = JSON.parse(text ?? '');
    return typeof value === 'object' ? value : null;
  } catch {
    return null;
  }
}

/** Recomputes the size of the stage and notifies everything that depends on it. */
function recomputeStageSize(): void {
  stage.screenResized(stage.displayWidth, stage.displayHeight);
}
