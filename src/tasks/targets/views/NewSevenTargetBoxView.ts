/*
 * Shows a box with its points, glow and tick, and handles taps on it. The state comes from the
 * model and is redrawn with each red dot update, while the row of the table stays fixed.
 */
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DailyTaskEvent } from '../../daily/DailyTaskConst';
import { SevenTarBoxSkin } from '../skins';
import type { SevenDayNewAwardCvo } from '../tables';

/** A box that opens at a certain number of points. */
export class NewSevenTargetBoxView extends skinned(EUIView_T, SevenTarBoxSkin) {
  constructor(private readonly box: SevenDayNewAwardCvo) {
    super();
  }
  private get model() {
    return models.f_getNewSevenTarget();
  }
  override f_configUI(): void {
    super.f_configUI();
    const { $_showres, $_award, $_progress } = this.box;
    this.$_txt4.text = `${$_progress}`;
    // An empty `$_showres` leaves this image without a source, and the icon of the first reward
    // takes its place. Otherwise the icon gets null, so the two never overlap.
    this.$_box.source = $_showres && `${$_showres}_png`;
    const item = $_award[0]?.cvo;
    this.$_icon.url = !$_showres && item ? GameManager.$_path.f_getIconPath(item.f_imgId) : null;
    this.button(this.f_onBox, this.$_touch, this.$_box);
    this.f_drawState();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, DailyTaskEvent.$_MUBIAO_RED_UPDATE, this.f_drawState);
  }
  f_drawState(): void {
    const { $_progress } = this.box;
    this.$_glow.visible = this.model.f_canOpenBox($_progress);
    // Claimed boxes are recorded by their points, not by their index.
    this.$_gou.visible = this.model.$_awardarr.includes($_progress);
  }
  f_onBox(): void {
    const { $_progress, $_award } = this.box;
    // Asks the model at the time of the tap. A box that cannot be opened shows its rewards
    // instead.
    if (this.model.f_canOpenBox($_progress)) controls.$_newSevenTar.f_sendMuBiaoStage($_progress);
    else open(ViewId.DAILY_ACT_BOX_TIPS, $_award, ViewId.NEW_SEVEN_TARGET);
  }
}
