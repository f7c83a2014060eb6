import { SceneType } from '../../battle/flow/SceneType';
import { ArenaCombatInfo, ArenaCombatRole } from '../../battle/pvp/ArenaCombatInfo';
import { type ArenaHeroCombat, lineUp, setOwnerName } from '../../battle/pvp/ArenaHeroCombat';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, i64, row, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';
import { ArenaLabel } from '../../pvp/arena/ArenaConst';

/**
 * Where a player card has been opened: in a list of opponents, a guild, the friends list, the window that presents the
 * best players of the server (`SHOW_OFF`), or the chat. The buttons of the card depend on it.
 */
export const LookContext = { RIVALS: 0, GUILD: 1, FRIENDS: 4, SHOW_OFF: 5, CHAT: 6 } as const;

/** Role ids below this one belong to robots: opponents without an account, whom only the server controls. */
const FIRST_PLAYER_ID = 2 ** 31 - 1;
export const isRobot = (role: number): boolean => role < FIRST_PLAYER_ID;

/** Data of a player card. Lists that already know all values can create one without a request. */
export class ArenaLookRole extends row({
  /** Where the card has been opened, a value of `LookContext`. */
  $_type: i8,
  $_rid: i64,
  $_name: text,
  $_lev: i16,
  $_sex: i8,
  $_icon: i32,
  $_iconBack: i16,
  fc: i32,
  $_guildName: text,
  $_heroCombats: lineUp('$_phase', '$_buffList'),
  $_titleId: i32,
}) {
  /** True if the card offers a practice fight. If undefined, only a card in the context `RIVALS` offers one. */
  declare $_canQiecuo?: boolean;
  /** Id of the past fight in whose report the card has been opened. */
  declare $_combatId?: number;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    setOwnerName(this.$_heroCombats, this.$_name);
  }
  /** The line-up without the spirit that fights beside the heroes. */
  get heroes(): ArenaHeroCombat[] {
    return this.$_heroCombats.filter((hero) => !hero.f_isJingling);
  }
  get player(): Player {
    const { $_rid: id, $_name: name, $_sex: sex, $_icon: icon, $_iconBack: frame, $_lev: level, fc: power } = this;
    return { id, name, sex, icon, frame, level, power };
  }
  get isSelf(): boolean {
    return this.$_rid === models.$_role?.id;
  }

  f_isCanQiecuo(): boolean {
    return this.$_canQiecuo ?? this.$_type === LookContext.RIVALS;
  }
  /** True if the card has no buttons. */
  f_isLookHideBtn(): boolean {
    return this.$_type === LookContext.CHAT || isRobot(this.$_rid) || this.isSelf;
  }

  /** Opens the hero screen for this player and selects one of his heroes. */
  f_lookupDetail(hero: ArenaHeroCombat): void {
    const other = models.f_heroOther;
    if (isRobot(this.$_rid)) {
      Object.assign(other, { $_rid: this.$_rid, $_name: this.$_name, lv: this.$_lev, $_title: this.$_titleId });
      other.$_showPos = 1 + this.heroes.indexOf(hero);
      other.f_showHeroCombats(this.heroes);
      return;
    }
    controls.$_arena.f_lookDetail(this.$_rid);
    other.f_updHeroCombats(this.heroes, hero);
  }
  /** Starts a practice fight. It has no reward and is not reported to the server. */
  f_qiecuo(): void {
    const label = (id: number) => GameManager.cvo.f_getArena().f_labelObj.f_get(id)?.f_getNumber() ?? 0;
    const $_defRole = new ArenaCombatRole({ rid: this.$_rid, $_name: this.$_name, $_heroCombats: this.$_heroCombats });
    const fight = ArenaCombatInfo.of({
      $_defRole,
      $_combatId: this.$_combatId ?? 0,
      $_sceneType: SceneType.$_ARENA,
      $_sceneId: label(ArenaLabel.SCENE),
      $_battleTime: label(ArenaLabel.TIME),
    });
    models.f_getArena().f_playCombat(fight);
  }
}
