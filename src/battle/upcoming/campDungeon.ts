import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import type { GainLossVO } from '../../core/config/GainLossVO';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import { modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';
import { timed } from './timed';

/** A chapter of a camp's dungeon. */
export interface CampChapter {
  readonly $_type: number;
  readonly $_hard: number;
  readonly $_scene: number;
  readonly f_monster1Ids: readonly number[];
  readonly f_monster2Ids: readonly number[];
  /** Seconds. */
  readonly $_challTime: number;
  readonly $_firstKill: readonly GainLossVO[];
}

export const enterCampDungeon = modes.bring(SceneType.$_CAMP_DUN, {
  plan: (row: CampChapter) => ({
    scene: row.$_scene,
    own: models.find('f_getCampDun')?.f_getSelfs(row.$_type),
    enemies: [row.f_monster1Ids, row.f_monster2Ids].filter((wave) => wave.length),
    time: 1000 * row.$_challTime,
  }),
  buttons: { skip: false },
  report({ data, damage }) {
    const cards = new Set([...data.f_monster1Ids, ...data.f_monster2Ids]);
    const score = [...cards].reduce((sum, card) => sum + damage(card), 0);
    controls.find('$_campDun')?.f_sendCP(data.$_type, data.$_hard, score);
    return false;
  },
  gains: ({ data }) => timed(data.$_firstKill, SjjlConst.$_ID_CAMPDUN),
  back: ViewId.CAMP_DUN_CHALL,
});

declare module '../../core/registry/known' {
  interface UpcomingControls {
    $_campDun: BaseControl_T & { f_sendCP(camp: number, difficulty: number, score: number): void };
  }
}
