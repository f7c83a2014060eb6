import { ActivityConst } from '../../activity/framework/ActivityConst';
import { BattleEvent } from '../../battle/engine/BattleEvent';
import { GameManager } from '../../core/GameManager';
import { LinkManage } from '../../core/links/LinkManage';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ImageAnimation } from '../../core/resources/ImageAnimation';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { ask } from '../../core/ui/ask';
import { skinned } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { rowsIn } from '../../framework/ui/scroll/rowsIn';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { GuideConst } from '../../home/guide/GuideConst';
import { TuisongTipConst } from '../../home/push/TuisongTipConst';
import { TuisongTipModel } from '../../home/push/TuisongTipModel';
import { RedId } from '../../home/red/RedId';
import { MoneyConst } from '../../items/money/MoneyConst';
import { growthPrivilege, isServerRaceRunning, quickCounts } from './counts';
import { QuickFightItem } from './QuickFightItem';
import { quickFightSkin } from './skins';

/** Minutes of idling whose rewards a quick fight brings. */
const REWARD_MINUTES = 120;
/** Lowest value that `$_QUICK_GUIDE` can have. Until it is saved, `f_getValue` returns "-1". */
const MIN_SAVED_VALUE = 0;

/**
 * On the first visit, a hint points to the fight button and then to the close button. For both steps: the area that
 * reacts to taps (x, y, width, height), and the positions of ring and finger. The finger is drawn 252 pixels to the left
 * of its position and 196 pixels above it.
 */
const HINT_STEPS = [
  { area: [247, 610, 227, 68], ring: [360, 648], finger: [620, 868] },
  { area: [658, 37, 44, 46], ring: [680, 60], finger: [940, 280] },
] as const;

/**
 * Window for quick fights. A quick fight immediately brings the rewards of two idle hours. Some are free each day, and
 * a few more cost diamonds.
 */
export class QuickFightTip extends skinned(ScreenView, quickFightSkin) {
  /** Step of the hint on the first visit, 1 or 2; 0 without a hint. */
  private hintStep = 0;
  declare private ring: ImageAnimation;
  declare private finger: ReturnType<typeof GameManager.$_animation.f_createEffect>;

  private get battle() {
    return models.f_getBattle();
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_figure.url = GameManager.$_path.f_getKszdPath('bg_1');
    this.$_cloud.url = GameManager.$_path.f_getKszdPath('bg_2');
    rowsIn(this.$_scroller, QuickFightItem, { columns: 4, gap: 18 }).show(this.items);
    this.button(this.f_onFight, this.$_btnBack, this.$_costIcon, this.$_costLabel, this.$_btnLabel);
    this.button(this.goBack, this.$_close);
    this.button(this.f_onPrivilege, this.$_privilegeHit);
    this.f_startHint();
    this.drawLater(this.f_drawData);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.battle, [BattleEvent.$_BATTLE_QUICK_TIMES], this.f_onCounts);
  }

  private get items(): number[] {
    const row = GameManager.cvo.f_getCheckPoint().f_getCurrent(models.$_role?.$_curBattleCheckPoint ?? 0);
    const drops = GameManager.cvo.f_getDrop().f_getCvo(row?.$_dropId ?? 0) ?? [];
    const { $_ITEM_EXP, $_ITEM_COIN, $_ITEM_INTELLI } = MoneyConst;
    return [$_ITEM_EXP, $_ITEM_COIN, $_ITEM_INTELLI, ...drops.map((drop) => drop.$_baseId)];
  }

  private f_drawData(): void {
    this.f_drawCounts(false);
    this.f_checkShowGuide();
  }
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    if (models.red.f_isRed2(RedId.NEW, GuideConst.$_GROUP_QUICK_COMBAT)) {
      guide.f_checkToGuideTips(GuideConst.$_GROUP_QUICK_COMBAT, GuideConst.$_TYPE_QUICK_GAIN);
    }
    if (!guide.f_toCheckShowGuide(GuideConst.$_TYPE_QUICK_GAIN_BTN)) return;
    guide.pointAt(this, this.$_btnBack, () => this.f_onFight(), { width: 227, height: 66 });
  }
  private f_onCounts(): void {
    if (this.hintStep === 1) this.f_showHint(2);
    // This can close the window.
    this.f_drawCounts(true);
  }
  private f_drawCounts(isUpdate: boolean): void {
    const privilege = growthPrivilege();
    const isActive = !!privilege?.f_isActive();
    this.$_tag.text = word('commonIV145');
    this.$_privilege.text = isActive ? word('commonIV118') : '';
    const isOffered = !!privilege && !isActive;
    this.$_privilegeEff.visible = this.$_privilegeHit.visible = isOffered;
    this.$_privilegeCounts.text = privilege
      ? word('commonIV90', privilege.f_getQuickCnt, privilege.f_getQuickBuyCnt)
      : '';

    const { free, next, limit, left } = quickCounts();
    const cost = free > 0 ? undefined : GameManager.cvo.f_getQuickFight().f_getCost(next);
    const isOut = free <= 0 && next > limit;
    this.$_btnGroup.visible = !isOut;
    this.$_eventImg.visible = !isOut && isServerRaceRunning();
    this.$_out.text = isOut ? word('commonIV77') : '';
    this.$_costIcon.visible = this.$_costLabel.visible = !!cost;
    this.$_btnLabel.x = cost ? 309 : 289;
    if (isOut) this.$_count.text = '';
    else this.$_count.text = free > 0 ? word('commonIV76', free) : word('commonIV75', left);
    if (cost) {
      this.$_costIcon.source = cost.f_iconSource;
      this.$_costLabel.text = `${cost.num}`;
    }
    // After the last quick fight of the day, offer the privilege that adds more of them.
    if (isOut && isUpdate && isOffered) TuisongTipModel.ins().f_openView(TuisongTipConst.TYPE_QUICK_FIGHT);
  }

  // Fighting

  private f_onFight(): void {
    const { $_role, f_getBattle } = models;
    const row = GameManager.cvo.f_getCheckPoint().f_getCurrent($_role?.$_curBattleCheckPoint ?? 0);
    const held = controls.$_money.f_getCount(MoneyConst.$_MONEY_INTELLI);
    const { f_totalQingBao: maximum } = f_getBattle();
    const isFull = held + REWARD_MINUTES * (row?.$_qingbao ?? 0) >= maximum;
    if (!isFull) this.f_fight();
    else ask(word('commonIV74'), () => this.f_fight());
  }
  private f_fight(): void {
    const { free, next } = quickCounts();
    const cost = GameManager.cvo.f_getQuickFight().f_getCost(next);
    if (free > 0 || cost?.f_isEnough(true)) controls.$_battle.f_quickFightGet();
    // The step ends when the window closes. Until then, do not show the pointer again: the player may have more free
    // quick fights, and decides himself when to use them.
    models.f_getGuide().f_checkHideGuide(GuideConst.$_TYPE_QUICK_GAIN_BTN, Number.POSITIVE_INFINITY);
  }
  private f_onPrivilege(): void {
    const hub = LinkManage.$_hubTabs?.f_getParentViewIdByView(ActivityConst.$_GUIZU_TEQUAN);
    if (hub) Manager_T.$_view.f_show(hub, [ActivityConst.$_GUIZU_TEQUAN], ViewOpenType_T.$_GOTO);
  }

  // Hint on the first visit

  private f_startHint(): void {
    const { $_save } = GameManager;
    const isFirstVisit = Number($_save.f_getValue(SaveDataUtil.$_QUICK_GUIDE)) < MIN_SAVED_VALUE;
    $_save.put(SaveDataUtil.$_QUICK_GUIDE, 1);
    this.$_guideGroup.visible = isFirstVisit;
    if (!isFirstVisit) return;
    this.ring = Manager_T.$_pool.f_create(ImageAnimation);
    this.ring.f_update('guide_quan');
    this.addOwned(this.ring, this.$_guideGroup);
    this.finger = this.addOwned(GameManager.$_animation.f_createEffect('zzxy_zhidao', false), this.$_guideGroup);
    this.button(this.f_onHint, this.$_guideArea);
    this.f_showHint(1);
  }
  private f_showHint(step: number): void {
    this.hintStep = step;
    const { area, ring, finger } = HINT_STEPS[step - 1];
    const [x, y, width, height] = area;
    this.$_guideArea.x = x;
    this.$_guideArea.y = y;
    this.$_guideArea.width = width;
    this.$_guideArea.height = height;
    this.ring.f_move(ring[0], ring[1]);
    this.finger.f_move(finger[0], finger[1]);
  }
  private f_onHint(): void {
    if (this.hintStep === 1) this.f_onFight();
    else this.goBack();
  }

  /** Ignores taps beside the window while the hint is visible. */
  override f_hide(flag = false): boolean {
    return !(flag && this.hintStep) && super.f_hide();
  }
  override f_dispose(): void {
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_QUICK_GAIN_BTN);
    super.f_dispose();
  }
}
