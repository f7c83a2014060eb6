/*
 * Connects the treasure dig to the game server: it creates the `dig` state of a role, hands out
 * maps and answers the client's requests. Actions on maps and spots go to functions that change
 * `role.dig` and return 0 or a refusal, which becomes `$_result`. The gift claim is decided here.
 */
import {
  SpiritTreasureBattleAwardCMD,
  SpiritTreasureDigCMD,
  SpiritTreasureDoubleCMD,
  SpiritTreasureGiftCMD,
  SpiritTreasureInfoCMD,
  SpiritTreasureOpenCMD,
  SpiritTreasureScanCMD,
} from '../../../src/pve/treasure/messages';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { hasRoomFor, onValuesChanged, rewardAndShow } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import { giveMaps, growRole, openMap, sendState } from './maps';
import { claimFightReward, digAt, doubleReward, scan } from './spots';
import { gifts, UNLOCK_RULE } from './tables';

export const digServer: Feature = (server) => {
  const { answer, rolePart, eachDay, onEnter, onGrowTo } = server;
  // Map 0 leaves no digs, so `openMap` does not refuse the first map as unfinished. Levels count
  // from 1.
  rolePart('dig', () => ({
    map: 0,
    phase: 1,
    spots: [],
    pausedUntil: 0,
    gifts: [],
    score: 0,
    finished: 0,
    hasFirstItems: false,
  }));
  onGrowTo((role) => {
    if (isOpen(server, role, UNLOCK_RULE)) growRole(server, role);
  });

  // Maps

  eachDay((role) => giveMaps(server, role));
  // A new level can unlock the dig. `giveMaps` checks the unlock rule itself and sets
  // `hasFirstItems`, so this stops after the first items.
  onValuesChanged(server, (role, { f_level }) => {
    if (f_level && !role.dig.hasFirstItems) giveMaps(server, role);
  });
  onEnter((role) => {
    if (!role.dig.hasFirstItems) giveMaps(server, role);
    sendState(server, role);
  });
  answer(SpiritTreasureInfoCMD, (role) => sendState(server, role));
  answer(SpiritTreasureOpenCMD, (role) => ({ $_result: openMap(server, role) }));

  // Spots on the map

  answer(SpiritTreasureDigCMD, (role, { pos }) => {
    const refusal = digAt(server, role, pos);
    // `digAt` has already moved `pausedUntil`: a dig at second 100 returns 103. After a refusal
    // the old time is returned.
    return { pos, $_breakTime: role.dig.pausedUntil, $_result: refusal };
  });
  answer(SpiritTreasureBattleAwardCMD, (role, { pos }) => ({ pos, $_result: claimFightReward(server, role, pos) }));
  answer(SpiritTreasureDoubleCMD, (role, { pos }) => ({ pos, $_result: doubleReward(server, role, pos) }));
  answer(SpiritTreasureScanCMD, (role) => ({ $_result: scan(server, role) }));

  // Gifts for the score of all digs

  answer(SpiritTreasureGiftCMD, (role, { id }) => {
    const { dig } = role;
    const gift = gifts.find(id);
    if (!gift) return { id, $_result: Refusal.WRONG };
    if (dig.gifts.includes(id)) return { id, $_result: Refusal.CLAIMED };
    // The score is compared but not spent: gift 2 needs 50 * 2 + 10 = 110 points, and gift 1 can
    // still be claimed with the same score.
    if (dig.score < gift.$_need) return { id, $_result: Refusal.NOT_DONE };
    if (!hasRoomFor(role, gift.$_reward)) return { id, $_result: Refusal.FULL };
    dig.gifts.push(id);
    rewardAndShow(server, role, gift.$_reward);
    return { id, $_result: 0 };
  });
};
