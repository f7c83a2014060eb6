import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { Diamond } from '../../../items/icons/Diamond';
import { DigConstant, SpiritTreasureEvent } from '../SpiritTreasureConst';
import { SpTreaFinishSkin } from '../skins';

const model = () => models.f_getSpiritTreasure();
const mapCost = () => GameManager.cvo.f_getSptreaConst().f_getCosts(DigConstant.MAP)[0];

/** Window that opens when there is no map or the current one is finished. Here the player gets the next map. */
export class SpTreaFinishView extends skinned(PersistentView, SpTreaFinishSkin) {
  override f_configUI(): void {
    super.f_configUI();
    // The server adds a finished map to `f_mapCount` only when the player opens the next map.
    const hasFinished = model().f_mapCount > 0 || model().f_mapId > 0;
    this.$_desc.source = hasFinished ? 'label_jlbz_btwc_png' : 'label_jlbz_jlmb_png';
    const row = mapCost()?.cvo;
    if (row) this.$_item.url = GameManager.$_path.f_getIconPath(row.f_imgId);
    this.button(() => row && Diamond.f_showItemInfoTips(row), this.$_item);
    this.button(this.openNextMap, this.$_go);
    this.button(() => open(ViewId.SP_TREA_AWARD), this.$_awardBtn);
    this.button(this.leaveMap, this.$_close);
    this.$_light.visible = model().f_mapsHeld > 0;
    this.drawMaps();
    this.drawGifts();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_UPDATE_INFO, $_GIFT_GET, $_SCORE_CHANGE } = SpiritTreasureEvent;
    this.followHoldings(this.drawMaps);
    this.follow(model(), [$_GIFT_GET, $_SCORE_CHANGE], this.drawGifts);
    this.f_addE(model(), $_UPDATE_INFO, () => {
      if (!model().f_isFinished) this.close();
    });
  }
  private drawMaps(): void {
    const held = model().f_mapsHeld;
    this.$_leftMap.html = `${held ? held : HtmlUtil_T.f_addColorTag('0', GameColor.$_RED)}/1`;
  }
  private drawGifts(): void {
    this.$_redPoint.visible = model().f_giftRed();
  }
  private openNextMap(): void {
    if (mapCost()?.f_isEnough(true)) controls.$_spTrea.f_sendOpen();
  }
  private leaveMap(): void {
    this.close();
    Manager_T.$_view.f_hide(ViewId.SPIRIT_TREASURE, true);
  }
}
