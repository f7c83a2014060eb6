import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { word } from '../../../framework/LangManager_T';
import { ItemRenderer_TT } from '../../../framework/ui/widgets/lists/ItemRenderer_TT';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ObjectUtil_T } from '../../../framework/util/ObjectUtil_T';
import type { InvitedRoleInfo } from '../records';
import { ShareRoleItemSkin } from '../skins';
import type { ShareGiftNorCVO } from '../tables';

const RED = '#f32d2c';
const GREEN = '#26e300';

/** Keys of the button texts, by `ERewardState`. */
const STATE_TEXTS = ['shareWX4', 'shareWX5', 'shareWX6'];
const NOT_REACHED = 'shareWX5';
const ALL_CLAIMED = 'shareWX8';

/** A row with an invited role and the current reward for it, or an empty row. */
export class ShareRoleItem extends skinned(ItemRenderer_TT<InvitedRoleInfo | null>, ShareRoleItemSkin) {
  private readonly claim: EUIButton;
  $_light: Animation_T | null = null;

  constructor() {
    super();
    this.claim = this.button(this.f_onClick, this.$_gainImg, this.$_stateTxt);
    this.$_gainTxt.text = word('shareWX2');
    this.$_empty.text = word('shareWX11');
  }

  protected override dataChanged(): void {
    this.f_refresh();
  }
  f_refresh(): void {
    const { data } = this;
    this.$_frame.visible = !data;
    this.$_empty.visible = !data;
    this.$_head.visible = !!data;
    this.$_condBack.visible = !!data;
    this.claim.f_setEnable(!!data?.f_canReward());
    this.showLight(!!data?.f_canReward());
    const rewards = GameManager.cvo.f_getShareGiftNor();
    const reward = rewards.f_getCvoById(data?.$_getId || 1);
    this.showGain(reward, !data);
    if (data) this.showRole(data, reward);
    else {
      this.$_name.text = word('shareWX7', this.itemIndex + 1);
      this.$_cond.text = '';
      this.$_stateTxt.text = word(NOT_REACHED);
    }
  }

  private showRole(data: InvitedRoleInfo, reward: ShareGiftNorCVO | undefined): void {
    this.$_name.text = data.$_nickName;
    const { $_roleId: id, $_nickName: name, $_career: sex, $_icon: icon, $_iconBack: frame } = data;
    this.$_head.player = { id, name, sex, icon, frame };
    HtmlUtil_T.f_setHtml(this.$_cond, condition(data, reward));
    const isAllGot = models.f_getshare().f_isAllGot(data.$_roleId);
    this.$_stateTxt.text = word(isAllGot ? ALL_CLAIMED : (STATE_TEXTS[data.$_state] ?? NOT_REACHED));
  }

  /** Shows the first item of the reward. */
  private showGain(reward: ShareGiftNorCVO | undefined, isEmpty: boolean): void {
    const gain = GainLossVO.f_parseOne(reward?.$_gain);
    this.$_money.source = gain?.f_iconSource;
    if (gain) this.$_count.text = `X${gain.num}`;
    else this.$_count.text = reward && !isEmpty ? 'X' : '';
  }

  private showLight(show: boolean): void {
    if (show && !this.$_light) {
      this.$_light = this.own(GameManager.$_animation.f_createEffect('btn_light', false));
      this.$_light.touchEnabled = false;
      this.$_light.f_move(this.$_gainImg.x + 66, this.$_gainImg.y + 25);
      this.f_addViewChild(this.$_light, this.$_lightLayer);
    }
    if (this.$_light) this.$_light.visible = show;
  }

  f_onClick(): void {
    const role = this.data?.$_roleId ?? 0;
    if (role > 0) controls.$_share.f_getInviteGift(role);
  }

  override f_dispose(): void {
    super.f_dispose();
    ObjectUtil_T.f_removeSkinProperties(this);
  }
}

/** Text for the next condition that the role must meet: first the days, then the level. */
function condition(data: InvitedRoleInfo, reward: ShareGiftNorCVO | undefined): string {
  const level = `Lv:${data.$_level}`;
  if (!reward) return level;
  const days = Math.ceil(data.f_passDays());
  if (days < reward.$_cond1) return word('shareWX9', RED, days, reward.$_cond1);
  return HtmlUtil_T.f_addColorTag(`${level}/${reward.$_cond2}`, data.$_level >= reward.$_cond2 ? GREEN : RED);
}
