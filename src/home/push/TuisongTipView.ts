import { GameManager } from '../../core/GameManager';
import { skinned } from '../../engine';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { ItemIcon } from '../../items/icons/itemIcon';
import { TuisongTipsSkin } from './skins';
import { TuisongTipModel } from './TuisongTipModel';

/** Layout of the icons of a free gift. `distance` is the distance between the left edges of two icons. */
const ICON = { scale: 0.8, distance: 123, x: 136, y: 730 };
/**
 * This number of icons fills the whole width. Fewer icons are centred: each missing one moves them by `CENTRE_OFFSET`.
 */
const MAX_ICONS = 4;
const CENTRE_OFFSET = 61;
const BUTTON_WIDTH = 146;
/** x position of the "go" button beside the "cancel" button. Without "cancel", it is centred. */
const GO_X = 394;

/** Shows a figure that recommends an offer to the player. If the offer has a free gift, he gets it here. */
export class TuisongTipView extends skinned(ScreenView, TuisongTipsSkin) {
  $_type = 0;
  private icons: ItemIcon[] = [];
  /** True while the items of the free gift fly into the bag. */
  private isLeaving = false;

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getTuisongTip('back');
    this.button(this.close, this.$_goBack0, this.$_goLabel0);
    this.button(this.f_onGo, this.$_goBack, this.$_goLabel);
  }
  private f_onGo(): void {
    if (this.isLeaving) return;
    this.isLeaving = this.icons.length > 0;
    TuisongTipModel.ins().f_goView(this.$_type, this.icons);
  }

  override f_show(type: number): void {
    super.f_show();
    this.$_type = type;
    this.f_drawTip();
  }
  private f_drawTip(): void {
    const model = TuisongTipModel.ins();
    this.$_role.url = GameManager.$_path.f_getTuisongTip(model.f_getRoleSource(this.$_type));
    HtmlUtil_T.f_setHtml(this.$_desc, model.f_getDesc(this.$_type));
    const rewards = model.f_getAward(this.$_type);
    const hasRewards = rewards.length > 0;
    this.$_desc.verticalCenter = hasRewards ? 57 : 92;
    for (const icon of this.icons) icon.removeFromParent();
    this.icons = rewards.map((item, i) => {
      const x = ICON.x + CENTRE_OFFSET * (MAX_ICONS - rewards.length) + ICON.distance * i;
      const icon = Object.assign(new ItemIcon(), { item, x, y: ICON.y, scaleX: ICON.scale, scaleY: ICON.scale });
      return this.$_icons.addChild(icon);
    });
    this.$_goBack0.visible = this.$_goLabel0.visible = !hasRewards;
    this.$_goBack.x = hasRewards ? (this.width - BUTTON_WIDTH) / 2 : GO_X;
    this.$_goLabel.x = this.$_goBack.x + 18;
  }
  override f_getBackData(): unknown[] {
    return [this.$_type];
  }
}
