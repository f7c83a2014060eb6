import type { GainLossVO } from '../../core/config/GainLossVO';
import { effect } from '../../core/ui/componentParts';
import { EventType, group, image, label, skin, skinned } from '../../engine';
import { type Rows, rowsIn } from '../../framework/ui/scroll/rowsIn';
import type { Scroller_TT } from '../../framework/ui/scroll/Scroller_TT';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { outlined, touch } from '../../framework/ui/widgets/looks/styles';
import type { WordButton } from '../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../items/icons/itemIcon';
import { ActivityDialog } from '../framework/ActivityDialog';

export interface GrandPrize {
  $_awardid: number;
  $_gain: GainLossVO | undefined;
  /** Effect on the icon; empty for none. */
  $_eff: string;
}

const GrandPrizeSkin = skin(
  { width: 120, height: 158 },
  {
    _backs: group(
      {},
      {
        $_back: image(Pic.SLOT, { x: 9, y: 8, width: 102, height: 107, ...touch }),
        $_select: image(Pic.CHOSEN, { x: 1, y: 0, width: 118, height: 123 }),
      },
    ),
    _icons: group({}, { $_icon: itemIcon({ x: 11, y: 10, width: 98 }) }),
    _texts: group({}, { $_name: label({ ...outlined, textAlign: 'center', y: 122, width: 120, size: 20 }) }),
    _lights: group({}, { $_light: effect('', { x: 60, y: 61 }) }),
  },
);

/** A grand prize in the list. Subclasses also fill `$_name` or `$_light`. */
export class GrandPrizeItem extends skinned(ScrollerItem2<GrandPrize>, GrandPrizeSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.f_canSelected = true;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const part of [this.$_back, this.$_icon])
      this.f_addE(part, EventType.TOUCH_TAP, () => this.f_setSelectData(this.$_data));
  }
  override f_drawData({ $_gain }: GrandPrize): void {
    this.$_icon.item = $_gain;
    this.f_onItemSelected();
  }
  override f_onItemSelected(): void {
    this.$_select.visible = this.f_selectData === this.$_data;
  }
}

/**
 * Base class of the dialogs in which the player chooses the grand prize of his draws. The skin must have the parts
 * declared below. No prize is selected when the dialog opens, even if the player has chosen one before.
 */
export abstract class PrizeChoice extends ActivityDialog {
  declare readonly $_scroller: Scroller_TT;
  declare readonly $_cancel: WordButton;
  declare readonly $_sure: WordButton;
  declare protected prizes: Rows<GrandPrize>;
  protected abstract readonly columns: number;
  protected abstract readonly itemClass: typeof GrandPrizeItem;

  /** Sends the choice to the server. `awardId` is 0 if no prize is selected. */
  protected abstract choose(awardId: number): void;

  override f_configUI(): void {
    super.f_configUI();
    this.prizes = rowsIn(this.$_scroller, this.itemClass, { columns: this.columns });
    this.button(this.close, this.$_cancel);
    this.button(() => this.choose((this.prizes.f_selectData as GrandPrize | null)?.$_awardid ?? 0), this.$_sure);
  }
}
