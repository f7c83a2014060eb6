/*
 * Shows a centred list of rewards, an optional text above it and a button that closes the window.
 * `f_show` passes its data to `f_setData`, which stores it and draws once the parts exist;
 * `f_configUI` draws whatever was stored before. `f___click` can add a callback, which the button
 * runs before the window closes.
 */
import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { type CallBack, type CallBackInfo_T, replaceCallback } from '../../../framework/CallBackInfo_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemEntry } from '../../icons/BaseDiamond';
import { PreGainTipSkin } from '../skins';
import { PreGainTipItem } from './GongxihuodeItem';

const COLUMNS = 5;

/** Shows in advance which rewards the player gets, for example from a box or for a goal. */
export class PreGainTip extends skinned(ScreenView, PreGainTipSkin) {
  $_gains: readonly ItemEntry[] = [];
  /** Text above the rewards. */
  $_text: string | null = null;
  private $__clickFun: CallBackInfo_T | null = null;
  declare private list: Rows<ItemEntry>;

  override f_configUI(): void {
    super.f_configUI();
    this.$_person.url = GameManager.$_path.f_getCommPath('comm_ren');
    this.$_banner.url = GameManager.$_path.f_getCommPath('comm_rwjl');
    this.list = rowsIn(this.$_scroller, PreGainTipItem, { columns: COLUMNS });
    this.button(this.f_onOk, this.$__btnBack, this.$__btnLabel);
    this.f_drawData();
  }
  override f_show(gains?: readonly ItemEntry[], text?: string | null): void {
    super.f_show();
    if (gains) this.f_setData(gains, text);
  }
  /**
   * Leaving out `text` removes the previous one, and `f_drawData` then hides the label.
   */
  f_setData(gains: readonly ItemEntry[], text: string | null = null): void {
    this.$_gains = gains;
    this.$_text = text;
    // Before `f_configUI` there is no `list` to draw into, so the data is only stored.
    if (this.$_isDrawInit) this.f_drawData();
  }
  f_drawData(): void {
    this.$__txtDesc.visible = !!this.$_text;
    this.$__txtDesc.html = this.$_text ?? '';
    // Three rewards give 3 * 133 = 399 and, in a view 700 wide, x = 301 >> 1 = 150. From five
    // rewards on, the width stays at 665.
    this.$_scroller.width = PreGainTipItem.W * Math.min(COLUMNS, this.$_gains.length);
    this.$_scroller.x = (this.width - this.$_scroller.width) >> 1;
    this.list.show(this.$_gains);
  }
  override f_getBackData(): unknown[] {
    return [this.$_gains, this.$_text];
  }

  /** Sets a function that is called when the player taps the button. */
  f___click(fun: CallBack, owner: unknown): void {
    this.$__clickFun = replaceCallback(this.$__clickFun, fun, owner);
  }
  f_onOk(): void {
    // The callback must run before closing, because `f_dispose` drops it.
    this.$__clickFun?.f_runCallBack();
    this.close();
  }
  override f_dispose(): void {
    this.$__clickFun = replaceCallback(this.$__clickFun, null);
    this.$_gains = [];
    super.f_dispose();
  }
}
