import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import type { DiLaoBuffInfo } from '../records';
import { DiLaoSelfBuffItemSkin, DiLaoSelfBuffSkin } from '../skins';
import { drawBuff } from './drawBuff';

const COLUMNS = 3;

/** The buffs that the player has bought in this run, best quality first. */
export class DiLaoSelfBuffView extends skinned(PersistentView, DiLaoSelfBuffSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_close);
    const { $_qxAllBuffList, $_qxBuffIdList } = models.f_getDungeon();
    const qualityOf = ({ $_buffId }: DiLaoBuffInfo) => GameManager.cvo.f_getDiLaoBuff().f_getQuality($_buffId);
    const entries = $_qxBuffIdList.flatMap((id) => $_qxAllBuffList.get(id) ?? []);
    const sorted = entries.sort((a, b) => qualityOf(b) - qualityOf(a));
    rowsIn(this.$_scroller, DiLaoSelfBuffItemView, { columns: COLUMNS, emptyText: 'dungeonIV30' }).show(sorted);
  }
}

/** A bought buff. */
class DiLaoSelfBuffItemView extends skinned(ScrollerItem2<DiLaoBuffInfo>, DiLaoSelfBuffItemSkin) {
  override f_drawData({ $_buffId, $_isUse, $_times }: DiLaoBuffInfo): void {
    drawBuff(this, $_buffId);
    const isUsedUp = $_times === 0;
    this.$_back.source = isUsedUp ? 'qxdl_card_grey_png' : 'qxdl_card_png';
    this.$_use.visible = $_isUse;
    this.$_mark.visible = isUsedUp;
    this.$_mark.source = 'qxdl_usedup_png';
    this.$_times.text = $_times < 0 ? word('dungeonIV39') : word('dungeonIV38', $_times);
  }
}
