import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { GScienceEvent, TYPES } from './GScienceConst';
import { GScienceInfo } from './records';

const table = () => GameManager.cvo.f_getGScience();

/** Technologies that the player develops in his guild. */
export class GScienceModel extends BaseModel_T {
  declare $_data: Map<number, GScienceInfo>;
  /** Ids of technologies that can be improved now. */
  declare $_redMap: Map<number, true>;
  /** Types that contain a technology that can be improved now. */
  declare private redTabs: Set<number>;
  /** Ids of the technologies whose rows drop in when the screen opens. The first id is that of the top row. */
  declare $_listIds: readonly number[];
  /** Index in `$_listIds` of the row that drops in next. The lowest row drops in first. */
  declare $_nowAnimIdx: number;
  /** True just after the screen has opened. Rows that are drawn meanwhile stay hidden until they drop in. */
  declare $_firstIn: boolean;

  override f_init(): void {
    this.$_data = new Map();
    this.$_redMap = new Map();
    this.redTabs = new Set();
    this.$_listIds = [];
    this.$_nowAnimIdx = 0;
    this.$_firstIn = false;
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_DONATE]);
  }

  f_getLv(id: number): number {
    return this.$_data.get(id)?.lv ?? 0;
  }
  f_getPhase(id: number): number {
    return this.$_data.get(id)?.$_phase ?? 0;
  }
  /** Returns true if the player has unlocked the type. If not and `showReason` is true, he is told why. */
  f_isTabOpen(type: number, showReason = false): boolean {
    return table().$_typeCondData.f_get(type)?.$_conds[0]?.f_isSatisfy(undefined, showReason) ?? true;
  }

  // Data from the server

  f_initData(all: Map<number, GScienceInfo>): void {
    this.$_data = all;
    this.updateReds();
  }
  f_lvChange(id: number, lv: number): void {
    this.change(id, { lv }, GScienceEvent.$_UPGRADE);
  }
  f_tupoChange(id: number, $_phase: number): void {
    this.change(id, { $_phase }, GScienceEvent.$_TUPO);
  }
  private change(id: number, values: Partial<GScienceInfo>, event: string): void {
    this.$_data.set(id, Object.assign(this.$_data.get(id) ?? new GScienceInfo({ $_kejiId: id }), values));
    this.updateReds();
    this.raise(event, id);
  }

  // Red dots

  f_checkRed(): void {
    this.updateReds();
  }
  override f_draw(): void {
    super.f_draw();
    this.$_redMap = new Map();
    this.redTabs = new Set();
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_GSCIENCE)) return;
    for (const type of TYPES) {
      for (const id of table().f_getTypeIds(type)) {
        if (!table().f_getCVO(id)?.f_canRise(this.f_getLv(id), this.f_getPhase(id))) continue;
        this.$_redMap.set(id, true);
        if (this.f_isTabOpen(type)) this.redTabs.add(type);
      }
    }
    this.raise(GScienceEvent.$_RED);
  }
  f_isTabRed(type: number): boolean {
    return this.redTabs.has(type);
  }
  override get reds(): Reds {
    const canRise = () => this.redTabs.size > 0;
    return { [RedId.GUILD_TECHNOLOGY]: canRise, [RedId.GUILD_TECHNOLOGY_ENTRANCE]: canRise };
  }
}
