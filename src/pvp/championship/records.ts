import { SceneType } from '../../battle/flow/SceneType';
import { ArenaCombatInfo } from '../../battle/pvp/ArenaCombatInfo';
import { ArenaHeroCombat, setOwnerName } from '../../battle/pvp/ArenaHeroCombat';
import type { ReportEntry } from '../../battle/records/RecordControl';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { type Codec, i8, i16, i32, i64, list, pair, row, some, text } from '../../framework/layout';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { openPlayerCard, type Player } from '../../login/portrait/player';
import { ArenaLookRole } from '../../social/playercard/ArenaLookRole';
import { CHAMPIONSHIP, GROUP_ROUNDS } from './ChampionshipConst';

/** Returns a player's name, with the name of his server if players of several servers take part. */
const shownName = (name: string, server: number) =>
  models.f_getCrossPvp().f_isWeekCross ? GameUtil.f_crossName(name, server) : name;

/** A hero in a line-up. */
export class Kf1v1HeroCombat extends ArenaHeroCombat {
  /**
   * Statistics of the hero in a past fight: 1 damage, 2 healing, 3 damage taken. Empty if the message is not about past
   * fights.
   */
  $_tongjiList: [kind: number, value: number][] = [];
}
const hero = some(Kf1v1HeroCombat, '$_heroBase', '$_pos', '$_lev', '$_tupo', '$_dressBase', '$_attrs');
const statistics = list(pair(i8, i32));
const heroWithStatistics: Codec<Kf1v1HeroCombat> = {
  read: (b) => Object.assign(hero.read(b), { $_tongjiList: statistics.read(b) }),
  write(b, v) {
    hero.write(b, v);
    statistics.write(b, v.$_tongjiList);
  },
  zero: () => new Kf1v1HeroCombat(),
};

/** A player in the championship. */
export class Kf1v1RoleInfo extends row({
  rid: i64,
  $_srvId: i32,
  $_name: text,
  lev: i16,
  sex: i8,
  $_icon: i32,
  $_iconBack: i16,
  fc: i32,
  $_guildName: text,
  $_titleId: i32,
  $_heroCombats: list(hero),
  // Only in the ranking of the score stage
  $_rank: i32,
  $_score: i32,
  /** Payout factor of a bet on this player, per 10,000. */
  $_guessRate: i32,
}) {
  get f_showName(): string {
    return shownName(this.$_name, this.$_srvId);
  }
  get $_showName(): string {
    return this.f_showName;
  }
  get player(): Player {
    const { rid: id, f_showName: name, sex, $_icon: icon, $_iconBack: frame, fc: power } = this;
    return { id, name, sex, icon, frame, power, card: () => this.card(-1) };
  }
  /** Opens the player card with the data of this object, without a request. */
  f_showLook(type = -1): void {
    openPlayerCard({ id: this.rid, card: () => this.card(type) }, type);
  }
  private card($_type: number): ArenaLookRole {
    const { rid: $_rid, $_name, lev: $_lev, sex: $_sex, $_icon, $_iconBack, fc, $_guildName, $_titleId } = this;
    const { $_heroCombats } = this;
    const values = {
      $_type,
      $_rid,
      $_name,
      $_lev,
      $_sex,
      $_icon,
      $_iconBack,
      fc,
      $_guildName,
      $_titleId,
      $_heroCombats,
    };
    return Object.assign(new ArenaLookRole(values), { $_canQiecuo: false });
  }
}
const { fields } = Kf1v1RoleInfo;
const identityFields = [
  'rid',
  '$_srvId',
  '$_name',
  'lev',
  'sex',
  '$_icon',
  '$_iconBack',
  'fc',
  '$_guildName',
  '$_titleId',
] as const;
const identity = some(Kf1v1RoleInfo, ...identityFields);

/**
 * Codec for a player in a fight. `isSorted` sorts his heroes by position. With `hasRate`, the message contains the
 * payout factor of a bet on him.
 */
function playerWith(heroes: Codec<Kf1v1HeroCombat[]>, isSorted: boolean, hasRate = false): Codec<Kf1v1RoleInfo> {
  return {
    read(b) {
      const role = identity.read(b);
      role.$_heroCombats = heroes.read(b);
      if (isSorted) role.$_heroCombats.sort((x, y) => x.$_pos - y.$_pos);
      setOwnerName(role.$_heroCombats, role.$_name);
      if (hasRate) role.$_guessRate = fields.$_guessRate.read(b);
      return role;
    },
    write(b, role) {
      identity.write(b, role);
      heroes.write(b, role.$_heroCombats as Kf1v1HeroCombat[]);
      if (hasRate) fields.$_guessRate.write(b, role.$_guessRate);
    },
    zero: () => new Kf1v1RoleInfo(),
  };
}
export const fighters = list(playerWith(list(hero), true));
const playersWithRate = list(playerWith(list(hero), true, true));
const playersWithStatistics = list(playerWith(list(heroWithStatistics), false));
export const rankedPlayers = list(some(Kf1v1RoleInfo, ...identityFields, '$_rank', '$_score'));

/** A player in a bracket of the knock-out. */
export class Kf1v1GroupInfo extends row({
  $_rid: i64,
  $_srvId: i32,
  $_name: text,
  /** Group from 1 to 8; always 1 for the last eight. */
  $_groupId: i8,
  /** Starting position in the group, from 1 to 8. */
  $_pos: i8,
  /** Last round of the knock-out that the player has reached, from 1. Round 4 is the quarter-final. */
  $_wheel: i8,
  // Only in messages about the last eight players
  $_sex: i8,
  $_icon: i32,
  $_iconBack: i16,
}) {
  /** Like `$_wheel`, but counted from the quarter-final: 1 quarter-final, 2 semi-final, 3 final, 4 if he has won it. */
  get f_rank8Wheel(): number {
    return Math.max(1, this.$_wheel - GROUP_ROUNDS);
  }
  get f_showName(): string {
    return shownName(this.$_name, this.$_srvId);
  }
  get player(): Player {
    const { $_rid: id, f_showName: name, $_sex: sex, $_icon: icon, $_iconBack: frame } = this;
    return { id, name, sex, icon, frame };
  }
}
export const playersOf64 = list(some(Kf1v1GroupInfo, '$_rid', '$_srvId', '$_name', '$_groupId', '$_pos', '$_wheel'));
export const groupWinners = list(
  some(Kf1v1GroupInfo, '$_rid', '$_srvId', '$_name', '$_pos', '$_wheel', '$_sex', '$_icon', '$_iconBack'),
);

/** A betting slot: one of the fights of a round on which players can bet. */
export class Kf1v1WheelGuess extends row({
  /** 1-based index among the slots of the round. */
  $_guessIdx: i8,
  /** The attacker comes first. */
  $_guessTarList: playersWithRate,
  /** Role id of the winner; 0 while the fight is undecided. */
  $_winRid: i64,
  /** Time at which betting opens, in server seconds. */
  $_guessStartTs: i32,
  /** Time at which betting opens in the next round, in server seconds; 0 after the last round. */
  $_guessNextTs: i32,
  /** Role id of the fighter on whom the player has bet; 0 if he has not bet. */
  $_guessRid: i64,
  /** Number of betting coins that he has bet. */
  $_guessNum: i32,
}) {
  /** Number of the round. */
  $_wheel = 0;

  get f_guessRoleInfo(): Kf1v1RoleInfo | undefined {
    if (!this.$_guessRid || !this.$_guessNum) return undefined;
    return this.$_guessTarList.find(({ rid }) => rid === this.$_guessRid);
  }
  /** Higher payout factor of the two players, per 10,000. */
  get f_maxRate(): number {
    return Math.max(0, ...this.$_guessTarList.map(({ $_guessRate }) => $_guessRate));
  }
}

/** Plays a fight whose result is known. The client simulates it with the line-ups of both players. */
export function watch($_atkRole: Kf1v1RoleInfo, $_defRole: Kf1v1RoleInfo, $_isWin: boolean, $_combatId: number): void {
  const fight = ArenaCombatInfo.of({ $_type: CHAMPIONSHIP, $_atkRole, $_defRole, $_isWin });
  models.f_getArena().f_playCombat(Object.assign(fight, { $_combatId, $_isHisReport: true }));
}

/** Base class of `Kf1v1ReportInfo` and `Kf1v1GuessInfo`. */
abstract class ListedFight
  extends row({
    $_reportId: i64,
    /** A value of `Stage`. */
    $_type: i8,
    $_wheel: i8,
    /** The attacker comes first. */
    $_roleList: playersWithStatistics,
    /** Role id of the winner; 0 while the fight is undecided. */
    $_winRid: i64,
  })
  implements ReportEntry
{
  readonly f_sceneType: number = SceneType.$_KUAFU_1V1_WEEK;
  readonly f_smallType: number = 0;
  readonly f_isCanReplay: boolean = true;

  get f_atkInfo(): Kf1v1RoleInfo {
    return this.$_roleList[0];
  }
  get f_defInfo(): Kf1v1RoleInfo {
    return this.$_roleList[1];
  }
  get f_isBattleWin(): boolean {
    return this.$_winRid === this.f_atkerRid;
  }
  get f_atkerRid(): number {
    return this.f_atkInfo.rid;
  }
  get f_deferRid(): number {
    return this.f_defInfo.rid;
  }
  get f_atkRoleName(): string {
    return this.f_atkInfo.$_showName;
  }
  get f_defRoleName(): string {
    return this.f_defInfo.$_showName;
  }
  get f_atkHeros(): readonly Kf1v1HeroCombat[] {
    return this.f_atkInfo.$_heroCombats as Kf1v1HeroCombat[];
  }
  get f_defHeros(): readonly Kf1v1HeroCombat[] {
    return this.f_defInfo.$_heroCombats as Kf1v1HeroCombat[];
  }
  f_replayReport(): void {
    controls.$_record.f_playRecordByParm2(this);
  }
  f_fillPlayerBar(): void {
    const { f_isWeekCross } = models.f_getCrossPvp();
    models.f_getBattle().f_pvpViewData.f_initDatas(f_isWeekCross, this.f_sceneType, this.f_atkInfo, this.f_defInfo);
  }
  f_doPlayBattle(): void {
    watch(this.f_atkInfo, this.f_defInfo, this.f_isBattleWin, this.$_reportId);
  }
}

/** A past fight in the list of the player's fights, or of the fights of a group. */
export class Kf1v1ReportInfo extends ListedFight {
  f_isWin(rid: number): boolean {
    return this.$_winRid === rid;
  }
}
/** A fight on which the player has bet. It may still be undecided. */
export class Kf1v1GuessInfo extends ListedFight {
  /** Role id of the player on whom he has bet. */
  $_guessRid = 0;
  /** Number of betting coins that he has bet. */
  $_guessCnt = 0;
  /** Payout in betting coins; 0 if the bet is lost or the result is not public yet. */
  $_gainCnt = 0;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.$_guessRid = i64.read(b);
    this.$_guessCnt = i32.read(b);
    this.$_gainCnt = i32.read(b);
  }
  override f_write(b: ByteArrayExtend_T): void {
    super.f_write(b);
    i64.write(b, this.$_guessRid);
    i32.write(b, this.$_guessCnt);
    i32.write(b, this.$_gainCnt);
  }
  /** True if the attacker won. */
  get f_isWin(): boolean {
    return this.f_isBattleWin;
  }
  get f_guessRole(): Kf1v1RoleInfo {
    return this.f_atkerRid === this.$_guessRid ? this.f_atkInfo : this.f_defInfo;
  }
}

/** One of last week's top three. */
export class Kf1v1LastRank3Info extends row({
  $_rid: i64,
  $_srvId: i32,
  $_name: text,
  $_lev: i16,
  $_sex: i8,
  $_icon: i32,
  $_iconBack: i16,
  /** Card id of the hero that represents him. */
  $_heroBase: i32,
  /** Stars of that hero. */
  $_heroStar: i8,
  $_lastRank: i32,
  /** Number of likes. */
  $_zanCnt: i32,
}) {
  /** True if his name is shown with the name of his server. */
  $_isCross = false;
  /** Costume of that hero. Always 0, because the server does not send it. */
  $_dressBase = 0;

  get f_showName(): string {
    return this.$_isCross ? GameUtil.f_crossName(this.$_name, this.$_srvId) : this.$_name;
  }
  get player(): Player {
    const { $_rid: id, f_showName: name, $_sex: sex, $_icon: icon, $_iconBack: frame } = this;
    return { id, name, sex, icon, frame };
  }
  private get card(): CardConfigCVO | undefined {
    return GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.$_heroBase);
  }
  /** Resource name of the hero's figure. */
  get look(): string {
    return this.card?.f_getCardModel(this.$_dressBase, false)?.$_resource ?? '';
  }
  /** Returns that hero as an item. */
  f_heroItemsInfo(): ItemsModelInfo {
    const { card } = this;
    return Object.assign(ItemsModelInfo.from({ f_base_id: card?.f_itemBase ?? 0, $_quantity: 1 }), {
      $_isSelfOwn: false,
      f_level: this.$_lev,
      f_dressBase: this.$_dressBase,
      f_tupo: this.$_heroStar - (card?.$_levType ?? 0),
    });
  }
}
