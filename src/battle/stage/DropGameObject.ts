import { GameManager } from '../../core/GameManager';
import { Ease, type PointLike, Tween } from '../../engine';
import { FigureAction } from '../../framework/anim/FigureAction';
import { Manager_T } from '../../framework/Manager_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import { clearParts, View_T } from '../../framework/ui/layered/View_T';
import type { CardGameObject } from '../units/CardGameObject';

/** Width and height of the icon. */
const SIZE = 60;
/** Duration of the flight in milliseconds. */
const FLIGHT_TIME = 600;
/** Milliseconds for which the icon then fades out. */
const FADE_TIME = 300;
/** The item flies to a point this many pixels above the pet's feet. */
const TARGET_HEIGHT = 100;

/** Icon of an item that a dead enemy drops. It flies to the player's pet, which then plays its idle action. */
export class DropGameObject extends View_T {
  declare private icon: ImageRemote_T | null;
  declare private pet: CardGameObject | null;

  /** Creates the icon at the position of the dead enemy. Returns undefined if there is no pet. */
  static f_createSelf({ x, y }: PointLike, item: number, pet?: CardGameObject): DropGameObject | undefined {
    if (!pet) return undefined;
    const drop = View_T.f_create(DropGameObject);
    drop.f_move(x, y);
    drop.f_setID(item, pet);
    return drop;
  }
  override f_initLayer(): void {
    this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.pet = null;
    this.icon = Manager_T.$_component.f_createImageRemote(-SIZE / 2, -SIZE / 2, SIZE, SIZE);
    this.$_layers[0].addChild(this.icon.f_layers[0]);
  }

  f_setID(item: number, pet: CardGameObject): void {
    this.pet = pet;
    const row = GameManager.cvo.f_getItem().f_getCvo(item);
    if (this.icon && row) this.icon.f_url = GameManager.$_path.f_getIconPath(row.f_imgId);
    Tween.get(this)
      .to({ x: pet.x, y: pet.y - TARGET_HEIGHT }, FLIGHT_TIME, Ease.circIn)
      .to({ alpha: 0 }, FADE_TIME)
      .call(this.f_onComplete, this);
  }
  f_onComplete(): void {
    this.pet?.f_setAction(FigureAction.$_IDLE);
    this.f_pool();
  }

  protected override release(): void {
    Tween.removeTweens(this);
    this.icon?.f_pool();
    clearParts(this, 'icon' as never);
    this.pet = null;
    super.release();
  }
}
