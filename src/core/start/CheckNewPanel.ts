import { bridge, skinned } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { ArrayUtil_T } from '../../framework/util/ArrayUtil_T';
import { GameConst } from '../config/GameConst';
import { GameManager } from '../GameManager';
import { controls } from '../registry/controls';
import { GameUtil } from '../role/GameUtil';
import { LocalStorageManager } from '../save/LocalStorageManager';
import { AlertPanel } from '../ui/AlertPanel';
import { SceneryView } from './SceneryView';
import { CheckNewPanelSkin } from './skins';

/** Response to the version check if there is an update. */
export interface UpdateInfo {
  url: string;
  /** In bytes. */
  size: number;
}

const MB = 1024 * 1024;
/** For updates of at least this many megabytes, the player is asked first unless he is on Wi-Fi. */
const LARGE_UPDATE = 10;
/**
 * Unpacking has three stages. The host app reports the length of a single stage as the maximum, so its last report is
 * "300/100".
 */
const UNPACKING_STAGES = 3;

/**
 * Leads the player through an update. The host app finds out how the device is connected, then downloads and unpacks
 * the update. This panel shows the progress and starts again after an error.
 */
export class CheckNewPanel extends skinned(SceneryView, CheckNewPanelSkin) {
  $_updataUrl = '';
  $_size = 0;
  $_current = 0;
  $_max = 100;
  /** True after the host app has begun to unpack. The panel then shows percentages instead of megabytes. */
  $_usePerscent = false;
  $_propressText: string = word(137);

  override f_configUI(): void {
    super.f_configUI();
    this.showScenery(this.$_nvZhuLayer, this.$_mainGroup);
    this.f_addResize(this.f_resize);
    this.f_resize();
  }
  /** Keeps the lower group at the bottom of the visible area. */
  f_resize(): void {
    this.$_mainGroup.y = Manager_T.$_stage.$_contentHeight - this.$_mainGroup.height;
  }

  f_show({ url, size }: UpdateInfo): void {
    this.$_updataUrl = url;
    this.$_size = size;
    this.$_loadGroup.visible = false;
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, this);
    this.f_checkNet();
  }
  f_hide(): boolean {
    this.f_dispose();
    return true;
  }
  f_getBackData(): null {
    return null;
  }

  // The network

  f_checkNet(): void {
    bridge.on('checkNetCB', this.f_checkNetCB, this);
    bridge.on('gameSessionState', this.f_propress, this);
    bridge.on('gameunSessionState', this.f_unzipPropress, this);
    bridge.on('updateErro', () => this.fail(88));
    bridge.on('unzipErro', () => this.fail(159));
    this.f_startUpdataPre();
  }
  f_startUpdataPre(): void {
    if (this.$_size / MB >= LARGE_UPDATE) bridge.call('checkNet');
    else this.f_startUpdata();
  }
  /** `network` is "0" if the device is offline, "2" if data may cost money, and another text on Wi-Fi. */
  f_checkNetCB(network: string): void {
    if (network === '0') {
      const noNetwork = word(139);
      this.ask(noNetwork, AlertPanel.$_SUER, this.f_startUpdataPre);
    } else if (network === '2') {
      const costly = word(157, GameUtil.f_fixNumber(this.$_size / MB, 2));
      this.ask(costly, AlertPanel.YES | AlertPanel.NO, this.f_startUpdata, this.f_startUpdataPre);
    } else this.f_startUpdata();
  }
  private fail(textNumber: number): void {
    this.ask(word(textNumber), AlertPanel.$_SUER, this.f_checkNet).f_setTitleLabel(word(140), false);
  }
  private ask(text: string, buttons: number, yes: () => void, no: (() => void) | null = null): AlertPanel {
    return AlertPanel.f_show(text, this, yes, no, buttons, AlignType_T.$_MIDDLE, false);
  }

  // The update

  f_startUpdata(): void {
    this.$_loadGroup.visible = true;
    this.showProgress(0, 0);
    bridge.on('gameSessionInfoComplete', () => {
      this.$_propressText = word(142);
      this.showProgress(this.$_current, this.$_max);
    });
    bridge.on('gameSessionInfo', this.f_nativeComplete, this);
    bridge.call('gameServicePrepare', this.$_updataUrl);
  }
  f_propress(report: string): void {
    const [current, max] = ArrayUtil_T.f_parseStringToArray(report, '/');
    this.showProgress(current, max);
  }
  f_unzipPropress(report: string): void {
    this.$_usePerscent = true;
    this.f_propress(report);
  }

  private showProgress(current = 0, max = 0): void {
    this.$_current = current;
    this.$_max = max;
    const whole = max * (this.$_usePerscent ? UNPACKING_STAGES : 1);
    const ratio = whole ? Math.min(1, current / whole) : 0;
    this.$_mainBar.width = Math.floor(this.$_bottomBar.width * ratio);
    if (!max) this.$_progressLabel.text = '';
    else if (this.$_usePerscent) {
      this.$_progressLabel.text = `${this.$_propressText}(${GameUtil.f_fixNumber(100 * ratio, 2)}%)`;
    } else {
      const [done, all] = [current, max].map((bytes) => GameUtil.f_fixNumber(bytes / MB, 2));
      this.$_progressLabel.text = `${this.$_propressText}(${done}MB/${all}MB)`;
    }
  }

  f_nativeComplete(): void {
    this.$_loadGroup.visible = false;
    if (!GameConst.$_isFirstPacket) GameManager.$_localStorage.f_setItem(LocalStorageManager.$_load2Part, {});
    controls.$_login.f_restartGame();
  }
}

/** Returns the text "commonIV…" of the language table with this number. */
function word(key: number, ...values: unknown[]): string {
  return Manager_T.$_lang.f_getContent(`commonIV${key}`, ...values);
}
