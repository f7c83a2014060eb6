import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { ItemsEvent } from '../../items/stores/ItemsConst';
import { YongzheConst, YongzheEvent } from './YongzheConst';

/** The player's rank as an adventurer. */
export class YongzheMaoxianzheModel extends BaseModel_T {
  /** Maximum number of star pictures for a rank. If a rank has more stars, one picture and their number are shown. */
  static readonly $_STAR_ONE_GRADE = 5;
  declare $_curLv: number;

  override f_init(): void {
    this.$_curLv = 0;
    this.redsDependOn(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT]);
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_COIN]);
  }
  f_updateLv(level: number): void {
    this.$_curLv = level;
    this.updateReds();
    this.raise(YongzheEvent.$_MAOXIANZHE);
  }
  /** Returns true if the player has unlocked the ranks and can pay for the next one. */
  f_maoxianzheRed(): boolean {
    const { cvo } = GameManager;
    const next = cvo.f_getMaoxianzhe().f_getInfo(this.$_curLv + 1);
    if (!next || !cvo.f_getYongzheConst().f_isOpen(YongzheConst.$_OPEN_DATA_ID_MAOXIANZHE)) return false;
    return GainLossVO.f_isAllEnough(next.$_loss);
  }
  override get reds(): Reds {
    return { [RedId.ADVENTURERS]: () => this.f_maoxianzheRed() };
  }
}
