import type { PathInfo_T } from '../res/PathInfo_T';
import type { View_T } from '../ui/layered/View_T';
import { ArrayUtil_T } from '../util/ArrayUtil_T';
import { ObjectUtil_T } from '../util/ObjectUtil_T';

/** A player of one file, with what it has made of it, none before the file has loaded. */
export interface Player extends View_T {
  $_path: PathInfo_T | null;
  loaded: object | null;
}

/**
 * Idle players, the longest idle first. They keep what they have loaded, and their hold on the file with it, so the
 * pool is also a store: a player that turns to another file exchanges with an idle one that has it, or leaves its own
 * here for the next.
 */
export class PlayerPool<T extends Player> {
  $_list: T[] = [];
  /** Start-up lowers it on devices with little memory. */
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

  /** Whether the pool has a use for what the player has loaded. */
  checkNeedAdd(_player: T): boolean {
    return true;
  }

  /**
   * Gives the player the file and what was made of it, if an idle player has it. The player must not be waiting for its
   * old file any more. Without a path a player that has one counts as served.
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

  /** Leaves what the player has loaded with a new idle one, if there is room. */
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

/** Disposes a player that has been released already. */
function drop(player: Player | undefined): void {
  if (!player) return;
  player.___noLog = true;
  player.f_dispose();
}
