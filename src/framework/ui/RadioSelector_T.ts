import { type CallBackInfo_T, replaceCallback } from '../CallBackInfo_T';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';

export interface Selectable {
  f_setSelected(selected: boolean): void;
}

/** Group of items of which at most one is selected. */
export class RadioSelector_T<T extends Selectable = Selectable> {
  /** All items of the group, selected or not. */
  $_selecteds: T[] = [];
  $_currentSelected: T | null = null;
  $_changFun: CallBackInfo_T | null = null;
  $_checkFun: CallBackInfo_T | null = null;

  get f_selecteds(): readonly T[] {
    return this.$_selecteds;
  }
  get f_currentSelected(): T | null {
    return this.$_currentSelected;
  }

  /**
   * Index of the selected item, or -1. If it is set to an index outside the list, the first or last item is selected.
   */
  get f_selectedIndex(): number {
    return this.$_currentSelected ? this.$_selecteds.indexOf(this.$_currentSelected) : -1;
  }
  set f_selectedIndex(v: number) {
    const item = this.$_selecteds[Math.max(0, Math.min(v, this.$_selecteds.length - 1))] ?? null;
    if (item === this.$_currentSelected) return;
    this.f_cancel();
    this.$_currentSelected = item;
    if (item) {
      item.f_setSelected(true);
      this.$_changFun?.f_runCallBack(item);
    } else Manager_T.$_log.f_trace(LogType_T.$_ERROR, 'RadioSelector 选择项目不存在');
  }
  set f_selectedView(item: T) {
    const index = this.$_selecteds.indexOf(item);
    if (index >= 0) this.f_selectedIndex = index;
  }

  /**
   * Returns true if the player may select this item. Only tabs call this method, when they are tapped. Radio buttons
   * and `f_selectedIndex` select items without this check.
   */
  f_doCheck(item: T): boolean {
    return this.$_checkFun ? !!this.$_checkFun.f_runCallBack(item) : true;
  }

  f_add(item: T): void {
    this.f_addAt(item, this.$_selecteds.length);
  }
  f_addAt(item: T, index: number): void {
    if (!this.$_selecteds.includes(item)) this.$_selecteds.splice(index, 0, item);
  }
  f_getAt(index: number): T | null {
    return this.$_selecteds[index] ?? null;
  }
  f_remove(item: T): void {
    this.f_removeAt(this.$_selecteds.indexOf(item));
  }
  f_removeAt(index: number): void {
    const item = this.$_selecteds[index];
    if (!item) return;
    if (item === this.$_currentSelected) this.f_cancel();
    this.$_selecteds.splice(index, 1);
  }

  /** Deselects the selected item. */
  f_cancel(): void {
    const item = this.$_currentSelected;
    this.$_currentSelected = null;
    item?.f_setSelected(false);
  }
  f_clear(): void {
    this.f_cancel();
    this.$_selecteds = [];
  }

  /** Sets the function that is called with each newly selected item. */
  f_setChangeCB(fun: (item: T) => void, owner: unknown): void {
    this.$_changFun = replaceCallback(this.$_changFun, fun, owner);
  }
  /** Sets the function that decides whether the player may select an item; see `f_doCheck`. */
  f_setCheckCB(fun: (item: T) => boolean, owner: unknown): void {
    this.$_checkFun = replaceCallback(this.$_checkFun, fun, owner);
  }

  f_pool(): void {
    this.f_dispose();
  }
  f_dispose(): void {
    this.$_selecteds = [];
    this.$_currentSelected = null;
    this.$_changFun = replaceCallback(this.$_changFun, null);
    this.$_checkFun = replaceCallback(this.$_checkFun, null);
  }
}
