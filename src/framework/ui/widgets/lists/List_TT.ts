import { Collection, type EngineEvent, EventType, List } from '../../../../engine';
import { Manager_T } from '../../../Manager_T';

/** Time after the last change until the size of new content is final, in milliseconds. */
const SETTLE_TIME = 100;

/** Kit list that keeps its scroll position when its data change, as far as the new content allows. */
export class List_TT extends List {
  /** Scroll position to restore when the new content is complete. */
  $_scrollH = 0;
  $_scrollV = 0;
  $_needScroll = false;

  constructor() {
    super();
    this.on(EventType.PROPERTY_CHANGE, this.f_onScrollChange, this);
  }

  f_dataProvider(data: readonly unknown[] | null | undefined, resetScroll = false): void {
    const source = data ?? [];
    if (!this.dataProvider) {
      this.dataProvider = new Collection(source);
      return;
    }
    const keeps = !resetScroll && source.length > 0;
    if (keeps) this.keepPosition();
    else {
      this.scrollH = 0;
      this.scrollV = 0;
    }
    this.dataProvider.source = source;
    this.$_needScroll = keeps;
  }
  private keepPosition(): void {
    this.$_scrollH = this.scrollH;
    this.$_scrollV = this.scrollV;
  }

  f_onScrollChange({ data: name }: EngineEvent): void {
    if (!this.$_needScroll) return;
    // The player may continue to scroll in the meantime.
    if (name === 'scrollH' || name === 'scrollV') this.keepPosition();
    Manager_T.$_render.f_add(this.f_correctContentSize, this, SETTLE_TIME, 1, null, true);
  }
  f_correctContentSize(): void {
    // If the data have been replaced again, the list may have to start at the top.
    if (!this.$_needScroll) return;
    this.$_needScroll = false;
    this.scrollH = Math.min(this.$_scrollH, Math.max(0, this.contentWidth - this.width));
    this.scrollV = Math.min(this.$_scrollV, Math.max(0, this.contentHeight - this.height));
  }

  f_dispose(): void {
    this.off(EventType.PROPERTY_CHANGE, this.f_onScrollChange, this);
    Manager_T.$_render.f_remove(this.f_correctContentSize, this);
    const data = this.dataProvider;
    this.dataProvider = null;
    this.removeChildren();
    data?.removeAll();
    this.removeFromParent();
  }
}
