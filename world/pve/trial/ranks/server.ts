import { NShilianRankListCMD, NShilianRankListNCMD, NShilianShowTypeCMD } from '../../../../src/pve/trial/messages';
import { NShilianConst } from '../../../../src/pve/trial/NShilianConst';
import { NShilianRankData } from '../../../../src/pve/trial/records';
import { pseudoRandom } from '../../../content/pseudoRandom';
import { sendMail } from '../../../core/mail';
import { board, type Player } from '../../../core/players';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { averageLevel, campTrial } from '../progress';
import { rankRewards, TYPES } from '../tables';

const { $_TYPE_PUTONG } = NShilianConst;
/** Number of ranks on the main screen. */
const LEADERS = 3;
/** Size of the range in which the progress of simulated players varies at random: 0.3 means 15 % up or down. */
const RANDOM_SHARE = 0.3;

export const trialRankServer: Feature = (server) => {
  const { answer, push, eachNight } = server;
  const boardOf = (role: Role, type: number) => {
    const reached = ({ id, level }: Player) =>
      Math.round(averageLevel(level, type) * (1 - RANDOM_SHARE / 2 + RANDOM_SHARE * pseudoRandom(id, 'trial', type)));
    return board(server, role, 'trial', reached, (one) => one.trial.high[type] ?? 0);
  };

  answer(NShilianShowTypeCMD, (role, { $_type }) => {
    if (!TYPES.some((type) => type === $_type)) return;
    const { list, place: $_myRank } = boardOf(role, $_type);
    const $_list = list
      .slice(0, LEADERS)
      .map(({ place, name, value }) => new NShilianRankData({ $_rank: place, $_playerName: name, $_level: value }));
    push(NShilianRankListNCMD, { $_type, $_list, $_myRank }, role);
  });
  answer(NShilianRankListCMD, (role, { $_type }) => {
    if (!TYPES.some((type) => type === $_type)) return;
    const { list, place: $_myRank } = boardOf(role, $_type);
    const $_list = list.map(
      (one) =>
        new NShilianRankData({
          $_rank: one.place,
          $_playerId: one.id,
          $_playerName: one.name,
          lv: one.level,
          sex: one.sex,
          $_headId: one.portrait,
          $_headKuangId: one.frame,
          $_fight: one.power,
          $_level: one.value,
        }),
    );
    return { $_type, $_list, $_myRank };
  });

  eachNight((role) => {
    for (const type of [$_TYPE_PUTONG, campTrial(server)]) {
      const { place } = boardOf(role, type);
      const won = rankRewards.rows.find(
        ({ $_typeId, $_rank1, $_rank2 }) => $_typeId === type && $_rank1 <= place && place <= $_rank2,
      );
      if (!won) continue;
      const name = type === $_TYPE_PUTONG ? '无尽试炼' : '阵营试炼';
      sendMail(server, role.id, {
        title: `${name}排行奖励`,
        text: `你昨日在${name}排行榜中获得第${place}名`,
        gains: won.$_reward,
      });
    }
  });
};
