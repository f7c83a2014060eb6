import { ItemID } from '../../../src/items/stores/ItemsConst';
import {
  ConfigDuiHuanCMD,
  ConfigeRenameCMD,
  ConfigFeedbackCMD,
  ConfigSysCMD,
  RedSignCMD,
  RedSignSetCMD,
} from '../../../src/login/settings/messages';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { rewardAndShow, setName, spend } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import { nameFault } from '../server';

declare module '../../server/World' {
  interface Role {
    config: {
      /** Settings in the format of the client. */
      text: string;
      /** Ids of the hints that the player has seen. */
      hints: number[];
      /** Gift codes that the role has redeemed. */
      codes: string[];
    };
  }
}

const REFUSED = { $_granted: 0 };
const DONE = { $_granted: 1 };

/** Rewards of the gift codes. Each role can redeem them once. */
const gifts: Partial<Record<string, string>> = { QUORVALE: 'gold,500', HELLO: 'coin,100000' };

export const settings: Feature = (server) => {
  const { answer, push, rolePart, onEnter } = server;
  rolePart('config', () => ({ text: '', hints: [], codes: [] }));
  onEnter((role) => {
    push(ConfigSysCMD, { $_settings: role.config.text }, role);
    push(RedSignCMD, { $_ids: role.config.hints }, role);
  });

  // Return no response. It would overwrite settings that the player has changed since the request.
  answer(ConfigSysCMD, (role, { $_lastSetting }) => {
    role.config.text = $_lastSetting;
  });
  answer(RedSignSetCMD, (role, { $_value }) => {
    const { hints } = role.config;
    if (!hints.includes($_value)) hints.push($_value);
    push(RedSignCMD, { $_ids: hints }, role);
  });

  answer(ConfigeRenameCMD, (role, { $_rename }) => {
    if (nameFault(server, $_rename)) {
      refuse(server, role, Refusal.NAME);
      return REFUSED;
    }
    if (!spend(server, role, `item,${ItemID.$_RENAME},1`)) return REFUSED;
    setName(server, role, $_rename);
    return DONE;
  });
  answer(ConfigFeedbackCMD, (_, { $_content }) => ($_content.trim() ? DONE : REFUSED));
  answer(ConfigDuiHuanCMD, (role, { $_duihuanma }) => {
    const code = $_duihuanma.trim().toUpperCase();
    const gift = Object.hasOwn(gifts, code) ? gifts[code] : undefined;
    const isUsed = role.config.codes.includes(code);
    if (!gift || isUsed) {
      // The client shows no message when a code is refused, so tell the player the reason.
      refuse(server, role, isUsed ? Refusal.CLAIMED : Refusal.CODE);
      return REFUSED;
    }
    role.config.codes.push(code);
    rewardAndShow(server, role, gift);
    return DONE;
  });
};
