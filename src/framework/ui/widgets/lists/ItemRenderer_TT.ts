import { type Container, type DisplayObject, EventType, ItemRenderer } from '../../../../engine';
import { EventFunManager } from '../../../EventFunManager';
import { LogType_T } from '../../../LogType_T';
import { Manager_T } from '../../../Manager_T';
import type { View_T } from '../../layered/View_T';
import { type Click, EUIButton } from '../parts/EUIButton';
import type { Subscription } from '../parts/EUIView_T';
import { OwnedParts } from '../parts/OwnedParts';

/** Base class for the rows of a `List_TT`. A row disposes itself when it is removed from the stage. */
// biome-ignore lint/suspicious/noExplicitAny: a renderer declares the data that it expects
export class ItemRenderer_TT<T = any> extends ItemRenderer<T> {
  /** If true, logs the number of existing rows of each class. Testers switch it with Shift+B. */
  static $_traceCount = false;
  private static readonly counts = new Map<string, number>();

  private readonly owned = new OwnedParts();

  constructor() {
    super();
    this.on(EventType.REMOVED_FROM_STAGE, this.f__removeFromStage, this);
    this.f_outCount(1, 'new');
  }

  f_outCount(delta: number, tag: string): void {
    if (!ItemRenderer_TT.$_traceCount) return;
    const { name } = this.constructor;
    const count = (ItemRenderer_TT.counts.get(name) ?? 0) + delta;
    ItemRenderer_TT.counts.set(name, count);
    Manager_T.$_log.f_trace(LogType_T.$_INFO, 'ItemRenderer_TT class: ', name, ' [', tag, '] count:', count);
  }

  f__removeFromStage(): void {
    this.f_dispose();
  }

  f_addE(...[target, type, fun, thisObject = this, capture, priority]: Subscription): void {
    Manager_T.$_event.f_add(this, target, type, fun, thisObject, capture, priority);
  }
  f_addEvent(): void {}
  f_removeEvent(): void {
    Manager_T.$_event.f_remove(this);
    EventFunManager.f_removeFunAll2(this);
  }

  /** Adds each layer of the component to the group with the same index, or to the row if there is no such group. */
  f_addViewChild(component: View_T, ...groups: Container[]): void {
    for (const [i, layer] of component.f_layers.entries()) (groups[i] ?? this).addChild(layer);
  }

  /**
   * Registers a part that the row has created, so that it is disposed together with the row. Disposes `old`, the part
   * that it replaces, immediately.
   */
  protected own<T extends object | null>(part: T, old?: object | null): T {
    return this.owned.add(part, old);
  }
  /** Creates a button from parts of the skin. The first one is its hit area. */
  protected button(click: Click, back: DisplayObject, ...parts: DisplayObject[]): EUIButton {
    return this.own(EUIButton.create(this, click, back, ...parts));
  }

  f_dispose(): void {
    this.off(EventType.REMOVED_FROM_STAGE, this.f__removeFromStage, this);
    this.f_outCount(-1, 'dispose');
    this.f_removeEvent();
    this.removeFromParent();
    this.owned.release(this, Object.entries(this));
  }
}
