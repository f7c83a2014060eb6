import { BattleEnterDunCMD } from '../../../src/battle/flow/messages';
import type { Answer } from '../../../src/core/net/message';
import { SystemHeartCMD } from '../../../src/core/net/systemMessages';
import { ArenaCombatRole, CombatExtra, CombatResult } from '../../../src/pvp/arena/ArenaCombatInfo';
import { ArenaCombatCMD, ArenaCombatResultCMD } from '../../../src/pvp/arena/messages';
import { ChatNoticeCMD } from '../../../src/social/chat/messages';
import { gainsOf } from '../../content/goods';
import { Refusal } from '../../core/errorCodes';
import { playing } from '../../core/notices';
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
/** How far the client has come with a fight. */
export interface Beginning {
  /** When the server has allowed the client to begin, in milliseconds since 1970. */
  allowedAt?: number;
  /** True if the fight has begun on the player's screen. */
  hasBegun?: boolean;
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
  isInterrupted?: boolean;
}
export interface Outcome {
  isWin: boolean;
  /** The opponent; undefined if he does not exist any more or is not a player. */
  foe: Player | undefined;
  // biome-ignore lint/suspicious/noExplicitAny: the type depends on the feature
  about: any;
}
type EndHandler = (server: GameServer, role: Role, outcome: Outcome) => { gains?: string; extras?: Extras };
type UnseenHandler = (server: GameServer, role: Role, about: Outcome['about']) => void;

declare module '../../server/World' {
  interface Role {
    fights: {
      /** Id of the latest fight that the client decides. Usually the time of its start in seconds (server time). */
      last: number;
      /** The fight with this id, until it is decided. */
      open?: OpenFight & Beginning;
      /** The result of this fight. It is kept, so that it can be sent again if the client has not received it. */
      verdict?: Answer<ArenaCombatCMD>;
      /** True if the player was offline when the server decided this fight, and has not received the result yet. */
      isVerdictWaiting?: boolean;
    };
  }
}

/** Maximum duration of a fight in seconds. */
const MAX_DURATION = 600;
/** Seconds that the client has after a login to report the result of its last fight. */
const REPORT_TIMEOUT = 8;
/**
 * The heroes and their enemies meet at least this many milliseconds after `allowedAt`, and the client then sends a
 * heartbeat. So an earlier heartbeat does not mean that the fight has begun.
 */
const MIN_MEETING_TIME = 1000;

const endHandlers = new Map<number, EndHandler>();
/**
 * Registers the handler that returns the rewards of all fights of a kind. It replaces an earlier handler for this kind.
 * Features that only want to know of a fight follow deeds: `onDeed` in `core/deeds.ts`.
 */
export function onFightEnd(kind: number, handler: EndHandler): void {
  endHandlers.set(kind, handler);
}
const unseenHandlers = new Map<number, UnseenHandler>();
/**
 * Registers a handler that gives back what a fight of this kind has cost. If the connection was lost before the fight
 * began on the player's screen, this handler is called instead of the one for the result. If a kind has no such
 * handler, the server decides the fight.
 */
export function onUnseenFight(kind: number, giveBack: UnseenHandler): void {
  unseenHandlers.set(kind, giveBack);
}

/**
 * Registers the handlers that set `allowedAt` and `hasBegun` of a role's fight. `fightOf` returns that fight.
 * `hasBegun` becomes true with the heartbeat that the client sends when the heroes and their enemies meet.
 */
export function recordBeginning(server: GameServer, fightOf: (role: Role) => Beginning | undefined): void {
  server.afterRequest(BattleEnterDunCMD, (role) => {
    const fight = fightOf(role);
    if (fight) fight.allowedAt ??= server.now();
  });
  server.afterRequest(SystemHeartCMD, (role) => {
    const fight = fightOf(role);
    if (fight?.allowedAt && server.now() >= fight.allowedAt + MIN_MEETING_TIME) fight.hasBegun = true;
  });
}

/**
 * Cancels the role's undecided fight and tells the player. Returns false and does nothing if the fight has begun on the
 * player's screen, or if `unseenHandlers` has no handler for this kind of fight.
 */
function cancelUnseenFight(server: GameServer, role: Role): boolean {
  const { open } = role.fights;
  const giveBack = open && !open.hasBegun ? unseenHandlers.get(open.kind) : undefined;
  if (!open || !giveBack) return false;
  role.fights.open = undefined;
  giveBack(server, role, open.about);
  server.sendOrQueue(ChatNoticeCMD, { $_id: Refusal.FIGHT_LOST, $_params: [] }, role.id);
  return true;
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
 * the server. If the client then reports the result in a message of the feature, call `closeFight`. If the connection
 * is lost instead, the handlers of `onUnseenFight` and `onFightEnd` are called as for any other fight.
 */
export function openFight(server: GameServer, role: Role, { kind, foe, about, attacker }: Start): Beginning {
  const { fights } = role;
  // After a lost connection, the player may start this fight before the server has cancelled the last one.
  if (fights.open?.isInterrupted) cancelUnseenFight(server, role);
  fights.last = Math.max(fights.last + 1, server.seconds);
  const id = foe instanceof ArenaCombatRole ? foe.rid : foe.id;
  fights.open = { kind, foe: id, power: powerOf(foe), ownPower: attacker && powerOf(attacker), about };
  fights.verdict = undefined;
  fights.isVerdictWaiting = false;
  return fights.open;
}
/** Ends the role's undecided fight. Returns undefined if there is none of this kind. */
export function closeFight(server: GameServer, role: Role, kind: number, isWin: boolean): Outcome | undefined {
  const { open } = role.fights;
  if (open?.kind !== kind) return undefined;
  role.fights.open = undefined;
  return { isWin, foe: player(server, role, open.foe), about: open.about };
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

  /** Handles the result of the role's undecided fight. Does nothing if it has already been decided. */
  const endFight = (role: Role, isWin: boolean): void => {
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
  };
  server.answer(ArenaCombatResultCMD, (role, { $_type, $_stamp, $_isWin }) => {
    const { fights } = role;
    const isLast = fights.last === $_stamp;
    if (isLast && fights.open?.kind === $_type) endFight(role, $_isWin);
    if (isLast) fights.isVerdictWaiting = false;
    // If the client reports a result again, it gets the same response. A fight that was replaced by another one counts
    // as lost.
    const lost = { $_type, $_battleRes: CombatResult.LOST, $_sides: [], $_gains: [] };
    server.push(
      ArenaCombatCMD,
      isLast && fights.verdict ? fights.verdict : { ...lost, $_exattrInfos: [[CombatExtra.STAMP, $_stamp]] },
      role,
    );
  });
  /** Sends a result that the server has decided. A player who is offline gets it after his next login. */
  const sendVerdict = (role: Role): void => {
    const { fights } = role;
    fights.isVerdictWaiting = !playing(server).includes(role);
    if (fights.verdict && !fights.isVerdictWaiting) server.push(ArenaCombatCMD, fights.verdict, role);
  };
  // Decides the fight of a player whose client has not reported the result, and sends him the result.
  const decideOpenFight = (role: Role): void => {
    const { open, last } = role.fights;
    if (!open || cancelUnseenFight(server, role)) return;
    const [self, foe] = [role.id, open.foe].map((id) => player(server, role, id));
    const power = open.ownPower ?? self?.power ?? 0;
    // Monsters are not in the list of players.
    const wins = () =>
      self && foe ? beats({ ...self, power }, { ...foe, power: open.power }, last) : power > open.power;
    endFight(role, !!self && wins());
    sendVerdict(role);
  };
  server.eachMinute((serverId) => {
    for (const role of server.world.roles) {
      if (role.server === serverId && server.seconds >= role.fights.last + MAX_DURATION) decideOpenFight(role);
    }
  });
  recordBeginning(server, ({ fights: { open } }) => (open?.isInterrupted ? undefined : open));
  // After a new login the fight does not continue, but the client may still report a result that it had saved.
  server.onEnter((role) => {
    const { fights } = role;
    const { open, isVerdictWaiting, last } = fights;
    if (open) open.isInterrupted = true;
    // Do not wait for a result if the server has not allowed the client to begin the fight.
    if (!open?.allowedAt && cancelUnseenFight(server, role)) return;
    if (!open && !isVerdictWaiting) return;
    server.after(REPORT_TIMEOUT, () => {
      if (fights.last !== last) return;
      if (fights.isVerdictWaiting) sendVerdict(role);
      else decideOpenFight(role);
    });
  });
};
