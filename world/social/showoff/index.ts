import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { XuanyaoInfoCMD } from '../../../src/social/showoff/messages';
import type { XuanyaoInfo } from '../../../src/social/showoff/records';
import { XuanyaoCVO } from '../../../src/social/showoff/tables';
import { GuildJob } from '../../content/simulatedPlayers';
import { type Player, player, players } from '../../core/players';
import { guildList } from '../../guild/core/guilds';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { block } from '../../tables/write';
import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';

// Types of presentations, which are windows with the best players
const BEST_THREE = 1;
const GUILD = 2;
const NEW_SERVER = 3;
/** Server day on which the presentations begin. On the first day there are no best players yet. */
const FIRST_DAY = 2;
/** Last server day of the presentations for new servers. */
const LAST_NEW_DAY = 7;

/** Minimum role level for the presentations of the types `BEST_THREE` and `GUILD`. */
const MIN_LEVEL = 30;

const labels = block(LabelCVO, [{ id: 1, $_valueStr: '1' }]);
const newServerRow = { $_typeId: NEW_SERVER, $_conds: `open_day,${FIRST_DAY},${LAST_NEW_DAY}` };
const rows = block(XuanyaoCVO, [
  {
    id: 1,
    $_typeId: BEST_THREE,
    $_sort: 4,
    $_topRes: 'xuanyao_title_zuiqiang_png',
    $_link: '1900',
    $_conds: `lev,${MIN_LEVEL}`,
    $_desc: "他们站在全服之巅！<br/>登上竞技场，<font color='#ffd75e'>争夺最强之名</font>",
  },
  {
    id: 2,
    $_typeId: GUILD,
    $_sort: 5,
    $_topRes: 'xuanyao_title_huizhang_png',
    $_link: '1201',
    $_conds: `lev,${MIN_LEVEL}`,
    $_desc: "第一公会的会长向你致意<br/><font color='#ffd75e'>和伙伴们一起变强吧</font>",
  },
  {
    ...newServerRow,
    id: 3,
    $_groupId: 100,
    $_sort: 1,
    $_link: '2001',
    $_topRes: 'xuanyao_title_zhanli_png',
    $_desc: "新服战力第一！<br/><font color='#ffd75e'>你离他还有多远？</font>",
  },
  {
    ...newServerRow,
    id: 4,
    $_groupId: 101,
    $_sort: 2,
    $_link: '2002',
    $_topRes: 'xuanyao_title_dengji_png',
    $_desc: "新服等级第一！<br/><font color='#ffd75e'>每天一点，你也能赶上</font>",
  },
  {
    ...newServerRow,
    id: 5,
    $_groupId: 102,
    $_sort: 3,
    $_link: '2003',
    $_topRes: 'xuanyao_title_guanqia_png',
    $_desc: "新服关卡第一！<br/><font color='#ffd75e'>前方的路，他已经走过</font>",
  },
]);

declare module '../../server/World' {
  interface Role {
    /** Ids of the players whom the role has seen in each presentation, by type and group. */
    presented: Record<number, number[]>;
  }
}

const presentedPlayer = (one: Player): XuanyaoInfo => ({
  $_roleid: one.id,
  $_rolename: one.name,
  $_guildjob: one.guildJob,
  $_guilname: one.guildName,
  $_herobase: one.card,
  $_herostar: one.star,
  fc: one.power,
  $_title: one.title,
});

const server: Feature = (server) => {
  /**
   * Roles that have played before or have already requested the best players. The first request of a new player gets an
   * empty answer, because he already has enough to look at.
   */
  const knownRoles = new WeakSet<Role>();
  server.beforeEnter((role) => {
    if (role.seen) knownRoles.add(role);
  });
  const entriesFor = (role: Role) => {
    const ownPlayer = player(server, role, role.id);
    const strongestFirst = [...(ownPlayer ? [ownPlayer] : []), ...players(server, role)].sort(
      (a, b) => b.power - a.power,
    );
    const [strongestGuild] = guildList(server, role);
    const topPlayer = (value: (one: Player) => number) =>
      [...strongestFirst].sort((a, b) => value(b) - value(a)).slice(0, 1);
    const entry = ($_typeId: number, $_groupId: number, best: readonly Player[]) => {
      // If the player himself is the best one, there is nothing to present to him.
      const $_players = best[0]?.id === role.id ? [] : best.map(presentedPlayer);
      return { $_typeId, $_groupId, $_players };
    };
    return [
      entry(
        NEW_SERVER,
        100,
        topPlayer(({ power }) => power),
      ),
      entry(
        NEW_SERVER,
        101,
        topPlayer(({ level }) => level),
      ),
      entry(
        NEW_SERVER,
        102,
        topPlayer(({ checkpoint }) => checkpoint),
      ),
      entry(BEST_THREE, 0, strongestFirst.slice(0, 3)),
      entry(GUILD, 0, strongestGuild?.members.filter(({ guildJob }) => guildJob === GuildJob.MASTER) ?? []),
    ].filter(({ $_typeId }) =>
      $_typeId === NEW_SERVER ? server.openDayOf(role) <= LAST_NEW_DAY : role.values.f_level >= MIN_LEVEL,
    );
  };
  type Entry = ReturnType<typeof entriesFor>[number];
  const keyOf = ({ $_typeId, $_groupId }: Entry) => $_typeId * 1000 + $_groupId;
  const remember = (role: Role, entry: Entry) => {
    role.presented[keyOf(entry)] = entry.$_players.map(({ $_roleid }) => $_roleid);
  };
  server.rolePart('presented', () => ({}));
  // A test role has seen all presentations.
  server.onCollect('startToday', ({ role }) => {
    for (const entry of entriesFor(role)) remember(role, entry);
  });
  server.answer(XuanyaoInfoCMD, (role) => {
    const isNew = !knownRoles.has(role);
    knownRoles.add(role);
    if (isNew || server.openDayOf(role) < FIRST_DAY) return { $_entries: [] };
    // Leave out a presentation if the role has already seen all its players there.
    const $_entries = entriesFor(role).filter((entry) =>
      entry.$_players.some(({ $_roleid }) => !role.presented[keyOf(entry)]?.includes($_roleid)),
    );
    // The client shows only the first presentation. The others follow after later logins.
    if ($_entries.length) remember(role, $_entries[0]);
    return { $_entries };
  });
};

export const showoff: WorldFeature = {
  server,
  tables: { f_getXuanyao: [labels, rows] },
  texts: { xuanyaoIV: { 1: '今天不再显示', 2: '{0}', 3: '{0}', 4: '{0}' } },
  words: {
    xuanyao_title_zuiqiang: '全服最强',
    xuanyao_title_huizhang: '第一公会会长',
    xuanyao_title_zhanli: '战力第一',
    xuanyao_title_dengji: '等级第一',
    xuanyao_title_guanqia: '关卡第一',
  },
  art,
  remote,
};
