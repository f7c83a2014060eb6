import { Image, Label, skinned } from '../../../engine';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { AimTaskGuideTestSkin } from '../skins';

const STEP = 50;
const [COLUMNS, ROWS] = [20, 30];
const [WIDTH, HEIGHT] = [720, 1280];

/** A grid over the screen, opened from the console. Developers use it to read the coordinates that goals point at. */
export class AimTaskGuideTestView extends skinned(ScreenView, AimTaskGuideTestSkin) {
  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT3;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.touchChildren = false;
    for (let i = 0; i < COLUMNS; i++)
      this.line(STEP * i, { x: STEP * i, width: 2, height: HEIGHT }, { x: STEP * i, y: 4 });
    for (let i = 0; i < ROWS; i++) this.line(STEP * i, { y: STEP * i, width: WIDTH, height: 2 }, { x: 4, y: STEP * i });
  }
  private line(at: number, place: object, label: object): void {
    this.$_lines.addChild(Object.assign(new Image(), { source: Pic.BRIGHT }, place));
    this.$_lines.addChild(Object.assign(new Label(), { text: `${at}`, size: 16, textColor: 0xffffff }, label));
  }
}
