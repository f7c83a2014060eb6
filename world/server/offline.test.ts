import { beforeAll, expect, it } from 'vitest';
import { GREETING } from '../../src/core/net/SocketManager_T';
import { GuildHelpConst } from '../../src/guild/help/GuildHelpConst';
import { GuildHelpReqCMD } from '../../src/guild/help/messages';
import { growTo } from '../core/testers';
import { ladderOf, rankIn } from '../pvp/arena/ladder';
import { GameServer } from './GameServer';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const SERVER = 10001;
/** A Monday evening. The event "guild guard" continues for two more hours. */
const evening = new Date(2024, 4, 6, 20).getTime();

/**
 * Plays on Monday at 20:00 and returns the state on Tuesday at 2:00. In between, the player either stays connected or
 * is offline. Another player of the server enters at 1:00.
 */
function playOverNight(stays: boolean) {
  const server = new GameServer();
  let now = evening;
  server.now = () => now;
  const [role, other] = ['a', 'b'].map((name) => {
    const one = server.newRole(name, SERVER, name);
    growTo(server, one, 30);
    return one;
  });

  const enter = (roleToEnter: typeof role) => {
    const { receive, end } = server.accept({ send() {}, close() {} });
    const [session] = [...server.sessions].slice(-1);
    receive(new TextEncoder().encode(GREETING));
    server.enter(session, roleToEnter);
    let verify = 0;
    const sendHeartbeat = () => {
      receive(Uint8Array.of(0, 0, 0x0b, 0xbc, verify));
      verify = (verify + 1) % 128;
    };
    return { sendHeartbeat, end };
  };
  let { sendHeartbeat, end } = enter(role);
  for (const id of [1, 2, 3]) {
    server.askAs(role, GuildHelpReqCMD, { id, $_pos: id, $_sendMsgFlag: GuildHelpConst.$_SEND_MSG_NONE });
  }
  if (!stays) end();
  let rank = 0;
  const until = (time: number) => {
    while (stays && now < time) {
      now += MINUTE;
      // The server only notices midnight with the next heartbeat, so this is the rank in the last minute of the day.
      if (now === evening + 4 * HOUR) rank = rankIn(ladderOf(server, SERVER), role.id);
      sendHeartbeat();
    }
    now = time;
  };
  until(evening + 5 * HOUR);
  enter(other).end();
  until(evening + 6 * HOUR);
  if (!stays) ({ sendHeartbeat, end } = enter(role));
  end();
  expect(server.faults).toEqual([]);
  const letters = role.mail.mails
    .filter(({ date }) => 1000 * date > evening)
    .map(({ title, text, gains, date }) => ({ title, text, gains, date }));
  return { role, letters, rank, sanctuaries: server.world.sanctuaries?.[SERVER] };
}

let stayed: ReturnType<typeof playOverNight>;
let away: ReturnType<typeof playOverNight>;
beforeAll(() => {
  stayed = playOverNight(true);
  away = playOverNight(false);
});
const lettersOf = ({ letters }: typeof stayed, title: string) => letters.filter((letter) => letter.title === title);

it.each([
  ['the items that he requested from his guild, and the bonus for receiving them all', '公会互助', 4],
  ['the prizes of the guild guard', '公会守卫', 1],
  ['the arena reward for his rank at midnight', '竞技场排名奖励', 1],
  ['the reward for his place in the camp trial (`pve/trial`)', '阵营试炼排行奖励', 1],
])('a player who was offline overnight receives %s', (_, title, count) => {
  expect(lettersOf(away, title)).toEqual(lettersOf(stayed, title));
  expect(lettersOf(away, title)).toHaveLength(count);
});
it('the arena reward depends on the rank at the end of the day', () => {
  expect(lettersOf(away, '竞技场排名奖励')[0].text).toBe(`你昨日在竞技场排名第${stayed.rank}名`);
});
it('a player who is offline gets the same score in the guild guard as one who stays online', () => {
  expect(away.role.guildGuard.score).toBe(stayed.role.guildGuard.score);
});
it('sanctuaries (`pvp/sanctuary`) have the same holders, whether the player was online or not', () => {
  expect(away.sanctuaries).toEqual(stayed.sanctuaries);
});
