import { GameManager } from '../../core/GameManager';
import { bool, i16, row } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { AttrVO } from '../../hero/attributes/AttrVO';
import { type AimTaskGodCVO, type AimTaskGodPinCVO, SLOTS } from './tables';

/** State of one artifact. */
export class AimTaskGodData extends row({
  id: i16,
  /** True if the artifact has been awakened. */
  $_activeProgressAll: bool,
  // Slots 1 to 4: each field is true if that slot has been filled
  $_activeProgress1: bool,
  $_activeProgress2: bool,
  $_activeProgress3: bool,
  $_activeProgress4: bool,
  /** Number of completed infusion steps. They make an awakened artifact stronger. */
  $_pinCount: i16,
}) {
  get cvo(): AimTaskGodCVO | undefined {
    return GameManager.cvo.f_getAimTaskGod().f_getCVO(this.id);
  }
  f_getActiveProgress(slot: number): boolean {
    const { $_activeProgress1, $_activeProgress2, $_activeProgress3, $_activeProgress4 } = this;
    return !![false, $_activeProgress1, $_activeProgress2, $_activeProgress3, $_activeProgress4][slot];
  }
  get f_activeCount(): number {
    return SLOTS.filter((slot) => this.f_getActiveProgress(slot)).length;
  }
  /** True if all slots are filled. */
  get f_isFull(): boolean {
    return this.f_activeCount === this.cvo?.f_itemCount;
  }

  private get stepTable() {
    return GameManager.cvo.f_getAimTaskGodPin();
  }
  /** Row of the last completed infusion step, or of the first step if none is completed. */
  get f_pinCVO(): AimTaskGodPinCVO | undefined {
    return this.stepTable.f_getCVO(this.id, this.$_pinCount);
  }
  get f_pinNextCVO(): AimTaskGodPinCVO | undefined {
    return this.stepTable.f_getCVO(this.id, this.$_pinCount + 1);
  }
  f_nowPinLv(): number {
    return this.$_pinCount ? (this.f_pinCVO?.$_pinLv ?? 0) : 0;
  }
  /** Returns the attributes of the completed infusion steps. */
  f_nowPinAddAttr(): AttrVO {
    return sum(this.stepTable.f_getAllInfo(this.id).filter(({ $_count }) => $_count <= this.$_pinCount));
  }
  /** Returns the attributes of all infusion steps. */
  f_allPinAddAttr(): AttrVO {
    return sum(this.stepTable.f_getAllInfo(this.id));
  }
  /** Returns the attributes of the next infusion step. */
  f_nextPinAddAttr(): AttrVO {
    const next = this.f_pinNextCVO;
    return sum(next ? [next] : []);
  }
  /** Returns true if the artifact has been awakened and the player can pay for the next infusion step. */
  f_canUpPin(): boolean {
    return this.$_activeProgressAll && !!this.f_pinNextCVO?.$_cost?.f_isEnough();
  }
}

function sum(steps: readonly AimTaskGodPinCVO[]): AttrVO {
  const all = Manager_T.$_pool.f_create(AttrVO);
  for (const { $_attrPin, $_attrBase } of steps) {
    all.f_addAttrVO($_attrPin);
    all.f_addAttrVO($_attrBase);
  }
  return all;
}
