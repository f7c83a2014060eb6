import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { f_dilao } from '../battle';
import { STAGES } from '../CrawlConst';
import { DiLaoDiffSkin } from '../skins';

const EASY = 0;
const HARD = 1;
const model = () => models.f_getDungeon();

/**
 * Lets the player choose between the easy and the hard version of the next 16 stages. Opens after the first 16 stages
 * of a run, when the player starts the next fight.
 */
export class DiLaoDiffView extends skinned(ScreenView, DiLaoDiffSkin) {
  /** The stage whose fight starts after the choice. */
  private stageId = 0;
  private choice: typeof EASY | typeof HARD = HARD;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.start, this.$_go);
    this.choose(HARD);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_easy, EventType.TOUCH_TAP, () => this.choose(EASY));
    this.f_addE(this.$_hard, EventType.TOUCH_TAP, () => this.choose(HARD));
  }
  override f_show(stage?: number): void {
    super.f_show();
    if (stage) this.stageId = stage;
  }
  override f_getBackData(): unknown[] {
    return [this.stageId];
  }
  private choose(choice: typeof EASY | typeof HARD): void {
    this.choice = choice;
    this.$_easy.source = choice === EASY ? 'qxdl_di03_png' : 'qxdl_di04_png';
    this.$_hard.source = choice === HARD ? 'qxdl_di03_png' : 'qxdl_di04_png';
    // The hard version doubles the rewards of the last chest.
    const lastChest = GameManager.cvo.f_getDungeonDiLao().f_getCvo(model().f_qxdiff, STAGES);
    const gains = lastChest?.f_drops.map(({ gain }) => [gain.$_baseId, gain.num * (choice + 1)] as [number, number]);
    this.$_gains.items = gains;
  }
  private start(): void {
    const { stageId, choice } = this;
    controls.$_dungeon.f_qxdlDiyu(choice);
    model().f_setHard(false, choice === HARD);
    Manager_T.$_view.f_hideAll();
    f_dilao(stageId);
  }
}
