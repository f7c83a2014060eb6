import type { Container } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { BaseLoader_T } from '../../framework/res/BaseLoader_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import type { ButtonImage_T } from '../../framework/ui/layered/ButtonImage_T';
import { Container_T } from '../../framework/ui/layered/Container_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { models } from '../registry/models';

const TITLE_Y = 46;
const TITLE_WIDTH = 297;
/** Distance from the top of the close button to the top of the background. */
const BACK_Y = 20;
/** Distance from the left edge of the close button to the right edge of the background. */
const CLOSE_RIGHT = 40;

/** A framed tip with a close button and an optional title. Its owner sets its position. */
export class BaseTip2 extends Container_T {
  declare $_isPool: boolean;
  declare $_back: Image_T;
  declare $_closeBtn: ButtonImage_T;
  declare $_titleBack2: Image_T | null;
  declare $_title: Image_T | null;
  declare $_tipCommonLayer: Container;
  declare $_tipUILayer: Container;
  declare $_tipTxtLayer: Container;
  declare $_tipCommonLayer1: Container;
  declare $_viewID: number | null;
  /** Position that the owner has set. On small screens the tip is scaled, which moves it slightly. */
  declare private place: readonly [x: number, y: number];

  constructor() {
    super();
    this.f_addEvent();
    this.f_invalidate(InvalidationType_T.$_SIZE);
  }

  override f_initLayer(): void {
    this.$_tipCommonLayer = this.f_createLayer();
    this.$_tipCommonLayer.touchEnabled = true;
    this.$_tipUILayer = this.f_createLayer();
    this.$_tipTxtLayer = this.f_createLayer();
    this.$_tipCommonLayer1 = this.f_createLayer();
    for (const layer of this.f_layers) layer.touchChildren = true;
  }
  override f_start(): void {
    super.f_start();
    this.$_isPool = false;
    this.$_width = 464;
    this.$_height = 300;
    this.$_titleBack2 = null;
    this.$_title = null;
    this.$_viewID = null;
    this.place = [0, 0];
    const { $_component } = Manager_T;
    this.$_back = $_component.f_createImage(Pic.DIALOG, 0, BACK_Y);
    this.f_addChild(this.$_back, this.$_tipCommonLayer);
    this.$_closeBtn = $_component.f_createButtonImage(Pic.CLOSE, 65, 65, 390, 0);
    this.f_addChild(this.$_closeBtn, this.$_tipCommonLayer1);
  }

  /** Name of the image with the title. It can be set only once. */
  set f_title(picture: string) {
    if (this.$_title) return;
    const { $_component } = Manager_T;
    const x = (this.$_width - TITLE_WIDTH) >> 1;
    this.$_titleBack2 = $_component.f_createImage(Pic.SHADE, x, TITLE_Y, TITLE_WIDTH, 37);
    this.$_title = $_component.f_createImage(null, x, TITLE_Y);
    // Both images are on the same layer. If the title were on a lower one, `$_titleBack2` would cover it.
    this.f_addChild(this.$_titleBack2, this.$_tipCommonLayer1);
    this.f_addChild(this.$_title, this.$_tipCommonLayer1);
    this.$_title.f_setCompleteFun(this.f___complete, this);
    this.$_title.source = picture;
  }
  f___complete(_loader: BaseLoader_T, title: Image_T): void {
    if (this.$_titleBack2) title.x = this.$_titleBack2.x + ((TITLE_WIDTH - title.width) >> 1);
  }

  f_addEvent(): void {
    Manager_T.$_stage.f_add(this.f___resize, this);
    this.$_closeBtn.f_click(this.f___$click, this);
  }
  f_removeEvent(): void {
    Manager_T.$_stage.f_remove(this.f___resize, this);
  }
  f___$click(): void {
    Manager_T.$_tip.f_hide();
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_SIZE)) this.f_drawSize();
  }
  f_drawSize(): void {
    this.$_back.f_setSize(this.$_width, this.$_height - BACK_Y);
    this.$_closeBtn.x = this.$_width - CLOSE_RIGHT;
  }

  f_show(): void {
    for (const layer of this.f_layers) Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP, layer);
    this.f___resize();
  }
  f_hide(): void {
    this.f_dispose();
  }
  f_setData(..._data: unknown[]): void {}

  override f_move(x: number, y: number): void {
    this.place = [x, y];
    super.f_move(x, y);
  }
  f___resize(_width?: number, _height?: number): void {
    super.f_move(...this.place);
    Manager_T.$_stage.f_updateScale(this);
    models.f_getGuide().f_afterResize(this);
  }

  override f_dispose(): void {
    this.f_removeEvent();
    this.$_viewID = null;
    clearParts(this, '$_back', '$_closeBtn', '$_titleBack2', '$_title');
    clearParts(this, '$_tipCommonLayer', '$_tipUILayer', '$_tipTxtLayer', '$_tipCommonLayer1');
    super.f_dispose();
  }
}
