import type { DisplayObject } from '../../../../engine';
import { coverScreen } from './coverScreen';
import { LastingView } from './LastingView';

/** A lasting screen over the whole stage. Its skin names the background, which covers that also where it has shrunk. */
export class TallView extends LastingView {
  declare $_backLayer: DisplayObject;

  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }
}
