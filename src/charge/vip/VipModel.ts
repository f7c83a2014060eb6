import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { ChargeEvent } from '../purchase/ChargeConst';
import type { VipDicCVO } from './tables';
import { VipConst, VipGain } from './VipConst';

/** The role's VIP level, its gifts, and the privileges that it grants in other features. */
export class VipModel extends BaseModel_T {
  /** 1 if today's reward has been claimed, otherwise 0. */
  declare $_isGetDaily: number;
  /** Levels whose gift has been bought. */
  declare $_buyList: readonly number[];
  /** True if the player has opened the VIP page since the login. */
  declare $_haveOpen: boolean;

  override f_init(): void {
    this.$_isGetDaily = 0;
    this.$_buyList = [];
    this.$_haveOpen = false;
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_VIP]);
  }
  override get reds(): Reds {
    return { [RedId.VIP]: () => this.f_getRed() || this.f_loginRed() };
  }
  /** True if today's reward can be claimed. */
  f_getRed(): boolean {
    return !this.$_isGetDaily && this.lv > 0;
  }
  /** True if a red dot should remind the player of gifts that he can buy: after each login, until he opens the page. */
  f_loginRed(): boolean {
    return !this.$_haveOpen && this.f_giftLevels.length > 0;
  }
  /** Called when the player opens the page. */
  f_open(): void {
    this.$_haveOpen = true;
    this.updateReds();
  }

  private get table(): VipDicCVO {
    return GameManager.cvo.f_getVip();
  }
  /** Current level, limited to the highest level in the table. */
  get lv(): number {
    return Math.min(models.$_role?.f_vipLevel ?? 0, this.table.f_maxLv);
  }
  get f_isVipMax(): boolean {
    return this.lv >= this.table.f_maxLv;
  }
  /** Returns the VIP experience that is missing for the next level. */
  f_getGoldForNextVip(exp: number): number {
    const next = this.f_isVipMax ? 0 : (this.table.f_getCVO(this.lv)?.$_nextGlod ?? 0);
    return Math.max(0, next - exp);
  }
  /** Levels that the player has reached and whose gift he has not bought. */
  private get f_giftLevels(): number[] {
    return Array.from({ length: this.lv }, (_, i) => i + 1).filter((level) => !this.$_buyList.includes(level));
  }
  /** Level that the page shows first: the highest one whose gift can be bought, or the current one if there is none. */
  get f_getCurShowLv(): number {
    return this.f_giftLevels.at(-1) ?? this.lv;
  }

  f_initVipInfo(isGetDaily: number, levels: readonly number[]): void {
    this.$_isGetDaily = isGetDaily;
    this.$_buyList = levels;
    this.f_change();
  }
  f_updateVipInfo(type: number, value: number): void {
    if (type === VipGain.DAILY) this.$_isGetDaily = value;
    else if (type === VipGain.GIFT) this.$_buyList = [...this.$_buyList, value];
    this.f_change();
  }
  private f_change(): void {
    this.updateReds();
    this.raise(ChargeEvent.$_VIP);
  }

  /** Returns the value of a privilege at the current VIP level. `kind` is one of `VipConst`. */
  f_getPrivilegeTimes(kind: number): number | undefined {
    const row = GameManager.cvo.f_getVipPrivilege().f_getCVO(this.lv);
    if (kind === VipConst.$_ARENA_CNT) return row?.$_arenaCnt;
    if (kind === VipConst.$_VIVO_CNT) return row?.$_vivoCnt;
    return kind === VipConst.$_DILAO_PAST ? row?.$_dilaoPast : undefined;
  }
}
