import { GameManager } from '../../../../core/GameManager';
import { isPending } from '../../../../core/net/message';
import { serverSeconds } from '../../../../core/net/serverTime';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { ask, explain } from '../../../../core/ui/ask';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { hideMoneyBar, showTopBar } from '../../../../core/ui/moneyBar';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { shrinkToFit } from '../../../../framework/ui/widgets/looks/shrinkToFit';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { MoneyConst } from '../../../../items/money/MoneyConst';
import { ActivityEvent } from '../../../framework/ActivityConst';
import { DrawAnimation, type LightPath, RING_SLOTS } from '../../DrawAnimation';
import { LuckyTableEvent, WheelCost, WheelDraw } from '../LuckyTableConst';
import { LuckyTableTurnCMD } from '../messages';
import { LuckyTableActBtnItemSkin, LuckyTableViewSkin } from '../skins';
import type { LuckyTableResCVO } from '../tables';
import { LuckyTableActBtnItem } from './LuckyTableActBtnItem';
import { LuckyTableBaoXiangItem } from './LuckyTableBaoXiangItem';
import { Winners } from './LuckyTableMsgItem';
import { WheelFace } from './WheelFace';

/** A light that starts at the slot `from`, runs around the ring of slots and stops at the slot of the award. */
type Light = readonly [from: number, fullTurns: number, ms: number];
/** The light of a single draw. */
const SINGLE_DRAW: readonly Light[] = [[0, 10, 2000]];
/** The lights of ten draws at once, for the three rarest awards. */
const TEN_DRAWS: readonly Light[] = [
  [1, 10, 1000],
  [3, 15, 2000],
  [5, 20, 3000],
];
/** Slot colours that have a background picture. */
const SLOT_COLORS = [1, 2, 3];
/** Number of reward boxes that are visible without scrolling. */
const VISIBLE_BOXES = 4;

const model = () => models.f_getLuckyTable();
const table = () => GameManager.cvo.f_getZhuanPan();

/** The lucky wheels, each on its own tab. */
export class LuckyTableView extends skinned(ScreenView, LuckyTableViewSkin) {
  /** Ids of the wheels that have a tab. */
  $_activityIDArr: readonly number[] = [];
  /** Index of the selected wheel in `$_activityIDArr`. The screen opens again on the same tab. */
  static $_newChoose = 0;
  /** End of the selected wheel in server seconds. */
  private end = 0;
  declare private face: WheelFace;
  declare private animation: DrawAnimation;
  declare private winners: Winners;
  private tabs: LuckyTableActBtnItem[] = [];
  private boxes: LuckyTableBaoXiangItem[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.animation = this.own(new DrawAnimation(() => model().f_showWon(), Math.floor));
    this.face = this.own(this.$_wheel.addChild(new WheelFace()));
    this.winners = new Winners(this.$_winners, 'xyzpIV2');
    this.$_boxes.bounces = false;
    this.button(() => this.f_onBtnClick(false), this.$_one);
    this.button(() => this.f_onBtnClick(true), this.$_ten);
    this.button(() => explain(word(`xyzpIV${this.row?.$_rule ?? 0}`), true), this.$_help);
    this.button(this.goBack, this.$_close);
    showTopBar(ViewId.LUCKY_TABLE, (bar) => {
      bar.f_addBtn(MoneyConst.$_MONEY_GOLD);
      bar.f_addBtn(MoneyConst.$_MONEY_COIN);
      bar.f_addBtn(MoneyConst.$_MONEY_XYB, false);
    });
    this.f_drawActBtn();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), LuckyTableEvent.$_ONE_TURN, this.f_setZhuanAnim);
    this.f_addE(model(), LuckyTableEvent.$_TEN_TURNS, this.f_setZhuanAnim10);
    this.follow(model(), [LuckyTableEvent.$_GET_MSG], this.f_updateMsgGroup);
    this.follow(model(), [LuckyTableEvent.$_RENEW_TEXY_OR_ICON], this.f_drawInfo);
    this.followHoldings(this.f_drawInfo);
    this.follow(models.$_roleDispatcher, [ActivityEvent.$_ACTIVITY_VIEW_UPDATE], this.f_checkWheels);
  }

  private get row(): LuckyTableResCVO | undefined {
    return table().f_getTableRes(this.$_activityIDArr[LuckyTableView.$_newChoose]);
  }
  private get $_isEnd(): boolean {
    return this.end <= serverSeconds();
  }

  // Selecting a wheel

  /** Called at midnight, because a new round of the same wheel may have begun. */
  private f_checkWheels(): void {
    if (this.row) this.updateEnd(this.row);
    this.f_drawInfo();
  }
  private updateEnd({ id }: LuckyTableResCVO): void {
    this.end = model().f_getEnd(id);
    this.$_time.end = this.end || 1;
  }
  f_drawActBtn(): void {
    this.$_activityIDArr = model().f_getActIDArr();
    if (!this.$_activityIDArr.length) {
      this.close();
      return;
    }
    const { length } = this.$_activityIDArr;
    const { width, gap } = this.$_tabs;
    const tabWidth = (width + gap) / length - gap;
    this.tabs = this.$_activityIDArr.flatMap((id, i) => {
      const row = table().f_getTableRes(id);
      if (!row) return [];
      const tab = new LuckyTableActBtnItem(row, () => this.f_setting(i));
      shrinkToFit(tab, Number(LuckyTableActBtnItemSkin.width), tabWidth);
      return this.$_tabs.addChild(this.own(tab));
    });
    this.f_setting(this.$_activityIDArr[LuckyTableView.$_newChoose] ? LuckyTableView.$_newChoose : 0);
  }
  /** Selects the wheel with this index in `$_activityIDArr`. */
  f_setting(index: number): void {
    this.animation.end();
    LuckyTableView.$_newChoose = index;
    const { row } = this;
    if (!row) return;
    controls.$_luckyTable.f_getLuckyTableMsg(row.id);
    this.updateEnd(row);
    this.$_back.url = GameManager.$_path.f_getLuckyTablePath(row.$_backid, 'jpg');
    this.f_drawFace(row);
    this.f_drawBaoXiang(row);
    this.f_drawInfo();
  }
  private f_drawFace(row: LuckyTableResCVO): void {
    const { $_first_res, $_second_res, $_third_res, $_extra_res, id } = row;
    const marks = ['', $_first_res, $_second_res, $_third_res];
    this.face.$_middle.url = GameManager.$_path.f_getLuckyTablePath('luckytable_middle_bg');
    this.face.reset();
    this.face.show(
      table()
        .f_getTableMsg(id)
        .map(({ $_gains: [gain], $_color, $_reward }, i) => {
          const mark = i === RING_SLOTS ? $_extra_res : marks[$_reward];
          return {
            gain,
            back: i < RING_SLOTS && SLOT_COLORS.includes($_color) ? `luckytable_pan${$_color}_png` : '',
            mark: mark && `${mark}_png`,
          };
        }),
    );
  }
  private f_drawBaoXiang({ id, $_jifen_res }: LuckyTableResCVO): void {
    this.$_scoreIcon.source = $_jifen_res;
    const rows = table().f_getTablebox(id);
    const width = Math.floor(this.$_boxes.width / Math.min(VISIBLE_BOXES, rows.length || 1));
    const boxes = rows.map((row, i) => {
      const box = new LuckyTableBaoXiangItem(row, rows[i - 1]?.f_score ?? 0, width);
      return this.$_boxes.viewport.addChild(Object.assign(box, { x: i * width }));
    });
    this.boxes = this.own(boxes, this.boxes);
    // The player may have scrolled through the boxes of another wheel.
    this.$_boxes.f_scrollTo(0, false);
  }

  // Information that changes with each draw

  f_drawInfo(): void {
    const { row } = this;
    if (!row) return;
    const { $_isEnd } = this;
    const free = model().f_freeLeft(row);
    const left = model().f_getLeft(row);
    this.$_score.text = `${model().$_info.get(row.id)?.$_score ?? 0}`;
    this.$_free.text = `${word('xyzpIV7')}${$_isEnd ? '0/0' : `${free}/${row.$_freeCnt}`}`;
    this.$_left.text = left === undefined ? '' : word('xyzpIV18', left);
    this.$_one.word = free ? 'label_xyzp_mfxb_png' : 'label_btn_xbyc_png';
    this.$_one.price = model().f_getPrice(row, false).cost;
    this.$_ten.price = model().f_getPrice(row, true).cost;
    this.$_one.isRed = free > 0 || model().f_isHasOneItem(row.id);
    this.$_ten.isRed = model().f_isHasTenItem(row.id);
    for (const [i, tab] of this.tabs.entries()) {
      const { id } = tab.row;
      const isRed = model().f_isHasOneItem(id) || model().f_isFreeZhuanpanGet(id) || model().f_isCJBaoXiangGet(id);
      const isChosen = i === LuckyTableView.$_newChoose;
      tab.f_setRedPoint(isRed && !(isChosen && $_isEnd));
      tab.f_drawSelected(isChosen);
    }
  }
  f_updateMsgGroup(): void {
    this.winners.show(model().$_msgArr, (award) => table().f_getTable_for_payid(award)?.$_gains[0]);
    this.winners.scrollToLatest();
  }

  // Draw

  private f_onBtnClick(isTen: boolean): void {
    const { row } = this;
    if (!row || this.animation.isRunning || isPending(LuckyTableTurnCMD)) return;
    const { type, cost } = model().f_getPrice(row, isTen);
    const left = model().f_getLeft(row);
    if (cost && !cost.f_isEnough()) {
      if (type === WheelCost.MONEY) {
        FloatMsg.f_show(word('xyzpIV5'));
        ask(word('xyzpIV6'), () => models.f_getCharge().f_openChargeView());
      } else {
        FloatMsg.f_show(word('xyzpIV4'));
        cost.f_showItemTips(false);
      }
    } else if (this.$_isEnd) FloatMsg.f_show(word('xyzpIV3'));
    else if (left !== undefined && left < (isTen ? 10 : 1)) FloatMsg.f_show(word('xyzpIV17'));
    else controls.$_luckyTable.f_luckyTableTurn(row.id, type, isTen ? WheelDraw.TEN : WheelDraw.ONE);
  }
  /** Animates a single draw. */
  f_setZhuanAnim(): void {
    this.f_run(model().$_awardItemArr, SINGLE_DRAW);
  }
  /** Animates the three rarest of ten awards, the rarest one last. */
  f_setZhuanAnim10(): void {
    const rate = (award: number) => table().f_getTable_for_payid(award)?.$_rate ?? 0;
    const best = [...model().$_awardItemArr].sort((a, b) => rate(a) - rate(b)).slice(0, TEN_DRAWS.length);
    this.f_run(best.reverse(), TEN_DRAWS);
    this.face.flash();
  }
  private f_run(awards: readonly number[], lights: readonly Light[]): void {
    // Show the awards without an animation if the player has switched to another wheel in the meantime.
    if (awards.some((award) => !table().f_isOnWheel(this.row?.id, award))) {
      model().f_showWon();
      return;
    }
    const litSlots: number[] = [];
    const paths = awards.map((award, i): LightPath => {
      const slot = this.f_id_ChangeTo_index(award);
      const [from, fullTurns, ms] = lights[i];
      const to = fullTurns * RING_SLOTS + slot;
      return {
        from,
        to,
        ms,
        onStep: (step) => {
          litSlots[i] = step === to ? slot : step % RING_SLOTS;
          this.face.light(litSlots);
        },
        onLanded: () => this.face.burst(slot),
      };
    });
    this.animation.run(...paths);
  }
  /** Returns the slot of an award. Some awards of a wheel have no slot of their own. For these, returns a slot
   * with the same grade, or else the one in the middle. */
  private f_id_ChangeTo_index(award: number): number {
    const slots = table().f_getTableMsg(this.row?.id ?? 0);
    const slot = slots.findIndex(({ $_payid }) => $_payid === award);
    if (slot >= 0) return slot;
    const grade = table().f_getTable_for_payid(award)?.$_reward;
    const similar = slots.findIndex(({ $_reward }) => $_reward === grade);
    return similar >= 0 ? similar : RING_SLOTS;
  }
  override f_hide(): boolean {
    hideMoneyBar(ViewId.LUCKY_TABLE);
    return super.f_hide();
  }
}
