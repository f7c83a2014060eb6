/*
 * Draws one banner of a channel: a remote image, a button, a description and the icons of the
 * reward. `f_setData` looks up the channel and its action and listens to the channel's model, so
 * it must run before drawing or a tap. Each change event only marks the data as invalid, and
 * `f_draw` then brings the button, texts and red dot up to date. The action decides whether the
 * reward is claimed and what a tap does.
 */
import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { ImageRemote_T } from '../../../framework/ui/layered/ImageRemote_T';
import { EUIGroup } from '../../../framework/ui/widgets/lists/EUIGroup';
import { EUIGroupItem } from '../../../framework/ui/widgets/lists/EUIGroupItem';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { type Action, type Channel, channels, type FxylType } from '../channels';
import { FxylItemSkin } from '../skins';
import { FxylGainItem } from './FxylGainItem';

const CLAIMED_LABEL = 'label_btn2_ylq_png';
/** X positions of the button. */
const LEFT_BUTTON = 60;
const RIGHT_BUTTON = 475;
/** Distance from the left edge of the button to its centre. */
const BUTTON_CENTRE = 73;
const TEXT_WIDTH = 674;
const GAIN_DISTANCE = 125;

/** Returns the x position at which an object of this width is centred above the button without leaving the row. */
function centredAbove(buttonX: number, width: number): number {
  // The limits leave a margin of 10 on both sides of the 694 wide row. For a button at 475 and a
  // width of 400, the centred position is 475 + 73 - 200 = 348, which is cut to 684 - 400 = 284.
  return Math.max(10, Math.min(684 - width, buttonX + BUTTON_CENTRE - width / 2));
}

/** A banner for something that the player can do outside the game, such as sharing, with the reward for it. */
export class FxylItem extends skinned(EUIGroupItem, FxylItemSkin) {
  declare private channel: Channel;
  declare private action: Action;
  declare $_viewType: number;
  declare $_showType: number;
  declare $_bg: ImageRemote_T;
  declare $_gains: EUIGroup<FxylGainItem>;

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg = this.own(Manager_T.$_component.f_createImageRemote());
    this.f_addViewChild(this.$_bg, this.$_backLayer);
    this.button(this.f_onClick, this.$_btnBack, this.$_btnLabel).f_redImg = this.$_red;
    this.$_gains = this.own(Manager_T.$_pool.f_create<EUIGroup<FxylGainItem>>(EUIGroup));
    this.$_gains.f_initialize(this.$_gainLayer);
  }

  f_setData(viewType: FxylType, showType: number): void {
    this.$_viewType = viewType;
    this.$_showType = showType;
    this.channel = channels[viewType];
    this.action = this.channel.actions[showType];
    this.f_addE(this.channel.model(), this.channel.changeEvent, this.f_onInfoUpd);
    // Requests the first drawing, without waiting for a change event.
    this.f_onInfoUpd();
  }
  f_onInfoUpd(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  f_isDailyGain(): boolean {
    return this.$_showType === this.channel.daily;
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
  }
  f_drawData(): void {
    const { isLeft, isClaimed, label } = this.action;
    // An action without `isClaimed` counts as not claimed.
    const hasClaimed = !!isClaimed?.();
    const x = isLeft ? LEFT_BUTTON : RIGHT_BUTTON;
    this.$_btnBack.x = x;
    this.$_btnLabel.source = hasClaimed ? CLAIMED_LABEL : label;
    this.$_btnLabel.x = x + (hasClaimed ? 33 : 20);
    const { gains } = this;
    // The dot stays on as long as there is a reward that has not been claimed.
    this.$_red.visible = !!gains && !hasClaimed;
    this.$_red.x = x + 125;

    // View type 1 with show type 2 would give the key `fxylIV103`.
    const text = word(`fxylIV${100 * this.$_viewType + 1 + this.$_showType}`);
    HtmlUtil_T.f_setHtmlW(this.$_desc, text, TEXT_WIDTH);
    // Must follow the line that sets the text, because the width depends on it.
    this.$_desc.x = centredAbove(x, this.$_desc.width);
    this.$_descBack.x = this.$_desc.x - 5;
    this.$_descBack.width = this.$_desc.width + 10;

    // The icons are built only once. Later change events redraw the button and texts but keep the
    // existing icons.
    if (gains && !this.$_gains.f_getItems().length) this.drawGains(gains, x);
    this.$_bg.f_url = GameManager.$_path.f_getFxylPath(`${this.channel.banner}${this.$_showType}`);
  }

  private drawGains(gains: readonly GainLossVO[], buttonX: number): void {
    for (const gain of gains) {
      const item = new FxylGainItem();
      item.f_setData(this.$_showType, gain);
      this.$_gains.f_addChild(item);
    }
    this.$_gains.f_layoutV(0, 0, GAIN_DISTANCE, 0);
    // Three rewards take up 375, so above a button at 475 the layer starts at 684 - 375 = 309.
    this.$_gainLayer.x = centredAbove(buttonX, GAIN_DISTANCE * gains.length);
  }
  /** Undefined if there is no reward for the action. */
  private get gains(): GainLossVO[] | undefined {
    if (!this.action.isClaimed) return undefined;
    // Show types count from 0 and the rows of the table from 1.
    const label = this.channel.table().f_getLabel(this.$_showType + 1);
    return label?.f_getLossArr();
  }

  f_onClick(): void {
    if (this.action.isClaimed?.()) {
      FloatMsg.f_show(word(this.f_isDailyGain() ? 'fxylIV1' : 'fxylIV2'));
    } else this.action.tap();
  }
}
