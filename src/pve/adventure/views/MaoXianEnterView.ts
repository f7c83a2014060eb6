import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GuideConst } from '../../../home/guide/GuideConst';
import { MaoXianEvent } from '../MaoXianConst';
import { maoXianEnterItemSkin, maoXianEnterSkin } from '../skins';
import type { MaoXianLvCVO, MaoXianMissionCVO } from '../tables';
import { mayEnter, sweep } from './entry';
import { MissionListView } from './MissionListView';

const { $_TYPE_MX_ENTER_BTN } = GuideConst;
/** Position of the enter button: below the sweep button, or alone. */
const BUTTON = { x: 438, width: 146, height: 50, below: 69, alone: 40 };
/**
 * The player can only sweep a mission if he owns `SWEEP_FACTOR` × `f_cost` × `$_page` (number of boards) units of
 * intelligence. The sweep itself only costs `f_cost`.
 */
const SWEEP_FACTOR = 19;

const model = () => models.f_getMaoXian();

/**
 * Compact mission list in which the player can choose the difficulty. The game uses `MaoXianEnterView1` instead. To
 * switch, register this class for `ViewId.MAO_XIAN_ENTER1`.
 */
export class MaoXianEnterView extends skinned(MissionListView, maoXianEnterSkin) {
  declare private list: Rows<MaoXianMissionCVO>;
  declare private difficulty: number;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, MaoXianEnterItem);
    this.difficulty = model().$_level;
    this.drawMissions();
    this.button(this.goBack, this.$_close);
    this.button(this.chooseDifficulty, this.$_difficulty);
    this.showGuide();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [MaoXianEvent.$_MXWF_EVENT_MAX], this.drawMissions);
  }
  /**
   * Closes the screen, even when the player taps outside. After such a tap, the view manager calls `f_hide(true)`, and
   * the base class would keep the screen open. So this method calls `super.f_hide()` without the argument.
   */
  override f_hide(): boolean {
    return super.f_hide();
  }
  protected override showRules(): void {
    AlertPanel.f_show(word('maoXianIV18'));
  }
  protected override drawLevelName(level: MaoXianLvCVO | undefined): void {
    const title = level?.des ?? '';
    this.$_title.text = word('maoXianIV69') + title;
    this.$_level.text = `${word('maoXianIV70')}${model().$_level}    ${title}`;
  }

  private get missions(): readonly MaoXianMissionCVO[] {
    return GameManager.cvo.f_getMaoXianMission().f_getMissions(this.difficulty);
  }
  private drawMissions(): void {
    this.$_chosen.text = `${word('maoXianIV67')}${this.difficulty}`;
    this.list.show(this.missions);
  }
  private chooseDifficulty(): void {
    const view = open(ViewId.MAO_XIAN_DIFF_SELECT);
    view?.f_setCallBack(this.onDifficulty, this);
  }
  private onDifficulty(_line: string, difficulty: number): void {
    const power = GameManager.cvo.f_getMaoXianMission().f_getDiffCombat(difficulty);
    if ((models.$_role?.f_fight ?? 0) < power) {
      FloatMsg.f_show(word('maoXianIV13'));
      return;
    }
    this.difficulty = difficulty;
    this.drawMissions();
  }

  /** Enters the mission immediately, with the heroes of the line-up. */
  static f_afterItemClick(mission: MaoXianMissionCVO): void {
    if (mayEnter(mission, mission.f_cost)) controls.$_maoXian.f_sendEnter(mission.id, 0);
    models.f_getGuide().f_continueGuide($_TYPE_MX_ENTER_BTN);
  }
  /** Shows a new player the enter button of the first mission. */
  private showGuide(): void {
    const guide = models.f_getGuide();
    if (!guide.f_toCheckShowGuide($_TYPE_MX_ENTER_BTN)) return;
    const [first] = this.missions;
    if (!first) {
      guide.f_continueGuide($_TYPE_MX_ENTER_BTN);
      return;
    }
    this.$_scroller.scrollPolicyV = 'off';
    const y = model().f_isFinished(first.id) ? BUTTON.below : BUTTON.alone;
    guide.pointAt(this, this.$_scroller, () => MaoXianEnterView.f_afterItemClick(first), { ...BUTTON, y });
  }
}

/** A mission in the list. */
export class MaoXianEnterItem extends skinned(ScrollerItem2<MaoXianMissionCVO>, maoXianEnterItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(() => this.$_data && MaoXianEnterView.f_afterItemClick(this.$_data), this.$_enter);
    this.button(this.onSweep, this.$_sweep);
  }
  override f_drawData(mission: MaoXianMissionCVO): void {
    const isFinished = model().f_isFinished(mission.id);
    this.$_icon.item = mission.$_show;
    this.$_name.text = mission.$_name;
    this.$_cost.text = `${mission.f_cost}`;
    for (const part of [this.$_done, this.$_sweep]) part.visible = isFinished;
    this.$_enter.y = isFinished ? BUTTON.below : BUTTON.alone;
  }
  private onSweep(): void {
    const { $_data: mission } = this;
    if (!mission) return;
    if (model().f_isFinished(mission.id)) sweep(mission, SWEEP_FACTOR * mission.f_cost * mission.$_page);
    else FloatMsg.f_show(word('maoXianIV3'));
  }
}
