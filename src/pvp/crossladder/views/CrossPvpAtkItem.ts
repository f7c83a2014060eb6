import { models } from '../../../core/registry/models';
import { Effects } from '../../../core/resources/Effects';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/EUIView_T';
import { lookAt } from '../../../login/portrait/player';
import { CrossPvpEvent, LOOK_FROM } from '../CrossPvpConst';
import { challenge, isFree, ticket } from '../challenge';
import type { CrossPvpData } from '../records';
import { CrossPvpAtkItemSkin } from '../skins';

const model = () => models.f_getCrossPvp();

/** A stranger whom the player can fight. */
export class CrossPvpAtkItem extends skinned(EUIView_T, CrossPvpAtkItemSkin) {
  declare $_info: CrossPvpData | null;
  declare private effects: Effects;

  override f_start(): void {
    super.f_start();
    this.$_info = null;
    this.effects = this.own(new Effects(() => this));
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_challenge, this.$_btn);
    this.button(() => this.$_info && lookAt(this.$_info.player, LOOK_FROM), this.$_holder);
    this.drawButton();
    this.draw();
    this.effects.play('jusese_lev_eff', { x: this.$_figure.x + BESIDE, y: this.$_figure.y });
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [CrossPvpEvent.$_ATTACK_INFO], this.drawButton);
  }
  override f_dispose(): void {
    model().$_challengId = 0;
    super.f_dispose();
  }
  f_setData(info: CrossPvpData): void {
    this.$_info = info;
    if (this.$_loadComplete) this.draw();
  }
  f_challenge(): void {
    if (this.$_info) challenge(this.$_info);
  }

  private draw(): void {
    const info = this.$_info;
    if (!info) return;
    this.$_nameTxt.text = info.f_showRoleName;
    this.$_scoreTxt.text = word('kuafu1v1IV5') + info.$_score;
    this.$_fight.value = info.$_fight;
    this.$_figure.look = info.look;
  }
  private drawButton(): void {
    const isPaid = !isFree();
    this.$_btnLabel.source = isPaid ? 'label_btn_tiaozhan_png' : 'label_btn_mftz_png';
    this.$_btnLabel.x = isPaid ? PAID : FREE;
    this.$_btnLabel0.visible = isPaid;
    this.$_costTxt.text = `${ticket()?.num ?? 1}`;
  }
}
/** The effect stands so far right of the figure. */
const BESIDE = 10;
const FREE = 83;
const PAID = 118;
