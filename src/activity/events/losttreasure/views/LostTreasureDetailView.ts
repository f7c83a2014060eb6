/*
 * Shows the dialog that lists either the treasures with their price in clues or the recharge
 * rewards, depending on the kind passed when it opens. The view chooses the rows, and each row
 * then draws itself from the model. A tap on a ready treasure only sends a request; the row
 * changes when the model raises its event after the answer. The view does not sort again on these
 * events, so a treasure opened in the meantime keeps its place in the list.
 */
import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { LostTreasureConst, LostTreasureEvent } from '../LostTreasureConst';
import { LostTreasureDetailItemSkin, LostTreasureDetailSkin } from '../skins';
import { LostTreasureChargeCVO, type LostTreasureGradeCVO } from '../tables';
import { chargeText, progress } from './progress';

const model = () => models.f_getLostTreasure();
/**
 * Rows are told apart with `instanceof`, so they must be real instances of the table classes. A
 * plain copy of a recharge reward would be drawn as a treasure.
 */
type Row = LostTreasureGradeCVO | LostTreasureChargeCVO;

/** Lists all treasures or all recharge rewards. */
export class LostTreasureDetailView extends skinned(ScreenView, LostTreasureDetailSkin) {
  private kind: number = LostTreasureConst.VIEW_TYPE_GRADE;
  declare private list: Rows<Row>;

  /**
   * The kind is stored first, so that it is already set when `f_configUI` draws the list.
   */
  override f_show(kind: number): void {
    this.kind = kind;
    super.f_show();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, LostTreasureDetailItem);
    this.f_drawData();
  }
  f_drawData(): void {
    const isOfGrades = this.kind === LostTreasureConst.VIEW_TYPE_GRADE;
    this.$_title.source = isOfGrades ? 'label_slbz_kqbz_png' : 'label_slbz_gdjl_png';
    if (isOfGrades) {
      const isOpened = (grade: LostTreasureGradeCVO) => model().f_getGradeState(grade) === 'claimed';
      const { f_grades } = model();
      // Opened treasures move to the end, and both groups keep their order: if 101 is opened, then
      // 101, 102, 103 becomes 102, 103, 101.
      this.list.show([...f_grades.filter((grade) => !isOpened(grade)), ...f_grades.filter(isOpened)]);
    } else this.list.show(GameManager.cvo.f_getLostTCharge().f_getActInfo(model().f_getOpenId()));
  }
}

export class LostTreasureDetailItem extends skinned(ScrollerItem2<Row>, LostTreasureDetailItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(this.f_onClaim, this.$_claim);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const draw = () => this.$_data && this.f_drawData(this.$_data);
    this.follow(model(), [LostTreasureEvent.$_GRADE_INFO, LostTreasureEvent.$_CHARGE_INFO], draw);
    this.followHoldings(draw);
  }
  override f_drawData(row: Row): void {
    this.$_gains.items = row.$_gain;
    this.$_claim.visible = !(row instanceof LostTreasureChargeCVO);
    if (row instanceof LostTreasureChargeCVO) {
      this.$_desc.html = chargeText(row);
      return;
    }
    const state = model().f_getGradeState(row);
    this.$_claim.state = state;
    // Opening a treasure spends its clues, so the colour follows the state and not the number. An
    // opened treasure for 3 clues may show (0/3), but still in the colour of a reached target.
    const held = progress(model().f_clues, row.$_clues, state !== 'open');
    this.$_desc.html = word('lostTreasureIV1', row.$_clues + held);
  }
  f_onClaim(): void {
    if (!this.$_data || this.$_data instanceof LostTreasureChargeCVO) return;
    // Without enough clues the button closes the dialog, which leads back to the tasks.
    if (this.$_claim.state === 'ready') controls.$_lostTreasure.f_sendGetInfo(this.$_data.$_id);
    else this.close();
  }
}
