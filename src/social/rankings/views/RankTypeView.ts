import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { RankTypeViewSkin } from '../skins';
import { RankTypeItem } from './RankTypeItem';

/** List of all rankings, each with its first player. */
export class RankTypeView extends skinned(EUIView_T, RankTypeViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => explain(word('rankIV1')), this.$_help);
    const { $_rankTypeInfo } = models.f_getRank();
    const rankings = $_rankTypeInfo.sort((a, b) => a.$_type - b.$_type);
    rowsIn(this.$_scroller, RankTypeItem).show(rankings);
  }
}
