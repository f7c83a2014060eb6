import { Manager_T } from '../../framework/Manager_T';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';

/** Base class of the dialogs that the settings screen opens. Each has its own place on the screen. */
export abstract class ConfigDialog extends ScreenView {
  override f_start(): void {
    super.f_start();
    this.touchEnabled = true;
  }
  /** Moves the dialog to its place. */
  protected abstract f_layout(screenHeight: number): void;

  override f_show(): void {
    super.f_show();
    this.f_layout(Manager_T.$_stage.height);
    Manager_T.$_stage.f_updateScale(this);
  }
  /** The dialog keeps its place when the size of the stage changes, for example because a keyboard opens. */
  override f_resize(): void {}
}
