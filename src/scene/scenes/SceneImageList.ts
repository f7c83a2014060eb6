import { type Container, Tween } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { PoolObject } from '../../framework/PoolObject';
import { SceneImage } from './SceneImage';

/** Milliseconds of one tween that moves the camera. The next tween then continues the movement. */
const TWEEN_TIME = 60_000;

/** The pictures behind the units of a battle, or those in front of them, the farthest first. */
export class SceneImageList extends PoolObject {
  /** Loading priority of the first picture. It increases by 1 for each further one. */
  private priority = 0;
  private container: Container | null = null;
  private ids: readonly number[] = [];
  private images: SceneImage[] = [];
  private isShown = false;
  private camera = 0;
  private speed = 0;

  f_init(priority: number, parent: Container, ids: readonly number[] = []): void {
    this.priority = priority;
    this.container = parent;
    this.f_resIdList = ids;
    this.x = 0;
  }

  get parent(): Container | null {
    return this.container;
  }
  get f_resIdList(): readonly number[] {
    return this.ids;
  }
  set f_resIdList(ids: readonly number[]) {
    this.ids = ids;
    for (const image of this.images) image.f_pool();
    this.images = ids.map((id, i) => {
      const image = Manager_T.$_pool.f_create(SceneImage);
      image.$_priority = this.priority + i;
      image.f_resId = id;
      return image;
    });
    if (this.isShown) this.addImages();
    this.x = this.camera || 0;
  }
  /** Adds the pictures below all other children of the container. */
  private addImages(): void {
    for (const [i, image] of this.images.entries()) this.container?.addChildAt(image.f_layers[0], i);
  }

  f_show(): void {
    this.isShown = true;
    this.addImages();
    this.f_checkMove();
  }
  f_hide(): void {
    this.isShown = false;
    this.speed = 0;
    Tween.removeTweens(this);
    for (const image of this.images) image.f_layers[0].removeFromParent();
  }

  /**
   * Horizontal position of the camera. Each `SceneImage` shows several copies of its picture side by side. Setting `x`
   * places the copies around the camera. `BattleSceneView` scrolls the container.
   */
  get x(): number {
    return this.camera;
  }
  set x(v: number) {
    this.camera = v;
    for (const image of this.images) image.f_updateParentX(v);
  }
  /** Sets the position of the camera, but leaves the copies of the pictures where they are. */
  f_setX(x: number): void {
    this.camera = x;
  }
  f_drawSize(_width: number, _height: number): void {
    for (const image of this.images) image.f_drawSize();
  }

  /** Speed of the camera in pixels per second, positive to the left. */
  get f_moveSpeed(): number {
    return this.speed;
  }
  set f_moveSpeed(v: number) {
    if (v === this.speed) return;
    this.speed = v;
    if (!this.isShown) return;
    Tween.removeTweens(this);
    this.f_checkMove();
  }
  f_checkMove(): void {
    if (!this.speed) return;
    const x = this.camera - (this.speed * TWEEN_TIME) / 1000;
    Tween.get(this).to({ x }, TWEEN_TIME).call(this.f_checkMove, this);
  }

  override f_disposeSelf(): void {
    Tween.removeTweens(this);
    for (const image of this.images) image.f_pool();
    this.images = [];
    this.ids = [];
    this.container = null;
    this.isShown = false;
    this.camera = 0;
    this.speed = 0;
  }
}
