import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { tables } from '../../core/registry/tables';
import { ViewId } from '../../core/ViewId';
import { Ease, Tween } from '../../engine';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import { modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';
import type { BattleCardItem } from '../units/BattleCardItem';
import { showScores } from './scores';

type Teams = readonly (readonly BattleCardItem[])[];
export interface TeamFight {
  /** Milliseconds for each bout. */
  readonly $_fightTime: number;
  readonly $_sceneId: number;
  /** By bout; an empty list is the player's own line-up. */
  readonly $_selfCard: Teams;
  readonly $_enemyCard: Teams;
  /** What the player's team had when it began. */
  readonly $_teamScore: number;
  readonly $_ownScore: number;
}

const SLIDE = 500;
const SCORES = 525;

const tierOf = ({ $_teamScore }: TeamFight) =>
  tables.has('f_getTopTeamPhase') ? GameManager.cvo.f_getTopTeamPhase().f_getInfoByScore($_teamScore) : undefined;

/** The members of both sides come in from the sides of the screen. */
function slideIn(Members: (new () => EUIView_T) | undefined, from: number, x: number): EUIView_T[] {
  if (!Members) return [];
  const members = new Members();
  members.f_move(from, -200);
  Tween.get(members).to({ x }, SLIDE, Ease.quadOut);
  return [members];
}

export const enterTeamFight = modes.bring(SceneType.$_TOP_TEAM, {
  plan: (fight: TeamFight) => ({
    ...{ scene: fight.$_sceneId, own: fight.$_selfCard, enemies: fight.$_enemyCard },
    ...{ time: fight.$_fightTime, isContest: true },
  }),
  buttons: { replay: false, damage: false },
  report({ isWin }) {
    const control = controls.find('$_topTeam');
    control?.f_sendResult(isWin);
    return !!control;
  },
  gains: ({ data, isWin }) => (isWin ? tierOf(data)?.$_challAward : tierOf(data)?.$_challFailAward),
  draw(screen, { data, isWin }) {
    const change = (isWin ? tierOf(data)?.$_winScore : tierOf(data)?.$_failScore) ?? 0;
    const $_nickName = models.$_role?.f_showNickName ?? '';
    const { $_ownScore: $_lastScore } = data;
    if (models.has('f_getTopTeam')) {
      showScores(screen, [{ $_nickName, $_lastScore, $_curScore: $_lastScore + change }], SCORES);
    }
  },
  hud: () => [
    ...slideIn(parts.find('TopTeamBattleSelfItem'), -268, 0),
    ...slideIn(parts.find('TopTeamBattleEnemyItem'), 720, 452),
  ],
  loss: 'result',
  back: ViewId.TOP_TEAM,
});

declare module '../../core/registry/known' {
  interface UpcomingControls {
    $_topTeam: BaseControl_T & { f_sendResult(isWin: boolean): void };
  }
}
