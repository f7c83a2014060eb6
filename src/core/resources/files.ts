import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { GameConst } from '../config/GameConst';
import type { PathManager, Pictures } from './PathManager';

/**
 * For the `preload` of a screen: files that it needs in the fast mode and otherwise. Pictures lie with the feature's art,
 * ".sheet" is a sheet of big pictures, and names without an ending are effects.
 */
export const files =
  (art: keyof Pictures<PathInfo_T>, fast: string, full: string) =>
  (path: PathManager): PathInfo_T[] =>
    (GameConst.$_isMobilWeb ? fast : full).split(/\s+/).map((file) => {
      const [name, type] = file.split('.');
      if (!type) return path.f_getEffectPath(name);
      return type === 'sheet' ? path.f_getBigTexturePath(name) : path[art](name, type);
    });
