import type { PathInfo_T } from '../res/PathInfo_T';
import type { View_T } from '../ui/layered/View_T';
import { ArrayUtil_T } from '../util/ArrayUtil_T';
import { ObjectUtil_T } from '../util/ObjectUtil_T';

/** Plays one file. `loaded` is the object created from the file, or null until it has loaded. */
export interface Player extends View_T {
  $_path: PathInfo_T | null;
  loaded: object | null;
}

/**
 * Pool of unused players, oldest first. They keep their loaded file, so the pool is also a cache: a player that needs another
 * file swaps with an unused player that has it, or leaves its own file here for later.
 */
export class PlayerPool<T extends Player> {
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
      drop(player);
      return;
    }
    this.$_list.push(player);
    if (this.$_list.length > this.$_MAX_NUM) drop(this.$_list.shift());
  }

  /** Returns true if the player's loaded file is worth keeping. */
  checkNeedAdd(_player: T): boolean {
    return true;
  }

  /**
   * Gives the player a file that an unused player has loaded. Call it only after the player has stopped waiting for its
   * previous file. Returns false if no unused player has the file. With a null path, returns true if the player has a file.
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
      drop(idle);
    }
    return true;
  }

  /** Stores the player's loaded file in the pool, if there is room. */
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

/** Disposes a player that has already been released. */
function drop(player: Player | undefined): void {
  if (!player) return;
  player.___noLog = true;
  player.f_dispose();
}
