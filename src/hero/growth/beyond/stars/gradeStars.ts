import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { ImageAnimation } from '../../../../core/resources/ImageAnimation';
import { ViewId } from '../../../../core/ViewId';
import { type Container, Group, type Image, Tween } from '../../../../engine';
import type { Animation_T } from '../../../../framework/anim/Animation_T';
import { Manager_T } from '../../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../../framework/ui/LayerSubIndex_T';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { STARS_OF_GRADE } from '../HeroSantaConst';
import type { Point } from '../points';

/** Index of the last star of a grade, which is drawn larger. */
const LARGE_STAR = STARS_OF_GRADE - 1;
/** Duration of the flight of each star, in milliseconds. */
const FLIGHT_TIME = 400;

/**
 * The shining stars on the star-up screen (`HeroSantaStarLvView`). Six of them complete a grade. Then the screen
 * closes, and the stars fly one by one to the main screen (`HeroSantaMainView`), where a single star stands for the
 * grade.
 */
export class GradeStars {
  private readonly layer = new Group();
  private readonly $_smallStarArr: (Animation_T | ImageAnimation | undefined)[] = [];
  /** The star-up screen, null once the stars have left it. */
  private screen: Container | null = null;
  /** Index of the next star to fly. */
  next = 0;

  constructor() {
    this.layer.touchEnabled = false;
    this.layer.touchChildren = false;
  }

  /** Draws the star with this index (0 to 5), which shines if the hero has it or if `force` is true. */
  show(view: Container, hero: ItemsModelInfo, image: Image, index: number, force: boolean): void {
    const table = GameManager.cvo.f_getSanTaUnlock();
    const star = hero.f_getStar();
    const reached = table.f_getInfo(star)?.f_curGradeStar ?? 0;
    const isLit = force || reached > index || !table.f_getInfo(star + 1);
    image.visible = !isLit;
    image.source = index === LARGE_STAR ? 'shengjie_daxing2_png' : 'shengjie_point2_png';
    const existing = this.$_smallStarArr[index];
    if (existing) existing.visible = isLit;
    if (!isLit) return;
    const effect = existing ?? this.make(index);
    this.screen = view;
    view.addChild(this.layer);
    effect.f_move(image.x + image.width / 2, image.y + image.height / 2);
    const size = index === LARGE_STAR ? 2.2 : 1.4;
    effect.scaleX = size;
    effect.scaleY = size;
  }
  private make(index: number): Animation_T | ImageAnimation {
    let effect: Animation_T | ImageAnimation;
    if (index === LARGE_STAR) {
      effect = Manager_T.$_pool.f_create(ImageAnimation);
      effect.f_update('comN2_diamond_star5');
    } else effect = GameManager.$_animation.f_createEffect('santa_small_star', false);
    this.$_smallStarArr[index] = effect;
    for (const part of effect.f_layers) this.layer.addChild(part);
    return effect;
  }
  positionOf(index: number): Point | undefined {
    const effect = this.$_smallStarArr[index];
    return effect && { x: effect.x, y: effect.y };
  }

  /** Moves the stars from the star-up screen to a layer above all screens, so that they remain when it closes. */
  private leaveScreen({ scaleX, scaleY }: Container): void {
    const stars = this.$_smallStarArr.flatMap((star) =>
      star ? [{ star, ...this.layer.localToGlobal(star.x, star.y) }] : [],
    );
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_ALERT, this.layer);
    for (const { star, x, y } of stars) {
      const position = this.layer.globalToLocal(x, y);
      star.f_move(position.x, position.y);
      star.scaleX *= scaleX;
      star.scaleY *= scaleY;
    }
    this.screen = null;
  }
  /** Lets the remaining stars fly one by one, then calls `done`. Has no effect if no star has been shown. */
  fly(done: () => void): void {
    if (!this.$_smallStarArr.some(Boolean)) return;
    if (this.screen) this.leaveScreen(this.screen);
    const { $_view } = Manager_T;
    if ($_view.f_isOpenning(ViewId.HERO_SANTA_STAR_LV)) $_view.f_hide(ViewId.HERO_SANTA_STAR_LV);
    while (this.next < STARS_OF_GRADE && !this.$_smallStarArr[this.next]) this.next++;
    const effect = this.$_smallStarArr[this.next];
    if (!effect) {
      done();
      return;
    }
    this.next++;
    Tween.get(effect)
      .to({ ...this.target(), scaleX: 1, scaleY: 1 }, FLIGHT_TIME)
      .call(() => this.fly(done));
  }
  /** Returns the position of the new grade's star on the main screen. */
  private target(): Point {
    const hero = models.f_hero.f_getSelectHero();
    const grade = GameManager.cvo.f_getSanTaUnlock().f_getInfo(hero?.f_getStar() ?? 0)?.f_curSanta ?? 0;
    const points = GameManager.cvo.f_getSanTaEqm().f_getInfoByHero(hero?.f_heroCVO?.id ?? 0)?.$_pos;
    const screen = Manager_T.$_view.f_getView(ViewId.HERO_SANTA_MAIN) as unknown as Container | undefined;
    const { x, y } = points?.[grade - 1] ?? { x: 360, y: 300 };
    const target = screen?.localToGlobal(x, y) ?? { x, y };
    return this.layer.globalToLocal(target.x, target.y);
  }

  f_dispose(): void {
    for (const effect of this.$_smallStarArr) {
      if (!effect) continue;
      Tween.removeTweens(effect);
      effect.f_pool();
    }
    this.$_smallStarArr.length = 0;
    this.screen = null;
    this.layer.removeFromParent();
  }
}
export const gradeStars = (): GradeStars => new GradeStars();
