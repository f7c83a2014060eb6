import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { EUIView_T } from '../../framework/ui/skin/EUIView_T';
import { ObjectUtil_T } from '../../framework/util/ObjectUtil_T';

/** What the dialogs of the settings screen have in common. Each keeps the place that it opens in. */
export abstract class ConfigDialog extends EUIView_T {
  override f_start(): void {
    super.f_start();
    this.touchEnabled = true;
    this.touchChildren = true;
  }
  protected abstract f_layout(screenHeight: number): void;

  f_show(): void {
    if (!this.stage) Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_ALERT, this);
    this.f_layout(Manager_T.$_stage.height);
    Manager_T.$_stage.f_updateScale(this);
  }
  f_hide(): boolean {
    this.f_dispose();
    return true;
  }
  f_getBackData(): null {
    return null;
  }

  override f_dispose(): void {
    super.f_dispose();
    ObjectUtil_T.f_removeSkinProperties(this);
  }
}
