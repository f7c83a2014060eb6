import { QualityConst } from '../../../core/config/QualityConst';
import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { YongzheGuildTaskItemSkin } from '../skins';
import type { YongzheGuildTaskCVO, YongzheGuildTaskTypeCVO } from '../tables';
import { YongzheGuildTaskModel } from '../YongzheGuildTaskModel';

/** A commission, which is a task of the adventurers' guild, with its progress and reward. */
export class YongzheGuildTaskItem extends skinned(ScrollerItem2<YongzheGuildTaskTypeCVO>, YongzheGuildTaskItemSkin) {
  $_taskType = 0;
  $_getIndex = 0;
  $_isFinish = false;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onTap, this.$_goBack, this.$_goLabel);
    this.button(this.f_onTap, this.$_layerBack, this.$_layerLabel);
  }
  override f_drawData(kind: YongzheGuildTaskTypeCVO): void {
    const tasks = models.f_getYongzheGuildTask();
    const task = tasks.f_getTask(kind.id);
    const tier = tasks.f_getTier(kind.id);
    this.$_taskType = kind.id;
    this.$_getIndex = task?.$_getIndex ?? 0;
    this.$_isFinish = tasks.f_singleRed(kind.id);
    this.$_goBtn.visible = !this.$_isFinish;
    this.$_layer.visible = this.$_isFinish;
    this.$_gains.items = tier?.$_gain;
    if (!tier) return;
    this.$_taskDesc.html = this.describe(kind, tier);
    this.$_progress.text = this.describeProgress(kind, tier, task?.$_progress ?? 0);
  }

  private describe({ $_desc }: YongzheGuildTaskTypeCVO, { $_value, $_value2, $_color }: YongzheGuildTaskCVO): string {
    const quality = () => HtmlUtil_T.f_addColorTag(QualityConst.f_getName($_value), QualityConst.f_getColor($_value));
    const text = $_desc.replace('X', () => ($_color ? quality() : `${$_value}`));
    return $_value2 ? text.replace('Y', () => $_value2) : text;
  }
  private describeProgress(
    kind: YongzheGuildTaskTypeCVO,
    { $_value, $_color }: YongzheGuildTaskCVO,
    progress: number,
  ): string {
    const isDone = progress >= $_value;
    if ($_color) return word(isDone ? 'yongzheIV10' : 'yongzheIV11');
    if (kind.id === YongzheGuildTaskModel.$_EXTRA_TYPE_01) return `(${isDone ? 1 : 0}/1)`;
    return kind.$_isBigger === 1 ? `(${progress}/${$_value})` : word('yongzheIV7') + progress;
  }

  private f_onTap(): void {
    if (this.$_isFinish) controls.$_yongzhe.f_guildTaskAward(this.$_taskType, this.$_getIndex + 1);
    else ViewLinkCVO.f_gotoTo(this.$_data?.$_viewId ?? 0);
  }
}
