import { Effects } from '../../../core/resources/Effects';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { SysNoticeViewSkin } from '../skins';

const POSITION = { x: 110, y: 85 };
/** Maximum number of notices that wait until the bar is free. */
const MAX_WAITING = 30;
/** The text is laid out with this width, so that it is never wrapped. */
const TEXT_WIDTH = 10_000;
/** X at which a text enters the bar. */
const START_X = 162;
/** Pixels per millisecond by which the text moves to the left. */
const SPEED = 0.06;
/** Position of the effect that announces each text. */
const EFFECT = { x: 0, y: -125 };

/** The bar at the top of the screen. Important notices scroll across it, one after the other. Then it disappears. */
export class SysNoticeView extends skinned(EUIView_T, SysNoticeViewSkin) {
  static #shown: SysNoticeView | null = null;

  static get f_instance(): SysNoticeView {
    SysNoticeView.#shown ??= new SysNoticeView();
    return SysNoticeView.#shown;
  }
  /** Removes the bar and all waiting notices. */
  static end(): void {
    SysNoticeView.#shown?.f_dispose();
  }

  private waiting: string[] = [];
  private isShow = false;
  declare private effects: Effects;
  /** False for a bar that appears above the recruiting screen. */
  declare private isAnnounced: boolean;

  override f_start(): void {
    super.f_start();
    this.touchChildren = false;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.effects = this.own(new Effects(() => this.$_ani));
    this.isAnnounced = !Manager_T.$_view.f_isOpenning(ViewId.ZHAOMU);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.every(1, this.scroll);
  }
  /** Adds a notice. The text is markup. */
  f_show(text: string): void {
    this.waiting.push(text);
    if (this.waiting.length > MAX_WAITING) this.waiting.shift();
    if (this.parent) return;
    this.f_move(POSITION.x, POSITION.y);
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_MASSAGE, this);
  }

  private scroll(elapsed: number): void {
    const { $_txt } = this;
    if (this.isShow) $_txt.x -= SPEED * elapsed;
    if (this.isShow && $_txt.x >= -$_txt.width) return;
    // Show the latest notice first.
    const text = this.waiting.pop();
    this.isShow = text !== undefined;
    if (text === undefined) {
      this.f_dispose();
      return;
    }
    HtmlUtil_T.f_setHtmlW($_txt, text, TEXT_WIDTH);
    $_txt.x = START_X;
    this.effects.f_dispose();
    if (this.isAnnounced) this.effects.play('noticeEff', EFFECT);
  }
  override f_dispose(): void {
    if (SysNoticeView.#shown === this) SysNoticeView.#shown = null;
    this.waiting = [];
    super.f_dispose();
  }
}
