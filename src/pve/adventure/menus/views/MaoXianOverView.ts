import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { Effects } from '../../../../core/resources/Effects';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import type { ItemEntry } from '../../../../items/icons/BaseDiamond';
import { GainInfoDiamond } from '../../../../items/icons/EUIGainDiamond';
import { MaoXianConst } from '../../MaoXianConst';
import type { MaoXianFinishData } from '../../records';
import { mxwf019Skin } from '../skins';

/** Width of the progress bar in pixels. */
const BAR_WIDTH = 250;
const COLUMNS = 5;
/** Distance between the rewards: the size of an icon and a gap of 15 pixels. */
const STEP = { x: 113, y: 118 };
/** x position of the caption beside the number of victories. */
const COUNT_X = 228;
/** The duration of a timed mission replaces caption and number. It is a longer text, so it begins further left. */
const TIME_SHIFT = 30;
/** Duration of a mission that has no time limit. */
const NO_TIME_LIMIT = -1;
/** Number of missions in an adventure level. */
const MISSIONS_PER_LEVEL = 5;
/** Position of the animation "adventure level up". */
const LEVEL_UP = { x: 115, y: 150 };

/** Result and rewards of a mission. */
export class MaoXianOverView extends skinned(ScreenView, mxwf019Skin) {
  declare private result: MaoXianFinishData;
  declare private isLevelUp: boolean;
  declare private gains: Rows<ItemEntry>;

  override f_show(result: MaoXianFinishData): void {
    const isAnotherResult = !!this.result && result !== this.result;
    this.result = result;
    // The server sends the new level right after this result. Check the old level now, before the new one arrives.
    this.isLevelUp ||= this.completesLevel(result);
    super.f_show();
    if (isAnotherResult) this.drawResult(result);
  }
  override f_getBackData(): unknown[] {
    return [this.result];
  }
  /**
   * Returns whether to play the animation "adventure level up". The level also rises if less than 100% of the mission
   * is explored, but then the animation does not play.
   */
  private completesLevel({ $_missionId, $_progress }: MaoXianFinishData): boolean {
    const { $_level, exp } = models.f_getMaoXian();
    const neededExp = GameManager.cvo.f_getMaoXianLv().f_getCVO($_level)?.$_need ?? Number.POSITIVE_INFINITY;
    return $_missionId % MISSIONS_PER_LEVEL === 0 && $_progress >= 100 && exp >= neededExp;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.gains = rowsIn(this.$_scroller, GainInfoDiamond, { emptyText: 'adventureNothing' });
    this.gains.f_initialize(GainInfoDiamond, STEP.x, STEP.y, COLUMNS);
    this.drawResult(this.result);
    if (this.isLevelUp) this.own(new Effects(() => this.$_effects)).play('mxwf_kqxyg', LEVEL_UP);
  }
  private drawResult(result: MaoXianFinishData): void {
    const { $_isFinish, $_progress, $_leftEvent, $_battleCount, $_costTime } = result;
    const tags = [this.$_tag1Txt, this.$_tag2Txt, this.$_tag3Txt, this.$_tag4Txt, this.$_tag5Txt];
    for (const [i, tag] of tags.entries()) tag.text = word(`maoXianIV${79 + i}`);
    this.$_tar.text = word($_isFinish ? 'maoXianIV47' : 'maoXianIV48');
    this.$_bar.width = (BAR_WIDTH * $_progress) / 100;
    this.$_bar.visible = $_progress > 0;
    this.$_proLb.text = `${$_progress}%`;
    this.$_leftLb.text = `${$_leftEvent}`;
    const isTimed = $_costTime !== NO_TIME_LIMIT;
    this.$_cardLabel1.text = isTimed ? word('maoXianIV71', $_costTime) : word('maoXianIV95');
    this.$_cardLabel1.x = COUNT_X - (isTimed ? TIME_SHIFT : 0);
    this.$_battleLb.text = isTimed ? '' : `${$_battleCount}`;
    this.$_expLb.text = '';
    this.drawGains(result);
  }
  private drawGains({ $_getExp, $_itemInfoList }: MaoXianFinishData): void {
    const exp: ItemEntry[] = $_getExp > 0 ? [[MaoXianConst.$_ITEM_EXP, $_getExp]] : [];
    const items = $_itemInfoList.map(({ f_base_id, $_quantity }): ItemEntry => [f_base_id, $_quantity]);
    this.gains.show([...exp, ...items]);
  }
}
