import { OpenCVO } from '../../../../src/core/config/OpenCVO';
import { JingLingEquipUpgradeCMD } from '../../../../src/growth/spirits/messages';
import { WearType } from '../../../../src/hero/equipment/EqmConst';
import { EquipWearCMD } from '../../../../src/hero/equipment/messages';
import { ItemsConst } from '../../../../src/items/stores/ItemsConst';
import { UseItemCMD } from '../../../../src/items/stores/messages';
import { dropsIn, registerIdleDrop } from '../../../battle/flow/idleDrops';
import { opensAt } from '../../../content/curve';
import { Refusal } from '../../../core/errorCodes';
import { isOpen } from '../../../core/gates';
import { defineNotice, NoticeAt, notice, refuse } from '../../../core/notices';
import { registerStartingBuffs } from '../../../core/players';
import { wearHandlers } from '../../../hero/equipment/server';
import { heroCard, sendStrength } from '../../../hero/lineup/strength';
import { uses } from '../../../items/stores/server';
import { changeItem, findItem, followThings, giveItem, itemsOf, type Thing } from '../../../items/stores/things';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { registerSpiritAttributes } from '../server';
import { CHEST, findPiece, initialValues, KIND_COUNT, type Piece, pieces, randomPiece } from './pieces';
import { attributeRowId, suitBuff } from './tables';

const { $_EXATTR_SPIRIT_EQUIP } = ItemsConst;
const fullNotice = defineNotice({ id: 1902, at: NoticeAt.PASSING, text: '该灵装的属性已满，材料没有消耗' });
const POSITIONS = 5;
const SLOTS = 4;
/** Minutes of idling that give a chest. */
const MINUTES_PER_CHEST = 180;
/**
 * An upgrade uses up another piece as material, and raises each attribute by this fraction of the range between its
 * lowest and its highest value. The fraction applies to material that is one quality lower than the upgraded piece.
 * Half of it applies if the material is two qualities lower, a quarter if it is three qualities lower.
 */
const UPGRADE_PER_PIECE = 0.12;

/** Returns the number that identifies a slot in messages and in `pos` of the worn piece. The slots start with 1. */
const slotCode = (position: number, slot: number): number => 1000 + 10 * slot + position;
const wornAt = (role: Role, position: number): Thing[] =>
  itemsOf(role).filter(({ pos }) => pos > 1000 && pos < 1000 + 10 * (SLOTS + 1) && pos % 10 === position);
/** Returns the values of a piece's attributes. */
const valuesOf = (thing: Thing): number[] =>
  thing.extras.filter(({ $_type }) => $_type === $_EXATTR_SPIRIT_EQUIP).map(({ $_value }) => $_value);
/** Returns the values of a piece's attributes as extra attributes of its item. */
const extrasOf = ({ quality, kind, values }: Piece, numbers: readonly number[]) =>
  values.map(({ key }, i) => ({
    $_type: $_EXATTR_SPIRIT_EQUIP,
    $_target: attributeRowId(quality, kind, key),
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

// Complete suits of a spirit give buffs to the hero who wears the spirit.
registerStartingBuffs((role, hero) => {
  const worn = wornAt(role, hero.pos).flatMap(({ item }) => findPiece(item) ?? []);
  const suits = new Map(worn.map(({ family, quality }) => [`${family} ${quality}`, { family, quality }]));
  return [...suits.values()].flatMap(({ family, quality }) => {
    const countingPieces = worn.filter((piece) => piece.family === family && piece.quality >= quality);
    const isComplete = new Set(countingPieces.map(({ kind }) => kind)).size === KIND_COUNT;
    return isComplete ? suitBuff(family, quality, heroCard(hero).location) : [];
  });
});

/** Puts on the piece with this id, or takes it off. `code` is the result of `slotCode`. */
function wear(server: GameServer, role: Role, code: number, id: number, isOn: boolean): void {
  const [slot, position] = [Math.floor((code - 1000) / 10), code % 10];
  const thing = findItem(role, id);
  const isValidSlot = slot >= 1 && slot <= SLOTS && position >= 1 && position <= POSITIONS;
  if (!thing || !findPiece(thing.item) || !isValidSlot || !isOpen(server, role, OpenCVO.$_SPIRIT_EQUIP)) return;
  const takeOff = (worn: Thing) => changeItem(server, role, worn, { store: ItemsConst.$_BAG, pos: 0 });
  if (!isOn) {
    if (thing.pos === code) takeOff(thing);
  } else if (thing.store === ItemsConst.$_BAG) {
    const old = wornAt(role, position).find(({ pos }) => pos === code);
    if (old) takeOff(old);
    changeItem(server, role, thing, { store: ItemsConst.$_EQUIE, pos: code });
  }
  sendStrength(server, role);
}
wearHandlers.push((server, role, { $_itemPos, $_eqmId, $_wearType }) => {
  // Lower numbers are slots for the equipment of heroes.
  if ($_itemPos < 1000) return false;
  wear(server, role, $_itemPos, $_eqmId, $_wearType !== 0);
  return true;
});

uses.set(CHEST.id, ({ random }) => `item,${randomPiece(random)},1`);
registerIdleDrop((server, role, time) => {
  const count = isOpen(server, role, OpenCVO.$_SPIRIT_EQUIP) ? dropsIn(time, MINUTES_PER_CHEST) : 0;
  return count ? `item,${CHEST.id},${count}` : '';
});

export const spiritEquipServer: Feature = (server) => {
  const { answer, onGrowTo } = server;
  followThings(server, (role, thing) => {
    const piece = findPiece(thing.item);
    // A new piece gets its random values.
    if (piece && thing.count > 0 && !valuesOf(thing).length) {
      changeItem(server, role, thing, { rolled: extrasOf(piece, initialValues(piece, thing.id)) });
    }
  });

  answer(JingLingEquipUpgradeCMD, (role, { $_itemId, $_itemList }) => {
    const thing = findItem(role, $_itemId);
    const piece = thing && findPiece(thing.item);
    if (!thing || !piece || !isOpen(server, role, OpenCVO.$_SPIRIT_EQUIP)) return {};
    const numbers = valuesOf(thing);
    let hasUsedMaterial = false;
    for (const id of new Set($_itemList)) {
      const material = findItem(role, id);
      const materialPiece = material && findPiece(material.item);
      const isFull = piece.values.every(({ max }, i) => numbers[i] >= max);
      if (!material || !materialPiece || isFull || material.store !== ItemsConst.$_BAG) continue;
      if (materialPiece.kind !== piece.kind || materialPiece.quality >= piece.quality) continue;
      const part = UPGRADE_PER_PIECE / 2 ** (piece.quality - materialPiece.quality - 1);
      for (const [i, { min, max }] of piece.values.entries()) {
        numbers[i] = Math.min(max, numbers[i] + Math.ceil(part * (max - min)));
      }
      changeItem(server, role, material, { count: 0 });
      hasUsedMaterial = true;
    }
    if (hasUsedMaterial) {
      changeItem(server, role, thing, { rolled: extrasOf(piece, numbers) });
      sendStrength(server, role);
    } else if (piece.values.every(({ max }, i) => numbers[i] >= max)) notice(server, fullNotice, [], role);
    else refuse(server, role, Refusal.ITEMS);
    return {};
  });

  onGrowTo((role, level) => {
    const levelsSinceUnlock = level - opensAt(OpenCVO.$_SPIRIT_EQUIP);
    if (levelsSinceUnlock < 0) return;
    const quality = levelsSinceUnlock > 25 ? 5 : levelsSinceUnlock > 10 ? 4 : 3;
    for (let position = 1; position <= POSITIONS; position++) {
      for (let slot = 1; slot <= SLOTS; slot++) {
        const family = 1 + (position % 2);
        const piece = pieces.find((p) => p.family === family && p.kind === slot && p.quality === quality);
        if (!piece) continue;
        const values = extrasOf(piece, initialValues(piece, 10 * position + slot, Math.min(1, levelsSinceUnlock / 40)));
        giveItem(server, role, piece.item, 1, {
          store: ItemsConst.$_EQUIE,
          pos: slotCode(position, slot),
          rolled: values,
        });
      }
    }
    giveItem(server, role, CHEST.id, 3);
  });

  server.onCollect('use', ({ role, ask }) => {
    for (const { id, count } of itemsOf(role, CHEST.id)) ask(UseItemCMD, { id, $_base_id: CHEST.id, $_count: count });
  });
  server.onCollect('equip', ({ role, ask }) => {
    const ownPieces = itemsOf(role).flatMap((thing) => {
      const piece = findPiece(thing.item);
      return piece ? [{ thing, piece }] : [];
    });
    for (const { thing, piece } of ownPieces) {
      if (!thing.pos) continue;
      // The suit stays complete, because only pieces of the same family replace each other.
      const better = ownPieces.find(
        ({ thing: { pos }, piece: candidate }) =>
          !pos &&
          candidate.family === piece.family &&
          candidate.kind === piece.kind &&
          candidate.quality > piece.quality,
      );
      if (better)
        ask(EquipWearCMD, { $_itemPos: thing.pos, $_eqmId: better.thing.id, $_wearType: WearType.ON_WITH_LEVELS });
    }
  });
};
