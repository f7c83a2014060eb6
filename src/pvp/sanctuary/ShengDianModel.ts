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

/** Sanctuaries are held by whoever has last beaten their bosses; the better ones ask for a better rank in the arena. */
export class ShengDianModel extends BaseModel_T {
  // By sanctuary

  /** The names of the holders, empty where there is none. */
  declare $_playerList: ReadonlyMap<number, string>;
  /** By how many steps the boss has grown. */
  declare $_bossTimesData: Map<number, number>;
  /** From when on it can be fought for again, in server seconds. */
  declare $_openTimeData: ReadonlyMap<number, number>;

  /** Of the sanctuary that was asked for last. */
  declare $_recList: RecItemInfo[];
  /** Of the sanctuary that the player holds, 0 for none. */
  declare $_myLevel: number;
  /** Before this server second he may not fight. */
  declare $_endTime: number;
  /** Somebody has taken his sanctuary since he is here. */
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

  /** Who holds none is told that he could. */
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
  /** Seconds until it can be fought for; 0 or less when it can. */
  f_getLeftTime(id: number): number {
    const end = this.$_openTimeData.get(id);
    return end ? end - serverSeconds() : 0;
  }
  /** How much more HP and attack a boss has whom the player lets grow by so many steps more: 0.15 for 15 %. */
  growthOf(id: number, steps: number): number {
    const table = GameManager.cvo.f_getShengDianDef();
    const all = Math.min(this.f_getBossTimes(id) + steps, table.f_getValue(ShengDianLabel.MOST_STEPS));
    return (all * table.f_getValue(ShengDianLabel.GROWTH)) / 10_000;
  }

  /** Who has no rank in the arena may fight for none. */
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
  /** He could hold one, and does not. */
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
