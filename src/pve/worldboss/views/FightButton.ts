import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import type { Effect } from '../../../core/ui/componentParts';
import type { Image, Label } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { countdown } from '../../../framework/util/countdown';
import type { VivoPassInfo } from '../records';
import { WorldBossConstant } from '../VivoConst';

/** Parts of the fight button, which have the same names in the views of both boss types. */
interface Parts {
  $_btnBack: Image;
  $_btnLabel: Image;
  $_btnLabel2: Image;
  $_txtBtn: Label;
  $_light: Effect;
  $_txtCd: Label;
  $_txtCdBack: Image;
}

/**
 * Draws the button with which the player claims the reward or starts a fight. While he has to wait for the next fight,
 * shows the remaining time instead. Outside the opening hours, the button is disabled, unless `canClaimAnytime` is true
 * and he can claim the reward.
 */
export function drawFightButton(parts: Parts, boss: VivoPassInfo | null, canClaimAnytime: boolean): void {
  const { $_timeCombat, $_atkBossTs, f_atkBossCd } = models.f_getVivo();
  const canClaim = !!boss?.f_hasGain && (canClaimAnytime || ($_timeCombat && boss.f_isUnlocked));
  const isClosed = !canClaim && !$_timeCombat;
  const isResting = !canClaim && $_atkBossTs >= serverSeconds();
  const isShown = canClaim || (!isResting && (isClosed || !!boss?.f_isUnlocked));
  parts.$_btnBack.visible = isShown;
  parts.$_btnBack.touchEnabled = !isClosed;
  parts.$_btnBack.source = isClosed ? Pic.BUTTON_GREY : Pic.LARGE_BUTTON;
  parts.$_btnLabel.visible = isShown && !canClaim && !isClosed;
  parts.$_btnLabel2.visible = parts.$_light.visible = canClaim;
  parts.$_txtBtn.visible = isShown && isClosed;
  if (isClosed)
    parts.$_txtBtn.text = word('vivoIV118', GameManager.cvo.f_getVivo().f_getNumber(WorldBossConstant.OPENING_HOUR));
  parts.$_txtCd.visible = parts.$_txtCdBack.visible = isResting;
  if (isResting) parts.$_txtCd.text = word('vivoIV119', countdown(f_atkBossCd));
}
