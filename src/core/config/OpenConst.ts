import { entryOf } from '../registry/views';

export class OpenConst {
  /** The unlock rule of a view, 0 for one without. */
  static f_getOpenIdByViewId(view: number): number {
    return entryOf(view)?.rule ?? 0;
  }
}
