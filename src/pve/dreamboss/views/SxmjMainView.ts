import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { RedEvent } from '../../../home/red/RedConst';
import { RedId } from '../../../home/red/RedId';
import { f_sxmj } from '../battle';
import { dreamLook, nextMidnight } from '../looks';
import { DreamType, SxmjEvent } from '../SxmjConst';
import { SxmjMainViewSkin } from '../skins';
import { f_getLimitMax, f_getLimitMin } from '../tables';
import { FIRST_SELECTED, showSkills } from './SkillChoice';

// Colours of the damage or time that a reward requires
const REACHED = '#509e0c';
const NOT_REACHED = '#f32f2d';
const model = () => models.f_getSxmj();
const settings = () => GameManager.cvo.f_getSxmjDicCVO().$_sxmjZaXiang;

/** Main screen of the dream boss. */
export class SxmjMainView extends skinned(PersistentView, SxmjMainViewSkin) {
  /** True while the explanation of the double dream is shown. On some days, the double dream multiplies the rewards. */
  private isDoubleShown = false;

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => open(ViewId.SXMJ_JLYL), this.$_imgJl);
    this.button(() => open(ViewId.SXMJ_KYL), this.$_imgMjkyl);
    this.button(() => open(ViewId.SXMJ_YG), this.$_imgXqyg);
    this.button(() => open(ViewId.SXMJ_GS), this.$_imgGs);
    this.button(() => open(ViewId.SXMJ_TZJL), this.$_imgTzjl);
    this.button(this.f_switchDouble, this.$_imgScmj);
    this.button(this.f_onFight, this.$_imgTz1, this.$_imgTz2);
    this.button(() => explain(word('sxmjIV22'), true), this.$_imgWh);
    this.button(this.goBack, this.$_imgClose);
    for (const [i, back] of [this.$_skillBack1, this.$_skillBack2, this.$_skillBack3].entries()) {
      this.button(() => this.f_choose(i), back);
    }
    this.$_imgGs.visible = settings().$_bShowGs;
    this.open.play();
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [SxmjEvent.$_SXMJ_INFO_UPDATE], this.f_drawData);
    this.follow(model(), [SxmjEvent.$_MENG_JL_UPDATE], this.f_drawRed);
    this.f_addE(models.red, RedEvent.$_RED_CHANGE, (red: number) => {
      if (red === RedId.DREAM_BOSS) this.f_drawRed();
    });
  }

  /** Shows or hides the explanation of the double dream. */
  private f_switchDouble(): void {
    this.isDoubleShown = !this.isDoubleShown;
    (this.isDoubleShown ? this.openScmj : this.closeScmj).play();
  }
  private f_choose(skill: number): void {
    const boss = model().f_getBossCvoToday();
    if (boss) showSkills(this, boss, skill, this.$_lbJnms);
  }
  private f_onFight(): void {
    const boss = model().f_getBossCvoToday();
    if (model().f_isTimeout()) FloatMsg.f_show(word('sxmjIV35', 3));
    else if (model().f_isFull()) FloatMsg.f_show(word('sxmjIV16'));
    else if (boss) f_sxmj(boss);
  }

  private f_drawData(): void {
    const boss = model().f_getBossCvoToday();
    if (!boss) return;
    const isByDamage = boss.$_type === DreamType.DAMAGE;
    const { $_curTime, $_myHurtMax, $_myTimeMax, f_best } = model();
    const { name, figure, back } = dreamLook(boss);
    this.$_back.url = back;
    this.$_boss.look = figure;
    this.$_imgName.source = name;
    this.f_choose(FIRST_SELECTED);
    this.$_lbZgsh.text = isByDamage ? word('sxmjIV4', $_myHurtMax) : word('sxmjIV34', $_myTimeMax);

    const tier = model().f_getNextLvlConf_fight();
    const hasFought = $_curTime > 0 && !!tier;
    this.$_lbDesc.visible = this.$_giftContainer.visible = hasFought;
    this.$_lbCjtz.visible = !hasFought;
    if (hasFought) {
      const color = f_best >= f_getLimitMax(tier) ? REACHED : NOT_REACHED;
      this.$_lbDesc.html = word(tier.$_hurt > 0 ? 'sxmjIV1' : 'sxmjIV2', color, f_getLimitMin(tier));
      this.$_giftContainer.items = model().f_gainsOf(tier);
    }
    const { $_maxNum } = settings();
    this.$_lbSycs.html = word('sxmjIV20', Math.max(0, $_maxNum - $_curTime), $_maxNum);
    this.$_lbSysj.end = nextMidnight();
    // The double dream may begin or end at midnight, while this screen is open.
    this.$_imgScmj.visible = model().f_isOpenSCMJ;
    if (!this.$_imgScmj.visible && this.isDoubleShown) this.f_switchDouble();
    // Some bosses have no daily reward.
    this.$_imgJl.visible = !!model().f_getShjlToday()?.[0];
    this.f_drawRed();
  }
  private f_drawRed(): void {
    this.$_imgRed.visible = !model().f_isFull();
    this.$_imgRed1.visible = this.$_imgJl.visible && model().f_isDayRed;
    this.$_imgRed2.visible = model().f_canRewardGift_mjl();
  }
}
