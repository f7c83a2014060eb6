/*
 * Shows the four plates as pictures with a name and a red mark, and opens the tree of the plate
 * that is tapped. The buttons are set up once from a table that pairs each direction with its
 * parts of the skin. An opening animation then plays, and some of its motions start an effect when
 * they end.
 */
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { StarPlateConst } from '../StarPlateConst';
import { StarPlateSkin } from '../skins';

/** Indices of motions in the skin's timeline `open`. When one of these motions ends, an effect starts. */
const [BALL, STAR1, STAR2] = [1, 3, 4];

/** Overview of the four plates. */
export class StarPlateView extends skinned(ScreenView, StarPlateSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_sky.url = GameManager.$_path.f_getStarPlatePath('blackBg', 'jpg');
    this.$_pattern.url = GameManager.$_path.f_getStarPlatePath('diwenPan');
    const { f_UP, f_DOWN, f_LEFT, f_RIGHT } = StarPlateConst;
    for (const [plate, picture, name, red] of [
      [f_UP, this.$_imgUp, this.$_nameUp, this.$_redUp],
      [f_DOWN, this.$_imgDown, this.$_nameDown, this.$_redDown],
      [f_LEFT, this.$_imgLeft, this.$_nameLeft, this.$_redLeft],
      [f_RIGHT, this.$_imgRight, this.$_nameRight, this.$_redRight],
    ] as const) {
      // The plate number selects the picture and the name and also serves as the key of the red
      // mark, so all three belong to the same plate.
      picture.source = StarPlateConst.f_getRes(plate, true);
      [name.text] = StarPlateConst.f_typeId(plate);
      red.redKey = plate;
      this.button(() => open(ViewId.STAR_PLATE_POINT, plate), picture).f_closeOffset = true;
    }
    this.button(() => explain(word('astrolabeIV1')), this.$_help);
    this.button(this.goBack, this.$_closeBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // The listener is added before `play`, so that the end of an early motion is not missed.
    // `data` is compared with the index of the motion: 1 starts the ball, 3 and 4 the two stars.
    this.f_addE(this.open, EventType.ITEM_COMPLETE, ({ data }: EngineEvent) => {
      if (data === BALL) this.$_ball.effect = 'xingpan_ball';
      if (data === STAR1) this.$_star1.effect = 'xingpan_star';
      if (data === STAR2) this.$_star2.effect = 'xingpan_star';
    });
    this.open.play();
  }
  override f_getBackData(): unknown[] {
    return [];
  }
}
