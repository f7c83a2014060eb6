import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { ArenaEvent } from '../arena/ArenaConst';
import type { BossPanelInfo, RecItemInfo } from './records';
import { EASIEST, ShengDianEvent, ShengDianLabel } from './ShengDianConst';
import type { ShengDianCvo } from './tables';

/** State of the sanctuaries. */
export class ShengDianModel extends BaseModel_T {
  /** Names of the holders by sanctuary id; empty for a free sanctuary. */
  declare $_playerList: ReadonlyMap<number, string>;
  /** Number of steps by which each boss has been strengthened, by sanctuary id. */
  declare $_bossTimesData: Map<number, number>;
  /** Time from which players can fight for each sanctuary again, in server seconds, by sanctuary id. */
  declare $_openTimeData: ReadonlyMap<number, number>;
  /** The list of past victories that was requested last. It belongs to one sanctuary. */
  declare $_recList: RecItemInfo[];
  /** Level of the title that the player has through his sanctuary; 0 if he holds none. 1 is the highest. */
  declare $_myLevel: number;
  /** Time from which the player can fight again, in server seconds. */
  declare $_endTime: number;
  /** True after another player has taken the player's sanctuary, until the player logs out. */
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
    this.redsDependOn(models.f_getArena(), [ArenaEvent.$_ROLE_INFO2]);
    this.updateReds();
  }

  f_updatePlayerList(holders: ReadonlyMap<number, string>): void {
    this.$_playerList = holders;
    this.updateReds();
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
  f_loseTitle(state: Pick<this, '$_myLevel' | '$_endTime'>): void {
    Object.assign(this, state, { $_ISBEIQIANG: true });
    // Updates the red dots at once.
    this.f_repaint();
    this.raise(ShengDianEvent.$_SHENGDIAN_LOST_TITLE);
  }

  /** Number of steps by which the boss of a sanctuary has been strengthened. */
  f_getBossTimes(id: number): number {
    return this.$_bossTimesData.get(id) ?? 0;
  }
  /** Seconds until players can fight for the sanctuary again; 0 or less if they already can. */
  f_getLeftTime(id: number): number {
    const end = this.$_openTimeData.get(id);
    return end ? end - serverSeconds() : 0;
  }
  /** Increase of a boss's HP and attack after `steps` further steps, as a ratio: 0.15 is 15%. */
  growthOf(id: number, steps: number): number {
    const table = GameManager.cvo.f_getShengDianDef();
    const totalSteps = Math.min(this.f_getBossTimes(id) + steps, table.f_getValue(ShengDianLabel.MAX_STEPS));
    return (totalSteps * table.f_getValue(ShengDianLabel.GROWTH)) / FULL_RATE;
  }

  /** True if the player's arena rank is high enough for a sanctuary. Without a rank, he cannot fight for any. */
  hasRankFor(row: ShengDianCvo | undefined): boolean {
    const { $_rank } = models.f_getArena();
    return !!row && $_rank > 0 && $_rank <= row.$_enterRank;
  }

  // Red dots

  f_invalidCheckRed(): void {
    this.updateReds();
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
  /** True if the player holds no sanctuary, and has either lost one or reached the arena rank to fight for one. */
  f_ShowShengDianBattleTip(): boolean {
    const name = models.$_role?.f_showNickName;
    return !(name && [...this.$_playerList.values()].includes(name)) && this.f_isShowShengDianRed();
  }
  /** True if another player has taken the player's sanctuary. */
  f_ShowShengDianBeiQiangTip(): boolean {
    return this.$_ISBEIQIANG;
  }
  f_ShowShengDianTip(): boolean {
    return this.f_ShowShengDianBattleTip() || this.f_ShowShengDianBeiQiangTip();
  }
}
