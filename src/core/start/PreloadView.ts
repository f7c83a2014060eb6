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
import { PreloadViewSkin } from './skins';

/** One request to load; a later one takes its place. */
interface Load {
  left: number;
  failed: boolean;
}

/** A short wait shows no bar. */
const SHORT = 300;

/**
 * Covers the screen while the art of what comes next is loading, until it is closed. Before the game and before a
 * guided battle it hides what is being built behind it; before other battles the player still sees where he comes from.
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
    this.showShare(0);
  }
  private showShare(part: number): void {
    this.$_bar.width = this.$_track.width * part;
    this.$_text.text = `${Config.language_load} ${Math.floor(100 * part)}%`;
  }
  /** Over the place that the player still sees it lies in the middle, where it covers no buttons. */
  override f_resize(): void {
    const room = Manager_T.$_stage.$_contentHeight - this.$_foot.height;
    this.$_foot.y = this.$_cover.visible ? room : room / 2;
  }

  override f_show(...[done, failed, target, first, second, guided, limit = 0]: PreloadArguments): void {
    const hides = guided || limit > 0;
    this.$_cover.visible = hides;
    this.$_picture.visible = hides;
    this.$_plate.visible = !hides;
    if (hides && !this.$_back) {
      this.$_back = this.own(Manager_T.$_component.f_createImageRemote());
      this.$_back.$_priority = ResPriorityType_T.$_MAX;
      this.$_back.f_url = GameManager.$_path.f_getGameBg();
      // It is asked for first: on a slow line there would be minutes of darkness.
      this.$_back.f_repaint();
      this.f_addViewChild(this.$_back, this.$_picture);
    }
    this.$_foot.visible = false;
    Tween.removeTweens(this.$_foot);
    Tween.get(this.$_foot).wait(SHORT).set({ visible: true });
    super.f_show();
    this.f_resize();

    const load: Load = { left: first.length + second.length, failed: false };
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
      if (this.$_load === load) this.showShare(1 - load.left / count);
      if (!load.left) finish();
    };
    // What must be there may not fail for want of a line; what the server does not have keeps nobody out. What may
    // follow can also come later.
    const miss = (file: BaseLoader_T): void => {
      if (!file.$_isAnswered) load.failed = true;
      settle();
    };
    // A slow line needs longer. While anything comes, nobody is sent back.
    let bytes = 0;
    const lookAgain = (): void => {
      const before = bytes;
      bytes = loadedBytes([...first, ...second]);
      if (bytes > before) Tween.get(load).wait(limit).call(lookAgain);
      else {
        load.failed = true;
        finish();
      }
    };
    this.showShare(0);
    if (limit) Tween.get(load).wait(limit).call(lookAgain);
    if (!count) finish();
    this.request(first, ResPriorityType_T.$_LOAD_LEVEL6, settle, miss);
    this.request(second, ResPriorityType_T.$_LOAD_LEVEL1, settle, settle);
  }
  private request(paths: readonly PathInfo_T[], priority: number, done: () => void, failed: LoadFun): void {
    if (!paths.length) return;
    Manager_T.$_loader.f_loadBatch(paths, ResourceGCType_T.$_COMMON, priority, null, null, done, this, failed, this);
  }

  /** All screens close on the way into a battle. What loads for it would never be entered without this one. */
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
