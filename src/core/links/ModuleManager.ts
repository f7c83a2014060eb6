import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { KeysObject } from '../../framework/util/KeysObject';
import type { MessageFlag } from '../config/ConditionConst';
import { OpenConst } from '../config/OpenConst';
import { GameManager } from '../GameManager';
import { models } from '../registry/models';
import { entryOf, sceneOf } from '../registry/views';
import { FloatMsg } from '../ui/FloatMsg';
import { ViewId } from '../ViewId';

/** Decides whether a view may open now, by its unlock rule or by the `gate` of its entry. */
export class ModuleManager {
  /** The parts of the home screen that each view hides, as `HideConst` bits by view id. */
  readonly $_hideBitObj = new KeysObject<number, number>();
  // Not used by the client
  readonly $_checkUpdScene = new KeysObject<number, number>();
  readonly $_showViewIds = new KeysObject<number, number>();
  readonly $_hideViewIds = new KeysObject<number, number>();

  f_addHide(view: number, ...bits: number[]): void {
    this.$_hideBitObj.f_put(
      view,
      bits.reduce((all, bit) => all | bit, 0),
    );
  }

  /**
   * Returns true if the view may open. Otherwise tells the player why not, or opens something else instead. If `view`
   * is the id of a scene, switches to the scene and returns false.
   */
  f_openCheck(view: number): boolean {
    const scene = sceneOf(view);
    if (scene) {
      scene.enter();
      return false;
    }
    const answer = entryOf(view)?.gate?.() ?? this.f_isOpen(view, true);
    if (typeof answer !== 'string') return answer;
    FloatMsg.f_show(answer);
    return false;
  }

  /** Checks the unlock rule of the view. Views without a rule are always open. */
  f_isOpen(view: number, flag: MessageFlag = false): boolean {
    const id = OpenConst.f_getOpenIdByViewId(view);
    return !id || (GameManager.cvo.f_getOpen().f_getCVO(id)?.f_isOpen(flag) ?? true);
  }

  // Checks of single views

  f_openMainView(): boolean {
    return this.f_openCheck(ViewId.CITY_SCENE);
  }
  f_openYewaiView(): boolean {
    return this.f_openCheck(ViewId.FIELD_SCENE);
  }
  f_openHookView(): boolean {
    return this.f_openCheck(ViewId.IDLE_SCENE);
  }
  f_openTowerView(): boolean {
    return this.f_openCheck(ViewId.TOWER);
  }
  f_openMolongView(): boolean {
    return this.f_openCheck(ViewId.MOLONG);
  }
  f_openQXDL(): boolean {
    return this.f_openCheck(ViewId.DI_LAO);
  }
  f_openSevenTar(): boolean {
    return this.f_openCheck(ViewId.NEW_SEVEN_TARGET);
  }

  /** Files that must be loaded before the view opens, in addition to its skin. */
  f_preloadPaths(view: number): PathInfo_T[] | undefined {
    return entryOf(view)?.preload?.(GameManager.$_path);
  }

  /** Called when a view has opened or closed. */
  f_onViewShow(view: number, opened: boolean): void {
    if (GameManager.$_config.f_isTrace) {
      const { $_view, $_log } = Manager_T;
      const event = `${opened ? '打开' : '关闭'}界面, view_id:${view}, class: ${$_view.f_getViewClsName(view)}`;
      $_log.f_trace(LogType_T.$_INFO, `------ 已${event}, viewLevel:${$_view.f_getViewLevelName(view)}`);
    }
    const scene = models.find('f_getScene');
    // There is no scene yet on the login screen.
    if (!scene) return;
    scene.f_doDelayCheckScene();
    if (opened) return;
    if (entryOf(view)?.closesBottom) models.f_getGame().$_home?.f_bottom?.f_closePanel();
    models.f_getGuide().f_checkShowMxGuide(false);
    scene.f_backToSceneDisevent();
    scene.f_backToSceneDisevent2();
  }
}
