import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { FullHeightView } from '../../../framework/ui/widgets/screens/FullHeightView';
import { ArenaEvent } from '../../arena/ArenaConst';
import { ShengDianEvent } from '../ShengDianConst';
import { ShengDianItemSkin, ShengDianPanelSkin } from '../skins';
import type { ShengDianCvo } from '../tables';

const model = () => models.f_getShenDian();
/** Scale of the boss of the sanctuary that gives the highest title. */
const TOP_BOSS_SCALE = 0.48;
/** Scale of all other bosses. */
const BOSS_SCALE = 0.38;

/** List of all sanctuaries with their holders. */
export class ShengDianPanel extends skinned(FullHeightView, ShengDianPanelSkin) {
  declare private list: Rows<ShengDianCvo>;

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getArenaPath('shengdian', 'jpg');
    this.list = rowsIn(this.$_scroller, ShengDianItem);
    this.button(() => explain(word('sanctuaryRules')), this.$_help);
    this.button(this.goBack, this.$_closeBtn);
    controls.$_shengDian.f_sendOpenPanel();
    this.drawList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_SHENGDIAN_PANEL, $_SHENGDIAN_CD, $_SHENGDIAN_LOST_TITLE } = ShengDianEvent;
    this.follow(model(), [$_SHENGDIAN_PANEL, $_SHENGDIAN_CD, $_SHENGDIAN_LOST_TITLE], this.drawList);
    this.follow(models.f_getArena(), [ArenaEvent.$_ROLE_INFO2], this.drawList);
  }
  override f_getBackData(): unknown[] {
    return [];
  }
  private drawList(): void {
    this.$_text.text = word('sanctuaryArenaRank', models.f_getArena().$_rank);
    this.list.show(GameManager.cvo.f_getShengDian().f_rows);
  }
}

class ShengDianItem extends skinned(ScrollerItem2<ShengDianCvo>, ShengDianItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_back, EventType.TOUCH_TAP, () => this.$_data && open(ViewId.SHENG_DIAN_BOSS, this.$_data));
  }
  override f_drawData(row: ShengDianCvo): void {
    const holder = model().$_playerList.get(row.id);
    const isOwn = !!holder && holder === models.$_role?.f_showNickName;
    this.$_back.source = `shengdian_row_${row.$_level}_png`;
    this.$_title.effect = `shengdian_ch${row.$_level}`;
    this.$_boss.look = bossLook(row);
    this.$_boss.scaleX = this.$_boss.scaleY = row.$_level === 1 ? TOP_BOSS_SCALE : BOSS_SCALE;
    this.$_holder.text = holder || word('shengDianIV4');
    this.$_rank.text = word('sanctuaryForRanks', row.$_enterRank);
    this.$_rank.textColor = model().hasRankFor(row) ? GameColor.$_GREEN3 : GameColor.$_DEF;
    this.$_time.end = model().f_getLeftTime(row.id) > 0 ? model().$_openTimeData.get(row.id) : 0;
    this.$_own.visible = isOwn;
  }
}

/** Resource name of the boss's figure. */
export function bossLook(row: ShengDianCvo): string {
  const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(row.$_monsterId);
  return card?.f_getCardModel(0, false)?.$_resource ?? '';
}
