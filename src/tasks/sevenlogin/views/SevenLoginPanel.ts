import { EUIActBasePanel } from '../../../activity/framework/EUIActBasePanel';
import { QiandaoTopData } from '../../../activity/framework/QiandaoTopData';
import { GameManager } from '../../../core/GameManager';
import { ViewId } from '../../../core/ViewId';
import type { PathInfo_T } from '../../../framework/res/PathInfo_T';
import { SevenLoginConst } from '../SevenLoginConst';
import { SevenLoginView } from './SevenLoginView';

/** Screen of the login gifts. It looks like an activity hub with a single entry. */
export class SevenLoginPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.SEVEN_LOGIN);
  }
  /** The hub keeps its tabs while it is open. */
  protected override get restartEvent(): undefined {
    return undefined;
  }
  override f_addTopView(): QiandaoTopData[] {
    const { $_SEVEN_LOGIN, $_RED } = SevenLoginConst;
    return [new QiandaoTopData($_SEVEN_LOGIN, 'sevendaylogin_qr_png', 'label_sevendaylogin_qrdl1_png', 105, $_RED)];
  }
  protected override get f_ground(): PathInfo_T {
    return GameManager.$_path.f_getSevenLoginPath('bg', 'jpg');
  }
  protected override f_makePage(): SevenLoginView {
    return new SevenLoginView();
  }
}
