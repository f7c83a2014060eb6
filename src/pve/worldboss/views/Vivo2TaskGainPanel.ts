import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { Vivo2TaskGainItemSkin, Vivo2TaskGainViewSkin } from '../skins';
import type { VivoTaskCVO } from '../tables';
import { VivoEvent } from '../VivoConst';

const model = () => models.f_getVivo();

/** Rewards for the number of fights against each boss. */
export class Vivo2TaskGainPanel extends Panel4 {
  readonly staysClosed = true;

  constructor() {
    super(ViewId.VIVO2_TASK_GAIN, true);
  }
  override f_start(): void {
    this.$__addToAlert = true;
    super.f_start();
    this.f_start2(false);
    this.f_setTitle('label_vivo_jiangli_png', 76, 40);
    this.f_setBackSize(720, 840);
  }
  override f_show(): void {
    super.f_show();
    this.$__currentView ??= this.$__commonLayer1.addChild(new Vivo2TaskGainView());
  }
}

class Vivo2TaskGainView extends skinned(EUIView_T, Vivo2TaskGainViewSkin) {
  declare private list: Rows<VivoTaskCVO>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, Vivo2TaskGainItem);
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [VivoEvent.$_TASK_GAIN, VivoEvent.$_UPD_ROLE_INFOS], this.f_drawData);
  }
  private f_drawData(): void {
    const tasks = GameManager.cvo.f_getVivo().f_taskCvos.f_values;
    for (const task of tasks) task.f_updSort();
    this.list.show(tasks.sort((a, b) => a.f_sort - b.f_sort));
  }
}

class Vivo2TaskGainItem extends skinned(ScrollerItem2<VivoTaskCVO>, Vivo2TaskGainItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => {
      if (this.$_data) controls.$_vivo.f_taskGain(this.$_data.id);
    }, this.$_claim);
  }
  override f_drawData({ $_vivoId, $_count, $_gains, state }: VivoTaskCVO): void {
    const { cvo, $_totalCnt } = model().f_getPassInfo($_vivoId);
    this.$_txtDesc.html = word('vivoIV110', cvo?.$_name ?? '', $_totalCnt, $_count);
    this.$_scroller.items = $_gains;
    this.$_claim.state = state;
    this.$_claim.enabled = state === 'ready';
  }
}
