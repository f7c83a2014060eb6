import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { CentredGrid } from '../../../framework/ui/scroll/CentredGrid';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GainInfoDiamond } from '../../../items/icons/EUIGainDiamond';
import { DiLaoFinishSkin } from '../skins';

const COLUMNS = 5;
const MAX_ROWS = 4;
/** Distances between two rewards in pixels. */
const CELL = { width: 113, height: 118 };
/** Height of the area below the rewards in pixels. */
const FOOTER_HEIGHT = 172;

/** Summary of all rewards at the end of the run. */
export class DiLaoFinishView extends skinned(ScreenView, DiLaoFinishSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_time.end = models.f_getDungeon().$_qxdlEndTime;
    this.button(this.close, this.$_ok);
    const gains = totalRewards();
    const rows = Math.min(MAX_ROWS, Math.ceil(gains.length / COLUMNS));
    const { $_scroller } = this;
    $_scroller.width = CELL.width * Math.min(COLUMNS, gains.length);
    $_scroller.height = CELL.height * rows;
    $_scroller.x = (this.width - $_scroller.width) / 2;
    this.height = $_scroller.y + $_scroller.height + FOOTER_HEIGHT;
    this.f_resize();
    const grid = Manager_T.$_pool.f_create(CentredGrid);
    grid.f_initialize(GainInfoDiamond, CELL.width, CELL.height, COLUMNS);
    grid.total = gains.length;
    $_scroller.f_container = grid;
    grid.f_setDataProvider(gains);
  }
}

function totalRewards(): [item: number, count: number][] {
  const { $_initDiff, f_qxdiff, f_qxcurrentId, $_lastAward } = models.f_getDungeon();
  const table = GameManager.cvo.f_getDungeonDiLao();
  // A run consists of two difficulties, or only of one if the player has started at the highest.
  const first = $_initDiff === f_qxdiff ? [] : Object.values(table.f_getMapCvo($_initDiff));
  // Add the guaranteed rewards of all stages except the last one of each difficulty. `$_lastAward` contains the rest.
  const firstWithoutLast = first.filter(({ id }) => table.f_getCvo($_initDiff, id + 1));
  // The run ends with the last stage of a difficulty, so `f_qxcurrentId` is that stage.
  const secondWithoutLast = Object.values(table.f_getMapCvo(f_qxdiff)).filter(({ id }) => id !== f_qxcurrentId);
  const certain = [...firstWithoutLast, ...secondWithoutLast].flatMap(({ f_drops }) =>
    f_drops.filter(({ isCertain }) => isCertain),
  );
  const counts = new Map<number, number>();
  const all = [...certain.map(({ gain }) => [gain.$_baseId, gain.num] as const), ...$_lastAward];
  for (const [item, count] of all) counts.set(item, (counts.get(item) ?? 0) + count);
  return [...counts].sort(([a], [b]) => a - b);
}
