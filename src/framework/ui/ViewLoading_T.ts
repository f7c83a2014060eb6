/*
 * Shows a rotating image in the middle of the screen and provides the two spinner functions that
 * the progress display also uses. `f_show` positions the layer, displays it and registers the
 * resize and render callbacks; `f_hide` undoes the registrations and removes the layer. The image
 * itself is created once, in `f_start`, and kept between uses.
 */
import type { Container } from '../../engine';
import { Manager_T } from '../Manager_T';
import { LibConst_T } from '../Model_T';
import { LayerSubIndex_T } from './LayerSubIndex_T';
import type { Image_T } from './layered/Image_T';
import { View_T } from './layered/View_T';

const WIDTH = 109;
const HEIGHT = 117;
/** Degrees per second. */
const SPEED = 400;

/** Creates the image that rotates while the player waits. */
export function createSpinner(): Image_T {
  const image = Manager_T.$_component.f_createImage(LibConst_T.$_LOADING_TEXTURE_NAME, 0, 0, WIDTH, HEIGHT);
  // With the anchor at half the size, (54.5, 58.5), the image turns about its own center and that
  // center lies on the origin of the layer.
  image.anchorX = WIDTH / 2;
  image.anchorY = HEIGHT / 2;
  return image;
}

/** Rotates the spinner by the angle for `elapsed` milliseconds. */
export function turnSpinner(image: Image_T, elapsed: number): void {
  // For example, 16 ms add 6.4 degrees.
  const rotation = image.rotation + (SPEED * elapsed) / 1000;
  // NaN would survive every later addition and stop the rotation for good, so the angle restarts
  // at 0. The remainder keeps the number small.
  image.rotation = Number.isNaN(rotation) ? 0 : rotation % 360;
}

/** Spinner in the middle of the screen, shown while the client waits for the server. */
export class ViewLoading_T extends View_T {
  private static instance: ViewLoading_T | null = null;
  static f_getInstance(): ViewLoading_T {
    ViewLoading_T.instance ??= new ViewLoading_T();
    return ViewLoading_T.instance;
  }

  declare $_layer: Container;
  declare $_image: Image_T;

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.$_image = createSpinner();
    this.$_layer.addChild(this.$_image.f_layers[0]);
  }

  f_show(): void {
    const { width, height } = Manager_T.$_stage;
    // Sets the position from the current size before the layer is displayed; the callback
    // registered below handles later changes.
    this.f_resize(width, height);
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_LOADING, this.$_layer);
    Manager_T.$_stage.f_add(this.f_resize, this);
    Manager_T.$_render.f_add(this.f_render, this);
  }
  f_hide(): void {
    Manager_T.$_stage.f_remove(this.f_resize, this);
    Manager_T.$_render.f_remove(this.f_render, this);
    this.$_layer.removeFromParent();
  }
  f_render(elapsed: number): void {
    turnSpinner(this.$_image, elapsed);
  }
  f_resize(width: number, height: number): void {
    this.f_move(width / 2, height / 2);
  }
}
