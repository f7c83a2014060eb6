/*
 * Lets a player choose one reward from each list of a pack and then buy or claim that pack. The
 * choice has to come first: `pick` stores it in the role's state, and a pack without a stored
 * choice is refused. Payments, diamond purchases and free claims differ in their checks but all
 * end in `give`, which counts the purchase, sends the new state and hands out the rewards.
 */
import {
  DzlbFreeCMD,
  DzlbInfo,
  DzlbInfoListCMD,
  DzlbZsBuyCMD,
  DzlbZsInChooseCMD,
  DzlbZsInfoListCMD,
} from '../../../../src/activity/packs/custom/messages';
import { gainsOf } from '../../../content/goods';
import { endOf } from '../../../content/spans';
import { Refusal } from '../../../core/errorCodes';
import { refuse } from '../../../core/notices';
import { PayKind, registerOffers } from '../../../core/payments';
import { rewardAndShow, spend } from '../../../core/values';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { diamondPacks, moneyPacks } from './tables';

declare module '../../../server/World' {
  interface Role {
    /** The role's state by pack id: chosen rewards as 1-based positions, and purchase count. */
    customPacks: Record<number, { picks: number[]; count: number }>;
  }
}

type Pack = (typeof moneyPacks.rows | typeof diamondPacks.rows)[number];
/**
 * Only rows of the diamond table have this column, so its presence tells the two kinds of row
 * apart.
 */
const isForDiamonds = (pack: Pack) => '$_zscount' in pack;
/**
 * Keeps the order of the columns, so list `i` belongs to `picks[i]`.
 */
const listsOf = ({ $_gain1, $_gain2, $_gain3 }: Pack) => [$_gain1, $_gain2, $_gain3].map(gainsOf);

const toMessage = (server: GameServer, role: Role, packs: readonly Pack[]) => ({
  $_infos: packs.flatMap((pack) => {
    const state = role.customPacks[pack.id];
    // Packs without a stored choice are left out, as are packs that are not running now.
    if (!state || !endOf(server, role, pack)) return [];
    const [$_index0, $_index1, $_index2] = state.picks;
    return [new DzlbInfo({ id: pack.id, $_count: state.count, $_index0, $_index1, $_index2 })];
  }),
});
function sendState(server: GameServer, role: Role, areForDiamonds: boolean): void {
  if (areForDiamonds) server.push(DzlbZsInfoListCMD, toMessage(server, role, diamondPacks.rows), role);
  else server.push(DzlbInfoListCMD, toMessage(server, role, moneyPacks.rows), role);
}

/** Returns the reason why a role cannot buy or claim a pack now, or 0 if it can. */
function refusalFor(server: GameServer, role: Role, pack: Pack | undefined): number {
  if (!pack) return Refusal.WRONG;
  if (!endOf(server, role, pack)) return Refusal.OVER;
  // A pack without a stored choice counts as never bought. With a limit of 2, counts 0 and 1 pass
  // and 2 is refused.
  return (role.customPacks[pack.id]?.count ?? 0) < pack.$_count ? 0 : Refusal.ATTEMPTS;
}
/**
 * Needs a stored choice for the pack and fails without one, so callers have to check this first.
 */
function give(server: GameServer, role: Role, pack: Pack): void {
  const state = role.customPacks[pack.id];
  state.count++;
  sendState(server, role, isForDiamonds(pack));
  // Positions start at 1. A pick of 0 looks up index -1, finds nothing and adds no reward, which
  // is how unused lists are skipped.
  const picked = listsOf(pack).flatMap((list, i) => list[state.picks[i] - 1]?.text ?? []);
  rewardAndShow(server, role, [pack.$_gain, ...picked].join('|'));
}

// Leaves out packs with a price of 0, which are claimed through DzlbFreeCMD instead.
registerOffers(
  PayKind.CUSTOM_PACKS,
  moneyPacks.rows.filter(({ $_money }) => $_money > 0),
  give,
  {
    refuses: (server, role, pack) => !role.customPacks[pack.id] || !!refusalFor(server, role, pack),
    sendState: (server, role) => sendState(server, role, false),
  },
);

export const customServer: Feature = (server) => {
  const { answer, rolePart, onEnter, eachDay } = server;
  rolePart('customPacks', () => ({}));
  const sendAll = (role: Role) => {
    for (const areForDiamonds of [false, true]) sendState(server, role, areForDiamonds);
  };
  onEnter(sendAll);
  eachDay(sendAll);

  /** Saves the chosen rewards if there is one for each list of the pack. */
  const pick = (role: Role, pack: Pack | undefined, picks: number[]) => {
    const refusal = refusalFor(server, role, pack);
    // A list with entries needs a position that exists, and a list without entries needs no pick.
    // For the free pack, which has one list of six goods, [2, 0, 0] passes, while [7, 0, 0] and
    // [2, 1, 0] are refused.
    const isComplete = pack && listsOf(pack).every((list, i) => (list.length ? !!list[picks[i] - 1] : !picks[i]));
    if (pack && !refusal && isComplete) {
      // Replaces the choice but carries the count over, so choosing again does not give back used
      // purchases.
      role.customPacks[pack.id] = { picks, count: role.customPacks[pack.id]?.count ?? 0 };
    } else refuse(server, role, refusal || Refusal.WRONG);
  };
  answer(DzlbInfoListCMD, (role, { id, $_index0, $_index1, $_index2 }) => {
    const pack = moneyPacks.find(id);
    pick(role, pack, [$_index0, $_index1, $_index2]);
    // Sent even if the choice was refused, so the client gets the choice that is really stored.
    return toMessage(server, role, moneyPacks.rows);
  });
  answer(DzlbZsInChooseCMD, (role, { id, $_index0, $_index1, $_index2 }) => {
    const pack = diamondPacks.find(id);
    pick(role, pack, [$_index0, $_index1, $_index2]);
    sendState(server, role, true);
  });
  answer(DzlbZsInfoListCMD, (role) => toMessage(server, role, diamondPacks.rows));

  answer(DzlbFreeCMD, (role, { id }) => {
    // Finds only rows without a price. The id of a paid pack gives undefined here and therefore
    // Refusal.WRONG.
    const pack = moneyPacks.rows.find((row) => row.id === id && !row.$_money);
    const refusal = refusalFor(server, role, pack) || (role.customPacks[id] ? 0 : Refusal.NOT_DONE);
    if (pack && !refusal) give(server, role, pack);
    else {
      refuse(server, role, refusal);
      sendState(server, role, false);
    }
  });
  answer(DzlbZsBuyCMD, (role, { id }) => {
    const pack = diamondPacks.find(id);
    const refusal = refusalFor(server, role, pack) || (role.customPacks[id] ? 0 : Refusal.NOT_DONE);
    // `spend` comes last, so that diamonds are only taken once all other checks have passed.
    if (pack && !refusal && spend(server, role, `gold,${pack.$_zscount}`)) {
      give(server, role, pack);
      return {};
    }
    // A refusal of 0 at this point means that `spend` failed, hence the message about diamonds.
    refuse(server, role, refusal || Refusal.DIAMONDS);
    sendState(server, role, true);
    return undefined;
  });

  server.onCollect('claim', ({ ask }) => {
    for (const { id, $_money } of moneyPacks.rows) {
      if ($_money) continue;
      // Chooses the first reward of the single list before claiming, because DzlbFreeCMD refuses a
      // pack without a choice.
      ask(DzlbInfoListCMD, { id, $_index0: 1, $_index1: 0, $_index2: 0 });
      ask(DzlbFreeCMD, { id });
    }
  });
};
