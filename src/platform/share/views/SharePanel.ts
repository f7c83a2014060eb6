import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';

/** Empty panel, reserved for further share functions. */
export class SharePanel extends EUIView_T {
  f_show(): void {
    if (!this.parent) Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, this);
  }
  f_hide(keep?: boolean): boolean {
    if (!keep) this.f_dispose();
    return !keep;
  }
  f_getBackData(): null {
    return null;
  }
}
