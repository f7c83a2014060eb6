import { Collection, EventType, List } from '../../../../engine';
import { Manager_T } from '../../../Manager_T';

/** When the content has not changed for this many milliseconds, its size is final. */
const SETTLE_TIME = 100;

/** List that keeps its scroll position when its data change, unless the new content is too short. */
export class List_TT extends List {
  /** Scroll position to restore when the size of the new content is final. */
  $_scrollH = 0;
  $_scrollV = 0;
  /** True while the scroll position must still be restored. */
  $_needScroll = false;

  constructor() {
    super();
    this.on(EventType.PROPERTY_CHANGE, this.f_onScrollChange, this);
  }

  /** Replaces the data. If `resetScroll` is true, the list starts at the top. */
  f_dataProvider(data: readonly unknown[] | null | undefined, resetScroll = false): void {
    const source = data ?? [];
    if (!this.dataProvider) {
      this.dataProvider = new Collection(source);
      return;
    }
    const keepsPosition = !resetScroll && source.length > 0;
    if (keepsPosition) {
      this.$_scrollH = this.scrollH;
      this.$_scrollV = this.scrollV;
    } else {
      this.scrollH = 0;
      this.scrollV = 0;
    }
    this.dataProvider.source = source;
    this.$_needScroll = keepsPosition;
  }

  f_onScrollChange(): void {
    Manager_T.$_render.f_add(this.f_correctContentSize, this, SETTLE_TIME, 1, null, true);
  }
  f_correctContentSize(): void {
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
