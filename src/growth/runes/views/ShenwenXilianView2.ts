import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { type ShenwenInfo, XilianInfo } from '../records';
import { ShenwenEvent } from '../ShenwenConst';
import { ShenwenXilianItemSkin2, ShenwenXilianSkin2 } from '../skins';
import { RunePage } from './RunePage';
import { maxRoll } from './rolls';

const BAR_WIDTH = { min: 20, max: 362 };
/** Vertical position of a slot's text. A locked slot shows no bar below it. */
const TEXT_Y = { open: 8, locked: 20 };

/** Page of the rune screen that lists the slots of a rune with their rolled attributes. */
export class ShenwenXilianView2 extends skinned(RunePage, ShenwenXilianSkin2) {
  declare private list: Rows<XilianInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, ShenwenXilianItem2);
  }
  override f_setData(position: number): void {
    this.f_xilianRedChange(position);
    super.f_setData(position);
  }
  /** Removes the red dot for re-rolling, because the player now sees the slots of the rune. */
  private f_xilianRedChange(position: number): void {
    const { model } = this;
    const kind = model.f_getPosByWearpos(position);
    if (model.$_haveOpenXilian[kind]) return;
    model.$_haveOpenXilian[kind] = true;
    model.raise(ShenwenEvent.$_OPEN_XILIAN);
    models.red.f_follow(model);
  }
  protected override drawRune({ $_xilianInfo, pos }: ShenwenInfo): void {
    const slots = [...$_xilianInfo].sort((a, b) => a.$_index - b.$_index);
    const { xilian_num } = GameManager.cvo.f_getShenwenConst().getInfo();
    this.list.show(
      Array.from({ length: xilian_num }, (_, i) => {
        const slot = slots[i] ?? new XilianInfo();
        return Object.assign(slot, { $_showIndex: i + 1, pos });
      }),
    );
  }
}

/** A slot. Its button opens the re-roll dialog. */
export class ShenwenXilianItem2 extends skinned(ScrollerItem2<XilianInfo>, ShenwenXilianItemSkin2) {
  declare private $_btn: EUIButton;

  override f_initUI(): void {
    this.$_btn = this.button(this.f_xilian, this.$_btnBack, this.$_btnLabel);
    this.$_btnLabel.text = word('shenwenIV71');
  }
  override f_drawData(slot: XilianInfo): void {
    const { row, $_showIndex: position } = slot;
    const base = models.f_getShenwen().f_shenwenInfoArr[slot.pos]?.base;
    const constants = GameManager.cvo.f_getShenwenConst().getInfo();
    const isOpen = slot.$_index > 0;
    // Hide the bar of an open slot that has no attribute yet.
    this.$_pro.visible = !isOpen || !!row;
    this.$_btn.f_visible = isOpen;
    this.$_lockBack.visible = this.$_lockIcon.visible = !isOpen;
    this.$_lv.y = isOpen ? TEXT_Y.open : TEXT_Y.locked;
    this.$_quality.source = `label_herobook_${constants.xilian_quality[position - 1]}_png`;
    if (row && base) {
      const maxValue = Math.ceil(maxRoll(base, row));
      const value = Math.ceil(slot.$_value);
      this.$_lv.text = `${row.f_desc}：${row.f_getAttrValue(value)}`;
      const width = Math.ceil((slot.$_value / maxValue) * BAR_WIDTH.max);
      this.$_pro.width = Math.min(BAR_WIDTH.max, Math.max(BAR_WIDTH.min, width));
      this.$_proLabel.text = `${value}/${maxValue}`;
      return;
    }
    const grade = GameManager.cvo.f_getShenwenBase().f_getQualityByXilianNum(position);
    this.$_lv.text = isOpen ? word('runeNotRolled') : word('shenwenIV33', grade);
    this.$_pro.width = BAR_WIDTH.max;
    this.$_proLabel.text = '';
  }
  f_xilian(): void {
    if (!this.$_data?.$_index) return;
    models.f_getShenwen().$_curXilian = this.$_data.$_index;
    open(ViewId.SHENWEN_XILIAN);
  }
}
