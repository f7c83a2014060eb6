import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned, Tween } from '../../../engine';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GuideConst } from '../GuideConst';
import { GuideGuochangViewSkin } from '../skins';
import type { GuideCVO } from '../tables';

const FADE_TIME = 500;

/** A transition in the story: two pictures one after the other, each with a dialogue. */
export class GuideGuochangView extends skinned(ScreenView, GuideGuochangViewSkin) {
  private step: GuideCVO | null = null;

  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_TIP_MODE_0;
  }
  override f_configUI(): void {
    super.f_configUI();
    const path = GameManager.$_path;
    this.$_img1.url = path.f_getXinshou('guochang1', 'jpg');
    this.$_img2.url = path.f_getXinshou('guochang2', 'jpg');
  }

  f_setData(step: GuideCVO): void {
    this.step = step;
    const guide = models.f_getGuide();
    guide.f_checkHideGuide(guide.f_curGuideType);
    // The dialogue opens above this view, so this view must be on the stage first.
    this.drawLater(() => this.showDialogue(0, () => this.f_showSecond()));
  }
  private showDialogue(index: number, onEnd: () => void): void {
    const id = this.step?.f_argNumArr[index] ?? 0;
    // The view may have been closed during the dialogue.
    const continueStory = () => {
      if (this.step) onEnd();
    };
    if (id) controls.$_story.f_showStory(id, continueStory);
    else continueStory();
  }
  private f_showSecond(): void {
    this.$_img2.alpha = 0;
    this.$_img2.visible = true;
    Tween.get(this.$_img2)
      .to({ alpha: 1 }, FADE_TIME)
      .call(() => {
        this.$_img1.visible = false;
        this.showDialogue(1, () => this.f_leave());
      });
  }
  private f_leave(): void {
    Tween.get(this.$_img2)
      .to({ alpha: 0.5 }, FADE_TIME)
      .call(() => this.close());
  }

  /** A tap does not close this view; it closes when the dialogues are over. */
  override f_hide(flag = false): boolean {
    if (flag) return false;
    Tween.removeTweens(this.$_img2);
    this.step = null;
    this.f_dispose();
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_GUOCHANG);
    return true;
  }
}
