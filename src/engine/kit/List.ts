import type { DisplayObject } from '../display';
import { type EngineEvent, EventDispatcher, EventType } from '../events';
import type { Rect } from '../geometry';
import { Component } from './Component';
import { Group } from './Group';

/** Data of a list. Raises CHANGE when the data are replaced. */
export class Collection<T = unknown> extends EventDispatcher {
  #source: readonly T[];

  constructor(source: readonly T[] = []) {
    super();
    this.#source = source;
  }
  get source(): readonly T[] {
    return this.#source;
  }
  set source(v: readonly T[] | null | undefined) {
    this.#source = v ?? [];
    this.emit(EventType.CHANGE);
  }
  get length(): number {
    return this.#source.length;
  }
  getItemAt(index: number): T | undefined {
    return this.#source[index];
  }
  replaceAll(items: readonly T[]): void {
    this.source = items;
  }
  /** Empties the collection; the array that was passed in is not modified. */
  removeAll(): void {
    this.source = [];
  }
}

/**
 * Displays one item of a list. Its whole area takes taps. Its skin may define the states "up" and "down" (selected).
 */
// biome-ignore lint/suspicious/noExplicitAny: a renderer declares the data that it expects
export class ItemRenderer<T = any> extends Component {
  itemIndex = -1;
  #data: T | undefined;
  #selected = false;

  constructor() {
    super();
    this.touchEnabled = true;
  }
  get data(): T {
    return this.#data as T;
  }
  set data(v: T) {
    this.#data = v;
    this.dataChanged();
  }
  get selected(): boolean {
    return this.#selected;
  }
  set selected(v: boolean) {
    this.#selected = v;
    this.invalidateState();
  }
  override getCurrentState(): string {
    return super.getCurrentState() || (this.#selected ? 'down' : 'up');
  }
  /** Called when `data` has changed. Override it to show the data. */
  protected dataChanged(): void {}
}

/**
 * Creates one renderer for each item of the data. The renderers form a column unless `layout` is changed. When the data
 * change, the list creates new renderers before the next frame is drawn. Call `validateNow` to create them immediately.
 *
 * When the player taps a renderer that is not selected, the list selects it and raises CHANGE.
 */
export class List extends Group {
  #data: Collection | null = null;
  #renderer: (new () => ItemRenderer) | null = null;
  #selectedIndex = -1;
  #needsBuild = false;

  constructor() {
    super();
    this.layout = 'vertical';
  }

  get dataProvider(): Collection | null {
    return this.#data;
  }
  set dataProvider(v: Collection | null | undefined) {
    const data = v ?? null;
    if (data === this.#data) return;
    this.#data?.off(EventType.CHANGE, this.refresh, this);
    this.#data = data;
    data?.on(EventType.CHANGE, this.refresh, this);
    this.refresh();
  }
  get itemRenderer(): (new () => ItemRenderer) | null {
    return this.#renderer;
  }
  set itemRenderer(v: (new () => ItemRenderer) | null) {
    if (v === this.#renderer) return;
    this.#renderer = v;
    this.scheduleBuild();
  }

  private refresh(): void {
    this.#selectedIndex = -1;
    this.scheduleBuild();
  }
  private scheduleBuild(): void {
    this.#needsBuild = true;
    for (const r of this.renderers) this.removeChild(r);
    this.contentReplaced();
  }
  private build(): void {
    if (!this.#needsBuild) return;
    this.#needsBuild = false;
    const Renderer = this.#renderer;
    if (!Renderer) return;
    const source = this.#data?.source ?? [];
    const renderers = source.map(() => new Renderer());
    renderers.forEach((r, i) => {
      r.itemIndex = i;
      r.selected = i === this.#selectedIndex;
      this.addChild(r);
      r.data = source[i];
    });
  }

  /** The renderers, in the order of the data. */
  get renderers(): ItemRenderer[] {
    return this.$children.filter((c): c is ItemRenderer => c instanceof ItemRenderer);
  }

  get selectedIndex(): number {
    return this.#selectedIndex;
  }
  set selectedIndex(v: number) {
    this.#selectedIndex = v;
    for (const r of this.renderers) if (r.selected !== (r.itemIndex === v)) r.selected = !r.selected;
  }
  get selectedItem(): unknown {
    return this.#data?.getItemAt(this.#selectedIndex);
  }
  set selectedItem(v: unknown) {
    this.selectedIndex = this.#data?.source.indexOf(v) ?? -1;
  }

  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (capture) return;
    // Some renderers remove themselves when they leave the stage. So create new ones when the list is on the stage
    // again.
    if (e.type === EventType.ADDED_TO_STAGE && this.renderers.length < (this.#data?.length ?? 0)) this.scheduleBuild();
    if (e.type !== EventType.TOUCH_TAP) return;
    let row = e.target as DisplayObject | null;
    while (row && row.parent !== this) row = row.parent;
    if (!(row instanceof ItemRenderer) || row.itemIndex === this.#selectedIndex) return;
    this.selectedIndex = row.itemIndex;
    this.emit(EventType.CHANGE);
  }

  override arrange(): void {
    this.build();
    super.arrange();
  }
  protected override measureContent(out: Rect): Rect {
    this.build();
    return super.measureContent(out);
  }
}
