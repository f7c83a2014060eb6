import type { PathInfo_T } from '../res/PathInfo_T';
import type { View_T } from '../ui/layered/View_T';
import { ArrayUtil_T } from '../util/ArrayUtil_T';
import { ObjectUtil_T } from '../util/ObjectUtil_T';

/**
 * An animation player: an object that shows one animation file. `loaded` is the object that was created from the file,
 * or null until the file has loaded.
 */
export interface AnimationPlayer extends View_T {
  $_path: PathInfo_T | null;
  loaded: object | null;
}

/**
 * Pool of unused animation players, oldest first. They keep their loaded files, so the pool is also a cache. A player
 * that needs another file swaps files with an unused player that has it (`f_changePath`). If there is none, it leaves
 * its own file in the pool before it loads the new one (`f_checkAdd`).
 */
export class PlayerPool<T extends AnimationPlayer> {
  $_list: T[] = [];
  /** Reduced at start-up on devices with little memory. */
  $_MAX_NUM = 30;

  constructor(private readonly type: new () => T) {}

  f_create(): T {
    const idle = this.$_list.shift();
    idle?.f_reuse();
    return idle ?? new this.type();
  }

  f_push(player: T | null | undefined): void {
    if (!player) return;
    ObjectUtil_T.f_checkAnyE(player);
    if (!player.loaded) {
      player.f_dispose();
      return;
    }
    player.f_unuse();
    if (this.$_list.includes(player)) return;
    if (!this.checkNeedAdd(player)) {
      disposeReleased(player);
      return;
    }
    this.$_list.push(player);
    if (this.$_list.length > this.$_MAX_NUM) disposeReleased(this.$_list.shift());
  }

  /** Returns true if the player's loaded file is worth keeping. */
  checkNeedAdd(_player: T): boolean {
    return true;
  }

  /**
   * Swaps the files of `player` and of an unused player that has loaded `path`. Returns false if there is no such
   * unused player, or if `player` has no path yet. If `path` is null, only returns whether `player` has a path.
   *
   * If `player` is still loading a file, the caller must cancel that before the call.
   */
  f_changePath(player: T, path: PathInfo_T | null): boolean {
    if (!player.$_path || player.$_path === path) return false;
    if (!path) return true;
    const idle = this.$_list.findLast((p) => p.$_path === path);
    if (!idle) return false;
    [player.$_path, idle.$_path] = [idle.$_path, player.$_path];
    [player.loaded, idle.loaded] = [idle.loaded, player.loaded];
    if (!idle.loaded) {
      ArrayUtil_T.f_deleteObject(this.$_list, idle);
      idle.$_path = null;
      disposeReleased(idle);
    }
    return true;
  }

  /** Puts the player's loaded file into the pool, held by a new unused player. Returns false if there is no room. */
  f_checkAdd(player: T): boolean {
    if (this.$_list.length >= this.$_MAX_NUM || !this.checkNeedAdd(player)) return false;
    const idle = new this.type();
    idle.$_path = player.$_path;
    idle.loaded = player.loaded;
    idle.f_unuse();
    this.$_list.push(idle);
    return true;
  }
}

/** Disposes a player whose `f_unuse` has already run. */
function disposeReleased(player: AnimationPlayer | undefined): void {
  if (!player) return;
  player.___noLog = true;
  player.f_dispose();
}
