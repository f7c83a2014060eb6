import { BattleCardItem } from '../../battle/units/BattleCardItem';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { PetDressConst, PetDressEvent } from './PetDressConst';
import type { PetDressInfo } from './records';
import type { PetDressCVO } from './tables';

/** Card of the default pet, which accompanies players who have not chosen one. */
const DEFAULT_PET_CARD = 9001;

type Bonus = '$_coin' | '$_exp' | '$_qinbao' | '$_reward' | '$_heroExp';

/** The player's pets. */
export class PetDressModel extends BaseModel_T {
  /** Owned pets by id. */
  declare $_infos: Map<number, PetDressInfo>;
  /** Ids of the owned pets, in the order sent by the server. */
  declare $_activeList: number[];
  /** The pet that the player has chosen to accompany him, 0 for the default pet. */
  declare $_nowId: number;
  /** The pet selected on the pet screen. */
  declare $_selectId: number;
  /** A new pet that is being announced, 0 for none. */
  declare $_newGetPetId: number;
  // State of the idle income screen

  /** Currencies that the player can collect on this screen: amounts by item id. Null if there are none. */
  declare $_haveItem: Map<number, number> | null;
  /** True after the screen has collected the income automatically, which it does during the guide. */
  declare $_isGainItem: boolean;
  /** True if the screen shows the sample rewards of the guide. */
  declare $_isNewHand: boolean;

  override f_init(): void {
    this.$_infos = new Map();
    this.$_activeList = [];
    this.$_nowId = this.$_selectId = this.$_newGetPetId = 0;
    this.$_haveItem = null;
    this.$_isGainItem = this.$_isNewHand = false;
  }
  f_initData(shownId: number, pets: Map<number, PetDressInfo>, ids: number[]): void {
    // The server may have pets that the client's tables do not contain.
    const shown = GameManager.cvo.f_getPetDress().f_getCVO(shownId) ? shownId : 0;
    const hasChanged = shown !== this.$_nowId;
    this.$_nowId = shown;
    this.$_infos = pets;
    this.$_activeList = ids;
    this.f_checkRed();
    this.raise(PetDressEvent.$_PET_UPDATE);
    if (hasChanged) this.f_changePetModel();
  }
  /** Called when the bag changes. Does nothing, because pets have no red dot. */
  f_checkRed(): void {}

  /** Changes the pet's figure in the idle battle. */
  f_changePetModel(): void {
    const figure = controls.$_battle.f_objectList?.f_getSelfPet();
    if (!figure) return;
    const item = new BattleCardItem();
    item.f_setValue(this.f_nowDressModelId);
    figure.f_changeModel(item);
  }

  f_getPetBtnState(id: number): number {
    if (this.$_infos.get(id)?.f_isOnTime) {
      return id === this.$_nowId ? PetDressConst.$_BTN_DROP : PetDressConst.$_BTN_DRESS;
    }
    const isHeld = models.f_getItems().f_getBagStore().f_getPetIdMap().has(id);
    return isHeld ? PetDressConst.$_BTN_USE : PetDressConst.$_BTN_NONE;
  }
  get f_nowPetDressCVO(): PetDressCVO | undefined {
    return this.$_infos.get(this.$_nowId)?.cvo;
  }
  get f_nowDressModelId(): number {
    return this.f_nowPetDressCVO?.$_modelId ?? DEFAULT_PET_CARD;
  }

  // Bonuses of all owned pets on idle income, per 10,000

  private sum(bonus: Bonus): number {
    let sum = 0;
    for (const pet of this.$_infos.values()) if (pet.f_isOnTime) sum += pet.cvo?.[bonus] ?? 0;
    return sum;
  }
  f_getAddMoney(): number {
    return this.sum('$_coin');
  }
  f_getAddExp(): number {
    return this.sum('$_exp');
  }
  f_getAddReward(): number {
    return this.sum('$_reward');
  }
  f_getAddQinbao(): number {
    return this.sum('$_qinbao');
  }
  f_getAddHeroExp(): number {
    return this.sum('$_heroExp');
  }
}
