import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { countdown } from '../../../framework/util/countdown';
import { type BossTreasure, JingLingMaterialItem } from '../../../growth/spirits/views/JingLingMaterialItem';
import { ActIconEvent } from '../../../home/icons/IconConst';
import type { News } from '../../core/news';
import { GbossEvent, GbossLabel } from '../GbossConst';
import type { GbossRankInfo } from '../records';
import { Gboss2ViewSkin } from '../skins';
import { Gboss2Figure, Gboss2NameItem, Gboss2NoticeItem } from './aroundBoss';
import { timesOfBoss } from './schedule';

/** Number of players in the short ranking below the boss. */
const TOP_PLAYERS = 3;
/** Height in pixels of a row in that ranking. */
const NAME_HEIGHT = 45;
/** Width in pixels of the full HP bar. */
const HP_WIDTH = 412;
/** Number of treasures that fit on the screen. */
const MAX_TREASURES = 3;

const model = () => models.f_getGboss();
const table = () => GameManager.cvo.f_getGboss();

/** Main screen of the guild boss. The best players of all guilds stand around him. */
export class Gboss2View extends skinned(ScreenView, Gboss2ViewSkin) {
  /** True while the boss is present and the server knows that the screen is open. */
  $_isStart = false;
  /** Figures of the other players. They are reused when the players change. */
  private others: Gboss2Figure[] = [];
  declare private treasures: Rows<BossTreasure>;
  /** News that wait to be shown. */
  private noticeList: News[] = [];
  /** The text that is moving across the screen. */
  private notice: Gboss2NoticeItem | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getGbossPath('back', 'jpg');
    const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(table().f_getNumber(GbossLabel.FIGURE));
    this.$_boss.look = card?.f_getCardModel(0, false)?.$_resource ?? '';
    for (let rank = 1; rank <= TOP_PLAYERS; rank++) {
      const item = this.own(new Gboss2NameItem());
      item.f_setRank(rank);
      item.y = NAME_HEIGHT * (rank - 1);
      // The item draws itself as soon as it is on the stage, so add it last.
      this.$_names.addChild(item);
    }
    this.$_self.addChild(this.own(new Gboss2Figure())).show({
      card: models.f_getItems().f_getHeroStore().$_mainBase,
      name: models.$_role?.f_showNickName ?? '',
      title: models.f_getTitleModel().$_nowTitleId,
      isOwn: true,
    });
    this.treasures = rowsIn(this.$_scroller, JingLingMaterialItem, { gap: -3 }) as unknown as Rows<BossTreasure>;

    this.button(() => explain(word('guildBossIV14'), true), this.$_help);
    this.button(() => open(ViewId.GBOSS2_RANK), this.$_rankBtn);
    this.button(() => open(ViewId.GBOSS2_REC), this.$_recBtn);
    this.button(() => open(ViewId.GBOSS2_GRAB), this.$_grabBtn);
    this.button(this.attack, this.$_btn);
    this.button(this.goBack, this.$_close);
    controls.$_gboss.f_showRoleInfos();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_UPD_BOSS_ATK, $_UPD_ROLE_ATK, $_UPD_ROLE_INFO, $_TOTAL_SCORE, $_UPD_ROLE_RANK } = GbossEvent;
    const { $_UPD_GUILD_RANK, $_SHOW_ROLE_INFOS, $_BAOZHANG_LIST } = GbossEvent;
    this.follow(model(), [$_UPD_BOSS_ATK, $_UPD_ROLE_ATK, $_UPD_ROLE_INFO], this.drawAttacks);
    this.follow(model(), [$_TOTAL_SCORE, $_UPD_ROLE_RANK, $_UPD_GUILD_RANK], this.f_drawTotalScore);
    this.follow(model(), [$_UPD_ROLE_RANK, $_SHOW_ROLE_INFOS], this.f_drawOthers);
    this.follow(model(), [$_BAOZHANG_LIST], this.f_drawBaozhang);
    this.f_addE(model(), GbossEvent.$_NOTICE_LIST, this.addNotices);
    this.follow(models.f_getActIcon(), [ActIconEvent.$_LIST_UPDATE, ActIconEvent.$_SINGLE_UPDATE], this.f_drawAct);
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_RECONNECT, () => {
      // The server does not know any more that the screen is open.
      this.$_isStart = false;
      this.f_drawAct();
    });
    this.f_drawAct();
    this.every(1000, this.f_drawAtkBossCd);
    this.f_drawOthers();
    this.f_drawBaozhang();
  }
  override f_dispose(): void {
    controls.$_gboss.f_enter(false);
    super.f_dispose();
  }

  // State of the event

  private f_drawAct(): void {
    const { isOpen, left } = timesOfBoss();
    model().updateReds();
    model().$_isOpening = isOpen;
    this.$_time.key = isOpen ? 'guildBossIV3' : 'guildBossIV2';
    this.$_time.end = serverSeconds() + left;
    this.$_timeLine.visible = isOpen || left > 0;
    if (isOpen && !this.$_isStart) controls.$_gboss.f_enter(true);
    this.$_isStart = isOpen;
    if (!isOpen) this.clearNotices();
    const parts = [this.$_grabBtn, this.$_cnt1, this.$_cnt2, this.$_score1, this.$_score2];
    for (const part of parts) part.visible = isOpen;
    this.drawAttacks();
    this.f_drawTotalScore();
  }
  private drawAttacks(): void {
    const { f_leftBossAtk, f_leftRoleAtk, $_bossHp, $_bossHpMax } = model();
    this.$_cnt1.text = word('guildBossAttempts', f_leftBossAtk, table().f_getNumber(GbossLabel.BOSS_ATTACKS));
    this.$_cnt2.text = word('guildBossAttempts', f_leftRoleAtk, table().f_getNumber(GbossLabel.PLAYER_ATTACKS));
    this.$_btn.back = this.$_isStart && f_leftBossAtk ? Pic.LARGE_BUTTON : Pic.LARGE_BUTTON_GREY;
    this.$_hpGroup.visible = this.$_isStart && $_bossHpMax > 0;
    const ratio = $_bossHpMax ? Math.min(1, $_bossHp / $_bossHpMax) : 0;
    this.$_hpBar.width = Math.floor(HP_WIDTH * ratio);
    this.$_hpTxt.text = GameUtil.f_fixHpPer(ratio, 2);
    this.f_drawAtkBossCd();
  }
  private f_drawAtkBossCd(): void {
    const left = this.$_isStart ? model().f_getAtkBossCd() : 0;
    this.$_cd.visible = left > 0;
    this.$_btn.visible = !this.$_cd.visible;
    if (left > 0) this.$_cdTxt.text = word('guildBossIV17', countdown(left));
  }
  private attack(): void {
    if (!this.$_isStart) FloatMsg.f_show(word('guildBossAbsent'));
    else if (!model().f_leftBossAtk) FloatMsg.f_show(word('guildBossAttemptsUsed'));
    else controls.$_gboss.f_atkBoss();
  }

  private f_drawTotalScore(): void {
    const { $_roleScore, $_rank, $_guildScore, $_guildRank } = model();
    const place = (rank: number) => (rank ? word('molongkuIV36', rank) : word('guildBossIV9'));
    this.$_scoreTxt1.text = word('guildBossOwnScore', $_roleScore, place($_rank));
    this.$_scoreTxt2.text = word('guildBossGuildScore', $_guildScore, place($_guildRank));
  }

  // Other players

  private f_drawOthers(): void {
    const { $_posList } = table();
    const { $_roleRanks, $_showRoleInfos } = model();
    // The players of the ranking come first, then other members of the player's guild. Only the list of members
    // contains costumes.
    const costumes = new Map($_showRoleInfos.map((one) => [one.$_rid, one.$_dressBase]));
    const players = new Map<number, GbossRankInfo>();
    for (const one of [...$_roleRanks, ...$_showRoleInfos]) {
      if (one && !players.has(one.$_rid)) players.set(one.$_rid, one);
    }
    players.delete(0);
    players.delete(models.$_role?.id ?? 0);
    const shown = [...players.values()].slice(0, $_posList.length);
    while (this.others.length < shown.length) this.others.push(this.own(new Gboss2Figure()));
    this.$_others.removeChildren();
    const placed = shown.map((one, i) => ({ one, figure: Object.assign(this.others[i], $_posList[i]) }));
    // Add the figures from back to front, so that those in front cover the others.
    for (const { one, figure } of placed.sort((a, b) => a.figure.y - b.figure.y)) {
      this.$_others.addChild(figure);
      const { $_rid, $_masterBase: card, f_showName: name, $_titleId: title, $_dressBase } = one;
      figure.show({ card, name, title, costume: costumes.get($_rid) ?? $_dressBase });
    }
  }

  // Treasures

  private f_drawBaozhang(): void {
    const { $_baozhangList, $_joinMemCnt, $_paimaiLv } = model();
    // For each treasure, the auction's table defines how many guild members must have fought the boss.
    const auction = GameManager.cvo.f_getPaimai();
    const limits = auction.f_limitRoleCount($_paimaiLv, $_joinMemCnt);
    const all = $_baozhangList.flatMap(([item, count], i): BossTreasure[] => {
      const row = GameManager.cvo.f_getItem().f_getCvo(item);
      return row ? [[row, count, $_joinMemCnt, limits[i], Number($_joinMemCnt >= limits[i])]] : [];
    });
    this.$_scroller.scrollPolicyV = all.length > MAX_TREASURES ? 'on' : 'off';
    this.treasures.show(all);
  }

  // News

  private addNotices(notices: readonly News[]): void {
    if (!this.$_isStart) return;
    this.noticeList.push(...notices);
    if (!this.notice) this.showNext();
  }
  /** Shows the next news, or none if the list is empty. */
  private showNext(): void {
    const next = this.noticeList.shift();
    this.notice = this.own(next ? new Gboss2NoticeItem() : null, this.notice);
    if (next && this.notice) this.$_notices.addChild(this.notice).f_dataChange(next, () => this.showNext());
  }
  private clearNotices(): void {
    this.noticeList = [];
    this.notice = this.own(null, this.notice);
  }
}
