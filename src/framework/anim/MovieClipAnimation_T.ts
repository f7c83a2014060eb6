/*
 * Setting `f_path` requests a sheet from the loader; when it arrives, the matching clip is built
 * and added to the layer. Loading and entering the stage can happen in either order, and whichever
 * comes second starts the clip. `$_playTimes` carries the number of plays between these steps.
 */
import { type Clip, type Container, EventType } from '../../engine';
import { type CallBack, type CallBackInfo_T, replaceCallback } from '../CallBackInfo_T';
import { Manager_T } from '../Manager_T';
import type { MovieClipLoader_T } from '../res/MovieClipLoader_T';
import type { PathInfo_T } from '../res/PathInfo_T';
import { ResourceGCType_T } from '../res/ResourceGCType_T';
import { Component_T } from '../ui/layered/Component_T';
import { clearParts } from '../ui/layered/View_T';

const EXTENSION = '_mc.json';

/** Loads a sheet of clips and plays the one with the same name as the file: "glow" for `glow_mc.json`. */
export class MovieClipAnimation_T extends Component_T {
  declare $_layer: Container;
  declare $_path: PathInfo_T | null;
  declare $_clip: Clip | null;
  /** Number of plays, 0 for unlimited. */
  declare $_playTimes: number;
  declare $_playComplete: CallBackInfo_T | null;

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
  }
  override f_start(): void {
    this.$_path = null;
    this.$_clip = null;
    this.$_playTimes = 0;
    this.$_playComplete = null;
    super.f_start();
  }

  set f_path(path: PathInfo_T | null) {
    if (path === this.$_path) return;
    // Must run before `$_path` changes, because it passes the old path to the loader.
    this.f_clear();
    this.$_path = path;
    if (path) Manager_T.$_loader.f_load(path, this.f_complete, this, ResourceGCType_T.$_ANIMATION);
  }
  f_complete(loader: MovieClipLoader_T): void {
    const key = this.$_path?.$_key ?? '';
    // For a key "a/glow_mc.json", this cuts off "a/" and the last 8 characters, leaving "glow".
    // Without a slash, the name starts at index 0.
    const clip = loader.$_data?.build(key.slice(key.lastIndexOf('/') + 1, -EXTENSION.length));
    if (!clip) return;
    clip.on(EventType.COMPLETE, this.f___playComplete, this);
    this.$_clip = this.$_layer.addChild(clip);
    if (this.$_layer.stage) this.f_play(this.$_playTimes);
  }

  override f_addToStage(): void {
    this.f_play(this.$_playTimes);
  }
  override f_removeFromStage(): void {
    this.f_stop();
  }
  f_play(times = 0): void {
    // Stored even if there is no clip yet: after `f_play(3)`, a clip that loads later on the stage
    // is played 3 times.
    this.$_playTimes = times;
    this.$_clip?.play(times);
  }
  /**
   * Keeps `$_playTimes`, so returning to the stage plays the clip with the same count.
   */
  f_stop(): void {
    this.$_clip?.stop();
  }
  /** Sets a callback for when the clip has been played the given number of times. */
  f_playComplete(fun: CallBack | null, target?: unknown): void {
    this.$_playComplete = replaceCallback(this.$_playComplete, fun, target);
  }
  f___playComplete(): void {
    this.$_playComplete?.f_runCallBack();
  }

  /**
   * Can be called repeatedly, since path and clip are null afterwards.
   */
  f_clear(): void {
    if (this.$_path) Manager_T.$_loader.f_remove(this.$_path, this.f_complete, this);
    this.$_path = null;
    this.$_clip?.stop();
    this.$_clip?.offAll(this);
    this.$_clip?.removeFromParent();
    this.$_clip = null;
  }
  protected override release(): void {
    this.f_clear();
    this.f_playComplete(null);
    clearParts(this, '$_layer');
    super.release();
  }
}
