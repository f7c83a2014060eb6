import { ArenaCombatRole } from '../../battle/pvp/ArenaCombatInfo';
import { lineUp, setOwnerName } from '../../battle/pvp/ArenaHeroCombat';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { bool, i8, i16, i32, i64, list, row, rows, text } from '../../framework/layout';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import type { Player } from '../../login/portrait/player';
import { ArenaLookRole, LookContext } from '../../social/playercard/ArenaLookRole';

const isOwn = (rid: number) => rid === models.$_role?.id;

/** A player in the ladder. */
export class ArenaRankInfo extends row({
  rid: i64,
  /** Name without the server. Screens show `f_name`. */
  $_name: text,
  $_rank: i32,
  lev: i16,
  $_icon: i32,
  $_iconBack: i16,
  fc: i32,
  /** Card id of his main role. */
  f_masterBase: i32,
  /** Stars of his main role. */
  $_masterStar: i8,
  $_titleId: i32,
  /** Costume of his main role. */
  $_dressBase: i32,
}) {
  get $_isSelf(): boolean {
    return isOwn(this.rid);
  }
  get f_heroCVO(): CardConfigCVO | undefined {
    return GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.f_masterBase);
  }
  /** Player name, with the name of the original server if several servers have been merged. */
  get f_name(): string {
    const { f_isMerge } = models.f_getLogin();
    return f_isMerge ? GameUtil.f_crossNameByRid(this.$_name, this.rid) : this.$_name;
  }
  f_clone(): ArenaRankInfo {
    return new ArenaRankInfo(this);
  }
}

/** Line-up whose heroes are sent without these two fields. */
const shortLineUp = lineUp('$_phase', '$_buffList');
const side = {
  rid: i64,
  $_name: text,
  lev: i16,
  sex: i8,
  $_icon: i32,
  $_iconBack: i16,
  fc: i32,
  $_rank: i32,
  $_isAtker: bool,
};

/** One side of a past fight. */
export class ArenaZhanbaoRole extends row({ ...side, $_guildName: text, $_heroCombats: shortLineUp, $_titleId: i32 }) {
  /** Id of the fight. */
  $_combatId = 0;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    setOwnerName(this.$_heroCombats, this.$_name);
  }
  get $_isSelf(): boolean {
    return isOwn(this.rid);
  }
  get player(): Player {
    const { rid: id, $_name: name, sex, $_icon: icon, $_iconBack: frame, lev: level, fc: power } = this;
    return { id, name, sex, icon, frame, level, power, card: () => this.f_getLookInfo() };
  }
  f_getLookInfo(): ArenaLookRole {
    const { rid, $_name, lev, sex, $_icon, $_iconBack, fc, $_guildName, $_heroCombats, $_titleId } = this;
    const card = new ArenaLookRole({
      $_type: LookContext.RIVALS,
      $_rid: rid,
      $_name,
      $_lev: lev,
      $_sex: sex,
      $_icon,
      $_iconBack,
      fc,
      $_guildName,
      $_heroCombats,
      $_titleId,
    });
    return Object.assign(card, { $_combatId: this.$_combatId });
  }
}

/** A past fight of the player, or one between other players. */
export class ArenaZhanbaoInfo extends row({
  id: i32,
  /** Time of the fight in seconds (server time). */
  ts: i32,
  $_roles: list(rows(ArenaZhanbaoRole)),
  /** True if the attacker won. */
  $_isWin: bool,
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const role of this.$_roles) role.$_combatId = this.id;
  }
  get $_atker(): ArenaZhanbaoRole | undefined {
    return this.$_roles.find((role) => role.$_isAtker);
  }
  get $_defer(): ArenaZhanbaoRole | undefined {
    return this.$_roles.find((role) => !role.$_isAtker);
  }
}

/** One side of a past fight, with all that its replay needs. */
export class WatchedRole extends row({ ...side, $_heroCombats: shortLineUp }) {
  get fighter(): ArenaCombatRole {
    const { rid, $_name, lev, sex, fc, $_icon, $_iconBack, $_heroCombats } = this;
    setOwnerName($_heroCombats, $_name);
    const $_srvId = GameUtil.f_ridToSrvId(rid);
    return new ArenaCombatRole({ rid, $_srvId, $_name, lev, sex, fc, $_icon, $_iconBack, $_heroCombats });
  }
}
