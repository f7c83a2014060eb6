import { GameConst } from '../../../core/config/GameConst';
import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { clockText } from '../../../core/role/timeLeft';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { RedId } from '../../../home/red/RedId';
import { ChaozhishouchongEvent, TierState } from '../ChaozhishouchongConst';
import type { ChaozhishouchongModel } from '../ChaozhishouchongModel';
import { CzscSkin } from '../skins';
import type { ChaozhiShouchongCVO } from '../tables';
import { CzscTab } from './CzscTab';

/** Id with which each visit to this screen is reported to the server. Some goals require a visit. */
const REPORTED_PAGE = 5;
/** Distance between the left edges of two tabs. */
const TAB_DISTANCE = 216;
/**
 * Id of a table row. The tier with this row shows the effect `mbxt_hero_0`. The effects of the other tiers are named
 * after the number of the tab.
 */
const ROW_WITH_OTHER_EFFECT = 1;
/** Height of the plate behind the caption. In the first tab, the plate also contains `$_giftName`. */
const PLATE_HEIGHT = { withName: 258, plain: 184 };

/** The offer for the first recharge. Each tier is an amount of money with its own rewards, and has a tab. */
export class ChaozhishouchongView extends skinned(ScreenView, CzscSkin) {
  /** Index of the selected tier. */
  private page = 0;
  private tabs: CzscTab[] = [];
  declare private mainButton: EUIButton;
  /** Server time in seconds at which the next reward can be claimed; 0 if the player does not wait for one. */
  private nextDay = 0;

  private get model(): ChaozhishouchongModel {
    return models.f_getChaozhishouchong();
  }
  /** Row of the first day of each tier. */
  private get tiers(): ChaozhiShouchongCVO[] {
    const all = [...GameManager.cvo.f_getChaozhishouchong().f_getAllInfo().values()];
    return all.flatMap((days) => days.get(1) ?? []);
  }
  private get tier(): ChaozhiShouchongCVO {
    return this.tiers[this.page];
  }

  override f_configUI(): void {
    super.f_configUI();
    controls.$_aimTask.f_sendOpenView(REPORTED_PAGE);
    this.$_ground.url = GameManager.$_path.f_getCzscPath('czsc_bg', 'jpg');
    HtmlUtil_T.f_setHtml(this.$_desc, word('chargeIV32'));
    this.tabs = this.own(this.tiers.map((row, i) => new CzscTab(row, () => this.f_select(i))));
    for (const [i, tab] of this.tabs.entries()) {
      tab.x = i * TAB_DISTANCE;
      this.$_tabs.addChild(tab);
    }
    this.mainButton = this.button(this.f_onAct, this.$_btn);
    this.button(this.goBack, this.$_close);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [ChaozhishouchongEvent.$_UPDATE], this.f_updateData);
    // A payment that reaches no new tier changes only the total, which the model does not announce.
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_CHARGE_ALL], this.drawState);
    this.every(1000, this.drawTime);
  }
  /** Selects tab `page` (0-based). If it is not given, selects a tab with a reward that can be claimed. */
  override f_show(page?: number): void {
    super.f_show();
    this.model.$_haveEnter = true;
    models.red.f_setAni(RedId.FIRST_CHARGE, this.model.f_showAni);
    this.page = this.tiers[page ?? -1] ? (page ?? 0) : this.model.f_getFirstCanAwardmoney();
    this.drawTier();
  }
  override f_getBackData(): unknown[] {
    return [this.page];
  }
  f_select(page: number): void {
    if (page === this.page) return;
    this.page = page;
    this.drawTier();
  }

  /** If the selected tier has no reward to claim, selects a tier that has one, preferably the nearest to the left. */
  private f_updateData(): void {
    const fromSelected = [...this.tiers.keys()].map((i) => (this.page + i) % this.tiers.length);
    const ready = fromSelected.filter((i) => this.model.f_isReady(this.tiers[i].$_money));
    if (!ready.length || ready[0] === this.page) this.drawState();
    else this.f_select(ready[ready.length - 1]);
  }

  private drawTier(): void {
    const { tier, page } = this;
    const days = [...(GameManager.cvo.f_getChaozhishouchong().f_getChargeInfo(tier.$_money)?.values() ?? [])];
    const name = `czsc_main_${page + 1}`;
    const { $_isMobilWeb } = GameConst;
    this.$_main.url = $_isMobilWeb ? GameManager.$_path.f_getCzscPath(name, 'png') : null;
    this.$_mainEff.effect = $_isMobilWeb
      ? ''
      : days.some(({ id }) => id === ROW_WITH_OTHER_EFFECT)
        ? 'mbxt_hero_0'
        : name;
    this.$_mainGift.source = tier.$_mainGift;
    this.$_worth.source = `czsc_jiazhi${tier.$_worth}_png`;
    this.$_caption.source = tier.$_gift;
    this.$_giftName.visible = page === 0;
    this.$_giftBack.height = page === 0 ? PLATE_HEIGHT.withName : PLATE_HEIGHT.plain;
    const labels = [this.$_day0, this.$_day1, this.$_day2];
    for (const [i, gains] of [this.$_gains0, this.$_gains1, this.$_gains2].entries()) {
      labels[i].text = days[i] ? word('chargeIV8', days[i].$_day) : '';
      gains.items = days[i]?.$_gain ?? [];
      gains.effects = days[i]?.$_gainEff ?? [];
    }
    for (const [i, tab] of this.tabs.entries()) tab.f_select(i === page);
    this.drawState();
  }
  private drawState(): void {
    const { $_state, $_nextAwardDay, $_nextLeftTime } = this.model.f_getState(this.tier.$_money);
    const { NOT_REACHED, READY, WAITING, DONE } = TierState;
    const isEnabled = $_state === NOT_REACHED || $_state === READY;
    this.$_btnBack.source = isEnabled ? Pic.LARGE_BUTTON : Pic.LARGE_BUTTON_GREY;
    this.$_btnEff.visible = isEnabled;
    this.mainButton.f_setEnable(isEnabled);
    this.$_btnLabel.source = isEnabled ? `label_${$_state === READY ? 'mrsc_ljlq' : 'czsc_lijcz'}_png` : '';
    this.$_btnText.text = $_state === DONE ? word('activityIV18') : '';
    this.nextDay = $_state === WAITING ? serverSeconds() + $_nextLeftTime : 0;
    this.drawTime();

    const marks = [this.$_got0, this.$_got1, this.$_got2, this.$_got3, this.$_got4, this.$_got5];
    for (const [i, mark] of marks.entries()) {
      mark.visible = $_state === DONE || Math.floor(i / 2) + 1 < $_nextAwardDay;
    }
    this.$_total.text = word('chargeIV9', models.$_role?.f_chargeAll ?? 0);
    for (const tab of this.tabs) tab.f_drawRed();
  }

  private drawTime(): void {
    this.$_time.text = this.nextDay ? clockText(this.nextDay - serverSeconds()) : '';
  }

  private f_onAct(): void {
    const { $_state, $_nextAwardDay, $_money } = this.model.f_getState(this.tier.$_money);
    if ($_state === TierState.NOT_REACHED) models.f_getCharge().f_openChargeView();
    if ($_state !== TierState.READY) return;
    const row = GameManager.cvo.f_getChaozhishouchong().f_getInfo($_money, $_nextAwardDay);
    if (row) controls.$_chaozhishouchong.f_award(row.id);
  }
}
