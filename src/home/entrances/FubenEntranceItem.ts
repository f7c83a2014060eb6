import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { skinned } from '../../engine';
import type { View_T } from '../../framework/ui/layered/View_T';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { RedEvent } from '../red/RedConst';
import { DREAM_BOSS, isOpen, isRed, type Mode, modes, open } from './modes';
import { FubenEntranceItemSkin } from './skins';
import type { FubenEnterCVO } from './tables';

/** Only entrances with an id up to this one show rewards. */
const LAST_REWARDED_ID = 4;
const TEXT_WIDTH = 660;
const TEXT_RIGHT = 685;
const TEXT_BOTTOM = 191;
const PADDING = 5;

/** An entrance in the list: picture, description and rewards of a game mode. */
export class FubenEntranceItem extends skinned(ScrollerItem2<FubenEnterCVO>, FubenEntranceItemSkin) {
  static readonly $_DRAW_RED = 1;

  $_isOpen = false;
  private dreamBoss: View_T | null = null;

  override f_initUI(): void {
    super.f_initUI();
    this.button(this.f_onClick, this.$_bgLayer);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.red, RedEvent.$_RED_CHANGE, () => this.f_invalidate(FubenEntranceItem.$_DRAW_RED));
  }
  private get mode(): Mode | undefined {
    return this.$_data ? modes[this.$_data.id] : undefined;
  }
  get f_guide(): number | undefined {
    return this.mode?.guide;
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(FubenEntranceItem.$_DRAW_RED)) this.f_drawRed();
  }
  override f_drawData(entry: FubenEnterCVO): void {
    const { mode } = this;
    this.$_gains.visible = entry.id <= LAST_REWARDED_ID;
    if (!mode) return;
    this.$_isOpen = !!mode.isOpenInList || isOpen(mode);
    this.$_bgLayer.url = GameManager.$_path.f_getFubenEnterpath(entry.$_pic);
    this.drawText(this.textOf(entry, mode));
    this.f_drawSxmj();
    this.$_gains.items = entry.$_gains;
    this.f_drawRed();
  }
  private textOf({ $_des, $_des1 }: FubenEnterCVO, mode: Mode): string {
    if (mode.text === 'none') return '';
    if (isOpen(mode)) return $_des;
    return mode.text === 'open' ? '' : $_des1;
  }
  private drawText(text: string): void {
    this.$_descTxt.visible = this.$_txtBack.visible = !!text;
    if (!text) return;
    HtmlUtil_T.f_setHtmlW(this.$_descTxt, text, TEXT_WIDTH);
    this.$_descTxt.x = TEXT_RIGHT - this.$_descTxt.width;
    // A long text has two lines.
    this.$_descTxt.y = TEXT_BOTTOM - this.$_descTxt.height;
    this.$_txtBack.x = this.$_descTxt.x - PADDING;
    this.$_txtBack.y = this.$_descTxt.y - PADDING;
    this.$_txtBack.width = this.$_descTxt.width + 2 * PADDING;
    this.$_txtBack.height = this.$_descTxt.height + 2 * PADDING;
  }
  f_drawRed(): void {
    this.$_red.visible = !!this.mode && isRed(this.mode);
  }
  /** Adds the portrait of today's dream boss. */
  f_drawSxmj(): void {
    const isShown = this.$_data?.id === DREAM_BOSS && this.$_isOpen;
    const SxmjEnter = isShown && !this.dreamBoss ? parts.get('SxmjEnter') : undefined;
    if (SxmjEnter) {
      this.dreamBoss = this.own(new SxmjEnter());
      this.dreamBoss.f_move(300, 45);
      for (const layer of this.dreamBoss.f_layers) this.$_sxmjLayer.addChild(layer);
    }
    if (this.dreamBoss) this.dreamBoss.visible = isShown;
  }

  /** Opens the mode, or shows a message that says why it is locked. */
  f_onClick(): void {
    if (this.mode && isOpen(this.mode, true)) open(this.mode);
  }
}
