/*
 * Turns the stars of one plate into a flat list, with the lit ones before the others, and gives it
 * to a pooled scroll container. The table supplies the stars and their level rows, and the model
 * tells which are active and at what level. Opening the view stores the plate number first, since
 * both the later drawing and every redraw after a data change read it.
 */
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerContainer } from '../../../framework/ui/scroll/ScrollerContainer';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { StarPlateConst, StarPlateEvent } from '../StarPlateConst';
import { StarPlateDetailSkin } from '../skins';
import { type ListedPoint, StarPlateItem } from './StarPlateItem';

/** Lists all stars of a plate. Those that are lit (active) come first. */
export class StarPlateDetailView extends skinned(ScreenView, StarPlateDetailSkin) {
  /** Number of the plate. */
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
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getStarPlate(), [StarPlateEvent.$_CHANGE_DATE], this.f_drawData);
  }
  private f_drawData(): void {
    const model = models.f_getStarPlate();
    const table = GameManager.cvo.f_getStarPlate();
    const points = table.f_getTypeList(this.$_tab);
    // If only star 2 of the stars 1, 2 and 3 is active, the order is 2, 1, 3, and both 2 and 1 are
    // marked as first.
    const listed = [true, false].flatMap((isActive) => {
      const group = points.filter(({ id }) => model.f_isActive(id) === isActive);
      return group.flatMap(({ id }, i): ListedPoint[] => {
        const row = table.levelOf(id, isActive ? (model.$_data.get(id)?.lv ?? 1) : 1);
        return row ? [{ row, isActive, isFirst: i === 0 }] : [];
      });
    });
    this.list.f_setDataProvider(listed);
    [this.$_titleTxt.text] = StarPlateConst.f_typeId(this.$_tab);
  }
}
