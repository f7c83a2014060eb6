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
import { ItemsConst as Kind } from '../../../src/items/stores/ItemsConst';
import { opensAt, power, share } from '../../content/curve';
import { findGood } from '../../content/goods';
import { spiritItem } from '../../content/ids';
import { adminCommands } from '../../core/admin';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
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
  fights,
  type Grown,
  grownOf,
  isSpirit,
  nextLevel,
  nextStar,
  nextStep,
  stepAt,
  typicalSpirit,
  UNLOCK_RULE,
  usualCount,
  usualStar,
  wornPart,
} from './growth';
import { book, LAST_STEP, LEVELS_A_STEP } from './tables';

/*
 * A spirit is an item like a hero or a piece of equipment, in a store of its own. `pos` is the battle position that
 * wears it. Its extra attributes contain the upgrades and whether it takes part in battles.
 */

declare module '../../server/World' {
  interface Role {
    spirits: {
      /** Ids of all spirits that the role has ever owned, and of the activated pairs. */
      known: number[];
      pairs: number[];
      /** True if the role has received its first spirit by mail. */
      isWelcome: boolean;
    };
  }
}

const BOOK_RULE = 87;
const WELCOME = `item,${spiritItem(1)},1|item,40000051,20`;
const LAST_LEVEL = LEVELS_A_STEP * (LAST_STEP + 1);
const duplicateNotice = defineNotice({ id: 1901, at: NoticeAt.PASSING, text: '你已拥有精灵{0}，它化为了{1}个灵辉' });

const ownedBy = (role: Role): Thing[] => itemsOf(role).filter(isSpirit);
const wornAt = (role: Role, position: number) => ownedBy(role).find(({ pos }) => pos === position);

type ExtraAttributes = (role: Role, position: number) => string;
const equipment: ExtraAttributes[] = [];
/**
 * Registers a function that returns additional attributes for the spirit at a battle position, as text. Used by spirit
 * equipment.
 */
export function registerSpiritAttributes(more: ExtraAttributes): void {
  equipment.push(more);
}
const allOf = (role: Role, thing: Thing): string =>
  [attributesOf(grownOf(thing)), ...(thing.pos ? equipment.map((more) => more(role, thing.pos)) : [])]
    .filter(Boolean)
    .join('|');

// Undefined for a new role, because its line-up is created before its spirits.
registerStrength('spirits', (role, position) => {
  if (!(role as Partial<Role>).spirits) return '';
  const worn = wornAt(role, position);
  const bonds = role.spirits.pairs.map((id) => book.rows.find((row) => row.id === id)?.$_attr ?? '');
  return [worn ? wornPart(grownOf(worn), allOf(role, worn)) : '', ...bonds].filter(Boolean).join('|');
});
const powerOf = (attributes: string): number => {
  const sum = new AttrVO();
  sum.f_addList(valuesOf(attributes));
  return fightingPower(sum.f_attrs, scored);
};

const fighter = (id: number, { id: $_heroBase, level, step, star }: Grown, attributes: string) => ({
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
  // Its power is already included in the power of the heroes who wear spirits.
  $_attrs: [...valuesOf(attributes), [AttrType.$_FIGHT, 0] as [number, number]],
});
registerCompanion(({ id, level }, role) => {
  if (!role) {
    const one = typicalSpirit(id, level, 1);
    return one && fighter(HeroConst.$_BATTLE_JINGLING_POS, one, attributesOf(one));
  }
  const thing = ownedBy(role).find(fights);
  return thing && fighter(thing.id, grownOf(thing), allOf(role, thing));
});

const stateOf = (role: Role) => ({
  $_bookIdList: role.spirits.known,
  $_spirits: ownedBy(role).map((thing) => {
    const { id, level, step, star } = grownOf(thing);
    const upgrades = { $_nowLv: level, $_nowStepLv: step, $_jueXingLv: star };
    return new JingLingInfo({ id, pos: thing.id, $_heroPos: thing.pos, ...upgrades });
  }),
  $_onBattlePos: ownedBy(role).find(fights)?.id ?? 0,
  $_bookActiveIdList: role.spirits.pairs,
});

export const spiritServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, onGrowTo, atEndOfRequest } = server;
  rolePart('spirits', () => ({ known: [], pairs: [], isWelcome: false }));

  const changed = new Set<Role>();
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
    if (!isSpirit(thing) || !(role as Partial<Role>).spirits) return;
    const { id } = grownOf(thing);
    if (thing.count && itemsOf(role, thing.item)[0] !== thing) {
      const dust = Math.round((0.8 * (findGood(thing.item)?.worth ?? 0)) / DUST.worth);
      changeItem(server, role, thing, { count: 0 });
      reward(server, role, `item,${DUST.id},${dust}`);
      notice(server, duplicateNotice, [spirits[id - 1].name, dust], role);
    } else if (!role.spirits.known.includes(id)) role.spirits.known.push(id);
    sendState(role);
  });
  onValuesChanged(server, (role) => {
    const { spirits: own } = role as Partial<Role>;
    if (!own || own.isWelcome || role.values.f_level < opensAt(UNLOCK_RULE)) return;
    own.isWelcome = true;
    const text = '一只精灵被你的勇气吸引，想与你同行。让英雄佩戴它，它便会随队出战！';
    sendMail(server, role.id, { title: '精灵来访', text, gains: WELCOME });
  });

  const own = (role: Role, id: number): Thing | undefined => {
    const thing = findItem(role, id);
    return thing && isSpirit(thing) && role.values.f_level >= opensAt(UNLOCK_RULE) ? thing : undefined;
  };
  const letFight = (role: Role, chosen: Thing | undefined) => {
    for (const thing of ownedBy(role)) {
      const extras = { [Kind.$_EXATTR_HERO_POS]: thing === chosen ? 1 : 0 };
      if (fights(thing) !== (thing === chosen)) changeItem(server, role, thing, { extras });
    }
  };
  /** Upgrades a spirit if that is possible and the role can pay. Returns the result code. */
  const grow = (role: Role, thing: Thing, cost: string | undefined, to: Partial<Grown>): number => {
    if (cost === undefined) return Refusal.IMPOSSIBLE;
    if (cost && !spend(server, role, cost)) return Refusal.ITEMS;
    changeItem(server, role, thing, { extras: extrasOf({ ...grownOf(thing), ...to }) });
    countDeed(server, role, 'spirit');
    return 0;
  };

  answer(JingLingCMD, stateOf);
  answer(JingLingDressCMD, (role, { id, $_heroPos }) => {
    const result = ($_result: number) => ({ id, $_heroPos, $_result });
    const thing = own(role, id);
    if (!thing || ($_heroPos && !fightersOf(role).some(({ pos }) => pos === $_heroPos))) return result(Refusal.WRONG);
    if (!$_heroPos && fights(thing)) return result(Refusal.IMPOSSIBLE);
    const before = thing.pos;
    const there = $_heroPos ? wornAt(role, $_heroPos) : undefined;
    if (there === thing) return result(0);
    changeItem(server, role, thing, { pos: $_heroPos });
    // The replaced spirit moves to the old position of the new one. If there is none, the new spirit also takes over
    // its part in battles.
    if (there) changeItem(server, role, there, { pos: before });
    if (there && !before && fights(there)) letFight(role, thing);
    return result(0);
  });
  answer(JingLingUpgradeCMD, (role, { id, $_lvCount }) => {
    const thing = own(role, id);
    let $_result: number = thing && $_lvCount > 0 ? 0 : Refusal.WRONG;
    for (let n = 0; thing && n < $_lvCount && !$_result; n++) {
      const one = grownOf(thing);
      $_result = grow(role, thing, nextLevel(one), { level: one.level + 1 });
    }
    return { id, $_lvCount, $_result };
  });
  answer(JingLingUpStepCMD, (role, { id }) => {
    const thing = own(role, id);
    if (!thing) return { id, $_result: Refusal.WRONG };
    const one = grownOf(thing);
    return { id, $_result: grow(role, thing, nextStep(one), { step: one.step + 1 }) };
  });
  answer(JingLingUpStarCMD, (role, { id }) => {
    const thing = own(role, id);
    if (!thing) return { id, $_result: Refusal.WRONG };
    const one = grownOf(thing);
    return { id, $_result: grow(role, thing, nextStar(one), { star: one.star + 1 }) };
  });
  answer(JingLingOnBattleCMD, (role, { id }) => {
    const thing = own(role, id);
    // Only a spirit that is worn can take part in battles.
    if (!id || thing?.pos) letFight(role, thing);
    sendState(role);
    return {};
  });
  answer(JingLingActiveBookCMD, (role, { id }) => {
    const pair = book.rows.find((row) => row.id === id);
    const result = ($_result: number) => ({ id, $_result });
    const { known, pairs } = role.spirits;
    if (!pair || role.values.f_level < opensAt(BOOK_RULE)) return result(Refusal.WRONG);
    if (pairs.includes(id)) return result(Refusal.CLAIMED);
    if (![pair.$_leftId, pair.$_rightId].every((one) => !one || known.includes(one))) return result(Refusal.NOT_DONE);
    pairs.push(id);
    sendState(role);
    sendStrength(server, role);
    return result(0);
  });

  // Test roles wear their five best spirits with the usual upgrades.
  onGrowTo((role, level) => {
    role.spirits = {
      known: ownedBy(role).map((thing) => grownOf(thing).id),
      pairs: [],
      isWelcome: level >= opensAt(UNLOCK_RULE),
    };
    const count = usualCount(level);
    for (let id = 1; id <= count; id++) {
      if (!itemsOf(role, spiritItem(id)).length) giveItem(server, role, spiritItem(id));
    }
    const each = (share('spirits', level) * power(level)) / HeroConst.$_BATTLE_CNT;
    for (const [i, { pos }] of fightersOf(role).entries()) {
      const [thing] = count > i ? itemsOf(role, spiritItem(count - i)) : [];
      if (!thing) break;
      const one = { ...grownOf(thing), star: usualStar(level) };
      while (one.level < LAST_LEVEL - LEVELS_A_STEP && powerOf(wornPart(one, attributesOf(one))) < each) {
        one.level++;
        one.step = stepAt(one.level);
      }
      changeItem(server, role, thing, { pos, extras: extrasOf(one) });
      if (!i) letFight(role, thing);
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
    const one = spirits[id - 1];
    if (!one || !(level >= 1 && level <= LAST_LEVEL)) return spirits.map(({ name }, i) => `${i + 1} ${name}`).join(' ');
    const item = spiritItem(id);
    const thing = itemsOf(role, item)[0] ?? giveItem(server, role, item)[0];
    changeItem(server, role, thing, { extras: extrasOf({ ...grownOf(thing), level, step: stepAt(level) }) });
    return one.name;
  },
});
