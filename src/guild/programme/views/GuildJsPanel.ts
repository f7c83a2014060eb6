import { ViewId } from '../../../core/ViewId';
import { GuildPage, type PageOfPanel } from '../../core/views/GuildPage';
import { GuildJsView } from './GuildJsView';

/** Panel that contains only the page of donations. The same page is also a tab of `GuildHyPanel`. */
export class GuildJsPanel extends GuildPage {
  constructor() {
    super(ViewId.GUILD_JS);
  }
  override f_start(): void {
    super.f_start();
    this.f_setBackSize(720, 962);
  }
  protected get first(): PageOfPanel {
    return { title: 'label_gonghui_ghjs_png', titleLength: 4, view: GuildJsView };
  }
}
