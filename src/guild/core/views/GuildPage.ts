import { Panel4 } from '../../../core/ui/Panel4';
import type { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';

/** Width and height in pixels of title pictures, by their number of characters. */
const TITLE_SIZES = { 4: [148, 40], 2: [76, 39] } as const;

export interface PageOfPanel {
  /** Picture with the title. */
  title: string;
  /** Number of characters in the title. */
  titleLength: keyof typeof TITLE_SIZES;
  view: new () => EUIView_T;
}

/** Base class of the guild's framed panels without tabs. Each shows one `PageOfPanel` at a time. */
export abstract class GuildPage extends Panel4 {
  /** The page that the panel shows when it opens. */
  protected abstract get first(): PageOfPanel;

  override f_start(): void {
    super.f_start();
    this.f_start2(false);
    this.f_setBackSize(720, 943);
  }
  override f_show(..._args: unknown[]): void {
    super.f_show();
    if (!this.$__currentView) this.open(this.first);
  }
  protected open(page: PageOfPanel): void {
    this.setTitle(page);
    this.showPage(page);
  }
  protected setTitle({ title, titleLength }: PageOfPanel): void {
    const [width, height] = TITLE_SIZES[titleLength];
    this.f_setTitle(title, width, height);
  }
  protected showPage({ view: View }: PageOfPanel): void {
    this.f_clearView();
    this.$__currentView = this.$__commonLayer.addChild(new View());
  }
}
