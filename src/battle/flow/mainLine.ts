import { GameManager } from '../../core/GameManager';
import { goTo, open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { BattleEvent } from '../engine/BattleEvent';
import type { GameOverWin } from '../results/GameOverWin';
import type { CheckPointData } from './BattlePlanModel';
import { createEnemy, ownLineUp } from './combatants';
import { lastScriptedBattle } from './DungeonConst';
import { type BattleMode, type End, modes } from './modes';
import { SceneType } from './SceneType';

/** Label of the button that leads to the goals, where the player gets more goal stars. */
const GO_TO_GOALS_LABEL = 'label_btn_qianwang4_png';

const battle = () => models.f_getBattle();

/** Returns true if the next checkpoint requires more goal stars than the player has. */
const lacksStars = ({ $_nextID }: CheckPointData): boolean =>
  (GameManager.cvo.f_getCheckPoint().f_getCVO($_nextID)?.$_ling ?? 0) > models.f_getAimTask().f_lingLv;

function showIdleMap(): void {
  Manager_T.$_view.f_hideAll();
  controls.map.f_showOnHook(true);
}
/** Returns false if it has opened the goals instead, because the player lacks goal stars. */
function startNextBoss(row: CheckPointData): boolean {
  if (lacksStars(row)) {
    showIdleMap();
    goTo(ViewId.AIM_TASK);
    return false;
  }
  // This begins the next boss battle, or tells the player that his level or power is too low for it.
  controls.$_dungeon.f_winClickHandler(SceneType.$_CHECKPOINT);
  battle().raise(BattleEvent.$_BATTLE_AFTER_GAME_OVER);
  return true;
}

function drawResult(screen: GameOverWin, { data }: End<CheckPointData>): void {
  screen.f_showExp();
  if (!screen.$__btnNext.f_visible || !data || !lacksStars(data)) return;
  screen.f_label(GO_TO_GOALS_LABEL, screen.$__btnNextBack, screen.$__btnNextLabel);
  FloatMsg.f_show(word('aimTaskIV5', models.f_getAimTask().f_lingLv));
}

/** Rules that the boss battles and the scripted battles of the checkpoints share. */
const shared = {
  report: ({ isWin }) => controls.$_battle.f_tellMainDun(isWin),
  gains: ({ data }) => data?.$_gains,
  next: ({ data }) => !!data?.$_canNextFight && !!models.$_role?.$_nextBattleCheckPoint && (() => startNextBoss(data)),
  draw: drawResult,
  leave(isWin) {
    showIdleMap();
    if (isWin) battle().raise(BattleEvent.$_BATTLE_AFTER_GAME_OVER);
  },
  back: ViewId.IDLE_SCENE,
} satisfies Partial<BattleMode<CheckPointData>>;

modes.register(SceneType.$_CHECKPOINT, {
  ...shared,
  plan: (row: CheckPointData) => ({
    scene: row.$_sceneID,
    // Only the main line shows the player's pet.
    own: [...ownLineUp(), createEnemy(models.f_getPetDress().f_nowDressModelId)],
    enemies: row.$_bossIDs,
    time: row.$_challengeTime,
  }),
  buttons: { auto: true, skip: (row) => row.$_canSkip, exit: (row) => row.$_canExit },
  auto: () => (models.$_role?.$_curBattleCheckPoint ?? 0) > lastScriptedBattle(),
  countDown: 10,
  warnsOfLastWave: true,
  introduce: (row) => (row.$_infoShow && row.$_bossIDs.length > 1 ? open(ViewId.CHECK_POINT_BOSS, row) : undefined),
  again() {
    controls.$_battle.f_reBattleCheckPointBoss();
    battle().raise(BattleEvent.$_BATTLE_AFTER_GAME_OVER);
  },
});

/** The scripted battles of the first checkpoints. The script creates all combatants. */
export const guideMode = {
  ...shared,
  isScripted: true,
  next: undefined,
  plan: (_row: CheckPointData) => ({ scene: 0, enemies: [] }),
  // The first battle has no buttons.
  buttons: {
    auto: () => battle().$_guideBattleId !== 1,
    rate: false,
    skip: false,
    replay: false,
    damage: false,
  },
} satisfies BattleMode<CheckPointData>;
