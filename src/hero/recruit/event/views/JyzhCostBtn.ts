import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { word } from '../../../../framework/LangManager_T';
import { ZhaomuCostBtn } from '../../draw/views/ZhaomuCostBtn';

/** Button that draws again at the same event. It is shown with the results of a draw. */
export class JyzhCostBtn extends ZhaomuCostBtn {
  override get isWaiting(): boolean {
    return models.f_getJyzh().f_isWaiting;
  }
  protected override f_send(type: number): void {
    const model = models.f_getJyzh();
    const event = model.f_getZhaomuCVO()?.id ?? 0;
    if (!model.f_getLeft(event)) FloatMsg.f_show(word('jyzhIV10'));
    else if (!this.isWaiting) {
      this.$_isZhaomuSend = true;
      controls.$_jyzh.f_JyzhZhaomu(event, type);
    }
  }
}
