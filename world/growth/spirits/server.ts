import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  JingLingActiveBookCMD,
  JingLingCMD,
  JingLingDressCMD,
  JingLingOnBattleCMD,
  JingLingUpgradeCMD,
  JingLingUpStarCMD,
  JingLingUpStepCMD,
} from '../../../src/growth/spirits/messages';
import { JingLingInfo } from '../../../src/growth/spirits/records';
import { AttrType } from '../../../src/hero/attributes/AttrType';
import { AttrVO } from '../../../src/hero/attributes/AttrVO';
import { fightingPower } from '../../../src/hero/attributes/fight';
import { HeroConst } from '../../../src/hero/cards/HeroConst';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { systemPower } from '../../content/curve';
import { findGood } from '../../content/goods';
import { spiritItem } from '../../content/ids';
import { adminCommands } from '../../core/admin';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { registerCompanion } from '../../core/players';
import { onValuesChanged, reward, spend } from '../../core/values';
import { scored, valuesOf } from '../../hero/attributes/tables';
import { fightersOf, registerStrength, sendStrength } from '../../hero/lineup/strength';
import { changeItem, findItem, followThings, giveItem, itemsOf, type Thing } from '../../items/stores/things';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { spirits } from './cast';
import { DUST } from './goods';
import {
  attributesOf,
  extrasOf,
  isFighting,
  isSpirit,
  nextLevelCost,
  nextStarCost,
  nextStepCost,
  type OwnedSpirit,
  spiritOf,
  stepAt,
  typicalCount,
  typicalSpirit,
  typicalStar,
  wearerAttributes,
} from './growth';
import { book, LAST_STEP, LEVELS_PER_STEP } from './tables';

// A spirit is an item, as heroes and equipment are. `pos` is the battle position of the hero who wears it. The spirit's
// extra attributes contain its level, step and star, and whether the spirit takes part in battles.

declare module '../../server/World' {
  interface Role {
    spirits: {
      /** Ids of all spirits that the role has ever owned. */
      known: number[];
      /** Ids of the pairs of spirits that the player has activated in the book of spirits. */
      pairs: number[];
      /** True if the role has received its first spirit by mail. */
      isWelcome: boolean;
    };
  }
}

/** The first spirit and some material for levels. Players receive them by mail when spirits are unlocked. */
const WELCOME = `item,${spiritItem(1)},1|item,40000051,20`;
const LAST_LEVEL = LEVELS_PER_STEP * (LAST_STEP + 1);
const duplicateNotice = defineNotice({ id: 1901, at: NoticeAt.PASSING, text: '你已拥有精灵{0}，它化为了{1}个灵辉' });

const spiritsOf = (role: Role): Thing[] => itemsOf(role).filter(isSpirit);
const wornAt = (role: Role, position: number) => spiritsOf(role).find(({ pos }) => pos === position);

type GetAttributes = (role: Role, position: number) => string;
const attributeSources: GetAttributes[] = [];
/** Registers a function that returns more attributes for the spirit at a battle position. Spirit equipment uses it. */
export function registerSpiritAttributes(source: GetAttributes): void {
  attributeSources.push(source);
}
/** Returns all attributes of a spirit, with those of its equipment. */
const totalAttributes = (role: Role, thing: Thing): string =>
  [attributesOf(spiritOf(thing)), ...(thing.pos ? attributeSources.map((source) => source(role, thing.pos)) : [])]
    .filter(Boolean)
    .join('|');

registerStrength('spirits', (role, position) => {
  const worn = wornAt(role, position);
  const pairAttributes = role.spirits.pairs.map((id) => book.get(id).$_attr);
  return [worn ? wearerAttributes(spiritOf(worn), totalAttributes(role, worn)) : '', ...pairAttributes]
    .filter(Boolean)
    .join('|');
});
const powerOf = (attributes: string): number => {
  const sum = new AttrVO();
  sum.f_addList(valuesOf(attributes));
  return fightingPower(sum.f_attrs, scored);
};

/** Creates the fighter that represents a spirit in a battle. */
const fighter = (id: number, { id: $_heroBase, level, step, star }: OwnedSpirit, attributes: string) => ({
  $_heroId: id,
  $_heroBase,
  $_isMonster: false,
  $_pos: HeroConst.$_BATTLE_JINGLING_POS,
  $_dressBase: 0,
  $_lev: level,
  $_phase: step,
  $_tupo: star,
  $_psSkills: [],
  $_buffList: [],
  // The power of a line-up already includes its spirits, because they make the heroes stronger. So add none here.
  $_attrs: [...valuesOf(attributes), [AttrType.$_FIGHT, 0] as [number, number]],
});
registerCompanion(({ id, level }, role) => {
  if (!role) {
    const spirit = typicalSpirit(id, level, 1);
    return spirit && fighter(HeroConst.$_BATTLE_JINGLING_POS, spirit, attributesOf(spirit));
  }
  const thing = spiritsOf(role).find(isFighting);
  return thing && fighter(thing.id, spiritOf(thing), totalAttributes(role, thing));
});

const stateOf = (role: Role) => ({
  $_bookIdList: role.spirits.known,
  $_spirits: spiritsOf(role).map((thing) => {
    const { id, level, step, star } = spiritOf(thing);
    const upgrades = { $_nowLv: level, $_nowStepLv: step, $_jueXingLv: star };
    return new JingLingInfo({ id, pos: thing.id, $_heroPos: thing.pos, ...upgrades });
  }),
  $_onBattlePos: spiritsOf(role).find(isFighting)?.id ?? 0,
  $_bookActiveIdList: role.spirits.pairs,
});

export const spiritServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, onGrowTo, atEndOfRequest } = server;
  rolePart('spirits', () => ({ known: [], pairs: [], isWelcome: false }));

  /** Roles whose spirits have changed during the current request. */
  const changed = new Set<Role>();
  /** Sends all spirits to the client at the end of the request, and only once if several have changed. */
  const sendState = (role: Role) => {
    if (changed.has(role)) return;
    changed.add(role);
    atEndOfRequest(() => {
      changed.delete(role);
      push(JingLingCMD, stateOf(role), role);
    });
  };
  onEnter((role) => push(JingLingCMD, stateOf(role), role));
  followThings(server, (role, thing) => {
    if (!isSpirit(thing)) return;
    const { id } = spiritOf(thing);
    // A second spirit of the same kind is converted into dust.
    if (thing.count && itemsOf(role, thing.item)[0] !== thing) {
      const dust = Math.round((0.8 * (findGood(thing.item)?.worth ?? 0)) / DUST.worth);
      changeItem(server, role, thing, { count: 0 });
      reward(server, role, `item,${DUST.id},${dust}`);
      notice(server, duplicateNotice, [spirits[id - 1].name, dust], role);
    } else if (!role.spirits.known.includes(id)) role.spirits.known.push(id);
    sendState(role);
  });
  onValuesChanged(server, (role) => {
    if (role.spirits.isWelcome || !isOpen(server, role, OpenCVO.$_JINGLING)) return;
    role.spirits.isWelcome = true;
    const text = '一只精灵被你的勇气吸引，想与你同行。让英雄佩戴它，再到精灵之森选择它出战吧！';
    sendMail(server, role.id, { title: '精灵来访', text, gains: WELCOME });
  });

  /** Returns the role's spirit with this id. Undefined if there is none or if spirits are locked. */
  const findSpirit = (role: Role, id: number): Thing | undefined => {
    const thing = findItem(role, id);
    return thing && isSpirit(thing) && isOpen(server, role, OpenCVO.$_JINGLING) ? thing : undefined;
  };
  /** Selects the spirit that takes part in battles. */
  const selectFighter = (role: Role, chosen: Thing | undefined) => {
    for (const thing of spiritsOf(role)) {
      const extras = { [ItemsConst.$_EXATTR_HERO_POS]: thing === chosen ? 1 : 0 };
      if (isFighting(thing) !== (thing === chosen)) changeItem(server, role, thing, { extras });
    }
  };
  /**
   * Upgrades a spirit if that is possible and the role can pay. `cost` is undefined if it is not possible. Returns 0 or
   * the reason to refuse.
   */
  const upgrade = (role: Role, thing: Thing, cost: string | undefined, changes: Partial<OwnedSpirit>): number => {
    if (cost === undefined) return Refusal.IMPOSSIBLE;
    if (cost && !spend(server, role, cost)) return Refusal.ITEMS;
    changeItem(server, role, thing, { extras: extrasOf({ ...spiritOf(thing), ...changes }) });
    countDeed(server, role, 'spirit');
    return 0;
  };

  answer(JingLingCMD, stateOf);
  answer(JingLingDressCMD, (role, { id, $_heroPos }) => {
    const result = (refusal: number) => ({ id, $_heroPos, $_result: refusal });
    const thing = findSpirit(role, id);
    if (!thing || ($_heroPos && !fightersOf(role).some(({ pos }) => pos === $_heroPos))) return result(Refusal.WRONG);
    if (!$_heroPos && isFighting(thing)) return result(Refusal.IMPOSSIBLE);
    const oldPosition = thing.pos;
    const replaced = $_heroPos ? wornAt(role, $_heroPos) : undefined;
    if (replaced === thing) return result(0);
    changeItem(server, role, thing, { pos: $_heroPos });
    // If another hero wore the new spirit, he gets the replaced one.
    if (replaced) changeItem(server, role, replaced, { pos: oldPosition });
    // A spirit that no hero wears cannot take part in battles, so select the new one instead.
    if (replaced && !oldPosition && isFighting(replaced)) selectFighter(role, thing);
    return result(0);
  });
  answer(JingLingUpgradeCMD, (role, { id, $_lvCount }) => {
    const thing = findSpirit(role, id);
    let refusal: number = thing && $_lvCount > 0 ? 0 : Refusal.WRONG;
    for (let n = 0; thing && n < $_lvCount && !refusal; n++) {
      const spirit = spiritOf(thing);
      refusal = upgrade(role, thing, nextLevelCost(spirit), { level: spirit.level + 1 });
    }
    return { id, $_lvCount, $_result: refusal };
  });
  answer(JingLingUpStepCMD, (role, { id }) => {
    const thing = findSpirit(role, id);
    if (!thing) return { id, $_result: Refusal.WRONG };
    const spirit = spiritOf(thing);
    return { id, $_result: upgrade(role, thing, nextStepCost(spirit), { step: spirit.step + 1 }) };
  });
  answer(JingLingUpStarCMD, (role, { id }) => {
    const thing = findSpirit(role, id);
    if (!thing) return { id, $_result: Refusal.WRONG };
    const spirit = spiritOf(thing);
    return { id, $_result: upgrade(role, thing, nextStarCost(spirit), { star: spirit.star + 1 }) };
  });
  answer(JingLingOnBattleCMD, (role, { id }) => {
    const thing = findSpirit(role, id);
    // Only a spirit that is worn can take part in battles.
    if (!id || thing?.pos) selectFighter(role, thing);
    sendState(role);
    return {};
  });
  answer(JingLingActiveBookCMD, (role, { id }) => {
    const pair = book.find(id);
    const result = (refusal: number) => ({ id, $_result: refusal });
    const { known, pairs } = role.spirits;
    if (!pair || !isOpen(server, role, OpenCVO.$_JINGLING_BOOK)) return result(Refusal.WRONG);
    if (pairs.includes(id)) return result(Refusal.CLAIMED);
    if (![pair.$_leftId, pair.$_rightId].every((spirit) => !spirit || known.includes(spirit)))
      return result(Refusal.NOT_DONE);
    pairs.push(id);
    sendState(role);
    sendStrength(server, role);
    return result(0);
  });

  // The heroes of a test role wear its best spirits, upgraded until they provide the power that is planned for them.
  onGrowTo((role, level) => {
    role.spirits = {
      known: spiritsOf(role).map((thing) => spiritOf(thing).id),
      pairs: [],
      isWelcome: isOpen(server, role, OpenCVO.$_JINGLING),
    };
    const count = typicalCount(level);
    for (let id = 1; id <= count; id++) {
      if (!itemsOf(role, spiritItem(id)).length) giveItem(server, role, spiritItem(id));
    }
    const powerPerSpirit = systemPower('spirits', level) / HeroConst.$_BATTLE_CNT;
    for (const [i, { pos }] of fightersOf(role).entries()) {
      const [thing] = count > i ? itemsOf(role, spiritItem(count - i)) : [];
      if (!thing) break;
      const spirit = { ...spiritOf(thing), star: typicalStar(level) };
      const wearerPower = () => powerOf(wearerAttributes(spirit, attributesOf(spirit)));
      while (spirit.level < LAST_LEVEL - LEVELS_PER_STEP && wearerPower() < powerPerSpirit) {
        spirit.level++;
        spirit.step = stepAt(spirit.level);
      }
      changeItem(server, role, thing, { pos, extras: extrasOf(spirit) });
      if (!i) selectFighter(role, thing);
    }
  });

  server.onCollect('claim', ({ ask }) => {
    for (const { id } of book.rows) ask(JingLingActiveBookCMD, { id });
  });
  server.onCollect('improve', ({ role, repeat }) => {
    for (const { id } of itemsOf(role).filter(isSpirit)) {
      repeat(JingLingUpgradeCMD, { id, $_lvCount: 1 });
      repeat(JingLingUpStepCMD, { id });
      repeat(JingLingUpStarCMD, { id });
    }
  });
};

adminCommands.push({
  type: '成长',
  cmd: 'spirit',
  desc: '精灵 编号 等级',
  example: 'spirit 5 20',
  run(server, role, id, level = 1) {
    const spirit = spirits[id - 1];
    if (!spirit || !(level >= 1 && level <= LAST_LEVEL))
      return spirits.map(({ name }, i) => `${i + 1} ${name}`).join(' ');
    const item = spiritItem(id);
    const thing = itemsOf(role, item)[0] ?? giveItem(server, role, item)[0];
    changeItem(server, role, thing, { extras: extrasOf({ ...spiritOf(thing), level, step: stepAt(level) }) });
    return spirit.name;
  },
});
