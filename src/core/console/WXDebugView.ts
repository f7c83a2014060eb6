import { EventType, skinned } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { WXDebugViewSkin } from './skins';

const MAX_MESSAGES = 200;

/** The latest log messages of the channel's login. */
export const debugMessages: string[] = [];

export function addDebugMessage(message: string): void {
  debugMessages.push(message);
  if (debugMessages.length > MAX_MESSAGES) debugMessages.shift();
}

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
  }
  override f_dispose(): void {
    WXDebugView.open = null;
    super.f_dispose();
  }
}
