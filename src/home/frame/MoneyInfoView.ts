/*
 * Draws one entry of the top bar and rewrites its number when the money control reports a change
 * for that type. The constructor and f_updateView both end in draw(), which settles the button
 * first, then the positions, then the text. An entry can switch to another currency and keep its
 * images, so its listener must stay registered under the type held in money.
 */
import { GameConst } from '../../core/config/GameConst';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { GameUtil } from '../../core/role/GameUtil';
import { nextHashCode } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import type { ButtonImage_T } from '../../framework/ui/layered/ButtonImage_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import type { TopInfoView } from './TopInfoView';

/**
 * One currency on the bar at the top: icon, amount and a button to get more. This is not a view: its parts are children
 * of the bar's layers.
 */
export class MoneyInfoView {
  static readonly $_BACK_H = 36;

  readonly hashCode = nextHashCode();
  private readonly back: Image_T;
  private readonly icon: Image_T;
  private readonly amount: Text_T;
  private addButton: ButtonImage_T | null = null;

  constructor(
    private money: number,
    private x: number,
    private readonly y: number,
    private readonly bar: TopInfoView,
    private canAdd = true,
    /** Id of the screen that requested the bar. */
    public $_fromId: number | null = null,
    /** Arguments with which that screen was opened. */
    public $_fromArgs: readonly unknown[] | null = null,
  ) {
    const { $_component } = Manager_T;
    this.back = bar.f_addChild(
      $_component.f_createImage('comS9_bg_33_png', 0, 0, 166, MoneyInfoView.$_BACK_H),
      bar.f_commonLayer,
    );
    this.icon = bar.f_addChild($_component.f_createImage(null), bar.f_commonLayer);
    this.amount = bar.f_addChild($_component.f_createText(0, 0, 100, 36, GameColor.$_WHITE, 22), bar.f_txtLayer);
    this.amount.f_bold = true;
    this.draw();
    this.control.f_addEvent(money, this.f_onUpdTxt, this);
  }
  private get control() {
    return controls.$_money;
  }
  get f_moneyType(): number {
    return this.money;
  }

  f_updateView(
    money: number,
    x: number,
    canAdd = true,
    $_fromId: number | null = null,
    $_fromArgs: readonly unknown[] | null = null,
  ): void {
    // This must run before money is overwritten, because the old listener can only be removed
    // under the old type. If the type is the same, the listener stays as it is.
    if (money !== this.money) {
      this.control.f_removeEvent(this.money, this.f_onUpdTxt, this);
      this.control.f_addEvent(money, this.f_onUpdTxt, this);
    }
    this.money = money;
    this.x = x;
    this.canAdd = canAdd;
    this.$_fromId = $_fromId;
    this.$_fromArgs = $_fromArgs;
    this.draw();
  }
  private draw(): void {
    this.f_checkBtn();
    this.f_layout();
    this.f_onUpdTxt();
  }
  private get row() {
    return GameManager.cvo.f_getMoneyIcon().f_getByType(this.money);
  }
  /**
   * The button exists only while canAdd is set and the table row has a non-zero $_viewLinkId. It
   * runs before f_layout, which then also places a button that was just created.
   */
  f_checkBtn(): void {
    if (!this.canAdd || !this.row?.$_viewLinkId) {
      this.addButton?.f_pool();
      this.addButton = null;
    } else if (!this.addButton) {
      this.addButton = Manager_T.$_component.f_createButtonImage('comN1_add2_png', 45, 45);
      this.addButton.f_click(this.f_click, this);
      // If $_minGame_verify is set, the button is created but gets no parent. f_dispose checks for
      // that case.
      if (!GameConst.$_minGame_verify) this.bar.f_addChild(this.addButton, this.bar.f_commonLayer1);
    }
  }
  f_layout(): void {
    const { x, y } = this;
    const { $_width = 0, $_height = 0, $_source = '' } = this.row ?? {};
    this.back.f_move(x, y);
    this.icon.source = $_source;
    this.icon.f_setSize($_width, $_height);
    // The right edge of the icon is at x + 40 whatever its width, and the icon is centred
    // vertically. With x 520, y 15 and an icon of 50 by 30, it goes to 510, 18.
    this.icon.f_move(x + 40 - $_width, y + ((MoneyInfoView.$_BACK_H - $_height) >> 1));
    this.amount.f_move(x + 43, y);
    this.addButton?.f_move(x + 134, y - 5);
  }
  f_onUpdTxt(): void {
    this.amount.f_text = GameUtil.f_getNumShortStr3(this.control.f_getCount(this.money));
  }
  f_click(): void {
    this.control.f_openAddView(this.money, ViewOpenType_T.$_GOTO);
  }

  f_disposeAndPool(): void {
    for (const part of [this.back, this.icon, this.addButton, this.amount]) part?.f_pool();
    // The button is already pooled, so the reference is cleared before f_dispose, which could
    // otherwise pool it a second time.
    this.addButton = null;
    this.f_dispose();
  }
  /** Stops the updates. Does not release parts that are children of the bar, because the bar releases its children. */
  f_dispose(): void {
    this.control.f_removeEvent(this.money, this.f_onUpdTxt, this);
    // A button that was never added to the bar is not released with the bar's children, so it is
    // pooled here.
    if (this.addButton && !this.addButton.parent) this.addButton.f_pool();
    this.addButton = null;
  }
}
