import type { GameServer } from '../../server/GameServer';
import type { Session } from '../../server/Session';
import type { Role } from '../../server/World';

// What the players see of the championship screen. After a reconnect, the client sends the open tab again

/** Tabs of the championship screen, the `$_type` of `Kf1v1WeekEnterCMD`. `AWAY` means that the screen is closed. */
export const OpenTab = { AWAY: 0, BEST: 1, LIVE: 2, KNOCK_OUT: 3, BETS: 4 } as const;

interface Screen {
  /** The open tab, a value of `OpenTab`. */
  openTab: number;
  /** Start of the last round whose live fight the player has been shown, in seconds; 0 if there was none. */
  shownRound: number;
}
const screens = new WeakMap<Session, Screen>();

/** Returns the state of the player's screen. The caller can change it. */
export function screenOf(server: GameServer, role: Role): Screen {
  const session = [...server.sessions].find((one) => one.role === role);
  const screen = (session && screens.get(session)) ?? { openTab: OpenTab.AWAY, shownRound: 0 };
  if (session) screens.set(session, screen);
  return screen;
}
