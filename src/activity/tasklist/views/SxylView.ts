import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { StringUtil_T } from '../../../framework/util/StringUtil_T';
import { windowOf } from '../../framework/running';
import { COUNTED_TYPE, SxylEvent } from '../SxylConst';
import { sxyl1Skin, sxylItemSkin } from '../skins';
import type { SxylInfoCVO, SxylResCVO } from '../tables';

const model = () => models.f_getSxyl();
const actOf = (id: number): SxylResCVO | undefined => GameManager.cvo.f_getSxyl().f_getSinglyInfo(id);
/** Returns the end in server seconds; 0 if the list is permanent. */
const endOf = (row: SxylResCVO | undefined): number => (row && windowOf(row)?.[1]) ?? 0;

/** A task list with its remaining time. */
export class SxylView extends skinned(EUIView_T, sxyl1Skin) {
  private id = 0;
  declare private list: Rows<SxylInfoCVO>;

  f_setData(id: number): void {
    this.id = id;
    this.drawLater(this.f_drawData);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, SxylItem);
    model().f_see();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [SxylEvent.$_TASK_INFO], this.f_drawData);
  }
  f_drawData(): void {
    const row = actOf(this.id);
    this.$_banner.url = row ? GameManager.$_path.f_getSxylpath(row.$_banner, 'png') : null;
    this.$_time.end = endOf(row);
    this.list.show(model().f_getTasks(this.id));
  }
}

class SxylItem extends skinned(ScrollerItem2<SxylInfoCVO>, sxylItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(this.f_onClick, this.$_claim);
  }
  override f_drawData(task: SxylInfoCVO): void {
    const { $_task_type, $_task_require0, $_task_require1, $_count } = task;
    const text = GameManager.cvo.f_getSxyl().f_getSinglyEnumInfo($_task_type)?.$_desc ?? '';
    const isCounted = $_task_type === COUNTED_TYPE;
    const card = isCounted ? undefined : GameManager.cvo.f_getCardConfigDicCVO().f_getCVO($_task_require0);
    this.$_desc.html = StringUtil_T.f_substitute(
      text,
      isCounted ? $_task_require0 : (card?.$_name ?? ''),
      $_task_require1,
    );
    const state = model().stateOf(task);
    const progress = state === 'claimed' ? $_count : model().f_getProgress(task);
    this.$_count.text = `${word('sxylIV1')}(${progress}/${$_count})`;
    this.$_gains.items = task.$_gain;
    this.$_gains.effects = task.$_gain_eff;
    this.$_claim.state = state;
  }
  private f_onClick(): void {
    const task = this.$_data;
    if (!task) return;
    const isReady = model().stateOf(task) === 'ready';
    const end = endOf(actOf(task.$_act_id));
    if (end && end <= serverSeconds()) FloatMsg.f_show(word(isReady ? 'sxylIV3' : 'sxylIV2'));
    else if (isReady) controls.$_sxyl.f_SxylTaskLingqu(task.$_task_id);
    else ViewLinkCVO.f_gotoTo(task.$_link);
  }
}
