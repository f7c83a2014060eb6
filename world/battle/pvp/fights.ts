import { ArenaCombatRole, CombatExtra, CombatResult } from '../../../src/battle/pvp/ArenaCombatInfo';
import { ArenaCombatCMD, ArenaCombatResultCMD } from '../../../src/battle/pvp/messages';
import type { Answer } from '../../../src/core/net/message';
import { gainsOf } from '../../content/goods';
import { beats, companionsOf, lineup, type Player, player } from '../../core/players';
import { reward } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/*
 * Fights between players. If the player attacks somebody himself, his client simulates the fight and reports the
 * result. The feature registers a handler for each kind of fight, which receives the result and returns the rewards:
 *
 *   startFight(server, role, { kind: 3, foe, about: { boss: 5 } });
 *   onFightEnd(3, (server, role, { isWin, foe, about }) => ({ gains: isWin ? 'coin,500' : '', extras: [[2, 40]] }));
 *
 * `kind` is the number that the client registers with `players.register`.
 *
 * Fights that the player has not started himself are decided by the server, with `beats`. To show such a fight in the
 * client, pass `isWin`, and `attacker` if it is not the player.
 */

type Extras = [key: number, value: number][];
interface Start {
  kind: number;
  /** The opponent. If he is not a player, pass his name, line-up and so on as an `ArenaCombatRole`. */
  foe: Player | ArenaCombatRole;
  /**
   * Data that the feature needs when the fight ends. They are saved with the role, so only plain values are allowed.
   */
  about?: unknown;
  extras?: Extras;
  /** True if the attacker wins. Undefined if the client decides the fight. */
  isWin?: boolean;
  /** The attacker. By default, this is the role with its own line-up. */
  attacker?: Player | ArenaCombatRole;
  /** Rewards that the client shows at the end of a decided fight. */
  gains?: string;
}
/** A fight that the client decides. */
interface OpenFight {
  kind: number;
  /** Id of the opponent. */
  foe: number;
  /** Power of the opponent in this fight. A mode can make him stronger or weaker than usual. */
  power: number;
  /** Power of the player in this fight, if it differs from his usual power. */
  ownPower?: number;
  about?: unknown;
}
export interface Outcome {
  isWin: boolean;
  /** The opponent; undefined if he does not exist any more or is not a player. */
  foe: Player | undefined;
  // biome-ignore lint/suspicious/noExplicitAny: the type depends on the feature
  about: any;
}
/** What the player gets for a fight, and extra values for the message with its result. */
export interface FightResult {
  gains?: string;
  extras?: Extras;
}
type EndHandler = (server: GameServer, role: Role, outcome: Outcome) => FightResult;

declare module '../../server/World' {
  interface Role {
    fights: {
      /** Id of the latest fight that the client decides. Usually the time of its start in seconds (server time). */
      last: number;
      /** The fight with this id, until it is decided. */
      open?: OpenFight;
      /** The result of this fight. It is kept, so that it can be sent again if the client has not received it. */
      verdict?: Answer<ArenaCombatCMD>;
    };
  }
}

/** After this many seconds, the server decides a fight whose result the client has not reported. */
const MAX_DURATION = 600;
/** Seconds that the client has after a login to report the result of its last fight. */
const REPORT_TIMEOUT = 8;

const endHandlers = new Map<number, EndHandler>();
/**
 * Registers the handler that returns the rewards of all fights of a kind. It replaces an earlier handler for this kind.
 * Features that only want to know of a fight follow deeds: `onDeed` in `core/deeds.ts`.
 */
export function onFightEnd(kind: number, handler: EndHandler): void {
  endHandlers.set(kind, handler);
}
/** Converts a player to a side of a fight. */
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

/** Returns a player's line-up for messages that leave out the phases and buffs of the heroes. */
export const shortLineup = (server: GameServer, one: Player): ArenaCombatRole['$_heroCombats'] =>
  lineup(server, one).map(({ $_phase, $_buffList, ...hero }) => hero) as ArenaCombatRole['$_heroCombats'];

/** Converts a list of gains, such as `coin,300`, to pairs of item id and count. */
export const pairsOf = (text: string): [number, number][] =>
  gainsOf(text).flatMap(({ good, count }) => (good ? [[good.id, count] as [number, number]] : []));

const toSide = (server: GameServer, one: Player | ArenaCombatRole): ArenaCombatRole =>
  one instanceof ArenaCombatRole ? one : sideOf(server, one);

const powerOf = (one: Player | ArenaCombatRole): number => (one instanceof ArenaCombatRole ? one.fc : one.power);

/**
 * Records an undecided fight. `startFight` calls this itself. Only call it for fights that the client starts without
 * the server. If the client then reports the result in a message of the feature, call `closeFight`. If it does not, the
 * handler of `onFightEnd` is called as for any other fight.
 */
export function openFight(server: GameServer, role: Role, { kind, foe, about, attacker }: Start): void {
  const { fights } = role;
  decideOpenFight(server, role);
  fights.last = Math.max(fights.last + 1, server.seconds);
  const id = foe instanceof ArenaCombatRole ? foe.rid : foe.id;
  fights.open = { kind, foe: id, power: powerOf(foe), ownPower: attacker && powerOf(attacker), about };
  fights.verdict = undefined;
}
/** Ends the role's undecided fight. Returns undefined if there is none of this kind. */
export function closeFight(server: GameServer, role: Role, kind: number, isWin: boolean): Outcome | undefined {
  const { open } = role.fights;
  if (open?.kind !== kind) return undefined;
  role.fights.open = undefined;
  return { isWin, foe: player(server, role, open.foe), about: open.about };
}

/** Handles the result of the role's undecided fight. Does nothing if it has already been decided. */
function endFight(server: GameServer, role: Role, isWin: boolean): void {
  const { open, last } = role.fights;
  if (!open) return;
  const outcome = closeFight(server, role, open.kind, isWin);
  const { gains = '', extras = [] } = (outcome && endHandlers.get(open.kind)?.(server, role, outcome)) ?? {};
  reward(server, role, gains);
  role.fights.verdict = {
    $_type: open.kind,
    $_battleRes: isWin ? CombatResult.WON : CombatResult.LOST,
    $_sides: [],
    $_gains: pairsOf(gains),
    $_exattrInfos: [...extras, [CombatExtra.STAMP, last]],
  };
}
/** Decides the fight of a player whose client has not reported the result, and sends him the result. */
function decideOpenFight(server: GameServer, role: Role): void {
  const { open, last } = role.fights;
  if (!open) return;
  const [self, foe] = [role.id, open.foe].map((id) => player(server, role, id));
  const power = open.ownPower ?? self?.power ?? 0;
  // Monsters are not in the list of players.
  const wins = () =>
    self && foe ? beats({ ...self, power }, { ...foe, power: open.power }, last) : power > open.power;
  endFight(server, role, !!self && wins());
  if (role.fights.verdict) server.sendOrQueue(ArenaCombatCMD, role.fights.verdict, role.id);
}

export function startFight(server: GameServer, role: Role, start: Start): void {
  const { kind, foe, isWin, attacker, extras = [], gains = '' } = start;
  const isOpen = isWin === undefined;
  if (isOpen) openFight(server, role, start);
  server.push(
    ArenaCombatCMD,
    {
      $_type: kind,
      $_battleRes: isOpen ? CombatResult.OPEN : isWin ? CombatResult.WON : CombatResult.LOST,
      $_sides: [attacker, foe].flatMap((one) => (one ? toSide(server, one) : [])),
      $_gains: pairsOf(gains),
      $_exattrInfos: isOpen ? [...extras, [CombatExtra.STAMP, role.fights.last]] : extras,
    },
    role,
  );
}

export const fightServer: Feature = (server) => {
  server.rolePart('fights', () => ({ last: 0 }));

  server.answer(ArenaCombatResultCMD, (role, { $_type, $_stamp, $_isWin }) => {
    const { fights } = role;
    const isLast = fights.last === $_stamp;
    if (isLast && fights.open?.kind === $_type) endFight(server, role, $_isWin);
    // If the client reports a result again, it gets the same response.
    const lost = { $_type, $_battleRes: CombatResult.LOST, $_sides: [], $_gains: [] };
    server.push(
      ArenaCombatCMD,
      isLast && fights.verdict ? fights.verdict : { ...lost, $_exattrInfos: [[CombatExtra.STAMP, $_stamp]] },
      role,
    );
  });
  // A fight does not continue after a new login.
  server.onEnter((role) => {
    const { open } = role.fights;
    if (open) server.after(REPORT_TIMEOUT, () => role.fights.open === open && decideOpenFight(server, role));
  });
  server.eachMinute((serverId) => {
    for (const role of server.world.roles) {
      if (role.server === serverId && server.seconds >= role.fights.last + MAX_DURATION) decideOpenFight(server, role);
    }
  });
};
