import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  RankInfoCMD,
  RankLikeCMD,
  RankListCMD,
  RankStageAwardCMD,
  RankStageAwardInfoCMD,
  RankTop5CMD,
} from '../../../src/social/rankings/messages';
import { RankConst } from '../../../src/social/rankings/RankConst';
import { RankAwardInfo, RankTypeInfo } from '../../../src/social/rankings/records';
import { rewardAll } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { refuse } from '../../core/notices';
import type { Player } from '../../core/players';
import { onValuesChanged, rewardAndShow } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { boardOf, isRanked, rankedTypes, saveReachedStages, scoreOf, winnersOf } from './boards';
import { stages, types } from './tables';

declare module '../../server/World' {
  interface Role {
    rankings: {
      /** Types of the rankings whose first player the role has liked today. */
      liked: number[];
      /**
       * Claimed stages by type of the ranking. A stage is a value, such as a power of 100,000, with a reward for every
       * player who reaches it.
       */
      claimed: Record<number, number[]>;
      /** Server seconds at which the role reached each stage, by "type,value of the stage". */
      reached: Record<string, number>;
    };
  }
}

/** Reward for liking a player. */
const LIKE_GAINS = 'gold,5|coin,5000';
/** Number of players who are shown as the first to reach a stage. */
const WINNERS = 5;

/** Returns whether the role can like this player, who is the first in a ranking. Nobody can like himself. */
const canLike = ({ id, values, rankings }: Role, type: number, first?: Player) => {
  const isLocked = types.rows.some(({ $_type, $_limitLv }) => $_type === type && values.f_level < $_limitLv);
  return !!first && first.id !== id && !isLocked && !rankings.liked.includes(type);
};
const stagesOf = (type: number) => stages.rows.filter(({ $_type }) => $_type === type);
const claimedOf = (role: Role, type: number) => role.rankings.claimed[type] ?? [];

function rankTypeInfo(one: Player, fields: Partial<RankTypeInfo>): RankTypeInfo {
  return new RankTypeInfo({
    id: one.id,
    $_name: one.name,
    $_level: one.level,
    $_career: one.sex,
    $_icon: one.portrait,
    $_iconBack: one.frame,
    ...fields,
  });
}
const listedPlayer = (one: Player, fields: Partial<RankTypeInfo>) =>
  rankTypeInfo(one, { $_guildName: one.guildName, $_titleId: one.title, ...fields });
function stagesFor(server: GameServer, role: Role, $_type: number) {
  const $_info = stagesOf($_type).map(({ $_rank_cond: $_cond }) => {
    const [first] = winnersOf(server, role, $_type, $_cond, 1);
    const { name = '', sex = 0, portrait = 0, frame = 0 } = first?.player ?? {};
    const portraitData = { $_name: name, $_career: sex, $_icon: portrait, $_iconBack: frame };
    return new RankAwardInfo({ ...portraitData, $_cond, $_isGet: claimedOf(role, $_type).includes($_cond) });
  });
  return { $_type, $_myValue: scoreOf(role, $_type), $_info };
}

export const rankServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, eachMinute, onGrowTo } = server;
  rolePart('rankings', () => ({ liked: [], claimed: {}, reached: {} }));

  /** Sends the stages, so that the client can show a red dot. */
  const sendStages = (role: Role, types: readonly number[]) => {
    if (!isOpen(server, role, OpenCVO.RANKINGS)) return;
    for (const type of types) push(RankStageAwardInfoCMD, stagesFor(server, role, type), role);
  };
  onEnter((role) => {
    saveReachedStages(role, server.seconds);
    sendStages(role, rankedTypes());
    push(RankInfoCMD, firstPlayers(role), role);
  });
  eachMinute((serverId, _, isPast) => {
    // Skip missed minutes, because real players reach stages only while they play.
    if (isPast) return;
    for (const role of server.world.roles) {
      if (role.server === serverId) sendStages(role, saveReachedStages(role, server.seconds));
    }
  });
  const sendFirstPlayers = (role: Role) => server.after(0, () => push(RankInfoCMD, firstPlayers(role), role));
  eachDay((role) => {
    role.rankings.liked = [];
    sendFirstPlayers(role);
  });
  // A new level can unlock rankings, whose first players can then be liked.
  onValuesChanged(server, (role, { f_level: level = 0 }, levelBefore) => {
    if (!types.rows.some(({ $_limitLv }) => levelBefore < $_limitLv && $_limitLv <= level)) return;
    sendFirstPlayers(role);
    sendStages(role, rankedTypes());
  });
  // Test roles have claimed the rewards of all reached stages except the last one.
  onGrowTo((role) => {
    saveReachedStages(role, server.seconds);
    const reached = (type: number) =>
      stagesOf(type)
        .map(({ $_rank_cond }) => $_rank_cond)
        .filter((cond) => cond <= scoreOf(role, type));
    role.rankings.claimed = Object.fromEntries(rankedTypes().map((type) => [type, reached(type).slice(0, -1)]));
  });

  const firstPlayers = (role: Role) => ({
    $_list: rankedTypes().map(($_type) => {
      const [first] = boardOf(server, role, $_type).list;
      if (!first) return new RankTypeInfo({ $_type });
      // The client hides the like button if `$_isLike` is true.
      return listedPlayer(first, { $_type, $_isLike: !canLike(role, $_type, first), $_rankData: first.value });
    }),
  });
  answer(RankInfoCMD, firstPlayers);
  answer(RankListCMD, (role, { $_type }) => {
    if (!isRanked($_type)) return Refusal.WRONG;
    const { list, place, value } = boardOf(server, role, $_type);
    const $_info = list.map((one) => listedPlayer(one, { $_rank: one.place, $_rankData: one.value }));
    return { $_type, $_myRank: place || RankConst.UNRANKED, $_myValue: value, $_info };
  });
  answer(RankLikeCMD, (role, { $_type }) => {
    const { liked } = role.rankings;
    if (!isOpen(server, role, OpenCVO.RANKINGS)) return Refusal.LEVEL;
    if (!liked.includes($_type)) {
      if (!isRanked($_type) || !canLike(role, $_type, boardOf(server, role, $_type).list[0])) return Refusal.WRONG;
      liked.push($_type);
      rewardAndShow(server, role, LIKE_GAINS);
    }
    return { $_types: [$_type] };
  });

  answer(RankTop5CMD, (role, { $_type, $_cond }) => ({
    $_type,
    $_cond,
    $_info: winnersOf(server, role, $_type, $_cond, WINNERS).map(({ player, time }) =>
      rankTypeInfo(player, { $_time: time }),
    ),
  }));
  answer(RankStageAwardInfoCMD, (role, { $_type }) => (isRanked($_type) ? stagesFor(server, role, $_type) : undefined));
  answer(RankStageAwardCMD, (role, { $_type, $_cond }) => {
    const claimed = claimedOf(role, $_type);
    const requested = stagesOf($_type).filter(({ $_rank_cond: cond }) => $_cond === RankConst.ALL || cond === $_cond);
    const ready = requested.filter(({ $_rank_cond: cond }) => cond <= scoreOf(role, $_type) && !claimed.includes(cond));
    const isUnlocked = isOpen(server, role, OpenCVO.RANKINGS);
    if (!isUnlocked || !ready.length) {
      refuse(server, role, isUnlocked ? Refusal.NOT_DONE : Refusal.LEVEL);
      // After an answer with `ALL`, the client requests the stages again.
      return { $_type, $_cond: RankConst.ALL };
    }
    role.rankings.claimed[$_type] = [...claimed, ...ready.map(({ $_rank_cond }) => $_rank_cond)];
    rewardAll(
      server,
      role,
      ready.map(({ $_award }) => $_award),
    );
    return { $_type, $_cond };
  });

  server.onCollect('claim', ({ ask }) => {
    for (const $_type of rankedTypes()) ask(RankStageAwardCMD, { $_type, $_cond: RankConst.ALL });
  });
};
