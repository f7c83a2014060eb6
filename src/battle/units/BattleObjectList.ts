import type { PointLike } from '../../engine';
import type { Battle } from '../engine/Battle';
import type { BattleCardItem } from './BattleCardItem';
import type { CardGameObject } from './CardGameObject';
import type { FlyEffectObject } from './FlyEffectObject';

/** A charmed unit walks up to the front unit of the other side, and stops this many pixels in front of it. */
const CHARM_DISTANCE = 60;

/** All units and projectiles of a battle. */
export class BattleObjectList {
  /** Units of the player's side, including dead ones. */
  readonly f_selfObjects: CardGameObject[] = [];
  /** Units of the other side, including dead ones. */
  readonly f_otherObjects: CardGameObject[] = [];
  readonly sides = [this.f_selfObjects, this.f_otherObjects] as const;
  /** Enemies that no longer fight but are still visible. Only the scripted battles of new players have them. */
  readonly $_otherCaches: CardGameObject[] = [];
  readonly $_flyEffectList: FlyEffectObject[] = [];
  private readonly byId = new Map<number, CardGameObject>();

  constructor(private readonly battle: Battle) {}

  // One step of battle time

  f_enterFrame(): void {
    for (const unit of this.f_selfObjects) unit.f_enterFrame();
    for (const unit of this.f_otherObjects) unit.f_enterFrame();
  }
  f_effectEnterFrame(): void {
    const list = this.$_flyEffectList;
    if (!list.length) return;
    const count = list.length;
    for (let i = 0; i < count; i++) list[i]?.f_enterFrame();
    let left = 0;
    for (const projectile of list) if (!projectile.$_isDisappear) list[left++] = projectile;
    list.length = left;
  }

  // Adding and removing units

  f_addSelfObject(unit: CardGameObject): void {
    this.f_selfObjects.push(unit);
    this.byId.set(unit.$_id, unit);
  }
  f_addOtherObject(unit: CardGameObject): void {
    this.f_otherObjects.push(unit);
    this.byId.set(unit.$_id, unit);
  }
  /** Removes a unit from the battle and from the screen. */
  f_delObject(unit: CardGameObject): void {
    // If a new unit already has the same id, the passive skills stored under this id belong to the new unit.
    if (this.byId.get(unit.$_id) === unit) {
      this.battle.triggers.f_forget(unit);
      this.battle.$_passSkill.f_clearOne(unit.$_id);
    }
    this.remove(unit);
    unit.f_pool();
  }
  private remove(unit: CardGameObject): void {
    for (const side of [this.f_selfObjects, this.f_otherObjects, this.$_otherCaches]) {
      const at = side.indexOf(unit);
      if (at >= 0) side.splice(at, 1);
    }
    if (this.byId.get(unit.$_id) === unit) this.byId.delete(unit.$_id);
  }
  /** Takes an enemy out of the fight but leaves him visible. */
  f_cacheEnemyObj(unit: CardGameObject): void {
    this.remove(unit);
    this.$_otherCaches.push(unit);
  }
  f_clearSelfObject(): void {
    for (const unit of [...this.f_selfObjects]) this.f_delObject(unit);
  }
  f_clearOtherObject(): void {
    for (const unit of [...this.f_otherObjects, ...this.$_otherCaches]) this.f_delObject(unit);
  }
  f_clearFlyObject(): void {
    for (const projectile of this.$_flyEffectList) projectile.f_onComplete();
    this.$_flyEffectList.length = 0;
  }
  f_clear(): void {
    this.f_clearFlyObject();
    this.f_clearSelfObject();
    this.f_clearOtherObject();
  }

  // Queries

  f_getCardByID(id: number): CardGameObject | undefined {
    return this.byId.get(id);
  }
  /** Returns a unit by the id that its hero has on the server. */
  f_getCardByItemId(id: number): CardGameObject | undefined {
    const isIt = (unit: CardGameObject) => unit.$_battleCardItem?.$_serverId === id;
    return this.f_selfObjects.find(isIt) ?? this.f_otherObjects.find(isIt);
  }
  /** Returns the unit that represents `item`. */
  f_getCardByItem(item: BattleCardItem): CardGameObject | undefined {
    const unit = this.f_getCardByID(item.$_objId ?? -1);
    return unit?.$_battleCardItem === item ? unit : undefined;
  }
  /** Returns the first enemy with this card. */
  f_getEnemyById(card: number): CardGameObject | undefined {
    return this.f_otherObjects.find((unit) => unit.$_cardId === card);
  }
  f_getSelfPet(): CardGameObject | undefined {
    return this.f_selfObjects.find((unit) => unit.f_isPet);
  }
  f_getSelfJingLing(): CardGameObject | undefined {
    return this.f_selfObjects.find((unit) => unit.f_isJingLing);
  }

  /**
   * Returns the units of the player's side if `isSelf` is true, otherwise those of the other side.
   *
   * - `isLiving`: if true, dead units and pets are left out.
   * - `withCharm`: if true, charmed units count for the side that they fight for.
   * - `withSpirits`: if false, spirits are left out. Ignored if `isLiving` and `withCharm` are both false.
   */
  f_getObjects(isSelf: boolean, isLiving = false, withCharm = false, withSpirits = true): readonly CardGameObject[] {
    const side = isSelf ? this.f_selfObjects : this.f_otherObjects;
    if (!isLiving && !withCharm) return side;
    const fits = (unit: CardGameObject) =>
      (!isLiving || (unit.f_aliveFlag && !unit.f_isPet)) && (withSpirits || !unit.f_isJingLing);
    if (!withCharm) return side.filter(fits);
    const other = isSelf ? this.f_otherObjects : this.f_selfObjects;
    const isCharmed = (unit: CardGameObject) => this.battle.$_buff.f_isMeihuo(unit.$_id);
    return [
      ...side.filter((unit) => fits(unit) && !isCharmed(unit)),
      ...other.filter((unit) => fits(unit) && isCharmed(unit)),
    ];
  }
  /**
   * Returns the units that fight for the same side as the unit `id`. If `isOwnSide` is false, returns those of the
   * other side.
   */
  f_getObjectsByCardId(
    id: number,
    isOwnSide: boolean,
    isLiving = false,
    withSpirits = true,
  ): readonly CardGameObject[] {
    const unit = this.f_getCardByID(id);
    return unit ? this.f_getObjects(unit.f_isSelfReal() === isOwnSide, isLiving, true, withSpirits) : [];
  }

  /** Returns true if the unit is alive, fights for this side and can be hurt. Pets and spirits cannot be hurt. */
  private isFighter(unit: CardGameObject, isSelf: boolean): boolean {
    return unit.f_aliveFlag && !unit.f_isJingLing && !unit.f_isPet && unit.f_isSelfReal() === isSelf;
  }
  /** Returns the number of living units that fight for a side, without pets and spirits. */
  f_aliveCount(isSelf: boolean): number {
    let count = 0;
    for (const side of this.sides) for (const unit of side) if (this.isFighter(unit, isSelf)) count++;
    return count;
  }
  /** Returns the unit that stands farthest to the right (`direction` 1) or left (-1), without pets and spirits. */
  private outermost(isSelf: boolean, direction: number): CardGameObject | undefined {
    let found: CardGameObject | undefined;
    for (const side of this.sides) {
      for (const unit of side) {
        if ((!found || unit.x * direction > found.x * direction) && this.isFighter(unit, isSelf)) found = unit;
      }
    }
    return found;
  }
  f_getRightObj(isSelf: boolean): CardGameObject | undefined {
    return this.outermost(isSelf, 1);
  }
  f_getLeftObj(isSelf: boolean): CardGameObject | undefined {
    return this.outermost(isSelf, -1);
  }
  /** Returns the front unit of a side, the one nearest to the other side. Other units walk relative to it. */
  f_getRelativeCard(isSelf: boolean): CardGameObject | undefined {
    return this.outermost(isSelf, isSelf ? 1 : -1);
  }

  /**
   * Returns the partner for a unit's combination skill. The unit's card lists the qualities and locations that the
   * partner can have, the best ones first.
   */
  f_getCombinationHero(unit: CardGameObject): CardGameObject | undefined {
    const card = unit.f_cvo;
    const { $_combinationQuality: qualities, $_combinationLocation: locations = [] } = card ?? {};
    if (!card || !qualities || !unit.f_aliveFlag) return undefined;
    const rank = ({ f_cvo: other }: CardGameObject) =>
      10 * qualities.indexOf(other?.$_quality ?? '') + locations.indexOf(other?.$_location ?? 0);
    let best: CardGameObject | undefined;
    for (const other of unit.$_isSelf ? this.f_selfObjects : this.f_otherObjects) {
      if (other === unit || !other.f_aliveFlag || !other.f_cvo || !card.accepts(other.f_cvo)) continue;
      if (!best || rank(other) < rank(best)) best = other;
    }
    return best;
  }

  // Positions

  /** Returns the centre of the area that these units cover. */
  f_getMiddlePosX2(units: readonly CardGameObject[]): PointLike {
    const middle = (axis: 'x' | 'y') => {
      const coordinates = units.map((unit) => unit[axis]);
      return (Math.min(...coordinates) + Math.max(...coordinates)) / 2;
    };
    return { x: middle('x'), y: middle('y') };
  }
  /** Computes where a charmed unit stands on the other side, and writes the coordinates to `point`. */
  f_calcPosAnotherSide(id: number, point: PointLike): void {
    const unit = this.f_getCardByID(id);
    if (!unit) return;
    const front = this.f_getRelativeCard(!unit.$_isSelf);
    point.x = (front?.x ?? unit.x) + (unit.$_isSelf ? -CHARM_DISTANCE : CHARM_DISTANCE);
    point.y = unit.y;
  }
  /** Computes where a unit stands on its own side, and writes the coordinates to `point`. */
  f_calcPosSelfSide(id: number, point: PointLike): void {
    const unit = this.f_getCardByID(id);
    if (!unit) return;
    const side = unit.$_isSelf ? this.f_selfObjects : this.f_otherObjects;
    // The position is relative to any other unit of the side. The front unit is not suitable, as it may be this unit.
    const friend = side.find((other) => other !== unit && this.isFighter(other, unit.$_isSelf));
    point.x = friend ? friend.x + unit.$_battleX - friend.$_battleX : unit.f_getBattleSceneX();
    point.y = unit.$_battleY;
  }

  // Movements of a whole side

  /**
   * Moves the player's side to the left by `distance` within `ms` milliseconds. If `keepFormation` is true, the units
   * also return to their positions relative to the front unit. Without a front unit, nobody moves.
   */
  f_selfMove(distance: number, ms = 0, callback?: () => void, keepFormation = false): void {
    const front = this.f_getRelativeCard(true);
    for (const unit of this.f_selfObjects) {
      if (!front) break;
      const offset = keepFormation ? unit.$_battleX - front.$_battleX - (unit.x - front.x) : 0;
      unit.f_moveDistance(offset - distance, ms);
    }
    // Use a timer instead of the callback of a unit, because there may be no units.
    if (callback) this.battle.timers.add(ms, callback);
  }
  /** Moves the enemies to the right by `distance` within `ms` milliseconds. */
  f_otherMove(distance: number, ms = 0): void {
    for (const unit of this.f_otherObjects) unit.f_moveDistance(distance, ms);
  }
  f_stopSelfMove(): void {
    for (const unit of this.f_selfObjects) unit.f_stopMove();
  }
  f_selfPlay(action: string, _frame = 0): void {
    for (const unit of this.f_selfObjects) if (unit.f_aliveFlag) unit.f_setAction(action, true);
  }
  f_otherPlay(action: string, _frame = 0): void {
    for (const unit of this.f_otherObjects) if (unit.f_aliveFlag) unit.f_setAction(action, true);
  }
}
