import { OpenCVO } from '../../../../src/core/config/OpenCVO';
import { FULL_RATE } from '../../../../src/core/config/rates';
import { ItemsConst } from '../../../../src/items/stores/ItemsConst';
import { NShilianHelpListCMD, NShilianHelpMeCMD, NShilianHelpOtherCMD } from '../../../../src/pve/trial/messages';
import { NShilianHelpHeroData } from '../../../../src/pve/trial/records';
import { TrialConstant } from '../../../../src/pve/trial/tables';
import { pseudoRandom } from '../../../content/pseudoRandom';
import { Refusal } from '../../../core/errorCodes';
import { isOpen } from '../../../core/gates';
import { sendMail } from '../../../core/mail';
import { refuse } from '../../../core/notices';
import { type Fighter, lineupOfRole, player } from '../../../core/players';
import { rewardAndShow } from '../../../core/values';
import { isHero, isMainRole } from '../../../hero/lineup/strength';
import { extraOf, findItem, followThings, itemsOf } from '../../../items/stores/things';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { constants, MIN_HERO_LEVEL } from '../tables';
import { toAttributes } from '../team';
import { lentBy, powerOf } from './lentHeroes';

/** Maximum number of rewards for a lent hero. */
const MAX_REWARDS = 3;
const MINUTES_PER_DAY = 1440;
const constantOf = (id: number) => constants.get(id).$_value;
/** Returns the fields that the messages about lent heroes have in common. */
const heroFields = ({ $_heroId, $_heroBase, $_lev, $_tupo, $_phase, $_attrs }: Fighter) => ({
  $_heroId,
  $_baseId: $_heroBase,
  $_heroLv: $_lev,
  $_tupo,
  $_phase,
  $_attr: toAttributes($_attrs),
});

export const trialHelpServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, eachDay, eachMinute } = server;
  rolePart('trialHelp', () => ({ lent: 0, helped: [], helper: 0 }));

  /** Returns the hero that a player offers, as a list with at most one entry. */
  const offeredHeroes = (role: Role, id: number) => {
    const hero = lentBy(server, role, id);
    const owner = player(server, role, id);
    if (!hero || !owner) return [];
    const { $_heroId: _, ...fields } = heroFields(hero);
    return [new NShilianHelpHeroData({ ...fields, $_playerId: id, $_playerName: owner.name })];
  };
  const borrowedHeroes = (role: Role) => ({
    $_list: role.trialHelp.helper ? offeredHeroes(role, role.trialHelp.helper) : [],
  });
  const lentHeroes = (role: Role) => {
    const hero = findItem(role, role.trialHelp.lent);
    return { $_list: hero ? lineupOfRole(role, [hero]).map((one) => new NShilianHelpHeroData(heroFields(one))) : [] };
  };
  const sendState = (role: Role) => {
    push(NShilianHelpOtherCMD, lentHeroes(role), role);
    push(NShilianHelpMeCMD, borrowedHeroes(role), role);
  };
  onEnter(sendState);
  // If a lent hero is used as material, his owner can lend another one, and the players who have borrowed him lose him.
  followThings(server, (role, { id, count }) => {
    if (count || id !== role.trialHelp.lent) return;
    push(NShilianHelpOtherCMD, lentHeroes(role), role);
    for (const borrower of server.world.roles) {
      if (borrower.trialHelp.helper !== role.id) continue;
      borrower.trialHelp.helper = 0;
      push(NShilianHelpMeCMD, borrowedHeroes(borrower), borrower);
    }
  });

  /** Sends the lender a reward because a friend has borrowed his hero, once a day for each friend. */
  const sendReward = (lender: Role, id: number) => {
    const { helped } = lender.trialHelp;
    if (helped.includes(id) || helped.length >= MAX_REWARDS) return;
    helped.push(id);
    const name = player(server, lender, id)?.name ?? '';
    sendMail(server, lender.id, {
      title: '援助奖励',
      text: `你派遣的英雄在无尽试炼中援助了好友${name}`,
      gains: constantOf(TrialConstant.HELP_REWARD),
    });
  };
  /** Returns the simulated friends, who always borrow a lent hero. */
  const simulatedFriends = (role: Role) =>
    role.friends.list.map(({ id }) => id).filter((id) => !server.world.roles.some((other) => other.id === id));
  // On a new day, the lender gets his remaining rewards, and all heroes return to their owners.
  eachDay((role) => {
    if (role.trialHelp.lent) for (const id of simulatedFriends(role)) sendReward(role, id);
    role.trialHelp = { lent: 0, helped: [], helper: 0 };
    sendState(role);
  });

  answer(NShilianHelpOtherCMD, (role, { $_heroId }) => {
    const hero = findItem(role, $_heroId);
    const isFit = hero && isHero(hero) && !isMainRole(hero) && extraOf(hero, ItemsConst.$_EXATTR_LEV) >= MIN_HERO_LEVEL;
    if (!isOpen(server, role, OpenCVO.$_WUJIN_SHILIAN)) refuse(server, role, Refusal.LEVEL);
    else if (!isFit) refuse(server, role, Refusal.WRONG);
    else if (findItem(role, role.trialHelp.lent)) refuse(server, role, Refusal.ATTEMPTS);
    else {
      // If the lent hero has been used as material, the player may lend another one. The reward is only given once a
      // day.
      const isFirst = !role.trialHelp.lent;
      role.trialHelp.lent = $_heroId;
      if (isFirst) rewardAndShow(server, role, constantOf(TrialConstant.LENDING_REWARD));
    }
    return lentHeroes(role);
  });
  /** Returns the maximum power of a borrowed hero, which is slightly above the player's strongest one. */
  const limitOf = (role: Role) => {
    const strongest = Math.max(0, ...lineupOfRole(role, itemsOf(role).filter(isHero)).map(powerOf));
    return (Number(constantOf(TrialConstant.MAX_HELPER_POWER)) * strongest) / FULL_RATE;
  };
  answer(NShilianHelpMeCMD, (role, { $_playerId }) => {
    const { trialHelp } = role;
    const hero = $_playerId ? lentBy(server, role, $_playerId) : undefined;
    const isFriend = role.friends.list.some(({ id }) => id === $_playerId);
    if (!$_playerId) {
      // A hero in a run can only be returned after the run.
      if (role.trial.run?.team.some(({ isLent }) => isLent)) refuse(server, role, Refusal.WRONG);
      else trialHelp.helper = 0;
    } else if (!isOpen(server, role, OpenCVO.$_WUJIN_SHILIAN)) refuse(server, role, Refusal.LEVEL);
    else if (!hero || !isFriend || trialHelp.helper || powerOf(hero) >= limitOf(role)) {
      refuse(server, role, Refusal.WRONG);
    } else {
      trialHelp.helper = $_playerId;
      const lender = server.realRole($_playerId);
      if (lender) sendReward(lender, role.id);
    }
    return borrowedHeroes(role);
  });
  answer(NShilianHelpListCMD, (role) => ({
    $_list: role.friends.list.flatMap(({ id }) => {
      const offer = offeredHeroes(role, id);
      for (const hero of offer) hero.$_isHelp = id === role.trialHelp.helper;
      return offer;
    }),
  }));

  // Each simulated friend borrows the hero at a different time of the day.
  eachMinute((serverId, minute) => {
    for (const role of server.world.roles) {
      if (role.server !== serverId || !role.trialHelp.lent) continue;
      for (const id of simulatedFriends(role)) {
        if (Math.floor(pseudoRandom(role.id, id, 'trial') * MINUTES_PER_DAY) === minute % MINUTES_PER_DAY)
          sendReward(role, id);
      }
    }
  });
};
