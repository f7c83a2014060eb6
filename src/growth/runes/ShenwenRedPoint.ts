import { GainLossVO } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { BATTLE_POSITIONS } from '../../hero/lineup/IHeroModel';
import type { ShenwenInfo } from './records';
import { NextUpgrade } from './ShenwenConst';

/** Re-rolling has a red dot if the player has at least this number of re-roll stones. */
const MIN_STONES = 200;

/**
 * Decides which red dots the rune feature shows. With `show`, a method also tells the player why an upgrade is not
 * possible.
 */
export class ShenwenRedPoint {
  static readonly ins = new ShenwenRedPoint();

  private get model() {
    return models.f_getShenwen();
  }
  private get constants() {
    return GameManager.cvo.f_getShenwenConst().getInfo();
  }
  private heroAt(position: number) {
    return models.f_getItems().f_getHeroStore().f_getItemByPos(position);
  }

  /** Returns the rune of a kind, or undefined if it is not worn. Only worn runes have red dots. */
  private f_shabiChangeRed(kind: number, show = false): ShenwenInfo | undefined {
    const rune = kind ? this.model.f_shenwenInfoArr[kind] : undefined;
    if (rune?.$_wearPos) return rune;
    if (show) FloatMsg.f_show(word('shenwenIV45'));
    return undefined;
  }
  f_singleStreng(kind: number): boolean {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_SHENWEN_QIANGHUA)) return false;
    const rune = this.f_shabiChangeRed(kind);
    if (!rune || rune.$_strengLv >= (rune.base?.$_maxStreng ?? 0)) return false;
    const next = GameManager.cvo.f_getShenwenStreng().f_getInfo(rune.$_strengLv + 1);
    return !!next && (next.$_material?.f_isEnough() ?? true) && this.model.heldExp >= next.exp;
  }
  f_singleJie(kind: number, show = false): boolean {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_SHENWEN_JINJIE)) return false;
    const rune = this.f_shabiChangeRed(kind, show);
    if (!rune) return false;
    if (this.model.f_getShengjieState(kind) === NextUpgrade.GRADE) return refuse('shenwenIV2', show);
    const next = GameManager.cvo.f_getShenwenLV().f_getInfo(rune.$_jieLv + 1);
    return next ? GainLossVO.f_isAllEnough(next.$_material, show) : refuse('shenwenIV36', show);
  }
  f_singleShengpin(kind: number, show = false): boolean {
    const rune = this.f_shabiChangeRed(kind, show);
    if (!rune || this.model.f_getShengjieState(kind) === NextUpgrade.RANK) return false;
    const next = rune.base?.next;
    if (!next) return refuse('shenwenIV36', show);
    const quality = GameManager.cvo.f_getShenwenQuality().f_getInfo(next.$_quality);
    return GainLossVO.f_isAllEnough(quality?.$_material, show);
  }
  f_singleXilian(kind: number): boolean {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_SHENWEN_XILIAN)) return false;
    const rune = this.f_shabiChangeRed(kind);
    if (!rune?.$_xilianInfo.length || this.model.$_haveOpenXilian[kind]) return false;
    return models.f_getItems().f_getCountByBase(this.constants.xilian_item) >= MIN_STONES;
  }

  /** Returns true if an upgrade is possible for one of the runes. */
  private isPossibleForAny(isPossible: (kind: number) => boolean): boolean {
    return this.model.f_shenwenInfoArr.some((rune) => !!rune && isPossible.call(this, rune.pos));
  }
  get f_allStreng(): boolean {
    return this.isPossibleForAny(this.f_singleStreng);
  }
  get f_allJie(): boolean {
    return this.isPossibleForAny(this.f_singleJie);
  }
  get f_allXilian(): boolean {
    return this.isPossibleForAny(this.f_singleXilian);
  }
  get f_allShengpin(): boolean {
    return this.isPossibleForAny(this.f_singleShengpin);
  }
  /** True if the player owns fewer runes than he has heroes in the line-up, and can pay for a new rune. */
  get f_shenwenCompose(): boolean {
    const { owned } = this.model;
    const heroCount = BATTLE_POSITIONS.filter((position) => this.heroAt(position)).length;
    if (owned.length >= this.constants.base_id.length || heroCount <= owned.length) return false;
    return GameManager.cvo.f_getShenwenQuality().f_getComposeCvo()?.$_material[0]?.f_isEnough() ?? false;
  }
  /** Returns true for a position without a rune (kind 0) if the player can compose one. */
  f_singleComposeRed(kind: number): boolean {
    return !kind && this.f_shenwenCompose;
  }
  f_getHeroRedByPos(position: number): boolean {
    if (!this.heroAt(position)) return false;
    const kind = this.model.f_getPosByWearpos(position);
    return (
      this.f_singleStreng(kind) ||
      this.f_singleJie(kind) ||
      this.f_singleXilian(kind) ||
      this.f_singleShengpin(kind) ||
      this.f_singleComposeRed(kind)
    );
  }

  /** Returns true if the position has a hero but no rune, and the player owns a rune that is not worn. */
  f_shenwenEquip(position: number): boolean {
    if (!this.model.f_isOpen() || !this.heroAt(position)) return false;
    const { owned } = this.model;
    return !owned.some((rune) => rune.$_wearPos === position) && owned.some((rune) => !rune.$_wearPos);
  }
  get f_shenwenEquipAll(): boolean {
    return BATTLE_POSITIONS.some((position) => this.f_shenwenEquip(position));
  }
  get f_shenwenRedPoint(): boolean {
    if (!this.model.f_isOpen()) return false;
    return this.f_allStreng || this.f_allJie || this.f_allXilian || this.f_allShengpin || this.f_shenwenCompose;
  }
}

function refuse(key: string, show: boolean): false {
  if (show) FloatMsg.f_show(word(key));
  return false;
}
