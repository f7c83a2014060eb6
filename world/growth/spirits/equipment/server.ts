import { JingLingEquipUpgradeCMD } from '../../../../src/growth/spirits/messages';
import { WearType } from '../../../../src/hero/equipment/EqmConst';
import { EquipWearCMD } from '../../../../src/hero/equipment/messages';
import { ItemsConst as Kind } from '../../../../src/items/stores/ItemsConst';
import { UseItemCMD } from '../../../../src/items/stores/messages';
import { dropsIn, registerIdleDrop } from '../../../battle/flow/idleDrops';
import { opensAt } from '../../../content/curve';
import { defineNotice, NoticeAt, notice } from '../../../core/notices';
import { registerStartingBuffs } from '../../../core/players';
import { wearHandlers } from '../../../hero/equipment/server';
import { heroCard, sendStrength } from '../../../hero/lineup/strength';
import { uses } from '../../../items/stores/server';
import { changeItem, findItem, followThings, giveItem, itemsOf, type Thing } from '../../../items/stores/things';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { registerSpiritAttributes } from '../server';
import { CHEST, findPiece, initialValues, KINDS, type Piece, pieces, randomPiece } from './pieces';
import { kindOfValue, suitBuff } from './tables';

/** Unlock rule of spirit equipment. */
const UNLOCK_RULE = 131;
const { $_EXATTR_SPIRIT_EQUIP } = Kind;
const full = defineNotice({ id: 1902, at: NoticeAt.PASSING, text: '该灵装的属性已满，材料没有消耗' });
const POSITIONS = 5;
const SLOTS = 4;
/** Minutes of idling that give a chest. */
const MINUTES_PER_CHEST = 180;
/** Part of the whole range by which a piece of the next lower quality upgrades another. Lower qualities count less. */
const UPGRADE_PER_PIECE = 0.12;

const codeOf = (position: number, slot: number): number => 1000 + 10 * slot + position;
const wornAt = (role: Role, position: number): Thing[] =>
  itemsOf(role).filter(({ pos }) => pos > 1000 && pos < 1000 + 10 * (SLOTS + 1) && pos % 10 === position);
const valuesOf = (thing: Thing): number[] =>
  thing.extras.filter(({ $_type }) => $_type === $_EXATTR_SPIRIT_EQUIP).map(({ $_value }) => $_value);
const rolled = ({ quality, kind, values }: Piece, numbers: readonly number[]) =>
  values.map(({ key }, i) => ({
    $_type: $_EXATTR_SPIRIT_EQUIP,
    $_target: kindOfValue(quality, kind, key),
    $_value: numbers[i],
    $_desc: '',
  }));

registerSpiritAttributes((role, position) =>
  wornAt(role, position)
    .flatMap((thing) => {
      const numbers = valuesOf(thing);
      return findPiece(thing.item)?.values.map(({ key }, i) => `${key},${numbers[i] ?? 0}`) ?? [];
    })
    .join('|'),
);

/** Effects of the complete suits. Other players get them in battle data, too. */
registerStartingBuffs((role, hero) => {
  const worn = wornAt(role, hero.pos).flatMap(({ item }) => findPiece(item) ?? []);
  const own = new Map(worn.map(({ family, quality }) => [`${family} ${quality}`, { family, quality }]));
  return [...own.values()].flatMap(({ family, quality }) => {
    const fitting = worn.filter((piece) => piece.family === family && piece.quality >= quality);
    const isComplete = new Set(fitting.map(({ kind }) => kind)).size === KINDS;
    return isComplete ? suitBuff(family, quality, heroCard(hero).place) : [];
  });
});

const canEquip = (role: Role): boolean => role.values.f_level >= opensAt(UNLOCK_RULE);
function wear(server: GameServer, role: Role, code: number, id: number, isOn: boolean): void {
  const [slot, position] = [Math.floor((code - 1000) / 10), code % 10];
  const thing = findItem(role, id);
  const isPlace = slot >= 1 && slot <= SLOTS && position >= 1 && position <= POSITIONS;
  if (!thing || !findPiece(thing.item) || !isPlace || !canEquip(role)) return;
  const takeOff = (one: Thing) => changeItem(server, role, one, { store: Kind.$_BAG, pos: 0 });
  if (!isOn) {
    if (thing.pos === code) takeOff(thing);
  } else if (thing.store === Kind.$_BAG) {
    const old = wornAt(role, position).find(({ pos }) => pos === code);
    if (old) takeOff(old);
    changeItem(server, role, thing, { store: Kind.$_EQUIE, pos: code });
  }
  sendStrength(server, role);
}
wearHandlers.push((server, role, { $_itemPos, $_eqmId, $_wearType }) => {
  if ($_itemPos < 1000) return false;
  wear(server, role, $_itemPos, $_eqmId, $_wearType !== 0);
  return true;
});

uses.set(CHEST.id, ({ random }) => `item,${randomPiece(random)},1`);
registerIdleDrop((_, role, time) => {
  const count = canEquip(role) ? dropsIn(time, MINUTES_PER_CHEST) : 0;
  return count ? `item,${CHEST.id},${count}` : '';
});

export const spiritEquipServer: Feature = (server) => {
  const { answer, onGrowTo } = server;
  followThings(server, (role, thing) => {
    const piece = findPiece(thing.item);
    if (piece && thing.count > 0 && !valuesOf(thing).length) {
      changeItem(server, role, thing, { rolled: rolled(piece, initialValues(piece, thing.id)) });
    }
  });

  answer(JingLingEquipUpgradeCMD, (role, { $_itemId, $_itemList }) => {
    const thing = findItem(role, $_itemId);
    const piece = thing && findPiece(thing.item);
    if (!thing || !piece || !canEquip(role)) return {};
    const numbers = valuesOf(thing);
    let hasEaten = false;
    for (const id of new Set($_itemList)) {
      const food = findItem(role, id);
      const other = food && findPiece(food.item);
      const isFull = piece.values.every(({ most }, i) => numbers[i] >= most);
      if (!food || !other || isFull || food.store !== Kind.$_BAG) continue;
      if (other.kind !== piece.kind || other.quality >= piece.quality) continue;
      const part = UPGRADE_PER_PIECE / 2 ** (piece.quality - other.quality - 1);
      for (const [i, { least, most }] of piece.values.entries()) {
        numbers[i] = Math.min(most, numbers[i] + Math.ceil(part * (most - least)));
      }
      changeItem(server, role, food, { count: 0 });
      hasEaten = true;
    }
    if (hasEaten) {
      changeItem(server, role, thing, { rolled: rolled(piece, numbers) });
      sendStrength(server, role);
    } else if (piece.values.every(({ most }, i) => numbers[i] >= most)) notice(server, full, [], role);
    return {};
  });

  onGrowTo((role, level) => {
    const since = level - opensAt(UNLOCK_RULE);
    if (since < 0) return;
    const quality = since > 25 ? 5 : since > 10 ? 4 : 3;
    for (let position = 1; position <= POSITIONS; position++) {
      for (let slot = 1; slot <= SLOTS; slot++) {
        const family = 1 + (position % 2);
        const piece = pieces.find((one) => one.family === family && one.kind === slot && one.quality === quality);
        if (!piece) continue;
        const values = rolled(piece, initialValues(piece, 10 * position + slot, Math.min(1, since / 40)));
        giveItem(server, role, piece.item, 1, { store: Kind.$_EQUIE, pos: codeOf(position, slot), rolled: values });
      }
    }
    giveItem(server, role, CHEST.id, 3);
  });

  server.onCollect('use', ({ role, ask }) => {
    for (const { id, count } of itemsOf(role, CHEST.id)) ask(UseItemCMD, { id, $_base_id: CHEST.id, $_count: count });
  });
  server.onCollect('equip', ({ role, ask }) => {
    const all = itemsOf(role).flatMap((thing) => {
      const piece = findPiece(thing.item);
      return piece ? [{ thing, piece }] : [];
    });
    for (const { thing, piece } of all) {
      if (!thing.pos) continue;
      // The suit stays complete, because only pieces of the same family replace each other.
      const better = all.find(
        ({ thing: { pos }, piece: one }) =>
          !pos && one.family === piece.family && one.kind === piece.kind && one.quality > piece.quality,
      );
      if (better)
        ask(EquipWearCMD, { $_itemPos: thing.pos, $_eqmId: better.thing.id, $_wearType: WearType.ON_WITH_LEVELS });
    }
  });
};
