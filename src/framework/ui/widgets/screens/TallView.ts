import type { DisplayObject } from '../../../../engine';
import { Manager_T } from '../../../Manager_T';
import { coverScreen } from './coverScreen';
import { LastingView } from './LastingView';

/** A lasting screen that is as high as the stage. Its skin names the background, which covers everything. */
export class TallView extends LastingView {
  declare $_backLayer: DisplayObject;

  override f_resize(): void {
    this.height = Manager_T.$_stage.height;
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }
}
