import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { GameConst } from '../config/GameConst';
import type { PathManager, Pictures } from './PathManager';

/**
 * Creates the `preload` function of a view from two lists of files: `fast` for the fast mode (`GameConst.$_isMobilWeb`)
 * and `full` for the normal mode. Names ending with ".sheet" are texture sheets, and names without an ending are
 * effects. All others are images; `art` is the method of `PathManager` that returns their paths.
 */
export const files =
  (art: keyof Pictures<PathInfo_T>, fast: string, full: string) =>
  (path: PathManager): PathInfo_T[] =>
    (GameConst.$_isMobilWeb ? fast : full).split(/\s+/).map((file) => {
      const [name, type] = file.split('.');
      if (!type) return path.f_getEffectPath(name);
      return type === 'sheet' ? path.f_getBigTexturePath(name) : path[art](name, type);
    });
