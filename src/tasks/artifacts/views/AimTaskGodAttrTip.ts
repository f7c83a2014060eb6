import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { shrinkToFit } from '../../../framework/ui/widgets/looks/shrinkToFit';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { AimTaskGodAttrListItemSkin, AimTaskGodAttrTipSkin } from '../skins';
import { entriesOf, type GodAttr, showAttrs } from './GodAttr';

/** Number of attributes that fit into a row at full size. More attributes are drawn smaller. */
const FULL_SIZE_COUNT = 4;
/**
 * Types of rows. The player strengthens an artifact step by step, which is called infusion. Each step has a row. Some
 * steps also raise the grade of the artifact. They have the type `STEP_BEFORE_GRADE`, and a `GRADE` row with the
 * additional attributes follows them.
 */
const RowType = { STEP: 0, GRADE: 1, STEP_BEFORE_GRADE: 2 } as const;
type Row = readonly [step: number, type: number, rowNumber: number];

/** Lists the attributes of each infusion step. */
export class AimTaskGodAttrTip extends skinned(ScreenView, AimTaskGodAttrTipSkin) {
  override f_getBackData(): unknown[] {
    return [];
  }
  override f_resize(): void {
    super.f_resize();
    models.f_getGuide().f_afterResize(this);
  }
  override f_show(id?: number): void {
    const model = models.f_getAimTask();
    model.$_selectGodAttrId = id ?? model.$_selectGodId;
    super.f_show();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_closeBtn);
    rowsIn(this.$_scroller, AimTaskGodAttrListItem).show(this.rows());
  }
  private rows(): Row[] {
    const { $_selectGodAttrId: id } = models.f_getAimTask();
    const table = GameManager.cvo.f_getAimTaskGodPin();
    const rows: Row[] = [];
    for (let step = 1; step <= (table.$_pinCountMap[id] ?? 0); step++) {
      const hasBonus = !!table.f_getCVO(id, step)?.$_attrPin.f_keys.length;
      rows.push([step, hasBonus ? RowType.STEP_BEFORE_GRADE : RowType.STEP, rows.length + 1]);
      if (hasBonus) rows.push([step, RowType.GRADE, rows.length + 1]);
    }
    return rows;
  }
}

export class AimTaskGodAttrListItem extends skinned(ScrollerItem2<Row>, AimTaskGodAttrListItemSkin) {
  private shown: GodAttr[] = [];

  override f_drawData([step, type, rowNumber]: Row): void {
    const isGrade = type === RowType.GRADE;
    const row = GameManager.cvo.f_getAimTaskGodPin().f_getCVO(models.f_getAimTask().$_selectGodAttrId, step);
    this.$_back.source = `comS9_bg_liang${rowNumber % 2 ? 2 : 1}_png`;
    this.$_label.visible = !isGrade;
    this.$_label.text = `${word('aimTaskIV28')}${step}`;
    this.$_tag.visible = isGrade;
    const entries = entriesOf(isGrade ? row?.$_attrPin : row?.$_attrBase, 5);
    shrinkToFit(this.$_attrs, entries.length, FULL_SIZE_COUNT);
    this.shown = this.own([], this.shown);
    this.shown = this.own(
      showAttrs(
        this.$_attrs,
        entries.map((entry) => ({ ...entry, before: '+' as const, color: GameColor.$_DARK })),
        96,
      ),
    );
  }
}
