import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { CrossPvpEvent, SeasonGain } from '../CrossPvpConst';
import { CrossPvpGodSkin } from '../skins';
import { CrossPvpGodItem } from './CrossPvpGodItem';

const model = () => models.f_getCrossPvp();

/** Tab with the season rewards in `CrossPvpAwardView`. */
const SEASON_TAB = 1;
/** The last hour of a season, in seconds. */
const LAST_HOUR = 3600;
/** Positions of the ranks 1 to 3. */
const POSITIONS = [
  [235, 110],
  [-10, 210],
  [480, 210],
] as const;
/** Position outside the screen, for further ranks. */
const OUTSIDE = [720, 0] as const;

/**
 * View with last season's top three. Below them is the reward for that season if the player can claim it, otherwise the
 * reward for his present rank.
 */
export class CrossPvpGodView extends skinned(ScreenView, CrossPvpGodSkin) {
  /**
   * True if the server has opened the view so that the player claims his reward. The claim button is visible as long as
   * this value is true.
   */
  private canAlwaysClaim = false;
  private items: CrossPvpGodItem[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getCrossPvp('bg', 'jpg');
    this.button(this.goBack, this.$_close);
    this.button(() => controls.$_crossPvp.f_sendWeeklyAward(), this.$_claim);
    const showRewards = () => open(ViewId.CROSS_PVP_AWARD, SEASON_TAB);
    this.button(showRewards, this.$_awardIcon);
    this.button(showRewards, this.$_awardTxt);
    controls.$_crossPvp.f_sendRank3List();
    this.f_showSelfInfo();
    this.f_showGodItem();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [CrossPvpEvent.$_GOD_INFO], this.f_showGodItem);
    this.follow(model(), [CrossPvpEvent.$_WEEKLY_AWARD], () => {
      this.canAlwaysClaim = false;
      // After the player has claimed his reward, keep showing it beside the mark.
      if (model().f_isGainReady) this.f_showSelfInfo();
      else this.f_setBtnState();
    });
  }
  override f_show(canAlwaysClaim = false): void {
    super.f_show();
    if (canAlwaysClaim) this.f_allowClaim();
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
    this.$_backLayer.height = Manager_T.$_stage.height;
  }
  f_allowClaim(): void {
    this.canAlwaysClaim = true;
    if (!this.$_loadComplete) return;
    this.f_setBtnState();
    this.f_showGodItem();
  }

  private f_showSelfInfo(): void {
    const { $_selfRankInfo: own, $_gainInfo, f_isGainReady } = model();
    this.$_rankTxt.text = `${own.$_rank || word('kuafu1v1IV19')}`;
    this.$_highTxt.text = `${own.$_highestRank || word('kuafu1v1IV19')}`;
    const rank = f_isGainReady ? $_gainInfo.$_gainRank : own.$_rank;
    this.$_gains.items = GameManager.cvo.f_getCrossPvpRankAward().f_getInfo(rank)?.$_weekGain ?? [];
    this.f_setBtnState();
  }
  private get isLastHour(): boolean {
    const left = model().$_baseInfo.$_endTime - serverSeconds();
    return !this.canAlwaysClaim && left > 0 && left < LAST_HOUR;
  }
  private f_setBtnState(): void {
    // In the last hour of a season, the button is usually hidden.
    const state = this.isLastHour ? SeasonGain.NONE : model().$_gainInfo.$_isGain;
    const canClaim = this.canAlwaysClaim || state === SeasonGain.READY;
    this.$_claim.visible = this.$_light.visible = canClaim;
    this.$_claimed.visible = !canClaim && state === SeasonGain.CLAIMED;
  }

  private f_showGodItem(): void {
    // If the view opens in the last hour of a season, it does not show last season's top three.
    if (this.isLastHour) return;
    const best = model().$_lastRank3List;
    for (const [i, player] of best.entries()) {
      this.items[i] ??= this.own(this.$_items.addChild(new CrossPvpGodItem()));
      const [x, y] = POSITIONS[i] ?? OUTSIDE;
      this.items[i].f_move(x, y);
      this.items[i].f_setData(player);
    }
    for (const [i, place] of this.items.entries()) place.visible = i < best.length;
  }
}
