import { skinned, Tween } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import type { BaseLoader_T, LoadFun } from '../../framework/res/BaseLoader_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { ResourceGCType_T } from '../../framework/res/ResourceGCType_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { GameManager } from '../GameManager';
import type { PreloadArguments } from '../resources/PreloadManager';
import { LOADING } from './PreloadPanel';
import { PreloadViewSkin } from './skins';

/** One request to load files. A later request replaces it. */
interface Load {
  /** Number of files that are still loading. */
  left: number;
  failed: boolean;
}

/** If loading takes less than this many milliseconds, no progress bar is shown. */
const BAR_DELAY = 300;

/**
 * Shows the progress while files for the next scene are loading. A picture hides the current scene when the player
 * enters the game and before the first battles of a new role. Before later battles, the scene stays visible.
 */
export class PreloadView extends skinned(ScreenView, PreloadViewSkin) {
  $_load: Load | null = null;
  $_back: ImageRemote_T | null = null;

  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_LOADING;
  }

  override f_start(): void {
    super.f_start();
    this.touchEnabled = true;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.showRatio(0);
  }
  private showRatio(ratio: number): void {
    this.$_bar.width = this.$_track.width * ratio;
    this.$_text.text = `${Config.language_load || LOADING} ${Math.floor(100 * ratio)}%`;
  }
  /** If the current scene is visible, the bar is in the middle, where it covers no buttons. */
  override f_resize(): void {
    const bottom = Manager_T.$_stage.$_contentHeight - this.$_foot.height;
    this.$_foot.y = this.$_cover.visible ? bottom : bottom / 2;
  }

  override f_show(...[done, failed, target, required, optional, hides, limit = 0]: PreloadArguments): void {
    // There is a time limit only when the player enters the game. At that time, the scene is still empty.
    const hidesScene = hides || limit > 0;
    this.$_cover.visible = hidesScene;
    this.$_picture.visible = hidesScene;
    this.$_plate.visible = !hidesScene;
    if (hidesScene && !this.$_back) {
      this.$_back = this.own(Manager_T.$_component.f_createImageRemote());
      this.$_back.$_priority = ResPriorityType_T.$_MAX;
      this.$_back.f_url = GameManager.$_path.f_getGameBg();
      // Request it before the other files. Otherwise a slow connection would show a dark screen for minutes.
      this.$_back.f_repaint();
      this.f_addViewChild(this.$_back, this.$_picture);
    }
    this.$_foot.visible = false;
    Tween.removeTweens(this.$_foot);
    Tween.get(this.$_foot).wait(BAR_DELAY).set({ visible: true });
    super.f_show();
    this.f_resize();

    const load: Load = { left: required.length + optional.length, failed: false };
    this.$_load = load;
    const count = load.left;
    const finish = (): void => {
      if (this.$_load !== load) return;
      this.$_load = null;
      Tween.removeTweens(load);
      (load.failed ? failed : done).call(target);
    };
    const settle = (): void => {
      load.left--;
      if (this.$_load === load) this.showRatio(1 - load.left / count);
      if (!load.left) finish();
    };
    // The request fails if a required file could not be loaded because of the connection. It does not fail because of
    // an optional file or a file that the server does not have.
    const requiredFailed = (file: BaseLoader_T): void => {
      if (!file.$_isAnswered) load.failed = true;
      settle();
    };
    // The time limit is extended as long as data arrives.
    let bytes = 0;
    const checkProgress = (): void => {
      const before = bytes;
      bytes = loadedBytes([...required, ...optional]);
      if (bytes > before) Tween.get(load).wait(limit).call(checkProgress);
      else {
        load.failed = true;
        finish();
      }
    };
    this.showRatio(0);
    if (limit) Tween.get(load).wait(limit).call(checkProgress);
    if (!count) finish();
    this.request(required, ResPriorityType_T.$_LOAD_LEVEL6, settle, requiredFailed);
    this.request(optional, ResPriorityType_T.$_LOAD_LEVEL1, settle, settle);
  }
  private request(paths: readonly PathInfo_T[], priority: number, done: () => void, failed: LoadFun): void {
    if (!paths.length) return;
    Manager_T.$_loader.f_loadBatch(paths, ResourceGCType_T.$_COMMON, priority, null, null, done, this, failed, this);
  }

  /**
   * All views close before a battle. This one must stay open until the files for the battle have loaded, because it
   * then starts the battle.
   */
  override f_hide(flag = false): boolean {
    return !GameManager.$_preload.$_succeeFun && super.f_hide(flag);
  }

  override f_dispose(): void {
    if (this.$_load) Tween.removeTweens(this.$_load);
    this.$_load = null;
    Tween.removeTweens(this.$_foot);
    super.f_dispose();
  }
}

function loadedBytes(paths: readonly PathInfo_T[]): number {
  return paths.reduce((sum, path) => sum + (Manager_T.$_loader.f_getLoaderByPath(path)?.f_loadpersent[0] ?? 0), 0);
}
