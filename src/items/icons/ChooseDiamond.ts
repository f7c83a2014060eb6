import type { GainLossVO } from '../../core/config/GainLossVO';
import { Component, EventType, Image } from '../../engine';
import type { CallBack } from '../../framework/CallBackInfo_T';
import { Manager_T } from '../../framework/Manager_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import type { ItemsModelInfo } from '../stores/ItemsModelInfo';
import { ItemDiamond2 } from './ItemDiamond2';

/** An icon that can be selected with a tap. */
export class ChooseDiamond extends Component {
  readonly $_diamond: ItemDiamond2;
  readonly $_selectBg = new Image();
  readonly $_selectImg = new Image();
  $_isSelected = false;
  /**
   * If true, a tap anywhere on this component selects or deselects it. If false, only a tap on the picture of an owned
   * item (`f_info`) does.
   */
  $_canClick = true;
  private $_callBack: CallBack | null = null;
  private $_canSelectFunc: CallBack | null = null;
  private $_excutor: unknown = null;

  constructor() {
    super();
    this.width = 98;
    this.height = 120;
    this.touchEnabled = true;
    this.$_diamond = Manager_T.$_pool.f_create(ItemDiamond2);
    for (const layer of this.$_diamond.f_layers) this.addChild(layer);
    const { source, x, y } = this.overlay;
    this.addChild(Object.assign(this.$_selectBg, { source, x, y, visible: false }));
    this.addChild(Object.assign(this.$_selectImg, { source: Pic.TICK, x: 33, y: 35, visible: false }));
    this.on(EventType.TOUCH_TAP, this.f_click, this);
  }
  protected get overlay(): { source: string; x: number; y: number } {
    return { source: 'comN1_select_hero_png', x: 2, y: 2 };
  }

  get f_info(): ItemsModelInfo | null {
    return this.$_diamond.f_info;
  }
  /** Shows an owned item. A tap on it selects or deselects it. */
  set f_info(v: ItemsModelInfo | null) {
    this.$_diamond.f_info = v;
    this.$_diamond.f_addClick((e) => {
      // Otherwise `f_click` would handle the same tap and undo the selection.
      e.stopPropagation();
      this.f_setSelect();
    }, this);
  }
  /** Shows a reward. A tap on it opens its tip and also changes the selection. */
  set f_gainLoss(v: GainLossVO) {
    this.$_diamond.cvo = v.$_baseId;
    this.$_diamond.f_count = v.num;
  }

  /**
   * `changed` is called with this component after the player has selected or deselected it. `canSelect` returns false
   * if the player must not select more icons.
   */
  f_setCallBack(changed: CallBack, owner: unknown, canSelect: CallBack | null = null): void {
    this.$_callBack = changed;
    this.$_excutor = owner;
    this.$_canSelectFunc = canSelect;
  }
  f_select(v: boolean): void {
    this.$_isSelected = v;
    this.$_selectBg.visible = v;
    this.$_selectImg.visible = v;
  }
  f_getIsSelect(): boolean {
    return this.$_isSelected;
  }
  f_canSelect(): boolean {
    return !this.$_canSelectFunc || !!this.$_canSelectFunc.call(this.$_excutor);
  }
  f_setSelect(): void {
    if (!this.$_isSelected && !this.f_canSelect()) return;
    this.f_select(!this.$_isSelected);
    this.$_callBack?.call(this.$_excutor, this);
  }
  f_click(): void {
    if (this.$_canClick) this.f_setSelect();
  }

  f_dispose(): void {
    this.off(EventType.TOUCH_TAP, this.f_click, this);
    this.$_diamond.f_pool();
    this.$_callBack = null;
    this.$_canSelectFunc = null;
    this.$_excutor = null;
    this.removeFromParent();
  }
}

/** Like `ChooseDiamond`, with another frame. */
export class ChooseDiamond2 extends ChooseDiamond {
  protected override get overlay(): { source: string; x: number; y: number } {
    return { source: Pic.ICON_COVER, x: 9, y: 9 };
  }
}
