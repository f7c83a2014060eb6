import type { BattleCardItem } from '../../battle/units/BattleCardItem';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { RedId } from '../../home/red/RedId';
import { f_topTeam } from './battle';
import { type TopTeamRankData, type TopTeamReportData, TopTeamRole } from './records';
import { OTHER_FIGHTERS, TopTeamConst, TopTeamEvent, TopTeamLabel } from './TopTeamConst';

/** State of the team contest. */
export class TopTeamModel extends BaseModel_T {
  /** The members of the player's team. Empty until he has signed up. */
  declare $_teamInfo: TopTeamRole[];
  /** Players who want to join the player's team. */
  declare $_applyList: TopTeamRole[];
  /**
   * The other players in the next fight: two on the player's side, then three opponents. The list begins with the
   * player's team-mate, or with a substitute if the player has no team-mate yet.
   */
  declare $_combatList: TopTeamRole[];
  /** Captains who are looking for a team-mate. */
  declare $_inviteTeamList: TopTeamRole[];
  /** Role ids of the captains to whom the player has applied. */
  declare $_selfApplyList: number[];
  /** Teams of the ranking, by rank. */
  declare $_rankList: ReadonlyMap<number, TopTeamRankData>;
  /** The team's past fights. */
  declare $_report: TopTeamReportData[];
  /** Number of attempts that the player has left. */
  declare $_atkCount: number;
  /** Time at which the next attempt is restored, in server seconds. */
  declare $_ts: number;
  /** Id of the running contest in `TopTeamOpenCVO`; 0 if none is running. */
  declare $_actType: number;
  // Start and end of the running contest, or of the next one, in server seconds
  declare $_startTime: number;
  declare $_endTime: number;

  override f_init(): void {
    this.$_teamInfo = [];
    this.$_applyList = [];
    this.$_combatList = [];
    this.$_inviteTeamList = [];
    this.$_selfApplyList = [];
    this.$_rankList = new Map();
    this.$_report = [];
    this.$_atkCount = 0;
    this.$_ts = 0;
    this.$_actType = 0;
    this.$_startTime = 0;
    this.$_endTime = 0;
  }

  // Data from the server

  f_postAtkCount($_atkCount: number, $_ts: number): void {
    this.$_atkCount = $_atkCount;
    this.$_ts = $_ts;
    this.raise(TopTeamEvent.$_POST_ATK_COUNT);
    this.updateReds();
  }
  f_postTeamInfo(team: TopTeamRole[]): void {
    this.$_teamInfo = team;
    this.raise(TopTeamEvent.$_POST_TEAM_INFO);
    this.updateReds();
  }
  f_postApplyList(list: TopTeamRole[]): void {
    this.$_applyList = list;
    this.raise(TopTeamEvent.$_POST_APPLY_LIST);
  }
  f_postCombatList(list: TopTeamRole[]): void {
    this.$_combatList = list;
    this.raise(TopTeamEvent.$_POST_COMBAT_LIST);
  }
  f_postActState($_actType: number, $_startTime: number, $_endTime: number): void {
    this.$_actType = $_actType;
    this.$_startTime = $_startTime;
    this.$_endTime = $_endTime;
    this.raise(TopTeamEvent.$_POST_STATE);
    this.updateReds();
  }
  f_postInviteTeamInfo(list: TopTeamRole[]): void {
    this.$_inviteTeamList = list;
    this.raise(TopTeamEvent.$_POST_INVITE_LIST);
  }
  f_postSelfApplyList(ids: number[]): void {
    this.$_selfApplyList = ids;
    this.raise(TopTeamEvent.$_POST_SELF_APPLY_LIST);
  }
  f_postRank(ranks: ReadonlyMap<number, TopTeamRankData>): void {
    this.$_rankList = ranks;
  }
  f_postReport(reports: TopTeamReportData[]): void {
    this.$_report = reports;
  }

  /** Returns true while a contest is running. If none is, `showsReason` shows a message. */
  f_actIsOpen(showsReason = false): boolean {
    const isOpen = this.$_actType !== 0;
    if (!isOpen && showsReason) FloatMsg.f_show(word('topTeamIV21'));
    return isOpen;
  }

  // The team

  get f_teamScore(): number {
    return this.$_teamInfo.reduce((sum, { $_score }) => sum + $_score, 0);
  }
  /** Role id of the captain; 0 without a team. */
  get f_teamId(): number {
    return this.$_teamInfo.find(({ $_isLeader }) => $_isLeader)?.rid ?? 0;
  }
  /** Rank of the player's team; 0 if it has none. */
  get f_teamRank(): number {
    const id = this.f_teamId;
    if (!id) return 0;
    return [...this.$_rankList.values()].find(({ $_teamId }) => $_teamId === id)?.$_rank ?? 0;
  }

  // The next fight

  /** The player's side in the order of the bouts. */
  get f_selfBattleList(): TopTeamRole[] {
    const [mate, thirdPlayer] = this.$_combatList;
    if (this.$_combatList.length < OTHER_FIGHTERS) return [];
    const own = Object.assign(new TopTeamRole(), { $_isSelf: true });
    return [own, mate, Object.assign(thirdPlayer, { $_isMystery: true })];
  }
  /** The opponents in the order of the bouts. */
  get f_enemyBattleList(): TopTeamRole[] {
    const [, , first, second, thirdPlayer] = this.$_combatList;
    if (this.$_combatList.length < OTHER_FIGHTERS) return [];
    return [first, second, Object.assign(thirdPlayer, { $_isMystery: true })];
  }
  f_getSelfBattleCard(): BattleCardItem[][] {
    return this.f_selfBattleList.map(cardsOf);
  }
  f_getEnemyBattleCard(): BattleCardItem[][] {
    return this.f_enemyBattleList.map(cardsOf);
  }
  /** Starts the fight. Shows a message instead if the server has not chosen its players. */
  f_battle(): void {
    if (this.$_combatList.length < OTHER_FIGHTERS) {
      FloatMsg.f_show(word('topTeamIV16'));
      return;
    }
    const table = GameManager.cvo.f_getTopTeamConst();
    const own = models.$_role?.id;
    f_topTeam({
      $_sceneId: table.f_number(TopTeamLabel.SCENE),
      $_fightTime: table.f_number(TopTeamLabel.TIME),
      $_selfCard: this.f_getSelfBattleCard(),
      $_enemyCard: this.f_getEnemyBattleCard(),
      $_selfs: this.f_selfBattleList,
      $_enemys: this.f_enemyBattleList,
      $_teamScore: this.f_teamScore,
      $_ownScore: this.$_teamInfo.find(({ rid }) => rid === own)?.$_score ?? 0,
    });
  }

  // The red dot is visible if the player has attempts left and has not opened the contest today.

  override get reds(): Reds {
    return { [RedId.TEAM_CONTEST]: () => this.f_allRed() };
  }
  f_allRed(): boolean {
    if (TopTeamConst.$_SYS_SHIELF || !this.f_actIsOpen() || this.$_atkCount <= 0) return false;
    return OpenCVO.f_isOpenOne(OpenCVO.$_TOP_TEAM) && this.f_isDifferentDay();
  }
  /** Compares weekdays, not dates: also returns false if the player last opened the contest exactly a week ago. */
  f_isDifferentDay(): boolean {
    return GameManager.$_save.f_getValue(SaveDataUtil.$_TOP_TEAM_RED) !== weekday();
  }
  /** Hides the red dot for today, because the player has opened the contest. */
  f_sendSaveDay(): void {
    GameManager.$_save.put(SaveDataUtil.$_TOP_TEAM_RED, weekday());
    this.f_repaint();
  }
}

const cardsOf = ({ $_heroCombats }: TopTeamRole) => $_heroCombats.map((hero) => hero.f_cardItem(false));
const weekday = () => `${new Date(serverSeconds() * 1000).getDay()}`;
