import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ChangeDetector } from '../../../../framework/ui/widgets/parts/ChangeDetector';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { ActivityEvent } from '../../../framework/ActivityConst';
import { zmfl1Skin } from '../skins';
import { type Bag, type BagState, HALF_DAY, type WeekendRewardModel } from '../WeekendRewardModel';

const SECOND = 1000;
/** Effects of the three bags of rewards. A bag has its effect until it is claimed or expired. */
const EFFECTS = ['zmfl_saturday', 'zmfl_sunday', 'zmfl_monday'] as const;
/** Marks on claimed and expired bags, with their position. */
const marks: Partial<Record<BagState, readonly [source: string, x: number, y: number]>> = {
  claimed: ['comN1_tag_yilingqu_png', 27, 526],
  past: ['comN1_tag_yiguoqi_png', 22, 522],
};
/** Texts that tell the player why he cannot claim a bag. */
const refusals: Partial<Record<BagState, string>> = {
  future: 'weekendRewardIV1',
  past: 'weekendRewardIV2',
  claimed: 'weekendRewardIV4',
};

/** Shows three bags of rewards, one for each day from Saturday to Monday. */
export class WeekendRewardView extends skinned(EUIView_T, zmfl1Skin) {
  private readonly states = new ChangeDetector();

  private get model(): WeekendRewardModel {
    return models.f_getWeekendReward();
  }
  /** The parts of each bag. */
  private get columns() {
    return [
      [this.$_bag1, this.$_eff1, this.$_state1, this.$_scroller1],
      [this.$_bag2, this.$_eff2, this.$_state2, this.$_scroller2],
      [this.$_bag3, this.$_eff3, this.$_state3, this.$_scroller3],
    ] as const;
  }
  override f_configUI(): void {
    super.f_configUI();
    for (const [i, area] of [this.$_touch1, this.$_touch2, this.$_touch3].entries()) {
      const [bag, , mark] = this.columns[i];
      this.button(() => this.f_onBag(i), area, bag, mark);
    }
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [ActivityEvent.$_WEEKEND_REWARD_UPDATE], this.f_drawData);
    // The state of a bag changes with the time, for example at midnight.
    this.every(SECOND, this.f_drawData);
  }

  f_drawData(): void {
    const { bags } = this.model;
    const states = bags.map((bag) => [bag.id, bag.$_startTime, bag.$_endTime, this.model.f_getState(bag)]);
    if (!this.states.hasChanged(states)) return;
    const [first] = bags;
    if (first) {
      const days = [first.$_startTime + HALF_DAY, first.$_endTime - HALF_DAY].flatMap(dateOf);
      this.$_date.html = word('weekendRewardIV3', ...days);
    }
    for (const [i, parts] of this.columns.entries()) {
      for (const part of parts) part.visible = i in bags;
      if (i in bags) this.drawBag(i, bags[i]);
    }
  }
  private drawBag(i: number, bag: Bag): void {
    const [back, light, mark, gains] = this.columns[i];
    const state = this.model.f_getState(bag);
    const [source, x, y] = marks[state] ?? [];
    light.effect = source ? '' : EFFECTS[i];
    back.alpha = source ? 1 : 0;
    mark.visible = !!source;
    if (source) Object.assign(mark, { source, x: back.x + (x ?? 0), y });
    gains.items = bag.cvo.$_reward;
    gains.effects = bag.cvo.$_rewardEff;
  }
  private f_onBag(i: number): void {
    const bag = this.model.bags.at(i);
    if (!bag) return;
    const refusal = refusals[this.model.f_getState(bag)];
    if (refusal) FloatMsg.f_show(word(refusal));
    else controls.$_activity.f_getWeekendReward(bag.id);
  }
}

function dateOf(seconds: number): [year: number, month: number, day: number] {
  const date = new Date(seconds * 1000);
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()];
}
