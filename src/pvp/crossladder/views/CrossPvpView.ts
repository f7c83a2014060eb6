/*
 * Runs the main ladder screen, which draws first from what the model already holds and then
 * redraws single parts as events arrive. Building the view requests a list of opponents, and
 * registering the events tells the server that the player has entered; disposal tells it that he
 * has left. Opponent rows and chests are created on demand and kept for reuse. A time stamp of the
 * last manual refresh drives both the countdown on the button and the block on further requests.
 */
import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameConst } from '../../../core/config/GameConst';
import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { serverMilliseconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { hideMoneyBar, showTopBar } from '../../../core/ui/moneyBar';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { ownPlayer } from '../../../login/portrait/player';
import { BAR, CrossPvpEvent, CrossPvpLabel } from '../CrossPvpConst';
import { attackPrice, buyTickets } from '../challenge';
import { nameWithServer } from '../records';
import { CrossPvpViewSkin } from '../skins';
import { CrossPvpAtkItem } from './CrossPvpAtkItem';
import { CrossPvpGiftItem } from './CrossPvpGiftItem';

const model = () => models.f_getCrossPvp();
const table = () => GameManager.cvo.f_getCrossPvpConst();

/** Id of this screen in tasks that ask the player to open it. */
const TASK_SCREEN_ID = 203;
/** Horizontal positions of the three opponents. The first one is in the middle. */
const OPPONENTS_X = [235, 10, 460];
const OPPONENTS_Y = 110;
/**
 * An opponent beyond the third would be placed here, because OPPONENTS_X has no position for him.
 */
const OUTSIDE_X = 800;
const CHESTS_Y = 991;
/** Distance between the upper edges of the stage and of the upper buttons, on every device. */
const TOP = 62;
const SECOND = 1000;
/** Interval in milliseconds at which the countdown for new opponents is updated. */
const UPDATE_INTERVAL = 200;

/** The cross-server ladder: three opponents, the player's rank, and the rewards of the season. */
export class CrossPvpView extends skinned(PersistentView, CrossPvpViewSkin) {
  /** Seconds until the player can request new opponents. */
  $_refreshTime = 0;
  /** Time of the last request for new opponents, in milliseconds (server time); 0 if there was none. */
  private refreshedAt = 0;
  private opponents: CrossPvpAtkItem[] = [];
  /**
   * Chests by their table id, so that a later redraw does not create a second one for the same id.
   */
  private gifts: Map<number, CrossPvpGiftItem> = new Map();

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getTuijianTeam('bg', 'jpg');
    this.button(this.goBack, this.$_close);
    this.button(() => open(ViewId.CROSS_PVP_RANK), this.$_rank);
    this.button(() => open(ViewId.CROSS_PVP_RECORD), this.$_record);
    this.button(() => goTo(ViewId.CROSS_PVP_GOD), this.$_god);
    this.button(() => open(ViewId.CROSS_PVP_AWARD), this.$_award);
    this.button(() => ViewLinkCVO.f_gotoTo(ViewLinkCVO.$_SHOP_REAL_RRENA), this.$_shop);
    this.$_shop.visible = !GameConst.$_minGame_verify;
    this.button(() => explain(word('kuafu1v1IV20')), this.$_help);
    this.button(buyTickets, this.$_add);
    this.button(this.refresh, this.$_refresh);
    // The guide area attacks the first opponent, who stands in the middle. Before a list has
    // arrived there is no row, and the press does nothing.
    this.button(() => this.opponents[0]?.f_challenge(), this.$_guideRect);
    this.every(UPDATE_INTERVAL, this.f_countRefresh);

    controls.$_crossPvp.f_sendTarList(0);
    Manager_T.$_view.f_hide(ViewId.CROSS_PVP_MAIN_TIPS);
    model().$_haveInit = false;
    this.drawPlayer();
    this.drawTime();
    this.drawRank();
    this.drawAttacks();
    this.drawTickets();
    this.drawRed();
    // This draws a list that the model may still hold; the reply to the request above triggers
    // another drawing through $_TARGET_LIST.
    this.drawOpponents();
    this.drawGuide();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_TARGET_LIST, $_SELF_RANK, $_ATTACK_INFO, $_WEEKLY_AWARD, $_GOD_INFO, $_WEEK_INFO } = CrossPvpEvent;
    this.follow(model(), [$_TARGET_LIST], this.drawOpponents);
    this.follow(model(), [$_SELF_RANK], this.drawRank);
    this.follow(model(), [$_ATTACK_INFO], this.drawAttacks);
    this.follow(model(), [$_WEEKLY_AWARD, $_GOD_INFO], this.drawRed);
    this.follow(model(), [$_WEEK_INFO], this.drawTime);
    this.followHoldings(this.drawTickets);
    // The entry message is repeated after a reconnect, in addition to the one sent right below.
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_RECONNECT, () => controls.$_crossPvp.f_sendEnterView(1));
    controls.$_crossPvp.f_sendEnterView(1);
  }
  override f_show(): void {
    super.f_show();
    controls.$_aimTask.f_sendOpenView(TASK_SCREEN_ID);
    showTopBar(ViewId.CROSS_PVP, (bar) => {
      bar.f_addBtn(MoneyConst.$_MONEY_GOLD);
      bar.f_addBtn(MoneyConst.$_MONEY_COIN);
      bar.f_addBtn(MoneyConst.$_MONEY_HONOR, false);
    });
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
    this.$_backLayer.height = Manager_T.$_stage.height;
    // TOP is measured on the stage, so it is converted into the view's own coordinates. With
    // this.y at 20 and a scale of 0.8, (62 - 20) / 0.8 = 52.5 is rounded up to 53.
    this.$_topGroup.y = Math.ceil((TOP - this.y) / this.scaleY);
  }
  override f_dispose(): void {
    hideMoneyBar(ViewId.CROSS_PVP);
    // Counterpart of the call with 1 in f_addEvent.
    controls.$_crossPvp.f_sendEnterView(0);
    super.f_dispose();
  }

  // Opponents

  private drawOpponents(): void {
    const list = model().$_tarList;
    for (const [i, foe] of list.entries()) {
      // A row is created the first time its index is needed and afterwards only gets new data.
      this.opponents[i] ??= this.own(this.$_items.addChild(new CrossPvpAtkItem()));
      this.opponents[i].f_move(OPPONENTS_X[i] ?? OUTSIDE_X, OPPONENTS_Y);
      this.opponents[i].f_setData(foe);
    }
    // Rows are hidden rather than removed: if a list of 2 follows a list of 3, the third row stays
    // ready for later.
    for (const [i, row] of this.opponents.entries()) row.visible = i < list.length;
    // Draw the opponent in the middle in front of the one on the left.
    const [middle, left] = this.opponents;
    if (left) this.$_items.setChildIndex(middle, 1);
  }
  private refresh(): void {
    // $_refreshTime is as fresh as the last run of f_countRefresh, which the timer repeats every
    // 200 ms.
    if (this.$_refreshTime > 0) {
      FloatMsg.f_show(word('kuafu1v1IV8'));
      return;
    }
    controls.$_crossPvp.f_sendTarList(1);
    this.refreshedAt = serverMilliseconds();
    // Counting at once sets $_refreshTime without waiting for the timer, so a quick second press
    // is already refused.
    this.f_countRefresh();
  }
  private f_countRefresh(): void {
    // Until the first manual refresh, the button keeps its present text and $_refreshTime stays 0.
    if (!this.refreshedAt) return;
    const passed = (serverMilliseconds() - this.refreshedAt) / SECOND;
    // Rounding up keeps the block until the full interval has passed. With an interval of 10
    // seconds and 3.2 seconds passed, 6.8 becomes 7; after more than 10 seconds, the result is
    // held at 0.
    this.$_refreshTime = Math.max(0, Math.ceil(table().f_number(CrossPvpLabel.REFRESH) - passed));
    const left = this.$_refreshTime;
    this.$_refresh.word = word('kuafu1v1IV7') + (left ? `(${left})` : '');
  }

  // The player

  private drawPlayer(): void {
    const own = ownPlayer();
    // The head gets a copy without the level, so the object from ownPlayer keeps its own.
    this.$_headBack.player = own && { ...own, level: undefined };
    this.$_nameTxt.text = nameWithServer(own?.name ?? '', models.$_role?.f_srvId ?? 0);
    this.$_fight.value = own?.power ?? 0;
  }
  private drawTime(): void {
    this.$_timeTxt.end = model().$_baseInfo.$_endTime;
  }
  private drawRank(): void {
    const { $_rank, $_score } = model().$_selfRankInfo;
    const band = GameManager.cvo.f_getCrossPvpRankAward().f_getInfo($_rank);
    // Rank 0 means that the player has no rank. If no band is found either, gainText returns an
    // empty string and the reward lines show just their labels.
    this.$_rankTxt.text = $_rank ? word('kuafu1v1IV9') + $_rank : word('kuafu1v1IV4');
    this.$_scoreTxt.text = word('kuafu1v1IV5') + $_score;
    HtmlUtil_T.f_setHtml(this.$_dailyTxt, word('kuafu1v1IV10') + gainText(band?.$_dailyGain));
    HtmlUtil_T.f_setHtml(this.$_weekTxt, word('kuafu1v1IV11') + gainText(band?.$_weekGain));
  }
  private drawRed(): void {
    this.$_redPoint.visible = model().f_isGainReady || model().f_likeRed();
  }
  private drawTickets(): void {
    this.$_ticketTxt.text = `${attackPrice()?.f_selfCount ?? 0}`;
  }

  // The player's attacks in this season, and the chests for them

  private drawAttacks(): void {
    const chests = GameManager.cvo.f_getCrossPvpCountAward();
    const { $_weekAtkCount } = model().$_atkInfo;
    this.$_countTxt.text = word('kuafu1v1IV13') + $_weekAtkCount;
    // The limit keeps the bar within its frame if the proportion exceeds 1.
    this.$_bar.width = Math.min(BAR.width, BAR.width * chests.f_getProByCount($_weekAtkCount));
    const count = chests.f_getCvoLen();
    for (const [i, id] of [...(chests.f_getAllInfo()?.keys() ?? [])].entries()) {
      // This method runs again after each $_ATTACK_INFO event. Existing chests follow that event
      // themselves, so only new ids need work here.
      if (this.gifts.has(id)) continue;
      const gift = this.own(this.$_gifts.addChild(new CrossPvpGiftItem()));
      // The chests are spread evenly by their order, each centred on its point, with the last at
      // the right end of the bar. For the first of 4 chests, a bar 400 wide at x 20 and a chest 60
      // wide, this gives 100 - 30 + 20 = 90.
      gift.f_move(Math.floor(((i + 1) / count) * BAR.width) - gift.width / 2 + BAR.x, CHESTS_Y);
      gift.f_setData(id);
      this.gifts.set(id, gift);
    }
  }

  /** Shows a short guide when the player opens the ladder for the first time. */
  private drawGuide(): void {
    const save = GameManager.$_save;
    // Only a negative saved value counts as the first visit. A value of 0 or one that is not a
    // number hides the guide.
    const isFirst = Number(save.f_getValue(SaveDataUtil.$_CROSS_PVP_GUIDE)) < 0;
    this.$_guideGroup.visible = this.$_guideRect.visible = isFirst;
    // The value is read before this line overwrites it, so the guide appears now but not on the
    // next visit.
    save.put(SaveDataUtil.$_CROSS_PVP_GUIDE, 1);
  }
}

/**
 * An amount of 1 is left out: gains A with 1 and B with 5 become "A B+5 ", with a space after
 * each. A missing list gives an empty string.
 */
const gainText = (gains: readonly GainLossVO[] = []) =>
  gains.map(({ f_colorName, num }) => `${f_colorName}${num === 1 ? '' : `+${num}`} `).join('');
