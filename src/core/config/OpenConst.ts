import { entryOf } from '../registry/views';

export class OpenConst {
  /** Returns the id of the view's unlock rule (`OpenCVO`), or 0 if it has none. */
  static f_getOpenIdByViewId(view: number): number {
    return entryOf(view)?.rule ?? 0;
  }
}
