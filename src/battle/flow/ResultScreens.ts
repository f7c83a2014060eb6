import { HideConst } from '../../core/config/HideConst';
import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { BattleEvent } from '../engine/BattleEvent';
import type { BattleStories } from './BattleStories';
import { type Gains, modes, type ResultView } from './modes';
import { StoryType } from './stories';

const battle = () => models.f_getBattle();

/**
 * Returns true if the player only watches the battle on the screen: a fight between other players, or a past fight from
 * a list of reports.
 */
export const isWatched = (): boolean => battle().$_isHisReport || models.f_getRecord().$_isPlayOtherRecord;
/** Returns true for watched fights and for all replays. Their outcome is not sent to the server. */
export const isReplay = (): boolean => isWatched() || models.f_getRecord().f_isReplayRecord;

/** Shows the outcome of a battle: first the story that follows a victory, if there is one, then the result screen. */
export class ResultScreens {
  constructor(
    private readonly stories: BattleStories,
    private readonly gains: () => Gains,
  ) {}

  private get units() {
    return battle().f_battle?.f_objectList;
  }

  showVictory(isSkipped: boolean): void {
    battle().raise(BattleEvent.$_BATTLE_WIN);
    this.units?.f_clear();
    if (isSkipped) this.openVictory();
    else this.stories.showOrContinue(StoryType.$_BATTLE_BOSS_WIN, () => this.openVictory());
  }
  openVictory(): void {
    const { result } = modes.of(battle().$_curType);
    const view = Manager_T.$_view.f_show<ResultView>((!isReplay() && result) || ViewId.GAME_OVER_WIN);
    view?.f_setData(this.gains());
  }
  showDefeat(): void {
    // In watched fights and some modes, a defeat opens the same result screen as a victory.
    if (isWatched() || battle().f_fight.defeatScreen) {
      open(ViewId.GAME_OVER_WIN);
      return;
    }
    models.f_getGame().$_home?.f_switchVisible(HideConst.$_BATTLE);
    open(ViewId.GAME_OVER_FAIL);
    battle().raise(BattleEvent.$_BATTLE_FAIL);
    this.units?.f_clear();
  }
}
