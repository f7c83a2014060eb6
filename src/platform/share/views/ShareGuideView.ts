import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { ImageRemote_T } from '../../../framework/ui/layered/ImageRemote_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ShareGuideViewSkin } from '../skins';

/** Milliseconds for which each of the two images of the figure is shown. */
const IMAGE_TIME = 300;
const MARGIN = 10;

/** A figure that points to the share menu of the page, which the game cannot open itself. */
export class ShareGuideView extends skinned(ScreenView, ShareGuideViewSkin) {
  declare $_figure: ImageRemote_T;
  declare private imageIndex: number;

  /** Taps on the figure also close the view. */
  protected override get blocksTouches(): boolean {
    return false;
  }
  /** Not centred, because the menu is in the corner of the page. */
  override f_resize(): void {}

  override f_configUI(): void {
    super.f_configUI();
    this.$_figure = this.own(Manager_T.$_component.f_createImageRemote());
    this.f_addViewChild(this.$_figure, this.$_figureLayer);
    this.showFigure(0);
    Manager_T.$_render.f_add(this.f_step, this, IMAGE_TIME);
    HtmlUtil_T.f_setHtmlH(this.$_desc, word('sdkIV12'));
    this.$_descBack.height = this.$_desc.height + MARGIN;
  }
  f_step(): void {
    this.showFigure(1 - this.imageIndex);
  }
  private showFigure(imageIndex: number): void {
    this.imageIndex = imageIndex;
    this.$_figure.f_url = GameManager.$_path.f_getSharePath(`share_ren_${imageIndex}`);
  }

  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.f_step, this);
    super.f_dispose();
  }
}
