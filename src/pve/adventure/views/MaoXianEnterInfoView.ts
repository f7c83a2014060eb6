/*
 * Fills the details panel of one mission with its task, the task's reward and a grid of reward
 * icons, and sets its own height to fit the grid.
 */
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ItemIcon } from '../../../items/icons/itemIcon';
import { mxwf017Skin } from '../skins';
import type { MaoXianMissionCVO } from '../tables';

// The icons of the rewards. Sizes are in pixels
export const ICONS_PER_LINE = 4;
export const ICON_LINE_HEIGHT = 110;
const ICON_COLUMN_WIDTH = 109;

/** Task and rewards of a mission. */
export class MaoXianEnterInfoView extends skinned(EUIView_T, mxwf017Skin) {
  constructor(private readonly mission: MaoXianMissionCVO) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    const { $_taskAward, $_award, $_taskDesc } = this.mission;
    this.$_task.items = $_taskAward;
    this.$_taskText.text = word('maoXianIV56', $_taskDesc);
    for (const [i, gain] of $_award.entries()) {
      const icon = Object.assign(new ItemIcon(), { minCount: 0 });
      icon.item = gain;
      // Fills the grid line by line: index 5 goes to column 1 of the second line, at x 109 and y
      // 110.
      Object.assign(icon, {
        x: ICON_COLUMN_WIDTH * (i % ICONS_PER_LINE),
        y: ICON_LINE_HEIGHT * Math.floor(i / ICONS_PER_LINE),
      });
      this.$_gains.addChild(icon);
    }
    // Five rewards need two lines, so the height is 143 + 220 + 37 = 400. `openHeight` in
    // `MaoXianEnterItemView1` counts lines the same way and must grow with it.
    this.height = 143 + ICON_LINE_HEIGHT * Math.ceil($_award.length / ICONS_PER_LINE) + 37;
  }
}
