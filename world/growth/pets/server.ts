import { TequanConst } from '../../../src/charge/privileges/TequanConst';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { PetDressCMD, PetDressInfoCMD } from '../../../src/growth/pets/messages';
import { PetDressInfo } from '../../../src/growth/pets/records';
import { idleBonuses } from '../../battle/flow/idleDrops';
import { hasPrivilege } from '../../charge/privileges/server';
import { petCostumeItem } from '../../content/ids';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { onPayment } from '../../core/payments';
import { onValuesChanged } from '../../core/values';
import { fightersOf, heroCard, registerHeroStrength, registerPassives, sendStrength } from '../../hero/lineup/strength';
import { isUselessFor } from '../../items/shop/server';
import { uses } from '../../items/stores/server';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { petOfItem, TRIAL_DAYS, trialItem } from './goods';
import { pets } from './kinds';
import { attributesOf, petDetails, skillOf } from './tables';

interface Owned {
  id: number;
  /** Seconds since 1970. */
  start: number;
  /** Duration in seconds, 0 for a permanent pet. */
  seconds: number;
}

declare module '../../server/World' {
  interface Role {
    pets: {
      /** The pet that accompanies the player, 0 for the default pet. */
      shown: number;
      owned: Owned[];
      /** Ids of the pets that the player has been given as rewards. */
      given: number[];
    };
  }
}

const DAY = 24 * 60 * 60;
/** Each week, players who do not own this pet get it for a few days, so that they find out what pets do. */
const TRIAL_PET = 5;
/** Pet that comes with the privilege for more idle income. */
const PRIVILEGE_PET = 7;
/** Reward for using an item whose pet the player already has forever. */
const DUPLICATE_REWARD = 'coin,100000';

const ownedBy = (role: Role, id: number) => role.pets.owned.find((one) => one.id === id);

registerHeroStrength((role, hero) =>
  fightersOf(role).includes(hero) ? role.pets.owned.map(({ id }) => attributesOf(id)).join('|') : '',
);
// Only the pet that accompanies the player gives its skill, and only to heroes with a certain location.
registerPassives((role, hero) => {
  const { shown } = role.pets;
  const pet = petDetails[shown - 1];
  return pet?.skill && pet.location === heroCard(hero).location ? [skillOf(shown)] : [];
});

/** The currency to which each bonus applies. */
const CURRENCIES = {
  $_coin: 'coin',
  $_exp: 'exp',
  $_qinbao: 'qingbao',
  $_reward: 'reward_coin',
  $_heroExp: 'hero_exp',
};
// Returns the bonuses on idle income by currency, per 10,000.
idleBonuses.push((role) => {
  const sum: Record<string, number> = {};
  for (const { id } of role.pets.owned) {
    for (const [name, percent] of Object.entries(petDetails[id - 1].bonus)) {
      const label = CURRENCIES[name as keyof typeof CURRENCIES];
      sum[label] = (sum[label] ?? 0) + 100 * percent;
    }
  }
  return sum;
});

const stateOf = ({ pets: own }: Role) => ({
  $_nowId: own.shown,
  $_pets: own.owned.map(({ id, start, seconds }) => new PetDressInfo({ id, $_startTime: start, $_leftTime: seconds })),
});
function sendState(server: GameServer, role: Role): void {
  server.push(PetDressInfoCMD, stateOf(role), role);
  sendStrength(server, role);
}

/** Adds a pet, extends its time, or makes it permanent. If the default pet is shown, the pet `id` replaces it. */
function addPet(role: Role, id: number, days: number, now: number): void {
  const existing = ownedBy(role, id);
  if (!existing) role.pets.owned.push({ id, start: now, seconds: days * DAY });
  else if (existing.seconds) existing.seconds = days ? existing.seconds + days * DAY : 0;
  role.pets.shown ||= id;
}

/** Removes expired pets. Returns true if there were any. */
function removeExpired(server: GameServer, role: Role): boolean {
  const { pets: own } = role;
  const remaining = own.owned.filter(({ start, seconds }) => !seconds || start + seconds > server.seconds);
  if (remaining.length === own.owned.length) return false;
  own.owned = remaining;
  if (!ownedBy(role, own.shown)) own.shown = 0;
  return true;
}

for (const item of [...pets.map((_, i) => petCostumeItem(i + 1)), trialItem(TRIAL_PET)]) {
  uses.set(item, (server, role) => {
    const { pet, days } = petOfItem(item) ?? { pet: 0, days: 0 };
    removeExpired(server, role);
    if (ownedBy(role, pet)?.seconds === 0) return DUPLICATE_REWARD;
    addPet(role, pet, days, server.seconds);
    sendState(server, role);
    return '';
  });
}

for (const [i] of pets.entries())
  isUselessFor.set(petCostumeItem(i + 1), (role) => ownedBy(role, i + 1)?.seconds === 0);

export const petServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, eachMinute, onGrowTo } = server;
  rolePart('pets', () => ({ shown: 0, owned: [], given: [] }));

  /** Gives the player a pet, unless he has been given it before. */
  const giveOnce = (role: Role, id: number, reason: string) => {
    if (role.pets.given.includes(id)) return;
    role.pets.given.push(id);
    const text = `${reason}，宠物“${pets[id - 1].name}”愿意与你同行。`;
    // If the pet screen is still locked, the player could not use the item. So unlock the pet immediately.
    const canUseItem = isOpen(server, role, OpenCVO.$_PET_DRESS);
    sendMail(server, role.id, { title: '新的伙伴', text, gains: canUseItem ? `item,${petCostumeItem(id)},1` : '' });
    if (canUseItem) return;
    addPet(role, id, 0, server.seconds);
    sendState(server, role);
  };
  const givePrivilegePet = (role: Role) => {
    if (hasPrivilege(server, role, TequanConst.$_TYPE_HOOK_SPEED))
      giveOnce(role, PRIVILEGE_PET, petDetails[PRIVILEGE_PET - 1].from ?? '');
  };
  onValuesChanged(server, (role) => {
    if (!isOpen(server, role, OpenCVO.$_PET_DRESS)) return;
    for (const [i, { reached, from = '' }] of petDetails.entries()) {
      if (reached && Number(role.values[reached[0]]) >= reached[1]) giveOnce(role, i + 1, from);
    }
  });
  onPayment(server, givePrivilegePet);

  onEnter((role) => {
    removeExpired(server, role);
    givePrivilegePet(role);
    push(PetDressInfoCMD, stateOf(role), role);
  });
  eachMinute((serverId) => {
    for (const role of server.world.roles)
      if (role.server === serverId && removeExpired(server, role)) sendState(server, role);
  });
  eachDay((role) => {
    if (!isOpen(server, role, OpenCVO.$_PET_DRESS) || server.openDayOf(role) % 7 !== 5) return;
    if (ownedBy(role, TRIAL_PET)) return;
    const { name } = pets[TRIAL_PET - 1];
    const text = `“${name}”想陪你${TRIAL_DAYS}天，看看它能带回多少收获。`;
    sendMail(server, role.id, { title: '宠物试养', text, gains: `item,${trialItem(TRIAL_PET)},1` });
  });

  answer(PetDressInfoCMD, (role) => stateOf(role));
  answer(PetDressCMD, (role, { id }) => {
    removeExpired(server, role);
    const isAllowed = !id || (isOpen(server, role, OpenCVO.$_PET_DRESS) && !!ownedBy(role, id));
    if (isAllowed) role.pets.shown = id;
    push(PetDressInfoCMD, stateOf(role), role);
    return { id, $_result: isAllowed ? 0 : Refusal.IMPOSSIBLE };
  });

  // Test roles get the pets that are rewards for their progress. They also get a pet from the shop if their level is
  // more than 5 levels above the one at which an average player buys it.
  onGrowTo((role, level) => {
    role.pets = { shown: 0, owned: [], given: [] };
    if (!isOpen(server, role, OpenCVO.$_PET_DRESS)) return;
    for (const [i, { reached, level: averageLevel }] of petDetails.entries()) {
      const isReached = reached && Number({ ...role.values, f_level: level }[reached[0]]) >= reached[1];
      if (isReached || (!reached && i + 1 !== PRIVILEGE_PET && level > averageLevel + 5))
        addPet(role, i + 1, 0, server.seconds);
      if (isReached) role.pets.given.push(i + 1);
    }
    role.pets.shown = role.pets.owned.at(-1)?.id ?? 0;
  });
};

adminCommands.push({
  type: '成长',
  cmd: 'pet',
  desc: '宠物 编号 剩余秒数',
  example: 'pet 5 60',
  run(server, role, id, left = 0) {
    const pet = pets[id - 1];
    if (!pet || !Number.isInteger(left) || left < 0) return pets.map(({ name }, i) => `${i + 1} ${name}`).join(' ');
    role.pets.owned = role.pets.owned.filter((one) => one.id !== id);
    role.pets.owned.push({ id, start: server.seconds, seconds: left });
    sendState(server, role);
    return pet.name;
  },
});
