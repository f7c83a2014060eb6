import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerContainer } from '../../../framework/ui/scroll/ScrollerContainer';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { StarPlateConst, StarPlateEvent } from '../StarPlateConst';
import { StarPlateDetailSkin } from '../skins';
import { type ListedPoint, StarPlateItem } from './StarPlateItem';

/** Lists all stars of a plate, active ones first. */
export class StarPlateDetailView extends skinned(ScreenView, StarPlateDetailSkin) {
  /** The plate. */
  declare $_tab: number;
  declare private list: ScrollerContainer;

  override f_show(plate: number): void {
    this.$_tab = plate;
    super.f_show();
    this.drawLater(this.f_drawData);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = Manager_T.$_pool.f_create(ScrollerContainer);
    this.list.f_initialize(StarPlateItem);
    this.$_scroller.f_container = this.list;
    this.button(this.close, this.$_closeBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getStarPlate(), [StarPlateEvent.$_CHANGE_DATE], this.f_drawData);
  }
  private f_drawData(): void {
    const model = models.f_getStarPlate();
    const table = GameManager.cvo.f_getStarPlate();
    const points = table.f_getTypeList(this.$_tab);
    const groups = [true, false].map((isActive) => points.filter(({ id }) => model.f_isActive(id) === isActive));
    const listed = groups.flatMap((group, i) =>
      group.flatMap(({ id }, k): ListedPoint[] => {
        const row = table.levelOf(id, i ? 1 : (model.$_data.get(id)?.lv ?? 1));
        return row ? [{ row, isActive: !i, isFirst: !k }] : [];
      }),
    );
    this.list.f_setDataProvider(listed);
    [this.$_titleTxt.text] = StarPlateConst.f_typeId(this.$_tab);
  }
}
