import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { RedId } from '../../home/red/RedId';
import { ArenaEvent } from '../arena/ArenaConst';
import type { BossPanelInfo, RecItemInfo } from './records';
import { EASIEST, ShengDianEvent, ShengDianLabel } from './ShengDianConst';
import type { ShengDianCvo } from './tables';

const CHECK = 1;

/** State of the sanctuaries. The last player who has beaten a sanctuary's boss holds it. */
export class ShengDianModel extends BaseModel_T {
  // By sanctuary id

  /** Names of the holders; empty for a free sanctuary. */
  declare $_playerList: ReadonlyMap<number, string>;
  /** Levels by which the boss has grown. */
  declare $_bossTimesData: Map<number, number>;
  /** Time from which the sanctuary can be fought for again, in server seconds. */
  declare $_openTimeData: ReadonlyMap<number, number>;

  /** Past fights of the sanctuary that was requested last. */
  declare $_recList: RecItemInfo[];
  /** Level of the sanctuary that the player holds; 0 if he holds none. */
  declare $_myLevel: number;
  /** Time from which the player can fight again, in server seconds. */
  declare $_endTime: number;
  /** True if another player has taken the player's sanctuary since his login. */
  declare $_ISBEIQIANG: boolean;

  override f_init(): void {
    this.$_playerList = new Map();
    this.$_bossTimesData = new Map();
    this.$_openTimeData = new Map();
    this.$_recList = [];
    this.$_myLevel = 0;
    this.$_endTime = 0;
    this.$_ISBEIQIANG = false;
  }
  override f_afterLogin(): void {
    EventFunManager.f_addFun(models.f_getArena(), ArenaEvent.$_ROLE_INFO2, this.f_invalidCheckRed, this);
    this.f_invalidCheckRed();
  }

  /** Requests the holders, because the red dot of players who hold no sanctuary depends on them. */
  override f_ask(): void {
    if (GameManager.$_module.f_isOpen(ViewId.SANCTUARY)) controls.$_shengDian.f_sendOpenPanel();
  }

  f_updatePlayerList(holders: ReadonlyMap<number, string>): void {
    this.$_playerList = holders;
    this.f_invalidCheckRed();
    this.raise(ShengDianEvent.$_SHENGDIAN_PANEL);
  }
  f_updateBattlePanel(panel: BossPanelInfo): void {
    this.$_bossTimesData.set(panel.id, panel.$_times);
    this.raise(ShengDianEvent.$_SHENGDIAN_BATTLE_P, panel);
  }
  f_recReturn(fights: RecItemInfo[]): void {
    this.$_recList = fights;
    this.raise(ShengDianEvent.$_SHENGDIAN_FIGHT_REC);
  }
  f_cdUpdate(times: ReadonlyMap<number, number>): void {
    this.$_openTimeData = times;
    this.raise(ShengDianEvent.$_SHENGDIAN_CD);
  }
  f_loseTitle(own: Pick<this, '$_myLevel' | '$_endTime'>): void {
    Object.assign(this, own, { $_ISBEIQIANG: true });
    this.f_invalidCheckRed();
    this.raise(ShengDianEvent.$_SHENGDIAN_LOST_TITLE);
  }

  f_getBossTimes(id: number): number {
    return this.$_bossTimesData.get(id) ?? 0;
  }
  /** Seconds until the sanctuary can be fought for again; 0 or less if it can be now. */
  f_getLeftTime(id: number): number {
    const end = this.$_openTimeData.get(id);
    return end ? end - serverSeconds() : 0;
  }
  /** Additional HP and attack of a boss if the player adds this many levels, as a fraction: 0.15 is 15%. */
  growthOf(id: number, steps: number): number {
    const table = GameManager.cvo.f_getShengDianDef();
    const all = Math.min(this.f_getBossTimes(id) + steps, table.f_getValue(ShengDianLabel.MAX_STEPS));
    return (all * table.f_getValue(ShengDianLabel.GROWTH)) / 10_000;
  }

  /**
   * Returns true if the player's arena rank is high enough for this sanctuary. Without a rank, he cannot fight for any.
   */
  hasRankFor(row: ShengDianCvo | undefined): boolean {
    const { $_rank } = models.f_getArena();
    return !!row && $_rank > 0 && $_rank <= row.$_enterRank;
  }

  // Red dots

  f_invalidCheckRed(): void {
    this.f_invalidate(CHECK);
  }
  override get reds(): Reds {
    return {
      [RedId.SANCTUARY]: () => this.f_isShowShengDianRed(),
      [RedId.SANCTUARY_TIP]: () => this.f_ShowShengDianTip(),
    };
  }
  f_isShowShengDianRed(): boolean {
    if (this.$_ISBEIQIANG) return true;
    const easiest = GameManager.cvo.f_getShengDian().f_getCvo(EASIEST);
    return this.hasRankFor(easiest) && GameManager.$_module.f_isOpen(ViewId.SANCTUARY);
  }
  /** True if the player can fight for a sanctuary and holds none. */
  f_ShowShengDianBattleTip(): boolean {
    const name = models.$_role?.f_showNickName;
    return !(name && [...this.$_playerList.values()].includes(name)) && this.f_isShowShengDianRed();
  }
  f_ShowShengDianBeiQiangTip(): boolean {
    return this.$_ISBEIQIANG;
  }
  f_ShowShengDianTip(): boolean {
    return this.f_ShowShengDianBattleTip() || this.f_ShowShengDianBeiQiangTip();
  }
}
