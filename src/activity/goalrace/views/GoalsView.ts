import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { Goal } from '../goals';
import { qmzm1Skin, qmzm2Skin } from '../skins';

/** Returns the address of a picture of the races. */
export const raceArt = (name: string) => GameManager.$_path.f_getQuanminzhaomupath(name, 'png');

/** Base class of the goals page of single-server and cross-server races. */
export abstract class GoalsView extends skinned(EUIView_T, qmzm1Skin) {
  declare private list: Rows<Goal>;

  protected abstract get goals(): Goal[];
  protected abstract get end(): number;
  /** Name of the banner picture. */
  protected abstract get banner(): string;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, this.rowClass);
    for (const part of [this.$_tips, ...this.rankParts]) part.visible = false;
    this.$_banner.x = 15;
    this.$_banner.y = 33;
    this.$_leftTime.whenOver = () => this.drawLater(this.f_drawData);
    this.f_drawData();
  }
  protected get rowClass(): typeof GoalRow {
    return GoalRow;
  }
  /** The button that opens the ranking, with its text and effect. */
  protected get rankParts() {
    return [this.$_rankBtn, this.$_ranktext, this.$_rankEff];
  }
  f_drawData(): void {
    // The banner is empty when no goals are left. The hub will remove the page in a moment.
    if (this.banner) this.$_banner.url = raceArt(this.banner);
    this.$_leftTime.end = this.end;
    this.list.show(this.goals);
  }
}

/** A goal with its reward. */
export class GoalRow extends skinned(ScrollerItem2<Goal>, qmzm2Skin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(this.f_onClick, this.$_claim);
  }
  override f_drawData({ text, progress, target, gains, effects, state }: Goal): void {
    this.$_configLabel.html = text;
    this.$_progressLabel.text = `(${progress}/${target})`;
    this.$_gains.items = gains;
    this.$_gains.effects = effects;
    this.$_claim.state = state;
  }
  private f_onClick(): void {
    if (this.$_claim.state === 'ready') this.$_data?.claim();
    else this.$_data?.go();
  }
}
