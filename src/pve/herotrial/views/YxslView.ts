import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { f_heroTrial } from '../battle';
import { yxsl1Skin, yxslLevelSkin } from '../skins';
import type { YxslHurCVO } from '../tables';
import { YxslEvent, YxslNumber } from '../YxslConst';
import { YxslBuyView } from './YxslBuyView';

const model = () => models.f_getYxsl();

/** Page of a trial: the boss, the damage levels with their rewards, and the attempts. */
export class YxslView extends skinned(EUIView_T, yxsl1Skin) {
  private id = 0;
  declare private levels: Rows<YxslHurCVO>;

  f_setData(id: number): void {
    this.id = id;
    this.drawLater(this.drawTrial);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.levels = rowsIn(this.$_levels, LevelItem);
    this.button(this.explain, this.$_help);
    this.button(this.buy, this.$_add);
    this.button(this.fight, this.$_fight);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [YxslEvent.$_YXSL_INFO], this.drawCount);
  }

  private drawTrial(): void {
    const table = GameManager.cvo.f_getYxsl();
    const row = table.f_getSinglyInfo(this.id);
    if (!row) return;
    const { begin = 0, end = 0 } = model().f_runs.find(({ id }) => id === this.id) ?? {};
    this.$_bg.url = GameManager.$_path.f_getCommPath(row.bg, 'jpg');
    this.$_title.source = `${row.$_title}_png`;
    this.$_icon.source = `${row.$_icon}_png`;
    this.$_icontext.source = `${row.$_icontext}_png`;
    const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(row.$_monsterid);
    this.$_boss.look = card?.f_getCardModel(0, false)?.$_resource ?? '';
    this.$_time.end = end;
    this.$_days.text = end
      ? word('heroTrialDates', model().f_changeDateToMonthDay(begin), model().f_changeDateToMonthDay(end - 1))
      : '';
    this.$_best.items = row.$_gain;
    this.$_best.effects = row.$_gain_eff;
    this.levels.show(table.f_getSinglyHurtInfo(this.id));
    this.drawCount();
  }
  private explain(): void {
    const table = GameManager.cvo.f_getYxsl();
    explain(word('heroTrialRules', table.f_number(YxslNumber.FREE), table.f_number(YxslNumber.MAX_BOUGHT)), true);
  }
  private drawCount(): void {
    const free = GameManager.cvo.f_getYxsl().f_number(YxslNumber.FREE);
    this.$_count.text = word('heroTrialAttempts', model().f_getLeft(this.id), free);
  }

  /** Returns whether the trial is over, and tells the player if it is. */
  private checkOver(): boolean {
    const isOver = !model().f_getActIDArr().includes(this.id);
    if (isOver) FloatMsg.f_show(word('fkgwcIV12'));
    return isOver;
  }
  private buy(): void {
    if (!this.checkOver()) Manager_T.$_tip.f_show(YxslBuyView).f_setData(this.id);
  }
  /** Starts the fight. If no attempt is left, lets the player buy one instead. */
  private fight(): void {
    if (this.checkOver()) return;
    if (model().f_getLeft(this.id)) f_heroTrial(this.id);
    else this.buy();
  }
}

/** A damage level with its rewards. */
class LevelItem extends skinned(ScrollerItem2<YxslHurCVO>, yxslLevelSkin) {
  override f_drawData(): void {
    if (!this.$_data) return;
    this.$_name.text = word('heroTrialLevel', this.$_data.lv, GameUtil.f_getNumShortStr3(this.$_data.$_hurtdown));
    this.$_gains.items = this.$_data.$_gian;
  }
}
