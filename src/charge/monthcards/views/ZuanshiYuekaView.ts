import { controls } from '../../../core/registry/controls';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { YuekaSkin } from '../skins';
import { YuekaModel } from '../YuekaModel';
import { YuekaItemView } from './YuekaItemView';

/** Id with which each visit to this page is reported to the server. Some goals require a visit. */
const REPORTED_PAGE = 2;
const CARD_POSITIONS = [
  [YuekaModel.$_ZUANSHI_YUEKA_ID, 0],
  [YuekaModel.$_ZHIZUN_YUEKA_ID, 430],
] as const;

/** Page with both month cards. */
export class ZuanshiYuekaView extends skinned(EUIView_T, YuekaSkin) {
  override f_configUI(): void {
    super.f_configUI();
    controls.$_aimTask.f_sendOpenView(REPORTED_PAGE);
    for (const [id, y] of CARD_POSITIONS)
      this.$_cards.addChild(Object.assign(this.own(new YuekaItemView(id)), { x: 15, y }));
  }
}
