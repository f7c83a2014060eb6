/*
 * Draws the page of one event and sends the player's draws and reward claims. `f_setData` stores
 * the id and schedules `f_drawData`, which shows the pictures and heroes and goes on to
 * `f_drawInfo` for prices, guarantee and next reward, which in turn ends with `f_updateTime` for
 * the countdown. Later changes enter this chain further down: model events and changed holdings at
 * `f_drawInfo`, the timer at `f_updateTime`. The tap handlers rely on what `f_drawInfo` left
 * behind, namely the cost types, the end time and the visibility of the red mark.
 */
import type { GainLossVO } from '../../../../core/config/GainLossVO';
import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { serverMilliseconds } from '../../../../core/net/serverTime';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { GameUtil } from '../../../../core/role/GameUtil';
import { explain } from '../../../../core/ui/ask';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { EventType, type Label, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../../framework/util/DateUtil_T';
import type { ItemIcon } from '../../../../items/icons/itemIcon';
import { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { drawCost } from '../../draw/costs';
import { DrawType } from '../../draw/ZhaomuConst';
import { JyzhEvent } from '../JyzhConst';
import type { JyzhModel } from '../JyzhModel';
import { jyzh2Skin } from '../skins';
import type { JyzhResCVO } from '../tables';
import { JyzhHeroItem } from './JyzhHeroItem';

/** Positions of the names of the featured heroes, by number of heroes. */
const NAME_PLACES: readonly (readonly (readonly [x: number, y: number])[])[] = [
  [],
  [[300, 500]],
  [
    [100, 450],
    [500, 480],
  ],
  [
    [130, 310],
    [360, 495],
    [500, 225],
  ],
];
const SECOND = 1000;

/** Page of a recruiting event in an activity hub. */
export class Jyzh2View extends skinned(EUIView_T, jyzh2Skin) {
  $_id = 0;
  /** End of the event in server seconds. Remains as it is if the server no longer lists the event. */
  $_endTime = 0;
  /**
   * Ways of paying that `f_drawInfo` chose last. The buttons read both fields at the moment of the
   * tap, so the request carries the type that belongs to the displayed price.
   */
  $_one_cost_type = 0;
  $_ten_cost_type = 0;
  /**
   * Name plates of the last `f_drawData`, kept so that the next one can hand them to `own` along
   * with their replacements.
   */
  private heroes: JyzhHeroItem[] = [];

  private get model(): JyzhModel {
    return models.f_getJyzh();
  }
  /**
   * Looked up again on each access, so it follows `$_id`. It is undefined if the table has no such
   * event, which callers have to handle.
   */
  private get row(): JyzhResCVO | undefined {
    return GameManager.cvo.f_getjyzh().f_getZhaomu(this.$_id);
  }
  /** Seconds until the event ends. */
  private get remaining(): number {
    // The clock is in milliseconds and the end in seconds. With an end of 1000 and a clock of
    // 998500, 1.5 seconds remain. After the end, and while `$_endTime` is still 0, the result is 0
    // and the event counts as ended.
    return Math.max(0, this.$_endTime - serverMilliseconds() / 1000);
  }
  get $_isEnd(): boolean {
    return this.remaining <= 0;
  }

  /** Called by the hub with the id of the event. */
  f_setData(id: number): void {
    this.$_id = id;
    this.drawLater(this.f_drawData);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_showRules, this.$_tipbtn);
    this.button(() => open(ViewId.JYZH1, this.$_id), this.$_showbtn);
    this.button(() => this.f_onDraw(this.$_one_cost_type), this.$_oneBtn);
    this.button(() => this.f_onDraw(this.$_ten_cost_type), this.$_tenBtn);
    this.every(SECOND, this.f_updateTime);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [JyzhEvent.$_UPDATE_BOX_GAIN, JyzhEvent.$_UPDATE_INFO, JyzhEvent.$_INFO], this.f_drawInfo);
    // Prices show the amount held, so they have to be drawn again when the holdings change.
    this.followHoldings(this.f_drawInfo);
    this.f_addE(this.$_iconlayer, EventType.TOUCH_TAP, this.f_onReward);
  }

  f_drawData(): void {
    const { row } = this;
    // Must come before the early return, so that an unknown id also replaces the event held by the
    // model. The result views and their button take prices and event id from there.
    this.model.f_setZhaomuCVO(row ?? null);
    if (!row) return;
    const path = GameManager.$_path;
    this.$_bg.url = path.f_getJyzhPath(row.$_zhaomu_bg, 'jpg');
    this.$_banner.url = path.f_getJyzhPath(row.$_zhaomu_banner);
    // Limits the number of plates to the places available: with five heroes the index is 3, and
    // only the first three get a plate. Without heroes there are none.
    const places = NAME_PLACES[Math.min(row.$_heroIDArr.length, NAME_PLACES.length - 1)];
    const items = places.map(() => new JyzhHeroItem());
    this.heroes = this.own(items, this.heroes);
    for (const [i, item] of items.entries()) {
      this.$_heroLayer.addChild(item);
      item.f_move(...places[i]);
      // The ids come from splitting a text, hence `Number`. If there is no card for an id, the id
      // itself serves as the item id.
      const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(Number(row.$_heroIDArr[i]));
      item.f_setData(ItemsModelInfo.from({ f_base_id: card?.f_itemBase ?? Number(row.$_heroIDArr[i]) }));
    }
    this.f_drawInfo();
  }
  f_drawInfo(): void {
    const { row, model } = this;
    const info = model.f_getInfo(this.$_id);
    if (!row) return;
    this.$_endTime = info?.$_endTime ?? this.$_endTime;
    const one = drawCost(row, false);
    const ten = drawCost(row, true);
    this.$_ten_cost_type = ten.type;
    const isFree = model.f_isFreeZhaomu(this.$_id);
    // A free draw takes precedence over the payment that `drawCost` selected.
    this.$_one_cost_type = isFree ? DrawType.FREE : one.type;
    drawPrice(isFree ? undefined : one.cost, this.$_oneCost, this.$_oneTxt);
    // Has to follow `drawPrice`, which sets the colour but leaves the old text in place when there
    // is no cost.
    if (isFree) Object.assign(this.$_oneTxt, { text: word('shopIV11'), textColor: GameColor.$_YELLOW });
    drawPrice(ten.cost, this.$_tenCost, this.$_tenTxt);
    // With a guarantee of 50 and 47 draws since the last featured hero, this is 3. It does not
    // fall below 1, even if the count reaches 50. A guarantee of 0 hides the text.
    const drawsUntilGuarantee = Math.max(1, row.$_baodi_cnt - (info?.$_baodiCount ?? 0));
    this.$_baodiTxt.html = row.$_baodi_cnt ? word('eventDrawSureIn', drawsUntilGuarantee) : '';

    const rewards = GameManager.cvo.f_getjyzh().f_getReward(this.$_id);
    // Undefined if the model's index points at no reward. The icon then shows the last reward in
    // grey, or is hidden if the event has no rewards at all.
    const next = rewards[model.f_isFirstCheck(this.$_id)];
    const canClaim = model.f_isCanGetAward(this.$_id);
    const shownReward = next ?? rewards.at(-1);
    this.$_iconlayer.visible = !!shownReward;
    this.$_icon2.item = shownReward?.$_gains[0];
    this.$_icon2.gray = !next;
    this.$_icon2.isLit = canClaim;
    // The tip is off exactly when a tap claims the reward, so one tap does not do both.
    this.$_icon2.hasTip = !canClaim;
    this.$_redImg.visible = canClaim;
    const drawn = info?.$_totalCount ?? 0;
    const nextWord = canClaim ? 'eventDrawReward' : 'eventDrawNextReward';
    this.$_nextTxt.html = next ? word(nextWord, drawn, next.$_count) : `${word('jyzhIV7')}${drawn}`;
    // Shows a changed end time at once instead of at the next tick of the timer.
    this.f_updateTime();
  }
  f_updateTime(): void {
    const left = DateUtil_T.f_formatStr(this.remaining, DateUtil_T.$_DD_HH_MM_SS);
    this.$_timetext.html = word('activityIV12', left);
  }

  f_showRules(): void {
    const text = word('jyzhIV1', this.row?.$_baodi_cnt ?? 0);
    explain(text, true);
  }
  f_onDraw(costType: number): void {
    // A tap while the model is waiting is ignored without a message, which prevents a second
    // request.
    if (this.$_isEnd) FloatMsg.f_show(word('jyzhIV10'));
    else if (!this.model.f_isWaiting) controls.$_jyzh.f_JyzhZhaomu(this.$_id, costType);
  }
  /** Claims the next reward. If the player has not reached it yet, a tap on the icon only describes the item. */
  f_onReward(): void {
    // The red mark doubles as the state: `f_drawInfo` shows it only if the reward can be claimed.
    if (!this.$_redImg.visible) return;
    if (this.$_isEnd) {
      FloatMsg.f_show(word('jyzhIV9'));
      return;
    }
    // The model's index only locates the row. The request needs the row's own `$_rewardid`.
    const reward = GameManager.cvo.f_getjyzh().f_getReward(this.$_id)[this.model.f_isFirstCheck(this.$_id)];
    controls.$_jyzh.f_getJyzhAward(this.$_id, reward.$_rewardid);
  }
}

/** Shows a price as held / needed. */
function drawPrice(cost: GainLossVO | undefined, icon: ItemIcon, text: Label): void {
  // Without a cost the icon disappears. The item gets quantity 1 because the label states the
  // amount.
  icon.visible = !!cost;
  icon.item = cost && [cost.$_baseId, 1];
  text.textColor = !cost || cost.f_isEnough() ? GameColor.$_YELLOW : GameColor.$_RED;
  if (cost) text.text = `${GameUtil.f_getNumShortStr3(cost.f_selfCount)}/${GameUtil.f_getNumShortStr3(cost.num)}`;
}
