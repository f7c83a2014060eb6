import { GameConst } from '../../../core/config/GameConst';
import { GameManager } from '../../../core/GameManager';
import { LinkType } from '../../../core/links/LinkType';
import { goTo, open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { HoleDetail, MolongkuEvent, MolongLabel, TASKS } from '../MolongConst';
import { offerAttempt } from '../occupy';
import { caveMoney, outputOf, showGain } from '../output';
import { MolongViewSkin } from '../skins';
import { MolongBox } from './MolongBox';
import { MolongItem } from './MolongItem';

const BOXES = { x: [369, 472, 575], y: 1150 };
/** Length of the progress bar between two boxes, in pixels. */
const SEGMENT = 103;
const model = () => models.f_getMolong();
const table = () => GameManager.cvo.f_getMolong();

/** Main screen of the dragon cave, with the holes, the tasks and the attempts. */
export class MolongView extends skinned(PersistentView, MolongViewSkin) {
  private holes: MolongItem[] = [];
  private boxes: MolongBox[] = [];
  /** End of the season whose holes are shown. At midnight, the model already contains the end of the next one. */
  private end = 0;

  override f_start(): void {
    super.f_start();
    this.enter();
  }
  private enter(): void {
    controls.$_molong.f_enter(true);
  }
  /** If `withRewards` is true or 1, also shows the rewards of a hole that the player no longer holds. */
  override f_show(withRewards?: unknown): void {
    super.f_show();
    model().f_mapIconClick();
    if (withRewards === true || withRewards === 1) this.f_setData(true);
  }
  f_setData(withRewards?: boolean): void {
    if (withRewards && model().$_holeGains.length) open(ViewId.MOLONG_GAIN);
  }
  override f_getBackData(): unknown[] {
    return [false];
  }
  override f_resize(): void {
    super.f_resize();
    this.$_rightLayer.x = -this.x - 3;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getMolongPath('back1', 'jpg');
    this.holes = this.own(table().f_cvos.f_values.map((row) => Object.assign(new MolongItem(), { $_cvo: row })));
    for (const hole of this.holes) this.$_itemLayer.addChild(hole).f_setData(hole.$_cvo);
    const tasks = TASKS.flatMap((id) => table().f_taskCvos.f_get(id) ?? []);
    this.boxes = this.own(tasks.map((task) => Object.assign(new MolongBox(), { $_task: task })));
    for (const [i, box] of this.boxes.entries()) this.$_boxLayer.addChild(box).f_move(BOXES.x[i], BOXES.y);

    this.button(this.goBack, this.$_closeBtnBack);
    this.button(() => explain(word('molongkuIV13'), true), this.$_btnHelpBack);
    this.button(() => GameManager.$_link.f_link(LinkType.$_MXWF, ViewOpenType_T.$_GOTO), this.$_btnMxBack);
    this.button(offerAttempt, this.$_btnAddBack, this.$_btnAddLabel);
    this.button(() => open(ViewId.MOLONG_RANK), this.$_btn0Back);
    this.button(() => open(ViewId.MOLONG_REPORT, 0), this.$_btn2Back);
    this.showShop();
    this.drawAll();
  }
  private showShop(): void {
    const shop = table().f_number(MolongLabel.SHOP);
    const row = shop > 0 ? GameManager.cvo.f_getShopType().f_getByShopId(shop) : undefined;
    for (const part of [this.$_btnShopBack, this.$_btnShopLabel]) part.visible = !!row && !GameConst.$_minGame_verify;
    for (const part of [this.$_shopMoneyBack, this.$_shopMoneyIcon, this.$_shopMoneyTxt]) part.visible = !!row;
    if (!row) return;
    this.$_btnShopBack.source = row.$_shop_icon;
    this.$_btnShopLabel.source = row.$_shop_name_icon;
    const open = () => goTo(ViewId.SHOP, shop);
    this.button(open, this.$_btnShopBack, this.$_btnShopLabel);
  }

  override f_addEvent(): void {
    super.f_addEvent();
    const { $_UPD_COUNT, $_UPD_HOLE_LIST, $_UPD_HOLE_DETAIL, $_UPD_END_TS, $_UPD_GAIN_TASK } = MolongkuEvent;
    this.follow(model(), [$_UPD_COUNT, $_UPD_GAIN_TASK], this.drawCounts);
    this.follow(model(), [$_UPD_HOLE_LIST], this.drawHoles);
    this.follow(model(), [$_UPD_END_TS], this.updateEnd);
    this.follow(model(), [MolongkuEvent.$_UPD_REPORT_RED], this.drawRed);
    this.f_addE(model(), $_UPD_HOLE_DETAIL, (type: number) => {
      if (type === HoleDetail.SHOW) open(ViewId.MOLONG_DETAIL);
    });
    this.f_addE(model(), MolongkuEvent.$_UPD_HOLE_GAIN, () => this.f_setData(true));
    this.f_addE(model(), MolongkuEvent.$_OWN_STATUS_LIST, this.enter);
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_RECONNECT, this.enter);
    controls.$_money.f_addEvent(caveMoney()?.$_moneyType ?? MoneyConst.$_MONEY_NOT, this.drawMoney, this);
    this.every(1000, this.f_secondRender);
  }
  private f_secondRender(): void {
    for (const hole of this.holes) hole.f_tick();
    this.drawEnd();
    // After the end of the season, request the next one until its end is known.
    if (this.end > serverSeconds() || !Manager_T.$_socket.f_isConnected) return;
    this.enter();
    this.updateEnd();
  }

  private drawAll(): void {
    this.updateEnd();
    this.drawOutput();
    this.drawCounts();
    this.drawMoney();
    this.drawRed();
    const { $_GROUP_MOLONG, $_TYPE_MAP_MOLONG } = GuideConst;
    if (models.red.f_isRed2(RedId.NEW, $_GROUP_MOLONG)) {
      models.f_getGuide().f_checkToGuideTips($_GROUP_MOLONG, $_TYPE_MAP_MOLONG);
    }
  }
  private updateEnd(): void {
    this.end = model().$_endTs;
    this.drawEnd();
  }
  private drawEnd(): void {
    const left = DateUtil_T.f_formatStr(Math.max(0, this.end - serverSeconds()), DateUtil_T.$_DD_HH_MM_SS);
    this.$_cdTxt.html = word('molongkuIV2', HtmlUtil_T.f_addColorTag(left, GameColor.$_GREEN3));
  }
  private drawHoles(): void {
    for (const hole of this.holes) hole.f_updateView();
  }
  private drawRed(): void {
    this.$_btn2RedImg.visible = model().f_isReportRed;
  }
  private drawMoney(): void {
    const money = caveMoney();
    this.$_shopMoneyIcon.source = money?.$_source ?? '';
    this.$_shopMoneyTxt.text = GameUtil.f_getNumShortStr3(money?.f_selfCount ?? 0);
  }
  private drawOutput(): void {
    const level = models.f_getMaoXian().$_level;
    const [best = 0] = table().f_holeIds(1);
    const [first, second] = outputOf(best)?.$_gains ?? [];
    const name = GameManager.cvo.f_getMaoXianLv().f_getCVO(level)?.des;
    this.$_outNameTxt.text = name ? word('molongkuIV39', name) : '';
    this.$_btnMxBack.x =
      720 - 10 - Math.max(this.$_btnMxBack.width, this.$_outNameTxt.width / 2 + this.$_btnMxBack.width / 2);
    this.$_out0Txt.text = first ? word('molongkuIV47') : '';
    showGain(this.$_outMoney1Icon, this.$_out1Txt, first, 'molongkuIV41');
    showGain(this.$_outMoney2Icon, this.$_out2Txt, second, 'molongkuIV41');
  }
  private drawCounts(): void {
    const { f_leftCnt, f_freeCnt, $_gainTaskCnt } = model();
    const counts = HtmlUtil_T.f_addColorTag(`${f_leftCnt}/${f_freeCnt}`, GameColor.$_YELLOW_3);
    this.$_combatCntTxt.html = word('molongkuIV4', counts);
    this.$_combatCntBack.width = this.$_combatCntTxt.textWidth + 25;
    this.$_btnAdd.x = this.$_combatCntTxt.x + this.$_combatCntTxt.textWidth + 10;
    for (const box of this.boxes) box.f_drawBox();
    this.$_txtValue.text = `${$_gainTaskCnt}`;
    this.$_stripImgValue.width = barWidth(
      $_gainTaskCnt,
      this.boxes.map((box) => box.$_task.$_count),
    );
  }
  override f_dispose(): void {
    controls.$_molong.f_enter(false);
    controls.$_money.f_removeEvent(caveMoney()?.$_moneyType ?? MoneyConst.$_MONEY_NOT, this.drawMoney, this);
    super.f_dispose();
  }
}

/**
 * Returns the width of the progress bar of the tasks. `counts` contains the number of fights that each task requires.
 * The bar ends at the box of a task when `progress` is equal to its count, and can grow by one more segment after the
 * last box.
 */
export function barWidth(progress: number, counts: readonly number[]): number {
  const ends = [0, ...counts, (counts.at(-1) ?? 0) + counts[0]];
  const next = ends.findIndex((end) => progress < end);
  if (next < 0) return SEGMENT * (ends.length - 1);
  const [from, to] = [ends[next - 1], ends[next]];
  return SEGMENT * (next - 1) + Math.floor((SEGMENT * (progress - from)) / (to - from));
}
