import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { isPending } from '../../../core/net/message';
import { controls } from '../../../core/registry/controls';
import { Effects } from '../../../core/resources/Effects';
import { GameUtil } from '../../../core/role/GameUtil';
import { EventType, Image, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { AttrType } from '../../../hero/attributes/AttrType';
import type { AttrVO } from '../../../hero/attributes/AttrVO';
import { type Change, drawChanges } from '../../../hero/growth/HeroStarSuccItem';
import { JingLingConst } from '../JingLingConst';
import { JingLingUpgradeCMD, JingLingUpStepCMD } from '../messages';
import type { JingLingInfo } from '../records';
import { JingLingUpgradeSkin } from '../skins';
import { CostList } from './costList';
import { GrowthTab } from './GrowthTab';

const { $_hp_Max, $_attack, $_phy_Def, $_mag_Def } = AttrType;
/** Attributes that the spirit screen shows. */
export const SPIRIT_ATTRIBUTES = [$_hp_Max, $_attack, $_phy_Def, $_mag_Def] as const;
/** Returns a row for each of these attributes, which compares two states of a spirit. */
export const spiritChanges = (before: AttrVO, after: AttrVO | null): Change[] =>
  SPIRIT_ATTRIBUTES.map((id) => {
    const { $_icon: icon = '', $_name: name = '' } = GameManager.cvo.f_getAttr().f_getInfo(id) ?? {};
    return { icon, name, before: before.f_getAttrValue(id), after: after?.f_getAttrValue(id) ?? null };
  });
const { $_UPGRADE_LV, $_UPGRADE_STEP, $_RED_UPGRADE } = JingLingConst;

/** Distance between two of the stars that show the steps. */
const STAR_DISTANCE = 36;
/** X position of the first star. If there are more than six, they begin further to the left and end at `end`. */
const STARS = { x: 462, end: 706 };
/** Distance from the caption of the stars to the first star. */
const CAPTION_WIDTH = 62;
/** Distance of this page from the top of the screen. */
const TOP = 609;
/** Position on the screen where the light of the step animation gathers. */
const LIGHT_START = { x: 360, y: 640 };
/** Durations of the step animation in milliseconds: the light gathers, flies to the new star, lights it and fades. */
const Duration = { GATHER: 1000, FLY: 200, LIGHT: 100, FADE: 200 };

/**
 * Tab of the spirit screen for levels and steps. A step raises the level limit of the spirit. While the player holds
 * the button, the spirit rises by one level after each response of the server.
 */
export class JingLingUpgradeView extends skinned(GrowthTab, JingLingUpgradeSkin) {
  declare private list: CostList;
  declare private upgradeButton: EUIButton;
  private stars: Image[] = [];
  declare private effects: Effects;
  /** Data of the spirit at the last request. A held button sends no further request until the server sends new data. */
  private requestedFor: JingLingInfo | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.list = new CostList(this.$_scroller);
    this.effects = this.own(new Effects(() => this.$_animLayer));
    this.$_starImgRemote.url = GameManager.$_path.f_getJingLingPath('upStepStar', 'png');
    this.upgradeButton = this.repeatingButton(this.f_clickLevUp, this.$_upLvBtnBg, this.$_upLvLabel);
    this.upgradeButton.f_redImg = this.$_btnRed;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // The server may have refused the last request of the previous press.
    this.f_addE(this.$_upLvBtnBg, EventType.TOUCH_BEGIN, () => {
      this.requestedFor = null;
    });
    // The model does not report new money. Without this, the price would stay red after the player has got coins.
    this.followHoldings(this.f_drawMoney);
  }

  // Drawing

  protected override f_drawData(info: JingLingInfo): void {
    this.f_drawSteps(info);
    const next = info.$_nowLv < info.f_nowLvBig ? info.f_nextLvAttr : info.f_nextStepAttr;
    drawChanges(this.$_rowLayer, spiritChanges(info.f_attr, next ?? null));
    const percent = GameUtil.f_fixNumber(100 * info.f_dressPercent, 2);
    this.$_txt2.html = word('jinglingIV3') + word('jinglingIV4', percent, info.$_jueXingLv);
    this.$_lvLabel0.text = `${info.$_nowLv}/${info.f_nowLvBig}`;
    this.f_drawCosts(info);
    this.f_drawButton(info);
  }
  private f_drawSteps(info: JingLingInfo): void {
    const maxSteps = info.cvo?.$_stepBigLv ?? 0;
    while (this.stars.length < maxSteps) {
      const star = Object.assign(new Image(), { x: STAR_DISTANCE * this.stars.length, width: 30, height: 30 });
      this.stars.push(this.$_stepLayer.addChild(star));
    }
    this.$_stepLayer.x = Math.min(STARS.x, STARS.end - STAR_DISTANCE * maxSteps);
    this.$_txt1.x = this.$_stepLayer.x - CAPTION_WIDTH;
    for (const [i, star] of this.stars.entries()) {
      star.visible = i < maxSteps;
      star.source = `jingling_star_0${i < info.$_nowStepLv ? 2 : 1}_png`;
    }
  }
  protected override f_drawCosts(info: JingLingInfo): void {
    const isMaxed = info.f_isBigestLv();
    for (const part of [this.$_unUseImg1, this.$_scroller, this.$_moneyLayer]) part.visible = !isMaxed;
    this.upgradeButton.f_visible = !isMaxed;
    this.$_bigLevelImg.visible = isMaxed;
    this.$_btnRed.visible = !isMaxed && !!(this.$_model.f_getJingLingRed(info.pos) & $_RED_UPGRADE);
    if (isMaxed) return;
    this.list.show(this.costsOf(info)[0]);
    this.f_drawMoney();
  }
  private f_drawMoney(): void {
    const { $_info: info } = this;
    if (!info?.cvo) return;
    const [, [money]] = this.costsOf(info);
    this.$_moneyCostLabel.text = `${money?.num ?? 0}`;
    this.$_moneyCostLabel.textColor = !money || money.f_isEnough() ? GameColor.$_DEF : GameColor.$_RED;
  }
  /** Returns the costs of the next level, or of the next step if the spirit has reached its level limit. */
  private costsOf(info: JingLingInfo): [items: GainLossVO[], money: GainLossVO[]] {
    return info.$_nowLv === info.f_nowLvBig
      ? [info.f_getUpStepCost(), info.f_getUpStepCostMoney()]
      : [info.f_getUpgradeCost(), info.f_getUpgradeCostMoney()];
  }
  private f_drawButton(info: JingLingInfo): void {
    this.upgradeButton.f_setGray(!info.$_isMy);
    const [state, levels = 0] = this.$_model.f_getUpgradeBtnState(info);
    const isLevelNext = info.$_isMy && state === $_UPGRADE_LV;
    this.$_upLvLabel.text =
      info.$_isMy && state === $_UPGRADE_STEP
        ? word('jinglingIV21')
        : word('jinglingIV6', isLevelNext ? Math.max(1, levels) : '');
  }

  // Upgrading

  /** Called for a tap, and repeatedly while the player holds the button. */
  f_clickLevUp(isHeld: boolean): void {
    const { $_info: info } = this;
    if (!info?.$_isMy || info.f_isBigestLv() || this.$_animLayer.visible) return;
    if (isPending(JingLingUpgradeCMD) || isPending(JingLingUpStepCMD) || (isHeld && this.requestedFor === info)) return;
    const [state] = this.$_model.f_getUpgradeBtnState(info);
    if (isHeld && state !== $_UPGRADE_LV) {
      this.upgradeButton.f_stopLongClick();
      return;
    }
    const [items, money] = this.costsOf(info);
    if (!GainLossVO.f_isAllEnough([...money, ...items], true, true)) {
      this.upgradeButton.f_stopLongClick();
      return;
    }
    this.requestedFor = info;
    if (state === $_UPGRADE_LV) controls.$_jingLing.f_upLv(info.pos, 1);
    else this.f_playStep(info);
  }
  /** Plays the animation of the new star, then requests the step. */
  private f_playStep({ pos, $_nowStepLv: step }: JingLingInfo): void {
    const star = this.stars[step];
    const target = { x: this.$_stepLayer.x + star.x, y: TOP + this.$_stepLayer.y };
    // The animation is above all screens. Its layer has the position and the scale of the spirit screen.
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_ALERT, this.$_animLayer);
    Manager_T.$_stage.f_layoutCenter(this.$_animLayer);
    Manager_T.$_stage.f_updateScale(this.$_animLayer);
    this.$_animLayer.visible = true;
    this.effects.play('jingling_juji', LIGHT_START, undefined, 1);
    Object.assign(this.$_starImgRemote, { ...LIGHT_START, visible: false });
    Tween.get(this.$_starImgRemote)
      .wait(Duration.GATHER)
      .set({ visible: true })
      .to(target, Duration.FLY)
      .set({ visible: false })
      .call(() => this.effects.play('jingling_zhongdian', target, undefined, 1))
      .wait(Duration.LIGHT)
      .call(() => {
        // The player may have selected another spirit in the meantime.
        if (this.$_info?.pos === pos) star.source = 'jingling_star_02_png';
      })
      .wait(Duration.FADE)
      .call(() => {
        this.$_animLayer.visible = false;
        controls.$_jingLing.f_upStep(pos);
      });
  }

  override f_dispose(): void {
    if (this.$_starImgRemote) Tween.removeTweens(this.$_starImgRemote);
    this.$_animLayer?.removeFromParent();
    this.requestedFor = null;
    this.stars = [];
    super.f_dispose();
  }
}
