import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { timeLeft } from '../../../core/role/timeLeft';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { Ease, EventType, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { LogType_T } from '../../../framework/LogType_T';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { OpenIconPos } from '../../../home/preview/OpenIconPos';
import { ChargeEvent } from '../../purchase/ChargeConst';
import { LimitedBuyItemSkin, LimitedBuySkin } from '../skins';
import type { QianggouExtraCVO } from '../tables';

const model = () => models.f_getQianggou();
/** Id of the "coming soon" entry at the end of the list. */
const COMING_SOON = 0;
/** Width of an entry in the list of sales. */
const ENTRY_WIDTH = 120;
/** Sum of the spaces at the left and right end of the list. */
const LIST_PADDING = 40;
const MAX_LIST_WIDTH = 550;
/** Distance of a list with this width from the centre, to the left. */
const FULL_LIST_OFFSET = 15;
const WINDOW_WIDTH = 720;
/** The window flies from its icon on the home screen to its place when it opens, and back when it closes. */
const FLIGHT = {
  ms: 300,
  /** Scale of the window at the icon. */
  scale: 0.1,
  /** At the icon, the left and upper edges of the window are this many pixels from the centre of the icon. */
  offset: 35,
};
/** Distance in pixels from the center of the screen down to the center of the window. */
const OFFSET_BELOW_CENTER = 55;

/** Duration of the animation in which the contents of the window appear after the flight, in milliseconds. */
const APPEARING_MS = 200;

interface Entry {
  /** Id of the sale, or `COMING_SOON`. */
  id: number;
  isChosen: boolean;
  choose(): void;
}

/** An entry in the list of sales. */
export class LimitedBuyItem extends skinned(ScrollerItem2<Entry>, LimitedBuyItemSkin) {
  override f_drawData({ id, isChosen }: Entry): void {
    const row = GameManager.cvo.f_getQianggouExtra().f_getInfo(id);
    this.$_icon.source = row ? `${row.$_iconRes}_png` : 'limitedbuy_soon_png';
    this.$_title.text = row?.$_titleRes ?? word('activityIV28');
    this.$_chosen.visible = isChosen;
    this.$_sparkle.effect = isChosen ? 'limitedbuy_sparkle' : '';
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_slot, EventType.TOUCH_TAP, () => {
      if (this.$_data?.id && !this.$_data.isChosen) this.$_data.choose();
    });
  }
}

/** Window with the personal sales: packs that the server offers to this player alone. */
export class LimitedBuyView extends skinned(ScreenView, LimitedBuySkin) {
  /** Id of the selected sale. */
  private id = 0;
  /** Ids of the sales in the list, latest first. */
  private ids: readonly number[] = [];
  declare private list: Rows<Entry>;

  override f_configUI(): void {
    super.f_configUI();
    this.$_ground.url = GameManager.$_path.f_getQianggouPath('extraBg', 'png');
    this.$_girl.url = GameManager.$_path.f_getQianggouPath('extraGirl', 'png');
    this.list = rowsIn(this.$_scroller, LimitedBuyItem);
    this.list.f_setOffset(LIST_PADDING / 2, 0);
    this.button(this.f_onBuy, this.$_btnBack, this.$_price);
    this.button(this.f_flyOut, this.$_close);
    this.f_setList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [ChargeEvent.$_QIANGGOU_LIST], this.draw);
    this.every(1000, this.drawTime);
  }
  override f_show(id = 0): void {
    const isNew = !this.parent;
    this.id = id;
    super.f_show();
    if (isNew) this.f_flyIn();
    else this.f_setList();
  }
  override f_resize(): void {
    super.f_resize();
    this.y += OFFSET_BELOW_CENTER;
  }

  private get row(): QianggouExtraCVO | undefined {
    return GameManager.cvo.f_getQianggouExtra().f_getInfo(this.id);
  }
  private get timeLeft(): number {
    const end = model().f_extraOpenList.get(this.id) ?? 0;
    return Math.max(0, end - serverSeconds());
  }

  /**
   * Lists the sales whose packs the player can still buy. If there are none, lists the one with the highest id, so that
   * the player sees what he has missed.
   */
  private f_setList(): void {
    const { f_extraIds, f_extraOpenList } = model();
    const last = Math.max(COMING_SOON, ...f_extraOpenList.keys());
    this.ids = f_extraIds.length ? f_extraIds : last ? [last] : [];
    if (!this.ids.includes(this.id)) this.id = this.ids[0] ?? COMING_SOON;
    const width = Math.min(ENTRY_WIDTH * (this.ids.length + 1) + LIST_PADDING, MAX_LIST_WIDTH);
    this.$_scroller.width = width;
    this.$_scroller.x = (WINDOW_WIDTH - width) / 2 - (width === MAX_LIST_WIDTH ? FULL_LIST_OFFSET : 0);
    this.draw();
    this.$_scroller.f_scrollTo(ENTRY_WIDTH * Math.max(0, this.ids.indexOf(this.id)), false);
  }
  private choose(id: number): void {
    this.id = id;
    this.draw();
  }

  private draw(): void {
    this.list.show(
      [...this.ids, COMING_SOON].map((id) => ({ id, isChosen: !!id && id === this.id, choose: () => this.choose(id) })),
    );
    const { row } = this;
    const purchasesLeft = row ? model().f_extraRest(row.id) : 0;
    for (const part of [this.$_btnBack, this.$_price]) part.visible = purchasesLeft > 0;
    this.drawTime();
    if (!row) {
      this.$_limit.text = '';
      if (this.id) {
        const { name } = this.constructor;
        Manager_T.$_log.f_trace(LogType_T.$_ERROR, `config is null, class:${name}, curId:${this.id}`);
      }
      return;
    }
    this.$_descLabel.html = row.$_tips;
    this.$_descImg.source = row.$_textimg1 && `${row.$_textimg1}_png`;
    this.$_discount.source = row.$_discountRes && `${row.$_discountRes}_png`;
    this.$_gains.items = row.$_gain;
    this.$_gains.effects = row.$_gainEff;
    this.$_price.value = controls.$_charge.f_getChargeImgText(row.$_money, true);
    this.$_price.x = row.$_money < 10 ? 340 : row.$_money < 100 ? 330 : 320;
    this.$_limit.html = word('activityIV13', HtmlUtil_T.f_addColorTag(`${purchasesLeft}`, GameColor.$_GREEN3));
  }
  private drawTime(): void {
    const end = model().f_extraOpenList.get(this.id);
    if (!end) this.$_timeTxt.text = this.id ? word('activityIV29') : word('activityIV28');
    else this.$_timeTxt.html = this.timeLeft ? word('activityIV27', timeLeft(end)) : word('activityIV29');
  }
  private f_onBuy(): void {
    const { row } = this;
    if (!row || !this.timeLeft) FloatMsg.f_show(word('activityIV29'));
    else controls.$_charge.f_normalPay(row);
  }

  // Animation between the window and its icon on the home screen

  private get iconPlace() {
    const [x, y] = OpenIconPos.f_getDailyactivityIconPos(DailyActivityId.$_QIANGGOU_EXTRA);
    return { x: x - FLIGHT.offset, y: y - FLIGHT.offset, scaleX: FLIGHT.scale, scaleY: FLIGHT.scale };
  }
  private f_flyIn(): void {
    const { x, y, scaleX, scaleY } = this;
    Tween.removeTweens(this);
    Object.assign(this, { alpha: 1, anchorY: 0, ...this.iconPlace });
    this.$_group.visible = false;
    Tween.get(this)
      .to({ x, y, scaleX, scaleY }, FLIGHT.ms, Ease.quadOut)
      .call(() => {
        this.f_resize();
        this.$_group.visible = true;
        this.$_group.alpha = 0;
        Tween.get(this.$_group).to({ alpha: 1 }, APPEARING_MS);
      });
  }
  private f_flyOut(): void {
    this.touchChildren = false;
    Tween.removeTweens(this);
    Tween.get(this)
      .to(this.iconPlace, FLIGHT.ms, Ease.quadOut)
      .call(() => this.goBack());
  }
  override f_hide(): boolean {
    model().$_preOpen = false;
    // Do not open another window with an offer right after this one.
    models.f_getTriShop().$_preOpen = false;
    return super.f_hide();
  }
  override f_getBackData(): unknown[] {
    return [this.id];
  }
}
