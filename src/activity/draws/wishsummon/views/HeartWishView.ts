import { ViewLinkCVO } from '../../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { serverSeconds } from '../../../../core/net/serverTime';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { playEffect } from '../../../../core/resources/playEffect';
import { ask, explain } from '../../../../core/ui/ask';
import { Effect } from '../../../../core/ui/componentParts';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { Group, skinned, Tween } from '../../../../engine';
import type { Animation_T } from '../../../../framework/anim/Animation_T';
import { word } from '../../../../framework/LangManager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { BaseDiamond } from '../../../../items/icons/BaseDiamond';
import { ItemIcon } from '../../../../items/icons/itemIcon';
import { windowOf } from '../../../framework/running';
import { showDrawRewards } from '../../showDrawRewards';
import { HeartWishEvent, WishDraw } from '../HeartWishConst';
import { xyzm1Skin } from '../skins';
import type { HeartWishAwardCVO, HeartWishResCVO } from '../tables';

/** Centre of the ellipse on which the possible prizes stand. */
const CENTRE = { x: 357, y: 406 };
/** Radii of this ellipse. */
const RADII = { x: 250, y: 215 };
/** Number of prizes on the ellipse. */
const SLOTS = 7;
/** During a draw, the prizes move to the centre in this number of milliseconds. */
const MOVE_TIME = 500;
/** Draws stop this number of seconds before the activity ends. */
const NO_DRAW_SECONDS = 60;

const model = () => models.f_getxyzm();

/** A prize on the ellipse. */
class Slot extends Group {
  readonly icon = this.addChild(Object.assign(new ItemIcon(), { minCount: 0 }));
  readonly light = this.addChild(new Effect());

  /** `fraction` is the position on the ellipse, clockwise from the top, 0 to 1. */
  constructor(private readonly fraction: number) {
    super();
    this.icon.x = -BaseDiamond.W / 2;
    this.icon.y = -Math.floor(BaseDiamond.H / 2);
    this.light.touchChildren = false;
    this.moveBack();
  }
  show(award: HeartWishAwardCVO | undefined): void {
    this.icon.item = award?.$_gain;
    this.icon.visible = !!award;
    this.light.effect = award?.$_eff ?? '';
  }
  /** Moves the prize back to its place on the ellipse. */
  moveBack(): void {
    Tween.removeTweens(this);
    const angle = Math.PI * (2 * this.fraction - 0.5);
    this.x = CENTRE.x + RADII.x * Math.cos(angle);
    this.y = CENTRE.y + RADII.y * Math.sin(angle);
  }
}

/** Page of the wish summon. */
export class HeartWishView extends skinned(EUIView_T, xyzm1Skin) {
  /** Id of the activity. */
  private id = 0;
  private slots: Slot[] = [];
  private burst: Animation_T | null = null;
  /** True from the arrival of a draw's result until the animation has ended and the prize is shown. */
  $_isplayEnd = false;

  f_setData(id: number): void {
    this.id = id;
    this.drawLater(this.f_drawData);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.slots = Array.from({ length: SLOTS }, (_, i) => this.$_slots.addChild(new Slot(i / SLOTS)));
    this.$_bg.url = GameManager.$_path.f_getDrawsPath('wish', 'jpg');
    this.$_itemgroup.choose = () => this.choose();
    this.button(this.choose, this.$_itemreturn);
    this.button(() => explain(word('xyzmIV1'), true), this.$_help);
    this.button(() => ViewLinkCVO.f_gotoTo(this.row?.$_link ?? 0), this.$_add);
    this.button(() => this.draw(false), this.$_one);
    this.button(() => this.draw(true), this.$_ten);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), HeartWishEvent.$_TURN, this.f_moveICon);
    this.follow(model(), [HeartWishEvent.$_CHOOSEID, HeartWishEvent.$_COUNT_INFO], this.f_updateInfo);
    this.followHoldings(this.f_updateInfo);
  }
  private get row(): HeartWishResCVO | undefined {
    return GameManager.cvo.f_getxyzm().f_getSinglyInfo(this.id);
  }
  /** End of the activity in server seconds; 0 if it is not running, `Infinity` if it has no end. */
  private get end(): number {
    const window = this.row && windowOf(this.row);
    return window ? (window[1] ?? Number.POSITIVE_INFINITY) : 0;
  }

  f_drawData(): void {
    this.$_time.end = this.end;
    this.f_initshowIcon();
    this.f_updateInfo();
  }
  f_initshowIcon(): void {
    const shown = model()
      .f_awards(this.id)
      .filter(({ $_isshow }) => $_isshow === 1);
    for (const [i, slot] of this.slots.entries()) slot.show(shown[i]);
  }
  /** Updates the chosen prize, the counts and the prices. The prize is hidden during the animation of a draw. */
  f_updateInfo(): void {
    const { row } = this;
    const chosen = model().f_chosen(this.id);
    this.$_itemgroup.visible = !this.$_isplayEnd;
    this.$_itemreturn.visible = !this.$_isplayEnd && !!chosen;
    if (!row) return;
    // The chosen prize may belong to another activity. Then the player can still draw, but it is not shown here.
    this.$_itemgroup.prize = model().$_chooseid ? (chosen ?? { $_gain: undefined, $_eff: '' }) : null;
    if (!model().$_chooseid) this.$_descount.text = word('xyzmIV7');
    else if (chosen) this.$_descount.text = word('xyzmIV2', model().f_getLeft(this.id));
    this.$_bizhong.visible = row.$_bizhong === 1;
    this.$_freetext.text = `${word('xyzmIV4')}${model().freeLeft(row)}/${row.$_freecount}`;
    this.$_zstext.text = word('xyzmIV5', model().diamondsLeft(row), row.$_zscount);
    this.$_ticketIcon.source = row.$_loss1Item?.f_iconSource ?? '';
    this.$_held.text = `${row.$_loss1Item?.f_selfCount ?? 0}`;
    for (const [button, isTen] of [[this.$_one, false] as const, [this.$_ten, true] as const]) {
      const { price, isReady } = model().f_offer(row, isTen);
      Object.assign(button, { price, isRed: isReady });
    }
  }

  private choose(): void {
    open(ViewId.HEART_WISH_SELECT, this.id);
  }
  private draw(isTen: boolean): void {
    const { row } = this;
    if (!row || this.end - serverSeconds() <= NO_DRAW_SECONDS) {
      FloatMsg.f_show(word('xyzmIV9'));
      return;
    }
    if (this.$_isplayEnd) return;
    const { type, price } = model().f_offer(row, isTen);
    const costsDiamonds = type === WishDraw.ONE_MONEY || type === WishDraw.TEN_MONEY;
    if (!model().$_chooseid) FloatMsg.f_show(word('xyzmIV6'));
    else if (type === null) ask(word('xyzmIV8'), () => ViewLinkCVO.f_gotoTo(row.$_link));
    else if (costsDiamonds && !price?.f_isEnough()) ask(word('xyzpIV6'), () => models.f_getCharge().f_openChargeView());
    else controls.$_xyzm.f_getTurn(type);
  }

  // Animation of a draw: the prizes move to the centre, then a flash covers them

  f_moveICon(): void {
    if (this.$_isplayEnd) this.reveal();
    if (!model().$_idarr.length) {
      this.f_updateInfo();
      return;
    }
    this.$_isplayEnd = true;
    this.f_updateInfo();
    for (const slot of this.slots) {
      slot.icon.hasTip = false;
      slot.light.visible = false;
      Tween.get(slot).to(CENTRE, MOVE_TIME);
    }
    Tween.get(this.$_slots)
      .wait(this.slots.some(({ icon }) => icon.visible) ? MOVE_TIME : 0)
      .call(() => this.summon());
  }
  /** Plays the flash. */
  private summon(): void {
    this.$_slots.visible = false;
    const { x, y } = CENTRE;
    const burst = playEffect('xyzm_eff', this.$_magic, x, y, () => this.reveal(), this);
    burst.$_blendModel = 'add';
    this.burst = this.own(burst, this.burst);
  }
  /** Ends the animation and shows the prizes. */
  private reveal(): void {
    this.$_isplayEnd = false;
    Tween.removeTweens(this.$_slots);
    this.burst = this.own(null, this.burst);
    this.$_slots.visible = true;
    for (const slot of this.slots) {
      slot.moveBack();
      slot.icon.hasTip = true;
      slot.light.visible = true;
    }
    this.f_updateInfo();
    showDrawRewards(model().f_won(this.id));
  }

  /** If the player leaves during the animation, shows the result at once. */
  override f_dispose(): void {
    if (this.$_isplayEnd) this.reveal();
    super.f_dispose();
  }
}
