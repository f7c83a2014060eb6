import type { DisplayObject } from '../../../../engine';
import { coverScreen } from './coverScreen';
import { PersistentView } from './PersistentView';

/**
 * Screen as high as the stage that is not closed by a tap outside. `$_backLayer` of its skin is the background. It covers the
 * whole stage, even if the screen has been scaled down.
 */
export class FullHeightView extends PersistentView {
  declare $_backLayer: DisplayObject;

  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }
}
