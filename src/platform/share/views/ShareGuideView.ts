import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import type { ImageRemote_T } from '../../../framework/ui/layered/ImageRemote_T';
import { EUIView_T } from '../../../framework/ui/skin/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ObjectUtil_T } from '../../../framework/util/ObjectUtil_T';
import type { ShareGuideViewSkin } from '../skins';

const STEP = 300;
const MARGIN = 10;

/** A figure points to the page's own share menu, which the game cannot open. */
export class ShareGuideView extends skinned(EUIView_T)<typeof ShareGuideViewSkin> {
  declare $_figure: ImageRemote_T | null;
  declare private picture: number;

  constructor() {
    super();
    this.skinName = GameManager.$_path.f_getSkinName('share', 'ShareGuideViewSkin');
  }
  override f_start(): void {
    super.f_start();
    this.$_figure = null;
    this.picture = 0;
  }

  f_show(): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP_0, this);
  }
  f_hide(_flag?: boolean): boolean {
    this.f_dispose();
    return true;
  }
  f_getBackData(): null {
    return null;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_figure = Manager_T.$_component.f_createImageRemote();
    this.f_addViewChild(this.$_figure, this.$_figureLayer);
    this.showFigure();
    Manager_T.$_render.f_add(this.f_step, this, STEP);
    HtmlUtil_T.f_setHtmlH(this.$_desc, Manager_T.$_lang.f_getContent('sdkIV12'));
    this.$_descBack.height = this.$_desc.height + MARGIN;
  }
  f_step(): void {
    this.picture = 1 - this.picture;
    this.showFigure();
  }
  private showFigure(): void {
    if (this.$_figure) this.$_figure.f_url = GameManager.$_path.f_getSharePath(`share_ren_${this.picture}`);
  }

  override f_dispose(): void {
    super.f_dispose();
    Manager_T.$_render.f_remove(this.f_step, this);
    this.$_figure?.f_pool();
    this.$_figure = null;
    ObjectUtil_T.f_removeSkinProperties(this);
  }
}
