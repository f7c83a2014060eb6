import { GameManager } from '../../core/GameManager';
import { Manager_T } from '../../framework/Manager_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import { View_T } from '../../framework/ui/layered/View_T';
import type { SceneResCVO } from './tables';

/** The picture is shown three times: at the camera, and to its left and right. */
const COPIES = 3;

/** A picture that repeats endlessly along the battle ground. */
export class SceneImage extends View_T {
  declare $_resId: number;
  declare $_resCvo: SceneResCVO | null;
  declare $_priority: number;
  declare $_images: ImageRemote_T[];
  /** Number of picture widths between the origin and the camera, rounded down. NaN before the camera has been set. */
  declare private repetition: number;

  override f_start(): void {
    this.$_resId = 0;
    this.$_resCvo = null;
    this.$_priority = 0;
    this.$_images = [];
    this.repetition = Number.NaN;
    super.f_start();
  }
  override f_initLayer(): void {
    this.f_createLayer();
  }

  get f_resId(): number {
    return this.$_resId;
  }
  set f_resId(id: number) {
    if (id === this.$_resId) return;
    this.clear();
    this.$_resId = id;
    this.$_resCvo = GameManager.cvo.f_getScene().f_getRes(id) ?? null;
    if (this.$_resCvo) this.addImage(this.$_resCvo);
  }
  private addImage(cvo: SceneResCVO): void {
    const y = cvo.f_getPosY(Manager_T.$_stage.$_contentHeight);
    const image = Manager_T.$_component.f_createImageRemote(0, y, cvo.$_width, cvo.$_height);
    image.$_priority = this.$_priority;
    image.f_repaintNow = true;
    image.f_url = GameManager.$_path.f_getSceneRes(cvo.$_source);
    this.$_layers[0].addChild(image.f_layers[0]);
    this.$_images.push(image);
  }

  /** Call when the camera has moved to `x`. */
  f_updateParentX(x: number): void {
    const cvo = this.$_resCvo;
    if (!cvo) return;
    const repetition = Math.floor(x / cvo.$_width);
    if (repetition === this.repetition) return;
    this.repetition = repetition;
    while (this.$_images.length < COPIES) this.addImage(cvo);
    for (let i = 0; i < COPIES; i++) this.$_images[i].x = (repetition + i - 1) * cvo.$_width;
  }
  f_drawSize(): void {
    const cvo = this.$_resCvo;
    if (!cvo) return;
    const y = cvo.f_getPosY(Manager_T.$_stage.$_contentHeight);
    for (const image of this.$_images) image.y = y;
  }

  private clear(): void {
    for (const image of this.$_images) image.f_pool();
    this.$_images = [];
    this.$_resCvo = null;
    this.$_resId = 0;
    this.repetition = Number.NaN;
  }
  protected override release(): void {
    this.clear();
    super.release();
  }
}
