import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { type DisplayObject, EventType, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { ItemIcon } from '../../../items/icons/itemIcon';
import { ConfigConst, ConfigEvent } from '../../../login/settings/ConfigConst';
import { NShilianConst, NShilianEvent } from '../NShilianConst';
import { NShilianMainViewSkin } from './skins';

const { $_TAB_PUTONG, $_TAB_TESHU, $_TYPE_PUTONG, $_REWARD_TAB_FIRST } = NShilianConst;
/** Id with which each visit to this screen is reported to the server. Some goals require a visit. */
const REPORTED_PAGE = 200;
/** Additional milliseconds for the message about a locked level. */
const ADDED_MESSAGE_TIME = 5000;
/** The hint about borrowed heroes moves up and down by this distance. `ms` is the duration of each movement. */
const BOB = { distance: 5, ms: 500 };
const TAB_WIDTH = 189;
const SELECTED_TAB = { source: 'comS9_bg_tab1_png', textColor: 0x5d3b17 };
const OTHER_TAB = { source: 'comS9_bg_tab2_png', textColor: 0x9d7d59 };
const BEGIN_LABEL = { source: 'label_btn2_kstz_png', scaleX: 1, scaleY: 1 };
const CONTINUE_LABEL = { source: 'label_btn2_lxtz_png', scaleX: 1.4, scaleY: 1.4 };
const FINISHED_LABEL = { ...CONTINUE_LABEL, source: 'label_btn2_tzsx_png' };
const CLAIM_LABEL = { source: 'label_btn_lingqu_png', x: 605, y: 910, scaleX: 0.8, scaleY: 0.8 };
const CLAIMED_LABEL = { source: 'label_btn_yilingqu_png', x: 597, y: 911, scaleX: 0.6, scaleY: 0.6 };

const trial = () => models.f_getNShilianModel();
const table = () => GameManager.cvo.f_getNShilianCVO();

/** Main screen of the endless trial, with the player's progress, the rewards and the ranking. */
export class NShilianMainView extends skinned(PersistentView, NShilianMainViewSkin) {
  $_tabIdx: number = $_TAB_PUTONG;
  declare private fightButton: EUIButton;
  declare private claimButton: EUIButton;

  override f_start(): void {
    super.f_start();
    trial().$_dayChanged = false;
    trial().$_gxhdOpenType = 0;
  }
  override f_show(tab?: number): void {
    super.f_show();
    if (tab !== undefined) this.$_tabIdx = tab;
    controls.$_aimTask.f_sendOpenView(REPORTED_PAGE);
  }
  override f_getBackData(): unknown[] {
    return [this.$_tabIdx];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_remoteBack.url = GameManager.$_path.f_getNShilianPath('bg', 'jpg');
    for (const [tab, back] of [this.$_tabImg1, this.$_tabImg2].entries()) {
      this.button(() => this.choose(tab), back).f_closeOffset = true;
    }
    this.button(() => open(ViewId.N_SHILIAN_YUGAO_TIP), this.$_yugaoImg);
    this.button(() => open(ViewId.N_SHILIAN_RANK), this.$_clickDescImg, this.$_clickDescTxt);
    this.button(() => explain(word('nShilianIV3')), this.$_msgImg);
    this.button(this.openHelpers, this.$_friendImg);
    this.button(this.goBack, this.$_closeImg);
    this.fightButton = this.button(this.fight, this.$_fightBtnBg, this.$_fightBtnLabel);
    this.claimButton = this.button(this.claim, this.$_btnBack, this.$_btnLabel);
    this.$_leftTabTxt.text = word('nShilianIV20');
    for (const [part, key] of [
      [this.$_clickDescTxt, 4],
      [this.$_rewardDetailTxt, 7],
      [this.$_txt0, 9],
      [this.$_txt1, 8],
      [this.$_txt2, 6],
      [this.$_txt3, 67],
      [this.$_txt4, 70],
      [this.$_noRankTxt, 10],
    ] as const) {
      HtmlUtil_T.f_setHtml(part, word(`nShilianIV${key}`));
    }
    this.$_nobody.text = word('trialNobodyPassed');
    if (trial().$_floatLvLimit) FloatMsg.f_show(trial().$_floatLvLimit, undefined, false, ADDED_MESSAGE_TIME);
    trial().$_floatLvLimit = '';
    this.drawLater(this.drawAll);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_NOW_DATA_CHANGE, $_CAMP_CHANGE, $_DAY_CHANGE, $_RANK_CHANGE, $_RANK_N_CHANGE } = NShilianEvent;
    this.follow(trial(), [$_NOW_DATA_CHANGE, $_CAMP_CHANGE, $_DAY_CHANGE], this.drawAll);
    this.follow(trial(), [$_RANK_CHANGE, $_RANK_N_CHANGE], this.f_showRank);
    this.follow(trial(), [NShilianEvent.$_FIRST_REWARD], this.f_showLevel);
    this.follow(trial(), [NShilianEvent.$_CHECK_RED], this.f_checkRedVisible);
    this.follow(models.f_getConfig(), [ConfigEvent.$_CONFIG_RED_SIGN], this.f_unShowGuideHelp);
    this.f_addE(this.$_rewardDetailTxt, EventType.LINK, () => {
      open(ViewId.N_SHILIAN_REWARD, $_REWARD_TAB_FIRST);
    });
  }

  private drawAll(): void {
    this.f_unShowGuideHelp();
    trial().$_dayChanged = false;
    const { $_gxhdRewards: rewards } = trial();
    if (rewards.length) open(ViewId.GONG_XI_HUO_DE, rewards);
    trial().$_gxhdRewards = [];
    this.$_timeTxt.end = trial().$_campEndTime;
    this.f_checkTab();
  }

  // Trials

  private choose(tab: number): void {
    if (tab === this.$_tabIdx) return;
    this.$_tabIdx = tab;
    this.f_checkTab();
  }
  f_checkTab(): void {
    const { $_campType: camp } = trial();
    const hasCamps = !!camp && trial().f_getHighLevel($_TYPE_PUTONG) >= table().f_campOpenLvCond;
    if (!hasCamps) this.$_tabIdx = $_TAB_PUTONG;
    trial().$_mainTabIdx = this.$_tabIdx;
    controls.$_nShilian.f_sendOpenType(trial().f_nowSelectType);
    controls.$_nShilian.f_getRankData(trial().f_nowSelectType);

    const isCamp = this.$_tabIdx === $_TAB_TESHU;
    const tabs = [this.$_tabImg1, this.$_tabImg2, this.$_leftTabTxt, this.$_rightTabTxt, this.$_yugaoIcon];
    for (const part of tabs) part.visible = hasCamps;
    if (hasCamps) this.f_setYugao();
    for (const part of [this.$_timeTxt, this.$_yugaoImg]) part.visible = isCamp;
    const [left, right] = isCamp ? [OTHER_TAB, SELECTED_TAB] : [SELECTED_TAB, OTHER_TAB];
    // The images of both tabs are mirrored while the left tab is selected.
    const mirrored = isCamp ? { scaleX: 1, anchorX: 0 } : { scaleX: -1, anchorX: TAB_WIDTH };
    Object.assign(this.$_tabImg1, { ...mirrored, source: left.source });
    Object.assign(this.$_tabImg2, { ...mirrored, source: right.source });
    this.$_leftTabTxt.textColor = left.textColor;
    this.$_rightTabTxt.textColor = right.textColor;

    this.$_rankTitleImg.source = NShilianConst.f_getNowRankTabSource();
    this.drawFight();
    this.f_showLevel();
    this.f_showRank();
    this.f_checkRedVisible();
  }
  f_setYugao(): void {
    this.$_rightTabTxt.text = NShilianConst.f_getNowTabName();
    this.$_yugaoIcon.source = NShilianConst.f_getYuGaoIcon(null, true);
  }
  /** True if the player has played the trial of the other tab today. All runs of a day must be in the same trial. */
  private get isInOtherTrial(): boolean {
    return !!trial().f_battleType && trial().f_battleType !== trial().f_nowSelectType;
  }
  private drawFight(): void {
    const isOver = trial().f_isBigestLevel;
    const isNewRun = this.isInOtherTrial || trial().f_isBattleEnd;
    Object.assign(this.$_fightBtnLabel, isOver ? FINISHED_LABEL : isNewRun ? BEGIN_LABEL : CONTINUE_LABEL);
    this.fightButton.f_setGray(isOver || this.isInOtherTrial);
  }

  // Progress

  f_showLevel(): void {
    const type = trial().f_nowSelectType;
    const [gains, state, level] = trial().f_getFirstReward(type) ?? [[], -1, 0];
    drawGains(gains, [this.$_gain1, this.$_gain2], [this.$_rewardBg, this.$_rewardBg2]);
    this.$_rewardDescTxt.text = word('nShilianIV16', level);
    Object.assign(this.$_btnLabel, state < 0 ? CLAIMED_LABEL : CLAIM_LABEL);
    this.claimButton.f_refreshPos(true);
    this.claimButton.f_setGray(state !== 0);
    this.$_btnEff.visible = state === 0;
    this.$_fightFromTxt.visible = !trial().f_isBigestLevel;
    this.$_fightFromTxt.text = word('nShilianIV12', trial().f_getNowChallengeLevel(type));
    this.$_pinNum.value = trial().f_getHighLevel();
  }
  f_showRank(): void {
    const type = trial().f_nowSelectType;
    const best = trial().$_rankDataN.get(type);
    for (const [i, [head, name, level]] of this.leaders.entries()) {
      const one = best?.get(i + 1);
      for (const part of [head, name, level]) part.visible = !!one;
      name.text = one?.$_playerName ?? '';
      level.text = word('nShilianIV5', one?.$_level ?? 0);
    }
    this.$_nobody.visible = best?.size === 0;
    const own = trial().$_myRankMap.get(type) ?? 0;
    this.$_myRankTxt.text = word('nShilianIV14', own || word('nShilianIV15'));
    const gains = (own && trial().f_getRankReward(type, own)) || [];
    drawGains(gains, [this.$_rankGain1, this.$_rankGain2], [this.$_rankRewardBg1, this.$_rankRewardBg2]);
    this.$_noRankTxt.visible = !gains.length;
  }
  private get leaders() {
    return [
      [this.$_rankHead1, this.$_rankNameTxt1, this.$_rankLvTxt1],
      [this.$_rankHead2, this.$_rankNameTxt2, this.$_rankLvTxt2],
      [this.$_rankHead3, this.$_rankNameTxt3, this.$_rankLvTxt3],
    ] as const;
  }
  f_checkRedVisible(): void {
    this.$_fightRed.visible = trial().$_challengeRed && !trial().f_isBigestLevel && !this.isInOtherTrial;
  }

  // Borrowed heroes

  /** Shows the hint that the player can borrow a hero, unless he has borrowed one or followed the hint today. */
  f_unShowGuideHelp(): void {
    const isNew = trial().$_storageData.f_dayHelpRed1Boo() && !trial().$_helpMeHero.length;
    for (const part of [this.$_duihua1, this.$_desTxt]) {
      if (part.visible === isNew && Tween.has(part) === isNew) continue;
      part.visible = isNew;
      Tween.removeTweens(part);
      if (isNew) bob(part);
    }
  }
  private openHelpers(): void {
    trial().$_storageData.f_dayHelpRed1Boo(true);
    this.f_unShowGuideHelp();
    models.f_getConfig().f_endGuide(ConfigConst.$_RED_NSHILIAN_CHALLENGE);
    open(ViewId.N_SHILIAN_FRIEND);
  }

  // Actions

  private claim(): void {
    const type = trial().f_nowSelectType;
    const [, state, level] = trial().f_getFirstReward(type) ?? [[], -1, 0];
    if (state < 0) FloatMsg.f_show(word('nShilianIV60'));
    else if (state) FloatMsg.f_show(word('nShilianIV69', level));
    else controls.$_nShilian.f_getFirstReward(type);
  }
  private fight(): void {
    const type = trial().f_nowSelectType;
    const level = table().f_getLvCVO(type, trial().f_getNowChallengeLevel(type));
    if (trial().f_isBigestLevel) FloatMsg.f_show(word('nShilianIV58'));
    else if (this.isInOtherTrial) {
      FloatMsg.f_show(word('nShilianIV44', NShilianConst.f_getNowTabName(trial().f_battleType - 1)));
    } else if (level && !level.f_isOk && !trial().f_isRepeatLevel3(type, level.id)) {
      FloatMsg.f_show(word('nShilianIV75', level.$_cond?.$_value, level.id));
    } else if (!trial().f_battleType || trial().f_isBattleEnd) open(ViewId.N_SHILIAN_READY_FIGHT);
    else if (trial().f_needShowBuffTip()) open(ViewId.N_SHILIAN_CHECK_BUFF_TIP);
    else trial().f_inBattle();
  }
}

function bob(part: DisplayObject): void {
  const { y } = part;
  Tween.get(part, { loop: true })
    .to({ y: y + BOB.distance }, BOB.ms)
    .to({ y }, BOB.ms);
}
function drawGains(gains: readonly GainLossVO[], icons: readonly ItemIcon[], slots: readonly DisplayObject[]): void {
  for (const [i, icon] of icons.entries()) {
    icon.item = gains[i];
    icon.visible = slots[i].visible = !!gains[i];
  }
}
