import type { Answer } from '../../../src/core/net/message';
import { ArenaCombatRole, CombatExtra, CombatResult } from '../../../src/pvp/arena/ArenaCombatInfo';
import { ArenaCombatCMD, ArenaCombatResultCMD } from '../../../src/pvp/arena/messages';
import { gainsOf } from '../../content/goods';
import { beats, companionsOf, lineup, type Player, player } from '../../core/players';
import { reward } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/*
 * Fights between players. Whoever attacks somebody himself fights it out and tells how it went; the feature says what that
 * means, once for each fight:
 *
 *   startFight(server, role, { kind: 3, foe, about: { boss: 5 } });
 *   settles(3, (server, role, { isWin, foe, about }) => ({ gains: isWin ? 'coin,500' : '', extras: [[2, 40]] }));
 *
 * `kind` is that of the client's `players.bring`. All other fights the server decides, with `beats`; one that is to be seen
 * says `isWin`, and maybe the attacker.
 */

type Extras = [key: number, value: number][];
interface Start {
  kind: number;
  /** Somebody who is no player is described as fights show him. */
  foe: Player | ArenaCombatRole;
  /** What the feature needs to know at the end. It is kept, so plain values only. */
  about?: unknown;
  extras?: Extras;
  isWin?: boolean;
  /** Where he is not the role as he always fights. */
  attacker?: Player | ArenaCombatRole;
  gains?: string;
}
interface Outcome {
  isWin: boolean;
  /** None when he is there no more, or is no player. */
  foe: Player | undefined;
  // biome-ignore lint/suspicious/noExplicitAny: each feature gets back what it gave
  about: any;
}
type Settle = (server: GameServer, role: Role, outcome: Outcome) => { gains?: string; extras?: Extras };

declare module '../../server/World' {
  interface Role {
    fights: {
      /** The stamp of the last one. */
      last: number;
      open?: { kind: number; foe: number; about?: unknown };
      /** What the player was told of the last one; he may not have heard it. */
      verdict?: Answer<ArenaCombatCMD>;
    };
  }
}

/** No fight takes so many seconds. */
const LONGEST = 600;
/** Whoever comes in tells within so many seconds how his last fight has ended, if he knows. */
const TELLING = 8;

const settlers = new Map<number, Settle>();
export function settles(kind: number, settle: Settle): void {
  settlers.set(kind, settle);
}

/** A player as fights show him. */
export function sideOf(server: GameServer, one: Player): ArenaCombatRole {
  const { id, name, level, sex, power, portrait, frame } = one;
  return new ArenaCombatRole({
    rid: id,
    $_srvId: one.server,
    $_name: name,
    lev: level,
    sex,
    fc: power,
    $_icon: portrait,
    $_iconBack: frame,
    $_heroCombats: [...lineup(server, one), ...companionsOf(server, one)] as ArenaCombatRole['$_heroCombats'],
  });
}

/** The same without what shorter messages leave out. */
export const shortLineup = (server: GameServer, one: Player): ArenaCombatRole['$_heroCombats'] =>
  lineup(server, one).map(({ $_phase, $_buffList, ...hero }) => hero) as ArenaCombatRole['$_heroCombats'];

export const pairsOf = (text: string): [number, number][] =>
  gainsOf(text).flatMap(({ good, count }) => (good ? [[good.id, count] as [number, number]] : []));

const described = (server: GameServer, one: Player | ArenaCombatRole): ArenaCombatRole =>
  one instanceof ArenaCombatRole ? one : sideOf(server, one);

export function startFight(server: GameServer, role: Role, start: Start): void {
  const { kind, foe, about, isWin, attacker, extras = [], gains = '' } = start;
  const isOpen = isWin === undefined;
  const { fights } = role;
  if (isOpen) {
    fights.last = Math.max(fights.last + 1, server.seconds);
    fights.open = { kind, foe: foe instanceof ArenaCombatRole ? foe.rid : foe.id, about };
    fights.verdict = undefined;
  }
  server.push(
    ArenaCombatCMD,
    {
      $_type: kind,
      $_battleRes: isOpen ? CombatResult.OPEN : isWin ? CombatResult.WON : CombatResult.LOST,
      $_sides: [attacker, foe].flatMap((one) => (one ? described(server, one) : [])),
      $_gains: pairsOf(gains),
      $_exattrInfos: isOpen ? [...extras, [CombatExtra.STAMP, fights.last]] : extras,
    },
    role,
  );
}

export const fightServer: Feature = (server) => {
  server.rolePart('fights', () => ({ last: 0 }));

  /** Says once what the open fight of a role means. */
  const settle = (role: Role, isWin: boolean): void => {
    const { open, last } = role.fights;
    if (!open) return;
    role.fights.open = undefined;
    const foe = player(server, role, open.foe);
    const settled = settlers.get(open.kind)?.(server, role, { isWin, foe, about: open.about });
    const { gains = '', extras = [] } = settled ?? {};
    reward(server, role, gains);
    role.fights.verdict = {
      $_type: open.kind,
      $_battleRes: isWin ? CombatResult.WON : CombatResult.LOST,
      $_sides: [],
      $_gains: pairsOf(gains),
      $_exattrInfos: [...extras, [CombatExtra.STAMP, last]],
    };
  };
  server.answer(ArenaCombatResultCMD, (role, { $_type, $_stamp, $_isWin }) => {
    const { fights } = role;
    const isLast = fights.last === $_stamp;
    if (isLast && fights.open?.kind === $_type) settle(role, $_isWin);
    // Told once more it is the same; a fight that has been given up for another one was lost.
    const lost = { $_type, $_battleRes: CombatResult.LOST, $_sides: [], $_gains: [] };
    server.push(
      ArenaCombatCMD,
      isLast && fights.verdict ? fights.verdict : { ...lost, $_exattrInfos: [[CombatExtra.STAMP, $_stamp]] },
      role,
    );
  });
  // Whoever has left in the middle of a fight hears how it would have gone.
  const conclude = (role: Role): void => {
    const { open, last } = role.fights;
    if (!open) return;
    const [own, foe] = [role.id, open.foe].map((id) => player(server, role, id));
    settle(role, !!own && !!foe && beats(own, foe, last));
    if (role.fights.verdict) server.push(ArenaCombatCMD, role.fights.verdict, role);
  };
  server.eachMinute((serverId) => {
    for (const role of server.world.roles) {
      if (role.server === serverId && server.seconds >= role.fights.last + LONGEST) conclude(role);
    }
  });
  // No fight goes on after its player has come in anew.
  server.eachEntry((role) => {
    const { open, last } = role.fights;
    if (open) server.after(TELLING, () => role.fights.last === last && conclude(role));
  });
};
