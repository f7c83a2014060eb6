import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { ArenaLookRole } from '../../../src/social/playercard/ArenaLookRole';
import { ArenaLookDetailCMD, ArenaLookRoleCMD } from '../../../src/social/playercard/messages';
import type { DressedHero } from '../../../src/social/playercard/otherTeam';
import { shortLineup } from '../../battle/pvp/fights';
import { averageTier, equipment } from '../../content/goods';
import { piece } from '../../content/ids';
import { type Fighter, lineup, type Player, player } from '../../core/players';
import { typicalRune } from '../../growth/runes/typicalRune';
import { spiritForOthers, typicalSpirit } from '../../growth/spirits/growth';
import { TREASURE_LEVELS } from '../../hero/equipment/tables';
import { isHero } from '../../hero/lineup/strength';
import { itemsOf } from '../../items/stores/things';
import type { Feature, GameServer } from '../../server/GameServer';

type Worn = DressedHero['$_worn'];

/** Returns the equipment of a simulated player's hero, which depends on the player's level. */
function typicalEquipment(level: number): Worn {
  const quality = Number(
    Object.entries(TREASURE_LEVELS).findLast(([, averageLevel]) => averageLevel <= level)?.[0] ?? 0,
  );
  const items = [1, 2, 3, 4].map((slot) => equipment(slot, averageTier(level)));
  if (quality) items.push(piece(5, quality), piece(6, quality));
  const extra = ($_type: number, $_value: number) => ({ $_type, $_value, $_target: 0, $_desc: '' });
  return items.map(($_item) => ({
    $_item,
    $_extras: [extra(ItemsConst.$_EXATTR_LEV, level), extra(ItemsConst.$_EXATTR_REFINE, Math.floor(level / 10))],
  }));
}
/** Returns everything that a player's hero wears, as other players see it: equipment, rune, spirit and so on. */
export function wornBy(server: GameServer, one: Player, { $_pos }: Fighter): Worn {
  const role = server.realRole(one.id);
  if (!role) {
    const spirit = typicalSpirit(one.id, one.level, $_pos);
    const rune = typicalRune(one.level, $_pos);
    const runes = rune ? [{ $_item: rune.item, $_extras: rune.extras }] : [];
    return [...typicalEquipment(one.level), ...runes, ...(spirit ? [spiritForOthers(spirit, $_pos === 1)] : [])];
  }
  const worn = itemsOf(role).filter((thing) => thing.pos === $_pos && !isHero(thing));
  return worn.map(({ item, extras }) => ({ $_item: item, $_extras: extras }));
}

export const lookServer: Feature = (server) => {
  server.answer(ArenaLookRoleCMD, (role, { $_type, $_rid }) => {
    const one = player(server, role, $_rid);
    if (!one) return;
    return new ArenaLookRole({
      $_type,
      $_rid,
      $_name: one.name,
      $_lev: one.level,
      $_sex: one.sex,
      $_icon: one.portrait,
      $_iconBack: one.frame,
      fc: one.power,
      $_guildName: one.guildName,
      $_titleId: one.title,
      $_heroCombats: shortLineup(server, one),
    });
  });

  server.answer(ArenaLookDetailCMD, (role, { $_rid }) => {
    const one = player(server, role, $_rid);
    if (!one) return;
    const real = server.realRole($_rid);
    return {
      $_rid,
      $_unused: 0,
      $_name: one.name,
      $_srvId: one.server,
      lv: one.level,
      $_title: one.title,
      $_heroes: lineup(server, one).map((hero) => {
        const { lv = 0, num = 0 } = real?.growth.awakening[hero.$_pos] ?? {};
        return { ...hero, $_heroJueXingLv: lv, $_heroJuexingValue: num, $_worn: wornBy(server, one, hero) };
      }),
    };
  });
};
