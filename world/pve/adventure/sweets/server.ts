import { OpenCVO } from '../../../../src/core/config/OpenCVO';
import { MaoXianConst } from '../../../../src/pve/adventure/MaoXianConst';
import { MaoXianSweetGiveCMD, MaoXianSweetInfoCMD, MaoXianSweetRankCMD } from '../../../../src/pve/adventure/messages';
import { SweetInfo, SweetRankInfo } from '../../../../src/pve/adventure/records';
import { opensAt } from '../../../content/curve';
import { heroFragment } from '../../../content/ids';
import { Refusal } from '../../../core/errorCodes';
import { refuse } from '../../../core/notices';
import { board } from '../../../core/players';
import { rewardAndShow } from '../../../core/values';
import { giveItem, takeItem } from '../../../items/stores/things';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { likedBy, SWEET_HEROES, sweets } from './goods';

declare module '../../../server/World' {
  interface Role {
    /** Value of the sweets that the player has given, by the hero's card. */
    sweets: { given: Record<number, number> };
  }
}

const { $_MAX_SWEET } = MaoXianConst;
/** Value of the sweets that an average simulated player gives to a hero each day. */
const DAILY_VALUE = 6;
/** Maximum value of all sweets that an average simulated player gives to a hero. */
const MAX_SIMULATED_VALUE = 450;
/** Number of entries in the ranking of the players who have given sweets to a hero. */
const RANKING_SIZE = 50;
/** For each 100 points of value, the player gets 3 fragments of the hero. Fragments can be combined into the hero. */
const FRAGMENT_REWARD = { points: 100, fragments: 3 };

export const sweetsServer: Feature = (server) => {
  const { answer, rolePart, onGrowTo } = server;
  rolePart('sweets', () => ({ given: {} }));
  onGrowTo((role, level) => {
    role.sweets = { given: {} };
    if (level <= opensAt(OpenCVO.$_MXWF)) return;
    for (const { id } of sweets) giveItem(server, role, id, 3);
    for (const [i, card] of SWEET_HEROES.slice(0, 4).entries())
      role.sweets.given[card] = Math.max(0, 5 * (level - 36) - 25 * i);
  });

  const rankingOf = (role: Role, card: number) => {
    const averageValue = Math.min(MAX_SIMULATED_VALUE, DAILY_VALUE * (server.openDayOf(role) - 1));
    return board(server, role, `sweets ${card}`, averageValue, (other) => other.sweets.given[card] ?? 0).list;
  };
  const infoOf = (role: Role, card: number) =>
    new SweetInfo({
      $_heroId: card,
      $_nick: rankingOf(role, card)[0]?.name ?? '',
      $_sweetValue: role.sweets.given[card] ?? 0,
    });

  answer(MaoXianSweetInfoCMD, (role) => ({
    $_heroes: SWEET_HEROES.map((card) => infoOf(role, card)),
    $_sweetCount: Object.values(role.sweets.given).filter(Boolean).length,
  }));
  answer(MaoXianSweetRankCMD, (role, { $_heroId }) => ({
    $_list: rankingOf(role, $_heroId)
      .slice(0, RANKING_SIZE)
      .map(
        ({ place, name, card, value }) =>
          new SweetRankInfo({
            $_rank: place,
            $_nick: name,
            $_heroId: card,
            $_sweetValue: Math.min($_MAX_SWEET, value),
          }),
      ),
  }));
  answer(MaoXianSweetGiveCMD, (role, { $_heroId, $_itemId }) => {
    const oldValue = role.sweets.given[$_heroId] ?? 0;
    const isLiked = likedBy($_heroId).includes($_itemId);
    if (!isLiked || oldValue >= $_MAX_SWEET) refuse(server, role, isLiked ? Refusal.SATED : Refusal.IMPOSSIBLE);
    else if (!takeItem(server, role, $_itemId)) refuse(server, role, Refusal.ITEMS);
    else {
      const worth = sweets.find(({ id }) => id === $_itemId)?.worth ?? 0;
      const newValue = Math.min($_MAX_SWEET, oldValue + worth);
      role.sweets.given[$_heroId] = newValue;
      const rewards = Math.floor(newValue / FRAGMENT_REWARD.points) - Math.floor(oldValue / FRAGMENT_REWARD.points);
      if (rewards) rewardAndShow(server, role, `item,${heroFragment($_heroId)},${FRAGMENT_REWARD.fragments * rewards}`);
    }
    return { $_hero: infoOf(role, $_heroId) };
  });
};
