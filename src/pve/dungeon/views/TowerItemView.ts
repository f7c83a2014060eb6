import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { TowerItemSkin } from '../skins';
import type { DungeonTowerCVO } from '../tables';

const SELECTED = 1.1;
/** Pivot at the foot of the figure, so that the selected floor grows from there. */
export const FOOT = { anchorX: 165, anchorY: 212 };
const HEIGHT = 0.62;

/** A floor of the tower. */
export class TowerItemView extends skinned(EUIView_T, TowerItemSkin) {
  constructor(
    readonly row: DungeonTowerCVO,
    private readonly tap: (row: DungeonTowerCVO) => void,
  ) {
    super();
    Object.assign(this, FOOT);
  }

  override f_configUI(): void {
    super.f_configUI();
    const { row } = this;
    const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(row.$_monsterID);
    this.$_figure.look = card?.f_getCardModel(0, false)?.$_resource ?? '';
    this.$_figure.scaleX = this.$_figure.scaleY = HEIGHT;
    this.$_name.text = row.$_name;
    this.$_combat.value = row.$_showCombat;
    this.$_kill.visible = !row.f_isNotPass;
    if (!row.f_isNotPass) FilterUtil_T.f_setGrayFilter(this.$_figure);
    const missing = row.f_missing;
    this.$_condition.visible = missing !== undefined;
    HtmlUtil_T.f_setHtml(this.$_condition, word('dungeonIV32', missing ?? ''));
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const part of [this.$_area, this.$_base]) this.f_addE(part, EventType.TOUCH_TAP, () => this.tap(this.row));
    this.f_addE(this.$_condition, EventType.LINK, ({ data }: EngineEvent) => {
      GameManager.$_link.f_linkStr(`${data}`, ViewOpenType_T.$_GOTO);
    });
  }
  /** `isNext` marks the floor as the next one to fight. */
  select(isSelected: boolean, isNext: boolean): void {
    this.scaleX = this.scaleY = isSelected ? SELECTED : 1;
    this.$_base.source = isSelected ? 'tower_tzfk_png' : 'tower_taizi_png';
    this.$_mark.visible = isNext && !models.f_getDungeon().f_isTowerFinish;
  }
}
