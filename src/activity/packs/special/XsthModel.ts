import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import type { Run } from '../../framework/activities';
import { runningRows, windowOf } from '../../framework/running';
import { isSeenToday, seeToday } from '../../framework/seen';
import { hasServerVariants, isForDiamonds, type XsthBase } from './tables';
import { XsthConst, XsthEvent } from './XsthConst';

const { $_VIEWINDEX0, $_VIEWINDEX1, $_VIEWINDEX2 } = XsthConst;
/** Keys of `SaveDataUtil` by hub. Each stores the date on which the player last opened the page in that hub. */
const SEEN_KEYS: Readonly<Record<number, string>> = {
  [$_VIEWINDEX0]: SaveDataUtil.$_XSTH_SIGN0,
  [$_VIEWINDEX1]: SaveDataUtil.$_XSTH_SIGN1,
  [$_VIEWINDEX2]: SaveDataUtil.$_XSTH_SIGN2,
};

type Counts = ReadonlyMap<number, number>;

/** Packs that are available for some days, for money or for diamonds. */
export class XsthModel extends BaseModel_T {
  /** Purchase counts of the packs for real money, by id. */
  declare $_buyInfoArr: Counts;
  /** Purchase counts of diamond packs by id. */
  declare $_buyInfoArr1: Counts;

  override f_init(): void {
    this.$_buyInfoArr = new Map();
    this.$_buyInfoArr1 = new Map();
  }
  /** Requests the purchase counts again, because the server can reset them at midnight. */
  override f_newDay(): void {
    controls.$_xsth.f_xsthInfo();
    controls.$_xsth.f_xsthInfo1();
  }
  f_setbuyInfoArr(counts: Counts): void {
    this.$_buyInfoArr = counts;
    models.red.f_follow(this);
    this.raise(XsthEvent.$_INFO);
  }
  f_setbuyInfoArr1(counts: Counts): void {
    this.$_buyInfoArr1 = counts;
    models.red.f_follow(this);
    this.raise(XsthEvent.$_INFO1);
  }

  /** Returns the packs of a group, diamond packs first. */
  f_getInfo(group: number): XsthBase[] {
    const { cvo } = GameManager;
    return [...cvo.f_getzsXsth().f_getInfo(group), ...cvo.f_getXSTH().f_getInfo(group)];
  }
  /** Returns the packs of a group that this server sells. */
  f_selectExtraArr(group: number): XsthBase[] {
    return this.f_getInfo(group).filter((row) => !hasServerVariants(row) || !!windowOf(row));
  }
  /** The groups of packs that are on sale now. */
  get f_runs(): Run[] {
    const { cvo } = GameManager;
    const groups = new Set([...cvo.f_getzsXsth().f_getallInfo().keys(), ...cvo.f_getXSTH().f_getallInfo().keys()]);
    return [...groups]
      .sort((a, b) => a - b)
      .flatMap((id) => {
        const rows = this.f_getInfo(id);
        // The first pack determines the schedule of the group. If that pack has one variant for older servers and one
        // for newer servers, the variant for this server counts.
        const [first] = rows;
        const [running] = runningRows(hasServerVariants(first) ? rows.filter(hasServerVariants) : [first]);
        if (!running) return [];
        const [, [begin, end]] = running;
        return [{ id, at: first.$_viewIndex, begin, end }];
      });
  }
  f_isOpen(group: number): boolean {
    return this.f_runs.some(({ id }) => id === group);
  }

  /** Returns how often the pack can still be bought. */
  f_getRest(row: XsthBase): number {
    const counts = isForDiamonds(row) ? this.$_buyInfoArr1 : this.$_buyInfoArr;
    return Math.max(0, row.$_limit - (counts.get(row.id) ?? 0));
  }

  /** Call when the player opens the page of a group. */
  f_see(group: number): void {
    const key = SEEN_KEYS[this.f_runs.find(({ id }) => id === group)?.at ?? 0];
    if (!key) return;
    seeToday(key);
    models.red.f_follow(this);
  }
  /** True if a diamond pack can be bought or the player has not opened the page today. */
  private isRed(viewIndex: number): boolean {
    const run = this.f_runs.find(({ at }) => at === viewIndex);
    if (!run?.id) return false;
    const packs = this.f_selectExtraArr(run.id).filter(isForDiamonds);
    return !isSeenToday(SEEN_KEYS[viewIndex]) || packs.some((pack) => this.f_getRest(pack) > 0);
  }
  override get reds(): Reds {
    return {
      [RedId.OFFERS]: () => this.isRed($_VIEWINDEX0),
      [RedId.OFFERS_2]: () => this.isRed($_VIEWINDEX1),
      [RedId.OFFERS_3]: () => this.isRed($_VIEWINDEX2),
    };
  }
}
