import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { i8, i16, i32, i64, list, rows, text } from '../../framework/layout';
import { ArenaLookRole } from './ArenaLookRole';
import { dressedHero, fillOtherTeam } from './otherTeam';

/** Requests the data of a player card. */
export class ArenaLookRoleCMD extends message(Protocol.$_CMD_ARENA_LOOK_ROLE, {
  ask: { $_type: i8, $_rid: i64 },
  answer: rows(ArenaLookRole),
}) {
  /** True if the card that has been requested offers a practice fight. */
  static $_canQiecuo = false;

  protected override f_onAnswer(card: Answer<this>): void {
    const { $_canQiecuo } = ArenaLookRoleCMD;
    controls.$_arena.f_onArenaLookRole(Object.assign(card, { $_canQiecuo }));
  }
}
/** Requests a player's heroes with everything that they wear. */
export class ArenaLookDetailCMD extends message(Protocol.$_CMD_ARENA_LOOK_DETAIL, {
  ask: { $_rid: i64, $_type: i8 },
  answer: {
    $_rid: i64,
    $_unused: i8,
    $_name: text,
    $_srvId: i32,
    lv: i16,
    $_heroes: list(dressedHero),
    $_title: i32,
  },
}) {
  protected override f_onAnswer({ $_unused, $_heroes, ...player }: Answer<this>): void {
    const other = Object.assign(models.f_heroOther, player);
    fillOtherTeam($_heroes);
    other.f_checkUpdHeroList();
    controls.$_arena.f_onHeroViewOther();
  }
}
