import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, Image, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DungeonEvent } from '../../dungeon/DungeonConst';
import { f_dilao } from '../battle';
import { NODES, StageType } from '../CrawlConst';
import { DiLaoViewSkin } from '../skins';
import type { DungeonDiLaoCVO } from '../tables';
import { DiLaoItemView } from './DiLaoItemView';

// Images of chests and shops. `x` and `y` are the offset from the stage's point in `$_points`
const CHEST = { source: 'qxdl_baoxiang2_png', x: -51, y: -86, scale: 1 };
const SHOP = { source: 'qxdl_buffshop_png', x: -21, y: -49, scale: 0.75 };
/**
 * Offset of the marker from the next stage. The position of a battle is in `NODES`, that of a chest or a shop (`rest`)
 * in `$_points`.
 */
const MARKER_OFFSET = { battle: { x: -27, y: 0 }, rest: { x: -38, y: -70 } };
const STAGES_PER_PAGE = NODES.length;

const model = () => models.f_getDungeon();

/**
 * One of the two pages of the map: the lower one (0) with the stages 1 to 8, or the upper one (1) with the stages 9 to
 * 16. `slot` is the 0-based index of a stage on its page.
 */
export class DiLaoView extends skinned(EUIView_T, DiLaoViewSkin) {
  constructor(
    private readonly difficulty: number,
    private readonly page: 0 | 1,
  ) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getQxdlPath('bg', 'jpg');
    const stages = GameManager.cvo.f_getDungeonDiLao();
    for (let slot = 0; slot < STAGES_PER_PAGE; slot++) {
      const row = stages.f_getCvo(this.difficulty, slot + STAGES_PER_PAGE * this.page + 1);
      if (row?.isBattle) this.addBattle(row, slot);
      else if (row) this.addChestOrShop(row, slot);
    }
    this.drawMarker();
    this.offerDifficulties();
    this.showSummary();
  }
  private addBattle(row: DungeonDiLaoCVO, slot: number): void {
    const node = this.own(new DiLaoItemView(row));
    node.f_move(NODES[slot].x, NODES[slot].y);
    this.$_nodes.addChild(node);
  }
  private pointOf(slot: number) {
    return this.$_points.$children[slot];
  }
  private addChestOrShop(row: DungeonDiLaoCVO, slot: number): void {
    const { source, x, y, scale } = row.$_type === StageType.CHEST ? CHEST : SHOP;
    const point = this.pointOf(slot);
    const image = Object.assign(new Image(), { source, x: point.x + x, y: point.y + y, touchEnabled: true });
    image.scaleX = image.scaleY = scale;
    this.$_nodes.addChild(image);
    this.f_addE(image, EventType.TOUCH_TAP, () => this.tapChestOrShop(row));
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_DILAO_MISSION_UPDATE, $_DILAO_SELECT_DIFF, $_DILAO_NEXT_DIFF } = DungeonEvent;
    this.follow(model(), [$_DILAO_MISSION_UPDATE], this.drawMarker);
    this.follow(model(), [$_DILAO_SELECT_DIFF], this.offerDifficulties);
    this.follow(model(), [$_DILAO_NEXT_DIFF], this.showSummary);
  }

  private drawMarker(): void {
    const { f_nextStage: next, f_qxcurrentId } = model();
    if (!next) return;
    this.$_marker.visible = Math.floor(f_qxcurrentId / STAGES_PER_PAGE) === this.page;
    const slot = f_qxcurrentId % STAGES_PER_PAGE;
    const point = next.isBattle ? NODES[slot] : this.pointOf(slot);
    const offset = next.isBattle ? MARKER_OFFSET.battle : MARKER_OFFSET.rest;
    this.$_marker.x = point.x + offset.x;
    this.$_marker.y = point.y + offset.y;
  }
  private tapChestOrShop(row: DungeonDiLaoCVO): void {
    const next = model().f_qxcurrentId + 1;
    const isShop = row.$_type === StageType.SHOP;
    if (row.id === next) {
      if (isShop) open(ViewId.DI_LAO_BUFF, row.id);
      f_dilao(row.id);
    } else if (isShop) {
      if (row.id > next) FloatMsg.f_show(word('dungeonIV49'));
    } else {
      const drops = row.f_drops;
      const chances = drops.map(({ isCertain }) => !isCertain);
      const gains = drops.map(({ gain }) => gain);
      open(ViewId.DAILY_ACT_BOX_TIPS, gains, ViewId.DI_LAO, chances);
    }
  }

  /**
   * Offers harder difficulties to a player who has cleared the first difficulty of a run. Both pages call this method,
   * so it checks whether the dialog is already open.
   */
  private offerDifficulties(): void {
    const { $_view } = Manager_T;
    const isOpen = $_view.f_isOpenning(ViewId.DI_LAO_DIFF_SELECT);
    if (model().f_mayRise && !isOpen) open(ViewId.DI_LAO_DIFF_SELECT);
    else if (!model().f_mayRise && isOpen) $_view.f_hide(ViewId.DI_LAO_DIFF_SELECT);
  }
  private showSummary(): void {
    if (!model().isRunOver || Manager_T.$_view.f_isOpenning(ViewId.DI_LAO_FINISH)) return;
    model().$_isChallengeOpenView = true;
    model().$_gongxihuodeClose = false;
    open(ViewId.DI_LAO_FINISH);
  }
}
