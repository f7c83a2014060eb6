import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverClock } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { SxmjEvent } from '../SxmjConst';
import { SxmjKylItem2Skin, SxmjKylItemSkin, SxmjKylViewSkin } from '../skins';
import type { SxmjMengJLCVO } from '../tables';

/** Height of a full progress bar between two levels, in pixels. */
const BAR_HEIGHT = 70;
const model = () => models.f_getSxmj();
const table = () => GameManager.cvo.f_getSxmjDicCVO();

/** The dream pass with its free and paid rewards. */
export class SxmjKylView extends skinned(ScreenView, SxmjKylViewSkin) {
  /** Buttons that lead to the offer of the paid part. */
  declare private offers: readonly EUIButton[];

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getSxmjPath('bg_1', 'jpg');
    const levels = table().$_sxmjKylList;
    rowsIn(this.$_scrollList, SxmjKylItem).show(levels);
    rowsIn(this.$_scrollList2, SxmjKylItem2).show(levels);
    const offer = () => {
      open(ViewId.DREAM_PASS_OFFER)?.f_setData();
    };
    this.offers = [this.button(offer, this.$_iconTzl), this.button(offer, this.$_imgTzl, this.$_lbTzl)];
    this.button(this.close, this.$_imgGo, this.$_lbGo);
    this.button(() => explain(word('sxmjIV23'), true), this.$_imgHelp);
    this.button(this.close, this.$_imgClose);
    this.open.play();
    this.f_drawUI();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [SxmjEvent.$_MENG_JL_UPDATE], this.f_drawUI);
    // Scroll the list of levels together with the list of rewards.
    this.every(0, () => {
      const { scrollV } = this.$_scrollList.viewport;
      if (this.$_scrollList2.viewport.scrollV !== scrollV) this.$_scrollList2.f_scrollTo(scrollV, false);
    });
  }
  private f_drawUI(): void {
    const { f_isVIP, $_mengJLInfo } = model();
    this.$_effect.visible = f_isVIP;
    this.$_pass.visible = !f_isVIP;
    for (const button of this.offers) button.f_visible = !f_isVIP;
    this.$_lbNum.html = word('sxmjIV8', $_mengJLInfo.$_exp);
    // The pass begins again next month.
    const left = serverClock().f_getNextMonthScecons() / 1000;
    this.$_lbTime.html = word('sxmjIV9', DateUtil_T.f_formatStr(left, DateUtil_T.$_DD_HH_MM_SS));
  }
}

/** A row of one of the two lists. It is drawn again when the pass changes. */
abstract class PassItem extends ScrollerItem2<SxmjMengJLCVO> {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), SxmjEvent.$_MENG_JL_UPDATE, () => this.f_invalidate(InvalidationType_T.$_DATA));
  }
}

/** The rewards of a level. */
class SxmjKylItem extends skinned(PassItem, SxmjKylItemSkin) {
  declare private claim: EUIButton;

  override f_initUI(): void {
    super.f_initUI();
    this.claim = this.button(
      () => {
        if (this.$_data) controls.$_sxmj.f_rewardMengJLGift(this.$_data.$_id);
      },
      this.$_imgLingqu1,
      this.$_imgLingqu2,
    );
  }
  override f_drawData({ $_id, $_gift1, $_gift2 }: SxmjMengJLCVO): void {
    const { f_isVIP, $_mengJLInfo: pass } = model();
    const gifts = [$_gift1[0], $_gift2[0], $_gift2[1]];
    const icons = [this.$_iconBack1, this.$_iconBack2, this.$_iconBack3];
    const effects = [this.$_effect1, this.$_effect2, this.$_effect3];
    for (const [i, icon] of icons.entries()) {
      icon.item = gifts[i];
      icon.visible = !!gifts[i];
      const { x, y, width, height } = icon;
      Object.assign(effects[i], { x: x + width / 2, y: y + height / 2, effect: gifts[i]?.$_showEffectPath ?? '' });
    }
    this.$_imgLock2.visible = !!gifts[1] && !f_isVIP;
    this.$_imgLock3.visible = !!gifts[2] && !f_isVIP;
    const isClaimed = pass.f_isRewarded($_id);
    const canClaim = !isClaimed && pass.f_canReward($_id);
    this.$_imgylq.visible = isClaimed;
    this.claim.f_visible = !isClaimed;
    this.claim.f_setGray(!canClaim);
    this.claim.f_touchEnabled = canClaim;
    this.$_light.visible = canClaim;
  }
}

/** A level with its required exp, and the progress bar to the next level. */
class SxmjKylItem2 extends skinned(PassItem, SxmjKylItem2Skin) {
  override f_drawData(row: SxmjMengJLCVO): void {
    const { $_num } = row;
    const levels = table().$_sxmjKylList;
    const next = levels[levels.indexOf(row) + 1];
    const { $_exp } = model().$_mengJLInfo;
    if ($_exp < $_num) FilterUtil_T.f_setGrayFilter(this.$_imgIcon);
    else this.$_imgIcon.filters = null;
    this.$_lbNum.text = `${$_num}`;
    this.$_imgBarBg.visible = !!next;
    this.$_imgBar.visible = !!next && $_exp > $_num;
    if (next)
      this.$_imgBar.height = Math.max(0, Math.min((($_exp - $_num) / (next.$_num - $_num)) * BAR_HEIGHT, BAR_HEIGHT));
  }
}
