import type { Container } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { PoolObject } from '../../framework/PoolObject';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import { MapImage } from './MapImage';
import type { SceneCVO } from './tables';

/** The layers of a map, the farthest first. */
export class MapImageList extends PoolObject {
  private parent: Container | null = null;
  private images: MapImage[] = [];
  private ids: readonly number[] = [];
  private isShown = false;
  private scrollX = 0;

  f_init(parent: Container): void {
    this.parent = parent;
  }

  /** Shows the pictures of a scene. Each layer keeps its old picture until the new one has loaded. */
  f_update(scene: SceneCVO): void {
    this.ids = scene.$_farResArr;
    for (const image of this.images.splice(this.ids.length)) image.f_pool();
    for (const [i, id] of this.ids.entries()) {
      const image = this.images[i] ?? this.add();
      image.f_setResId(id, ResPriorityType_T.$_LOAD_FAR_SCENE_START + i);
    }
  }
  private add(): MapImage {
    const image = Manager_T.$_pool.f_create(MapImage);
    this.images.push(image);
    if (this.isShown) this.addToParent(image, this.images.length - 1);
    return image;
  }
  /** Adds a layer to the parent, below everything that is not a layer, such as the checkpoints. */
  private addToParent(image: MapImage, index: number): void {
    this.parent?.addChildAt(image.f_layers[0], index);
  }
  get f_mapImages(): readonly MapImage[] {
    return this.images;
  }
  get f_resIdList(): readonly number[] {
    return this.ids;
  }

  f_show(): void {
    this.isShown = true;
    for (const [i, image] of this.images.entries()) this.addToParent(image, i);
  }
  f_hide(): void {
    this.isShown = false;
    for (const image of this.images) image.f_layers[0].removeFromParent();
  }

  /** Horizontal scroll position of the map, in pixels. */
  get x(): number {
    return this.scrollX;
  }
  set x(v: number) {
    this.scrollX = v;
    for (const image of this.images) image.f_updateParentX(v);
  }
  f_drawSize(_width: number, _height: number): void {
    for (const image of this.images) image.f_drawSize();
  }

  f_moveStart(): void {
    for (const image of this.images) image.f_moveStart();
  }
  f_moveStop(): void {
    for (const image of this.images) image.f_moveStop();
  }

  override f_disposeSelf(): void {
    for (const image of this.images) image.f_pool();
    this.images = [];
    this.ids = [];
    this.parent = null;
    this.isShown = false;
    this.scrollX = 0;
  }
}
