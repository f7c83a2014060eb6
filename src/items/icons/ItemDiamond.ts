import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { ItemsConst } from '../stores/ItemsConst';
import type { ItemsModelInfo } from '../stores/ItemsModelInfo';
import { RewardDiamond } from './RewardDiamond';

const { $_GROUP_EQUIP, $_GROUP_DRESS, $_GROUP_RED_BAG } = ItemsConst;
/** Values of `$_type`, as in `DressType`. Only permanent costumes can get more stars. */
const CostumeType = { PERMANENT: 1, TEMPORARY: 2 } as const;

/** An item in the bag, with a red dot if it can be used. Its tip offers to use it. */
export class ItemDiamond extends RewardDiamond {
  override f_start(): void {
    super.f_start();
    this.$_isBagTips = true;
    this.f_isShowTip = true;
    this.f_isShowTag = true;
    this.f_setCount(1, null);
    this.f_invalidate(InvalidationType_T.$_DATA);
  }

  override f_setData(info: unknown): void {
    this.f_isShowTip = true;
    this.f_isShowTag = true;
    this.f_info = info as ItemsModelInfo;
    this.$_roleName = models.$_role?.f_showNickName ?? null;
  }
  override f_clearData(): void {
    this.f_info = null;
  }

  override f_isShowRed(): boolean {
    const { $_info: info } = this;
    if (!info?.cvo || info.cvo.$_group === $_GROUP_EQUIP) return false;
    if (info.cvo.$_group === $_GROUP_DRESS) return isCostumeNew(info.f_base_id);
    const items = models.f_getItems();
    if (info.cvo.$_group === $_GROUP_RED_BAG && items.f_leftUseCnt(info.f_base_id) > 0) return true;
    return items.f_isItemUseRed(info.cvo, info.$_quantity);
  }
}

/** Returns true if the item unlocks a costume that the player lacks, or can be used for another star of his costume. */
function isCostumeNew(item: number): boolean {
  const table = GameManager.cvo.f_getDress();
  const isComplete = table.f_getInfoByItemId(item).some(({ id, $_type, $_nextId }) => {
    const held = models.f_getDress().f_dressInfo.get(id);
    if (!held) return false;
    if ($_type === CostumeType.TEMPORARY) return !held.f_isOutTime;
    return $_type === CostumeType.PERMANENT && !table.f_getInfo($_nextId);
  });
  return !isComplete && OpenCVO.f_isOpenOne(OpenCVO.$_DRESS);
}
