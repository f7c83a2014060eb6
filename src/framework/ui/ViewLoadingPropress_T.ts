/*
 * Shows a spinner and a percentage while a batch of files loads. One shared instance puts two
 * containers on the loading layer: a touch-blocking rectangle and, above it, the spinner with its
 * text. `f_show` registers `f_resize` and `f_render`, and `f_hide` removes both again, so nothing
 * runs while the display is closed. Progress is read from the batch loader on each render call.
 */
import { type Container, getTimer, Shape } from '../../engine';
import { Manager_T } from '../Manager_T';
import type { BatchLoader_T } from '../res/BatchLoader_T';
import { GraphicsUtil_T } from '../util/GraphicsUtil_T';
import { MathUtil_T } from '../util/MathUtil_T';
import { LayerSubIndex_T } from './LayerSubIndex_T';
import type { Image_T } from './layered/Image_T';
import type { Text_T } from './layered/Text_T';
import { View_T } from './layered/View_T';
import { createSpinner, turnSpinner } from './ViewLoading_T';
import { GameColor } from './widgets/looks/GameColor';

/** Maximum time in milliseconds for which the spinner is visible. Loading continues after that. */
const MAX_TIME = 10_000;
const WIDTH = 720;
const HEIGHT = 1280;

/** Spinner with the loading progress in percent. An invisible layer behind it blocks touches on the rest of the screen. */
export class ViewLoadingPropress_T extends View_T {
  private static instance: ViewLoadingPropress_T | null = null;
  static f_getInstance(): ViewLoadingPropress_T {
    ViewLoadingPropress_T.instance ??= new ViewLoadingPropress_T();
    return ViewLoadingPropress_T.instance;
  }

  /**
   * `declare` emits no field, so these lines cannot reset a value that was assigned during the
   * base constructor. `f_show` uses the shapes right after construction, so `f_initLayer` and
   * `f_start` must have run by then.
   */
  declare $_bglayer: Container;
  declare $_bgShape: Shape;
  declare $_layer: Container;
  declare $_image: Image_T;
  declare $_propressTxt: Text_T;
  declare $_batchLoader: BatchLoader_T | null;
  declare $_startTime: number;
  declare $_isOpen: boolean;

  override f_initLayer(): void {
    this.$_bglayer = this.f_createLayer();
    this.$_layer = this.f_createLayer();
    this.touchEnabled = true;
    this.touchChildren = true;
  }

  override f_start(): void {
    super.f_start();
    this.$_batchLoader = null;
    this.$_startTime = 0;
    this.$_isOpen = false;
    this.$_bgShape = new Shape();
    this.$_bgShape.touchEnabled = true;
    GraphicsUtil_T.f_drawRect(this.$_bgShape.graphics, 0, 0, WIDTH, HEIGHT, 0, 0);
    this.$_bglayer.addChild(this.$_bgShape);
    this.$_image = createSpinner();
    this.$_layer.addChild(this.$_image.f_layers[0]);
    // The box of 80 by 40 starts at (-40, -20), which centers it on the origin of the layer.
    // `f_resize` puts that origin in the middle of the screen.
    this.$_propressTxt = Manager_T.$_component.f_createText(-40, -20, 80, 40, GameColor.$_WHITE, 18);
    this.$_layer.addChild(this.$_propressTxt.f_layers[0]);
  }

  /**
   * If the display is already open, it switches to the new loader and the time limit starts again.
   */
  f_show(loader: BatchLoader_T): void {
    this.$_startTime = getTimer();
    this.$_batchLoader = loader;
    // The background has to be added first; otherwise it would lie above the spinner.
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_LOADING, this.$_bglayer);
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_LOADING, this.$_layer);
    this.f_resize();
    Manager_T.$_stage.f_add(this.f_resize, this);
    Manager_T.$_render.f_add(this.f_render, this);
    this.$_isOpen = true;
  }

  f_hide(): void {
    this.$_batchLoader = null;
    Manager_T.$_stage.f_remove(this.f_resize, this);
    Manager_T.$_render.f_remove(this.f_render, this);
    this.$_bglayer.removeFromParent();
    this.$_layer.removeFromParent();
    this.$_isOpen = false;
  }

  f_render(elapsed: number): void {
    turnSpinner(this.$_image, elapsed);
    // Without a loader or progress data, both numbers are 0. The check for a total above 0 then
    // avoids a division by zero and shows "0%". With 1 of 4 files loaded, the value passed on is
    // 25.
    const [loaded, total] = this.$_batchLoader?.f_persent ?? [0, 0];
    this.$_propressTxt.f_text = total > 0 ? `${MathUtil_T.f_fixNumber((loaded / total) * 100)}%` : '0%';
    // This closes only the display. The loader is not stopped.
    if (getTimer() - this.$_startTime > MAX_TIME) this.f_hide();
  }

  f_resize(): void {
    // A stage size of 0 falls back to 720 by 1280.
    const width = Manager_T.$_stage.width || WIDTH;
    const height = Manager_T.$_stage.height || HEIGHT;
    GraphicsUtil_T.f_drawRect(this.$_bgShape.graphics, 0, 0, width, height, 0, 0);
    this.$_layer.x = width / 2;
    this.$_layer.y = height / 2;
  }
}
