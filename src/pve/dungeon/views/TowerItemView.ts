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

const SELECTED_SCALE = 1.1;
/** Anchor of the view: the feet of the figure. They stay in place when the selected floor is enlarged. */
const FEET = { anchorX: 165, anchorY: 212 };

/** A floor of the tower. */
export class TowerItemView extends skinned(EUIView_T, TowerItemSkin) {
  constructor(
    readonly row: DungeonTowerCVO,
    private readonly onTap: (row: DungeonTowerCVO) => void,
  ) {
    super();
    Object.assign(this, FEET);
  }

  override f_configUI(): void {
    super.f_configUI();
    const { row } = this;
    const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(row.$_monsterID);
    this.$_figure.look = card?.f_getCardModel(0, false)?.$_resource ?? '';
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
    for (const part of [this.$_area, this.$_base]) this.f_addE(part, EventType.TOUCH_TAP, () => this.onTap(this.row));
    this.f_addE(this.$_condition, EventType.LINK, ({ data }: EngineEvent) => {
      GameManager.$_link.f_linkStr(`${data}`, ViewOpenType_T.$_GOTO);
    });
  }
  /** Enlarges the selected floor. Unless the tower is finished, the floor is also marked as the next one to fight. */
  select(isSelected: boolean): void {
    this.scaleX = this.scaleY = isSelected ? SELECTED_SCALE : 1;
    this.$_base.source = isSelected ? 'tower_tzfk_png' : 'tower_taizi_png';
    this.$_mark.visible = isSelected && !models.f_getDungeon().f_isTowerFinish;
  }
}
