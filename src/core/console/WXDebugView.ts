import { EventType, skinned } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { WXDebugViewSkin } from './skins';

/** Log messages of the channel's login and the requests for the server list. */
export const debugMessages: string[] = [];

/** Milliseconds after which the text has its final width. */
const TEXT_LAYOUT_TIME = 100;
/** Space below the text. */
const TEXT_MARGIN = 10;

/** Shows `debugMessages` on the screen, because phones have no developer tools. */
export class WXDebugView extends skinned(EUIView_T, WXDebugViewSkin) {
  private static open: WXDebugView | null = null;

  static f_show(): void {
    const { $_stage } = Manager_T.$_stage;
    WXDebugView.open ??= new WXDebugView();
    $_stage.addChild(WXDebugView.open);
  }

  override f_configUI(): void {
    super.f_configUI();
    const { width, height } = Manager_T.$_stage.$_stage;
    this.width = width;
    this.height = height;
    this.$_text.text = debugMessages.map((message, i) => `${i + 1}: ${message}`).join('\n');
    this.$_close.touchEnabled = true;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_close, EventType.TOUCH_TAP, this.f_dispose);
    Manager_T.$_render.f_add(this.fitText, this, TEXT_LAYOUT_TIME, 1);
  }
  private fitText(): void {
    this.$_text.height = this.$_text.textHeight + TEXT_MARGIN;
  }
  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.fitText, this);
    WXDebugView.open = null;
    super.f_dispose();
  }
}
