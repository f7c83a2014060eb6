import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { serverSeconds } from '../../../../core/net/serverTime';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { playEffect } from '../../../../core/resources/playEffect';
import { ask, explain } from '../../../../core/ui/ask';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { skinned, Tween } from '../../../../engine';
import type { Animation_T } from '../../../../framework/anim/Animation_T';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { ActivityEvent } from '../../../framework/ActivityConst';
import { windowOf } from '../../../framework/running';
import { showDrawRewards } from '../../showDrawRewards';
import { xynd1ItemSkin, xynd1Skin } from '../skins';
import type { XyndResCVO, XyndRewardCVO } from '../tables';
import { XyndEvent } from '../XyndConst';
import { XyndOpening } from './XyndOpening';

/** Draws stop this number of seconds before the activity ends. */
const NO_DRAW_SECONDS = 60;
/** During a draw, the lever turns twice in this number of milliseconds. */
const LEVER_TIME = 900;
/** Position at which the drawn capsule drops out of the machine. */
const EXIT = { x: 250, y: 580 };
/** Centre of the effect's images, both horizontally and vertically. */
const EFFECT_CENTRE = 400;
/** The arrow next to the grand prize moves to the right by `distance` and back, in `ms` milliseconds each. */
const ARROW = { distance: 14, ms: 500 };
/** Distance by which a tap on an arrow scrolls the list of small prizes. */
const SCROLL_DISTANCE = 540;

interface SmallPrize {
  prize: XyndRewardCVO;
  /** True if the player has already drawn it. */
  isTaken: boolean;
}
const model = () => models.f_getXynd();
const picture = (name: string) => GameManager.$_path.f_getxyndpath(name, 'png');

/** Page of the capsule machine. */
export class XyndView extends skinned(EUIView_T, xynd1Skin) {
  /** Id of the activity. */
  $_id = 0;
  declare private prizes: Rows<SmallPrize>;
  private burst: Animation_T | null = null;
  private opening: XyndOpening | null = null;
  /** True from the arrival of a draw's result until the animation has ended and the prize is shown. */
  $_isplayEnd = false;

  f_setData(id: number): void {
    this.$_id = id;
    this.drawLater(this.f_drawData);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.prizes = rowsIn(this.$_scroller, XyndItem);
    this.$_bg.url = GameManager.$_path.f_getDrawsPath('capsules', 'jpg');
    this.$_machine.url = picture('danji');
    this.$_glass.url = picture('glass');
    this.$_item.icon.minCount = 0;
    this.$_item.choose = () => open(ViewId.XYND_CHOOSE, this.$_id);
    this.button(() => explain(word('xyndIV1'), true), this.$_help);
    this.prizes.f_initArrow(this.$_left, this.$_right, false, SCROLL_DISTANCE);
    this.button(this.draw, this.$_draw);
    Tween.get(this.$_jiantou, { loop: true })
      .to({ x: this.$_jiantou.x + ARROW.distance }, ARROW.ms)
      .to({ x: this.$_jiantou.x }, ARROW.ms);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), XyndEvent.$_TURN, this.animateResult);
    this.follow(model(), [XyndEvent.$_CHOOSE_ITEM, XyndEvent.$_INFO], this.f_drawInfo);
    this.followHoldings(this.f_drawInfo);
    this.follow(model(), [XyndEvent.$_LIST_INFO], this.f_updateUpList);
    this.follow(models.$_roleDispatcher, [ActivityEvent.$_ACTIVITY_VIEW_UPDATE], this.f_drawData);
  }
  private get row(): XyndResCVO | undefined {
    return GameManager.cvo.f_getXynd().f_getSinglyInfo(this.$_id);
  }
  /** End of the activity in server seconds; 0 if it is not running, `Infinity` if it has no end. */
  private get end(): number {
    const window = this.row && windowOf(this.row);
    return window ? (window[1] ?? Number.POSITIVE_INFINITY) : 0;
  }

  f_drawData(): void {
    this.$_time.end = this.end;
    this.f_updateUpList();
    this.f_drawInfo();
  }
  /** Updates the chosen prize and the price. The prize is hidden during the animation of a draw. */
  f_drawInfo(): void {
    const { row } = this;
    this.$_item.visible = this.$_jiantou.visible = !this.$_isplayEnd;
    if (!row) return;
    // The chosen prize may belong to another machine. Then the player can still draw, but it is not shown here.
    const chosen = model().f_prize(this.$_id, model().$_chooseid);
    this.$_item.prize = model().$_chooseid ? (chosen ?? { $_gain: undefined, $_eff: '' }) : null;
    this.$_counttext.text = `${model().f_getLeft(this.$_id)}`;
    this.$_draw.price = model().f_price(row);
    this.$_draw.isRed = !!row.$_loss2?.f_isEnough();
  }
  /** Shows the small prizes. Prizes that are still in the machine come first. */
  f_updateUpList(): void {
    const isTaken = ({ $_awardid }: XyndRewardCVO) => model().$_idarr.includes($_awardid);
    const prizes = model().f_smallPrizes(this.$_id);
    const sorted = [...prizes.filter((prize) => !isTaken(prize)), ...prizes.filter(isTaken)];
    this.prizes.show(sorted.map((prize) => ({ prize, isTaken: isTaken(prize) })));
  }

  private draw(): void {
    const { row } = this;
    const price = row && model().f_price(row);
    if (!row || this.end - serverSeconds() <= NO_DRAW_SECONDS) FloatMsg.f_show(word('xyndIV4'));
    else if (!model().$_chooseid) FloatMsg.f_show(word('xyndIV2'));
    else if (this.$_isplayEnd) return;
    else if (!price?.f_isEnough()) ask(word('xyzpIV6'), () => models.f_getCharge().f_openChargeView());
    else controls.$_xynd.f_ehhTurn();
  }

  // Animation of a draw: a capsule drops out of the machine and opens

  private animateResult(): void {
    if (this.$_isplayEnd) this.showPrize();
    if (!model().f_won(this.$_id).length) {
      this.f_drawData();
      return;
    }
    this.$_isplayEnd = true;
    this.$_scroller.touchChildren = false;
    this.f_drawInfo();
    this.$_eggs.visible = false;
    Tween.get(this.$_lever).to({ rotation: 720 }, LEVER_TIME).set({ rotation: 0 });
    this.burst = this.own(
      playEffect('niudan_eff', this.$_magic, EXIT.x, EXIT.y, () => this.open(), this, EFFECT_CENTRE),
      this.burst,
    );
  }
  /** Opens the drawn capsule. */
  private open(): void {
    this.burst = this.own(null, this.burst);
    const prize = model().f_prize(this.$_id, model().$_eggid);
    if (prize) this.opening = this.own(XyndOpening.show(prize, () => this.showPrize()));
  }
  /** Ends the animation and shows the prize. */
  private showPrize(): void {
    this.$_isplayEnd = false;
    this.burst = this.own(null, this.burst);
    this.opening = this.own(null, this.opening);
    this.$_eggs.visible = true;
    this.$_scroller.touchChildren = true;
    this.f_drawData();
    showDrawRewards(model().f_won(this.$_id));
  }

  /** If the player leaves during the animation, shows the prize at once. */
  override f_dispose(): void {
    if (this.$_isplayEnd) this.showPrize();
    for (const part of [this.$_jiantou, this.$_lever]) if (part) Tween.removeTweens(part);
    super.f_dispose();
  }
}

/** A small prize. It has a mark if the player has already drawn it. */
class XyndItem extends skinned(ScrollerItem2<SmallPrize>, xynd1ItemSkin) {
  override f_drawData({ prize, isTaken }: SmallPrize): void {
    this.$_icon.item = prize.$_gain;
    this.$_light.effect = prize.$_eff;
    this.$_yilingqu.visible = isTaken;
  }
}
