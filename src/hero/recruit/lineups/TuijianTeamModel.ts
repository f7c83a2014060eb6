import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import { TuijianTeamEvent } from './TuijianTeamConst';
import type { TuijianTeamCVO } from './tables';

/**
 * Claimed rewards of the recommended line-ups. Each line-up offers one reward at a time, beginning with the one that
 * needs the fewest heroes. The number of heroes that a reward requires (1 to 4) is also its index.
 */
export class TuijianTeamModel extends BaseModel_T {
  /** Line-ups whose rewards have all been claimed. */
  declare $_lastAwardArr: readonly number[];
  /** Indexes of the claimed rewards of the other line-ups, by line-up. */
  declare $_detailAward: Map<number, number[]>;

  override f_init(): void {
    super.f_init();
    this.$_lastAwardArr = [];
    this.$_detailAward = new Map();
    this.redsDependOn(this, [TuijianTeamEvent.$_INFO_UPDATE]);
  }
  f_updateAward(finished: readonly number[], taken: ReadonlyMap<number, number[]>): void {
    this.$_lastAwardArr = finished;
    this.$_detailAward = new Map(taken);
    this.raise(TuijianTeamEvent.$_INFO_UPDATE);
  }
  f_addId(team: number, index: number): void {
    this.$_detailAward.set(team, [...(this.$_detailAward.get(team) ?? []), index]);
    this.raise(TuijianTeamEvent.$_INFO_UPDATE);
  }

  f_isTaken(team: number, index: number): boolean {
    return this.$_lastAwardArr.includes(team) || !!this.$_detailAward.get(team)?.includes(index);
  }
  /** Returns the index of the reward that the line-up offers now: the first unclaimed one, or the last one. */
  getCurShowIndex(team: number): number | undefined {
    const awards = GameManager.cvo.f_getTuijianTeam().f_getInfo(team)?.f_awardArr ?? [];
    const offered = [...awards.keys()].filter((index) => awards[index].length > 0);
    return offered.find((index) => !this.f_isTaken(team, index)) ?? offered.at(-1);
  }
  /** Whether the player can claim the reward that the line-up offers now. */
  f_singleRed(team: number): boolean {
    const index = this.getCurShowIndex(team);
    if (index === undefined || this.f_isTaken(team, index)) return false;
    const { f_hero } = models;
    const heroes = GameManager.cvo.f_getTuijianTeam().f_getInfo(team)?.f_heroes ?? [];
    return heroes.filter((card) => f_hero.f_isHaveHero(card)).length >= index;
  }

  private isAnyRed(teams: readonly TuijianTeamCVO[]): boolean {
    return teams.some(({ id }) => this.f_singleRed(id));
  }
  f_campRed(level: number, camp: number): boolean {
    return this.isAnyRed(GameManager.cvo.f_getTuijianTeam().f_getCampArr(level, camp));
  }
  f_levelRed(level: number): boolean {
    return this.isAnyRed(GameManager.cvo.f_getTuijianTeam().f_getLevelArr(level));
  }
  f_allRed(): boolean {
    return this.isAnyRed([...GameManager.cvo.f_getTuijianTeam().f_getAllInfo().values()]);
  }

  override get reds(): Reds {
    return { [RedId.LINE_UPS]: () => this.f_allRed() };
  }
}
