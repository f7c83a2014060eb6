import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GMNoticeViewSkin } from '../skins';

/** Shows an announcement by the operators of the game. */
export class GMNoticeView extends skinned(ScreenView, GMNoticeViewSkin) {
  /** Both parameters are markup. */
  f_setData(title: string, content: string): void {
    this.$_txtTitle.html = title;
    this.$_txtContent.html = content;
    this.$_scroller.f_scrollTo(0, false);
  }
}
