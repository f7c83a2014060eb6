import type { DisplayObject } from '../../../../engine';
import { coverScreen } from './coverScreen';
import { PersistentView } from './PersistentView';

/**
 * Full screen, with a skin of 720 × 1280 units. A tap outside does not close it. The skin must have a part
 * `$_backLayer`, the background, which covers the whole stage even if the screen has been scaled down.
 */
export class FullHeightView extends PersistentView {
  declare $_backLayer: DisplayObject;

  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }
}
