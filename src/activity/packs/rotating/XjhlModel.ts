import { GameConst } from '../../../core/config/GameConst';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import type { Run } from '../../framework/activities';
import { runningRows } from '../../framework/running';
import { isSeenSince, isSeenToday, seeNow, seeToday } from '../../framework/seen';
import type { XjhlCVO } from './tables';
import { Xjhlevent } from './XjhlConst';

const { $_LOOP, $_SERVER_TIME } = GameConst;
const isScheduledInRounds = (row: XjhlCVO) => row.$_timeType === $_LOOP;

/** Holds the two packs that are for sale. Others replace them on a schedule. */
export class XjhlModel extends BaseModel_T {
  /** Ids of the packs that the player has bought. */
  declare $_rechargeArr: readonly number[];
  /** True from the login until the player opens the screen. The icon is only animated while this is true. */
  declare private $_isAni: boolean;

  override f_init(): void {
    this.$_rechargeArr = [];
    this.$_isAni = true;
  }
  override f_newDay(): void {
    this.change();
  }
  f_setrechargeArr(ids: readonly number[]): void {
    this.$_rechargeArr = ids;
    this.change();
    models.red.f_follow(this);
  }
  private change(): void {
    this.updateReds();
    this.raise(Xjhlevent.$_ISRECHARGE);
  }

  /**
   * The first pack of the group on sale, with the start and end of the sale. The first pack has the schedule of the
   * whole group. Groups that are not scheduled in rounds take precedence.
   */
  private get current() {
    const groups = [...GameManager.cvo.f_getXJHL().f_getallInfo()].sort(([a], [b]) => a - b);
    const onSale = runningRows(groups.map(([, [first]]) => first));
    return onSale.find(([row]) => !isScheduledInRounds(row)) ?? onSale[0];
  }
  /** The two packs on sale, with their end if there is one. */
  get f_packs(): { rows: readonly XjhlCVO[]; end?: number } {
    const [first, [, end]] = this.current ?? [undefined, [0]];
    return { rows: first ? GameManager.cvo.f_getXJHL().f_getInfo(first.$_onlyid) : [], end };
  }
  /** True if the player has bought the pack. */
  f_checkBuy({ id }: XjhlCVO): boolean {
    return this.$_rechargeArr.includes(id);
  }
  /** Empty if no packs are on sale or the player has bought both. */
  get f_runs(): Run[] {
    const { rows, end } = this.f_packs;
    if (rows.every((row) => this.f_checkBuy(row))) return [];
    return [{ id: rows[0].$_onlyid, end, picture: `${rows[0].$_mainicon}_png` }];
  }

  get ani(): boolean {
    return this.$_isAni && this.f_runs.length > 0;
  }
  /** Call when the player opens the screen. */
  f_see(): void {
    this.$_isAni = false;
    models.red.f_setAni(RedId.ROTATING_PACKS, false);
    seeToday(SaveDataUtil.$_XJHL_SIGN);
    seeNow(SaveDataUtil.$_XJHL_NEW_SIGN);
    models.red.f_follow(this);
  }
  /**
   * True if the icon marks the packs as new. Packs with a first and a last server day are new until the player opens
   * the screen during their sale. All other packs are new until he opens the screen for the first time.
   */
  private get isNew(): boolean {
    if (!this.current) return false;
    const [{ $_timeType }, [begin, end]] = this.current;
    return !isSeenSince(SaveDataUtil.$_XJHL_NEW_SIGN, $_timeType === $_SERVER_TIME && end ? begin : 0);
  }
  override get reds(): Reds {
    return {
      [RedId.ROTATING_PACKS]: () => this.ani && !isSeenToday(SaveDataUtil.$_XJHL_SIGN),
      [RedId.ROTATING_PACKS_NEW]: () => this.isNew,
    };
  }
}
