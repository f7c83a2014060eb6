import { QualityConst } from '../../../core/config/QualityConst';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { send } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { PlatformManager } from '../../../platform/PlatformManager';
import { ShareConst } from '../../../platform/share/ShareConst';
import {
  ZhaomuBoxGainCMD,
  ZhaomuDxChangeCMD,
  ZhaomuDxChangeSureCMD,
  ZhaomuDxOperateCMD,
  ZhaomuOperateCMD,
  ZhaomuSelectCampCMD,
} from './messages';

/** Sends the requests for recruiting. Callers check beforehand whether the player can pay. */
export class ZhaomuControl extends BaseControl_T {
  /** `type` is one of `DrawType`. */
  f_zhaomuOperate(pool: number, type: number): void {
    send(ZhaomuOperateCMD, { $_zhaomuId: pool, $_type: type });
  }
  f_gainBox(box: number, itemBase = 0): void {
    send(ZhaomuBoxGainCMD, { $_gainId: box, $_itemBase: itemBase });
  }
  f_selectCamp(camp: number): void {
    send(ZhaomuSelectCampCMD, { $_camp: camp });
  }

  // Targeted draws, and swaps of heroes

  f_dxOperate(camp: number): void {
    send(ZhaomuDxOperateCMD, { $_camp: camp });
  }
  f_dxChange(hero: number): void {
    send(ZhaomuDxChangeCMD, { $_heroId: hero });
  }
  f_dxChangeSure(isAccepted: number): void {
    send(ZhaomuDxChangeSureCMD, { $_isChange: isAccepted });
  }
  /** Opens the animation that reveals the good heroes. If there are none, opens the list of the drawn items. */
  f_onZhaomuDxOperateCMD(camp: number, entries: ItemsModelInfo[]): void {
    const isGood = entries.some((entry) => entry.f_isHeroGroup() && entry.f_quality >= QualityConst.$_PURPLE);
    if (isGood) open(ViewId.DX_ZHAOMU_RESULT, camp, entries);
    else open(ViewId.DX_GAIN, camp, entries, true);
  }

  /**
   * Called when the player has closed a result. In the mini-game client (`f_isWXGame`), offers to share the best hero.
   */
  f_onZhaomuFinish(entries: readonly ItemsModelInfo[]): void {
    // A logout closes the result as well.
    if (!models.f_getLogin().$_isLogin) return;
    const params = GameManager.cvo.f_shareParams();
    if (!entries.length || !params.f_isActiveSpeShare()) return;
    if (!models.f_getshare().$_speShareDetail.f_canReward(ShareConst.$_SPE_SHARE_ZM)) return;
    if (!PlatformManager.f_isWXGame) return;
    const best = entries
      .filter((entry) => entry.f_isHeroGroup())
      .sort((a, b) => b.f_quality - a.f_quality)
      .find((entry) => params.f_needShare(entry.f_heroCVO?.$_quality ?? ''));
    // Open it in the next frame. Otherwise, the tap that has closed the result also closes this view.
    if (best) Manager_T.$_render.f_add(() => open(ViewId.SHARE_ZHAOMU_RESULT, [best]), this, 0, 1);
  }
}
