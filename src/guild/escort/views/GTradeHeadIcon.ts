import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GTradeConst } from '../GTradeConst';
import type { GTradeShangdInfo } from '../records';
import { GTradeHeadIconSkin } from '../skins';

const { $_COLOR_NAME_SELF, $_COLOR_NAME_OTHER } = GTradeConst;
/** Position of the tip of the pin within the icon, in pixels. The tip points at the road. */
const TIP = { x: 44, y: 95 };

/** Pin on the map with the portrait of a caravan's owner. */
export class GTradeHeadIcon extends skinned(EUIView_T, GTradeHeadIconSkin) {
  $_data: GTradeShangdInfo | null = null;
  /** Index of the caravan in the list sorted by goods; 0 has the most. */
  $_rank = 0;
  /** True if the caravan is the player's own. */
  $_bSelf = false;
  declare private onTap: (icon: GTradeHeadIcon) => void;

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.onTap(this), this.$_frame, this.$_portrait);
    this.drawCaravan();
  }
  f___click(onTap: (icon: GTradeHeadIcon) => void): void {
    this.onTap = onTap;
  }
  get f_data(): GTradeShangdInfo | null {
    return this.$_data;
  }
  f_setPlayer(car: GTradeShangdInfo, rank: number): void {
    this.$_data = car;
    this.$_rank = rank;
    this.$_bSelf = car.$_name === models.$_role?.f_showNickName;
    if (this.$_isDrawInit) this.drawCaravan();
  }
  f_setPosition(x: number, y: number): void {
    this.f_move(x - TIP.x, y - TIP.y);
  }
  private drawCaravan(): void {
    const { $_data: car, $_bSelf, $_rank } = this;
    if (!car) return;
    this.$_frame.source = $_bSelf ? 'jtsw_kuang4_png' : `jtsw_kuang${$_rank + 1}_png`;
    this.$_portrait.player = car.player;
    this.$_name.text = `(s${car.$_serverId})${car.$_name}`;
    this.$_name.textColor = $_bSelf ? $_COLOR_NAME_SELF : $_COLOR_NAME_OTHER;
  }
}
