import { Image, Label, skinned } from '../../../engine';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { AimTaskGuideTestSkin } from '../skins';

const LINE_SPACING = 50;
const [COLUMNS, ROWS] = [20, 30];
const [WIDTH, HEIGHT] = [720, 1280];

/**
 * A grid with coordinates over the open screen. The key Z opens the grid. Developers use it to find the values for the
 * column `pos` of `AimTaskModelCVO`.
 */
export class AimTaskGuideTestView extends skinned(ScreenView, AimTaskGuideTestSkin) {
  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT3;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.touchChildren = false;
    for (let i = 0; i < COLUMNS; i++)
      this.line(LINE_SPACING * i, { x: LINE_SPACING * i, width: 2, height: HEIGHT }, { x: LINE_SPACING * i, y: 4 });
    for (let i = 0; i < ROWS; i++)
      this.line(LINE_SPACING * i, { y: LINE_SPACING * i, width: WIDTH, height: 2 }, { x: 4, y: LINE_SPACING * i });
  }
  private line(coordinate: number, place: object, label: object): void {
    this.$_lines.addChild(Object.assign(new Image(), { source: Pic.BRIGHT }, place));
    this.$_lines.addChild(Object.assign(new Label(), { text: `${coordinate}`, size: 16, textColor: 0xffffff }, label));
  }
}
