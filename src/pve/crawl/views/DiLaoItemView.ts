import { DungeonConst } from '../../../battle/flow/DungeonConst';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { playSound } from '../../../core/resources/playSound';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DungeonEvent } from '../../dungeon/DungeonConst';
import { StageType } from '../CrawlConst';
import { DiLaoItemSkin } from '../skins';
import type { DungeonDiLaoCVO } from '../tables';

/** Width of a full HP bar in pixels. */
const HP_BAR_WIDTH = 96;
/** The map shows the power of this many stages after the last cleared one. */
const STAGES_WITH_POWER = 2;
const model = () => models.f_getDungeon();

/** A battle stage on the map. */
export class DiLaoItemView extends skinned(EUIView_T, DiLaoItemSkin) {
  constructor(private readonly row: DungeonDiLaoCVO) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_name.text = this.row.$_name;
    const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCvoByModelId(Number(this.row.$_icon));
    this.$_icon.card = card?.id ?? 0;
    this.f_drawState();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_icon, EventType.TOUCH_TAP, this.onTap);
    this.follow(model(), [DungeonEvent.$_DILAO_MISSION_UPDATE, DungeonEvent.$_DILAO_HP_UPDATE], this.f_drawState);
  }
  f_drawState(): void {
    const { id, $_type, $_combat, $_bossIds } = this.row;
    const ahead = id - model().f_qxcurrentId;
    this.$_pass.visible = this.$_icon.isGray = ahead <= 0;
    this.$_powerGroup.visible = ahead >= 1 && ahead <= STAGES_WITH_POWER;
    this.$_power.value = $_combat;
    this.$_hpGroup.visible = ahead === 1 && $_type === StageType.BATTLE;
    const enemies = $_bossIds.flat().map((card) => model().f_enemyHpOf(card));
    const sum = (key: 'hp' | 'max') => enemies.reduce((total, enemy) => total + enemy[key], 0);
    const ratio = sum('max') ? sum('hp') / sum('max') : 0;
    this.$_hp.width = HP_BAR_WIDTH * ratio;
    this.$_hpText.text = `${Math.round(100 * ratio)}%`;
  }
  private onTap(): void {
    if (!model().$_saveData.length) {
      open(ViewId.DI_LAO_SURE, DungeonConst.$_SURE_TEAM_TIP);
      return;
    }
    playSound('btn_click');
    open(ViewId.DI_LAO_PREPER, this.row.$_diff, this.row.id);
  }
}
