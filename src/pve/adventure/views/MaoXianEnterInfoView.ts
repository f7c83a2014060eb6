import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ItemIcon } from '../../../items/icons/itemIcon';
import { mxwf017Skin } from '../skins';
import type { MaoXianMissionCVO } from '../tables';

export const PER_LINE = 4;
export const GAIN_ROW = 110;
const GAIN_COLUMN = 109;

/** Requirements and rewards of a mission. */
export class MaoXianEnterInfoView extends skinned(EUIView_T, mxwf017Skin) {
  constructor(private readonly mission: MaoXianMissionCVO) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    const { $_taskAward, $_award, $_taskDesc } = this.mission;
    this.$_task.items = $_taskAward;
    this.$_taskText.text = word('maoXianIV56') + $_taskDesc;
    for (const [i, gain] of $_award.entries()) {
      const icon = new ItemIcon();
      icon.item = gain;
      Object.assign(icon, { x: GAIN_COLUMN * (i % PER_LINE), y: GAIN_ROW * Math.floor(i / PER_LINE) });
      this.$_gains.addChild(icon);
    }
    this.height = 143 + GAIN_ROW * Math.ceil($_award.length / PER_LINE) + 37;
  }
}
