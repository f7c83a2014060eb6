import { SceneType } from '../../../src/battle/flow/SceneType';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  SxmjFightGiftCMD,
  SxmjGetGiftMJLCMD,
  SxmjRewardGiftCMD,
  SxmjSendHurtCMD,
} from '../../../src/pve/dreamboss/messages';
import { endsFight } from '../../battle/flow/server';
import { mailUnclaimed } from '../../core/claims';
import { isOpen } from '../../core/gates';
import { refuse } from '../../core/notices';
import { PayKind, registerOffers } from '../../core/payments';
import type { Feature } from '../../server/GameServer';
import { claimDayReward, endDay, endFight } from './fights';
import { claimLevel, endedPass, growRole, unlockPass } from './pass';
import { dayInfo, newDream, sendState, startNewDay } from './progress';
import { offer } from './tables';

export const dreamServer: Feature = (server) => {
  const { answer, push, rolePart, firstDay, eachDay, onEnter, onGrowTo } = server;
  rolePart('dream', newDream);
  firstDay((role) => {
    if (!role.dream.day) startNewDay(server, role);
  });
  mailUnclaimed(server, '当日的深渊梦境', (role) => endDay(server, role));
  mailUnclaimed(server, '梦境令', (role) => endedPass(server, role));
  eachDay((role) => {
    startNewDay(server, role);
    sendState(server, role);
  });
  onEnter((role) => sendState(server, role));
  onGrowTo((role, level) => {
    startNewDay(server, role);
    if (isOpen(server, role, OpenCVO.$_SXMJ)) growRole(server, role, level);
  });

  answer(SxmjSendHurtCMD, (role, { $_hurt, $_time }) => {
    if (endsFight(role, SceneType.$_SXMJ)) endFight(server, role, $_hurt, $_time);
    else push(SxmjFightGiftCMD, { $_items: [] }, role);
    return dayInfo(role);
  });
  answer(SxmjRewardGiftCMD, (role) => {
    const refusal = claimDayReward(server, role);
    if (refusal) refuse(server, role, refusal);
    return dayInfo(role);
  });
  answer(SxmjGetGiftMJLCMD, (role, { $_level }) => {
    const refusal = claimLevel(server, role, $_level);
    if (refusal) refuse(server, role, refusal);
    return { $_level, $_state: role.dream.marks[$_level] ?? 0 };
  });
};

registerOffers(
  PayKind.DREAM_PASS,
  offer.rows.map(({ id, $_priceRMB: $_money }) => ({ id, $_money })),
  unlockPass,
  { refuses: (_, role) => role.dream.isPaid },
);
