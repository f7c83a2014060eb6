/*
 * Keeps the selected state of a button in a separate pooled object, which `f_start` attaches, the
 * event handler flips and `release` gives up.
 */
import { EventType, type TouchEvent } from '../../../engine';
import { Manager_T } from '../../Manager_T';
import type { ButtonImage_T } from './ButtonImage_T';
import { ButtonSelectedBase_T } from './ButtonSelectedBase_T';
import { clearParts } from './View_T';

// biome-ignore lint/suspicious/noExplicitAny: TypeScript requires this constructor type for a mixin
type Base = abstract new (...args: any[]) => ButtonImage_T;

/** Mixin for toggle buttons: a tap selects the button, and the next tap deselects it. */
export function selectable<B extends Base>(BaseClass: B) {
  abstract class Selectable extends BaseClass {
    /**
     * `declare` emits no field, so a value assigned while the base constructor runs is not reset
     * to undefined afterwards.
     */
    declare $_common: ButtonSelectedBase_T;

    override f_start(): void {
      super.f_start();
      // The selection methods read `$_common` unchecked, so this must run before them.
      this.$_common = Manager_T.$_pool.f_create(ButtonSelectedBase_T);
      this.$_common.f_button = this;
    }

    get f_common(): ButtonSelectedBase_T {
      return this.$_common;
    }
    f_setSelected(selected: boolean): void {
      this.$_common.f_selected = selected;
    }
    f_getSelected(): boolean {
      return this.$_common.f_selected;
    }

    override f_handleEvent(e: TouchEvent): void {
      // Flips before `f_handleEventImp` runs, so that code already reads the new state: false
      // becomes true on the first tap.
      if (e.type === EventType.TOUCH_TAP) this.f_setSelected(!this.f_getSelected());
      this.f_handleEventImp(e);
    }

    protected override release(): void {
      this.$_common?.f_pool();
      clearParts(this, '$_common');
      super.release();
    }
  }
  return Selectable;
}
