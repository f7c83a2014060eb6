import { Manager_T } from '../../../Manager_T';
import { Container_T } from '../../layered/Container_T';

/**
 * Base class of views without a skin. They cover the whole screen, but their content does not. They close when the
 * player taps beside the content.
 */
export abstract class ViewContainer extends Container_T {
  declare $_viewID: number;

  constructor(viewId: number) {
    super();
    this.$_viewID = viewId;
    const { width, height } = Manager_T.$_stage;
    this.f_setSize(width, height);
  }

  /**
   * Closes the view. `flag` is true if the player has tapped beside the content. The view can then return false to
   * stay open.
   */
  abstract f_hide(flag?: boolean): boolean;
  // biome-ignore lint/suspicious/noExplicitAny: each view takes its own arguments
  f_show(..._args: any[]): void {
    this.f_resize();
  }

  /** Call it at the end of a subclass's `f_start`. */
  f_addEvent(): void {
    Manager_T.$_stage.f_add(this.f_resize, this);
  }
  f_removeEvent(): void {
    Manager_T.$_stage.f_remove(this.f_resize, this);
  }
  f_resize(_width?: number, _height?: number): void {
    Manager_T.$_stage.f_layoutCenter(this);
    Manager_T.$_stage.f_updateScale(this);
  }
  /** Called when the player taps beside the content. */
  f_onClickModal(): void {
    Manager_T.$_view.f_hide(this.$_viewID, true, true);
  }

  override f_dispose(): void {
    super.f_dispose();
    this.f_removeEvent();
  }
}
