import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { CardLabel } from '../cards/tables';
import {
  EqmAllComposeCMD,
  EqmBaowuSkillCMD,
  EqmBaowuSkillDressCMD,
  EqmBaowuSkillDropCMD,
  EqmComposeCMD,
  EquipJinglianCMD,
  EquipOneKeyWearCMD,
  EquipQianghuaCMD,
  EquipWearChangeCMD,
  EquipWearCMD,
} from './messages';
import { wearable } from './wearable';

/** Sends requests about equipment, and opens the list of pieces for a slot. */
export class EquipControl extends BaseControl_T {
  /** `type` is one of `WearType`. `EquipWearCMD` explains `position`. */
  f_wear(position: number, piece: number, type: number): void {
    send(EquipWearCMD, { $_itemPos: position, $_eqmId: piece, $_wearType: type });
  }
  f_oneKeyWear(position: number, pieces: readonly number[] | null | undefined, type: number): void {
    if (pieces?.length) send(EquipOneKeyWearCMD, { $_heroPos: position, $_eqmIds: [...pieces], $_wearType: type });
  }
  /** Moves a piece from another position to this one. */
  f_wearChange(position: number, piece: number): void {
    send(EquipWearChangeCMD, { $_eqmId: piece, $_toHeroPos: position });
  }
  /** Strengthens each of the pieces by one level. */
  f_qianghua(pieces: readonly number[]): void {
    send(EquipQianghuaCMD, { $_eqmIds: [...pieces] });
  }
  /** Refines each of the pieces by one level. */
  f_jinglian(pieces: readonly number[]): void {
    send(EquipJinglianCMD, { $_eqmIds: [...pieces] });
  }
  f_compose(product: number, count: number): void {
    send(EqmComposeCMD, { id: product, $_count: count });
  }
  f_allCompose(slot: number): void {
    send(EqmAllComposeCMD, { $_part: slot });
  }

  /** Opens the next socket. */
  f_baowuSkillOpen(treasure: ItemsModelInfo): void {
    send(EqmBaowuSkillCMD, storageOf(treasure));
  }
  f_baowuSkillDress(treasure: ItemsModelInfo, socket: number, skill: number): void {
    send(EqmBaowuSkillDressCMD, { ...storageOf(treasure), $_position: socket, $_skillId: skill });
  }
  f_baowuSkillDrop(treasure: ItemsModelInfo, socket: number): void {
    send(EqmBaowuSkillDropCMD, { ...storageOf(treasure), $_position: socket });
  }

  f_showWearEqmView(position: number, slot: number): void {
    open(ViewId.WEAR_EQM, position, slot);
  }
  /**
   * Called when the player taps an empty slot. Lists the pieces that the hero could wear. If there are none, shows an
   * example item, whose tip says where to get such items.
   */
  f_onRoleEquipDiamondClick(slot: number): void {
    const position = models.f_hero.f_selectPos;
    if (wearable(position, slot, true).length) {
      this.f_showWearEqmView(position, slot);
      return;
    }
    const example = GameManager.cvo
      .f_getCardLabel()
      .f_getCVO(CardLabel.SLOT + slot)
      ?.f_getNumber();
    const cvo = example ? GameManager.cvo.f_getItem().f_getCvo(example) : undefined;
    if (cvo) controls.$_items.f_showItemTips(cvo);
  }
}

const storageOf = ({ $_storagetype, id }: ItemsModelInfo) => ({ $_bagType: $_storagetype, $_baowuPos: id });
