import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import type { BattleCardItem } from '../../battle/units/BattleCardItem';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Ease, Tween } from '../../engine';
import type { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { showScores } from '../crossladder/scores';
import type { TopTeamRole } from './records';
import { TopTeamBattleEnemyItem, TopTeamBattleSelfItem } from './views/TopTeamBattleItem';

type Teams = readonly (readonly BattleCardItem[])[];
export interface TopTeamBattleData {
  /** Time limit of each bout in milliseconds. */
  readonly $_fightTime: number;
  readonly $_sceneId: number;
  /** Heroes of the player's side, for each bout. An empty list stands for the player's own line-up. */
  readonly $_selfCard: Teams;
  /** Heroes of the enemies, for each bout. */
  readonly $_enemyCard: Teams;
  /**
   * The players to whom these heroes belong. Do not read them from the model, because its lists may change during the
   * fight.
   */
  readonly $_selfs: readonly TopTeamRole[];
  readonly $_enemys: readonly TopTeamRole[];
  /** Score of the team at the start of the fight. */
  readonly $_teamScore: number;
  /** Score of the player at the start of the fight. */
  readonly $_ownScore: number;
}

const SLIDE_MS = 500;
const SCORES_TOP = 525;

const tierOf = ({ $_teamScore }: TopTeamBattleData) =>
  GameManager.cvo.f_getTopTeamPhase().f_getInfoByScore($_teamScore);

/**
 * Slides the panel `members`, which shows the players of one side, onto the screen. Its x position changes from `from`
 * to `x`, in pixels.
 */
function slideIn(members: EUIView_T, from: number, x: number): EUIView_T {
  members.f_move(from, -200);
  Tween.get(members).to({ x }, SLIDE_MS, Ease.quadOut);
  return members;
}

export const f_topTeam = modes.register(SceneType.$_TOP_TEAM, {
  plan: (fight: TopTeamBattleData) => ({
    scene: fight.$_sceneId,
    own: fight.$_selfCard,
    enemies: fight.$_enemyCard,
    time: fight.$_fightTime,
    isContest: true,
  }),
  buttons: { replay: false, damage: false },
  report: ({ isWin }) => controls.$_topTeam.f_sendResult(isWin),
  gains: ({ data, isWin }) => (isWin ? tierOf(data)?.$_challAward : tierOf(data)?.$_challFailAward),
  draw(screen, { data, isWin, isCounted }) {
    if (!isCounted) return;
    const change = (isWin ? tierOf(data)?.$_winScore : tierOf(data)?.$_failScore) ?? 0;
    const $_nickName = models.$_role?.f_showNickName ?? '';
    const { $_ownScore: $_lastScore } = data;
    showScores(screen, [{ $_nickName, $_lastScore, $_curScore: $_lastScore + change }], SCORES_TOP);
  },
  hud: () => [slideIn(new TopTeamBattleSelfItem(), -268, 0), slideIn(new TopTeamBattleEnemyItem(), 720, 452)],
  defeatScreen: 'result',
  back: ViewId.TOP_TEAM,
});
