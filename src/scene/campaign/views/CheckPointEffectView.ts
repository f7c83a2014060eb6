import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { type Label, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { CheckPointEffectSkin } from '../skins';
import type { CheckPointCVO } from '../tables';

/** Milliseconds until the view fades out. */
const STAY_TIME = 2000;
/** Milliseconds of the fading. */
const FADE_TIME = 1000;
/** Distance between the centres of the view and of the screen. */
const DISTANCE_FROM_CENTRE = 350;
/** Keys of the texts for experience, coins, the currency "intelligence" (情报), and bounty coins. */
const INCOME_NAMES = ['commonIV92', 'commonIV93', 'commonIV94', 'commonIV109'];

/** Compares the idle income before and after the last victories. */
export class CheckPointEffectView extends skinned(ScreenView, CheckPointEffectSkin) {
  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT;
  }
  override f_resize(): void {
    const { $_stage } = Manager_T;
    this.x = ($_stage.$_contentWidth - this.width) >> 1;
    this.y = (($_stage.$_contentHeight - this.height) >> 1) - DISTANCE_FROM_CENTRE;
    $_stage.f_updateScale(this);
  }

  override f_configUI(): void {
    super.f_configUI();
    const battle = models.f_getBattle();
    const table = GameManager.cvo.f_getCheckPoint();
    const oldCheckpoint = table.f_getCurrent(battle.$_formCPId);
    const newCheckpoint = table.f_getCurrent(models.$_role?.$_curBattleCheckPoint ?? 0);
    battle.$_formCPId = -1;
    if (!oldCheckpoint || !newCheckpoint) return;
    const names = INCOME_NAMES.map((name) => word(name));
    const [oldRates, rates] = [income(oldCheckpoint), income(newCheckpoint)];
    const texts = [...names, ...oldRates.map(String), ...rates.map((rate) => word('commonIV95', rate))];
    const label = (i: number) => this.$_labelGroup.getChildAt(i) as Label;
    for (const [i, text] of texts.entries()) label(i).text = text;
    this.$_title.text = newCheckpoint.$_name;
    Tween.get(this)
      .wait(STAY_TIME)
      .to({ alpha: 0 }, FADE_TIME)
      .call(() => this.close());
  }
  override f_dispose(): void {
    Tween.removeTweens(this);
    super.f_dispose();
  }
}

/**
 * Returns the income per minute in the order of `INCOME_NAMES`. All values except the bounty coins include the bonuses
 * for VIP level and pets.
 */
function income(row: CheckPointCVO): number[] {
  const vip = controls.$_vip;
  return [vip.f_addVipExp(row), vip.f_addVipMoney(row), vip.f_addVipQingbao(row), row.$_rewardCoin];
}
