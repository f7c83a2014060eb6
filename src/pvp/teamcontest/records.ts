import { lineUp, setOwnerName } from '../../battle/pvp/ArenaHeroCombat';
import { GameUtil } from '../../core/role/GameUtil';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { word } from '../../framework/LangManager_T';
import { bool, type Codec, i8, i16, i32, i64, list, mapped, row, rows, some, text } from '../../framework/layout';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import type { Player } from '../../login/portrait/player';

/**
 * A server id is the number of a server group times this factor, plus the number of the server. Screens only show the
 * latter.
 */
const SERVER_GROUP = 10_000;
/** Returns the number of a server without its group. */
export const serverNumber = (id: number): number => id % SERVER_GROUP;

/** A player in the contest. `$_score` and `$_isLeader` are only sent for the player's own team. */
export class TopTeamRole extends row({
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
  $_heroCombats: lineUp(),
  $_score: i32,
  $_isLeader: bool,
}) {
  /** True if he has applied for the player's team. */
  $_applyType = false;
  /** True for the entry that stands for the player himself. */
  $_isSelf = false;
  /** True for the third player of a side. His portrait stays hidden. His name appears when his bout begins. */
  $_isMystery = false;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    setOwnerName(this.$_heroCombats, this.$_name);
  }
  get f_srvIdDesc(): number {
    return serverNumber(this.$_srvId);
  }
  /** Name with the number of the server. */
  get f_showName(): string {
    return nameWithServer(this.$_name, this.f_srvIdDesc);
  }
  get player(): Player {
    const { rid: id, f_showName: name, sex, $_icon: icon, $_iconBack: frame, fc: power } = this;
    return { id, name, sex, icon, frame, power };
  }
  /** Total power of his heroes. */
  get f_teamFight(): number {
    return this.$_heroCombats.reduce((sum, hero) => sum + hero.f_fight, 0);
  }
}
export const nameWithServer = (name: string, server: number): string => `${name}(s${server})`;

/** Codec for players who are not in the player's team. */
export const otherRole: Codec<TopTeamRole> = mapped(
  some(
    TopTeamRole,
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
    '$_heroCombats',
  ),
  (role) => {
    setOwnerName(role.$_heroCombats, role.$_name);
    return role;
  },
  (role) => role,
);

/** A team member in rankings and reports. */
export class TopTeamMateData extends row({
  /** Role id of the team's captain. Only reports contain it. */
  $_captainId: i64,
  $_rId: i64,
  $_name: text,
}) {
  get f_srvId(): number {
    return serverNumber(GameUtil.f_ridToSrvId(this.$_rId));
  }
  get f_showName(): string {
    return nameWithServer(this.$_name, this.f_srvId);
  }
}

/** A team in the ranking. */
export class TopTeamRankData extends row({
  $_rank: i16,
  /** Role id of the captain. */
  $_teamId: i64,
  $_mate: list(some(TopTeamMateData, '$_rId', '$_name')),
  $_score: i32,
}) {}

const namesOf = (team: readonly TopTeamMateData[]) =>
  team.map(({ $_name }) => HtmlUtil_T.f_escape($_name)).join(word('topTeamIV17'));

/** A past fight. */
export class TopTeamReportData extends row({
  $_team1: list(rows(TopTeamMateData)),
  $_team2: list(rows(TopTeamMateData)),
  /** True if the first team won. */
  $_isWin: bool,
  /** Change of the score of the player's team. */
  $_score: i16,
}) {
  get f_team1Str(): string {
    return namesOf(this.$_team1);
  }
  get f_team2Str(): string {
    return namesOf(this.$_team2);
  }
  /** The report as a text with markup. Player names are escaped. */
  get f_reportStr(): string {
    const key = this.$_isWin ? 'topTeamIV18' : 'topTeamIV19';
    return word(key, this.f_team1Str, this.f_team2Str, this.$_score);
  }
}
