/*
 * Lets the player browse artifacts, awaken them, infuse them and claim checkpoint rewards. The
 * selected artifact and the tab live in the shared model; the view keeps only the group, the
 * checkpoint and what it has drawn. Arrows and tabs change the selection and raise an event, while
 * the main buttons send requests through `controls`. Events of the model lead back to
 * `drawSelected`, which draws either the slots or the infusion. A visible `$_cover` marks a
 * running awakening: `redraw` then does nothing, and `removeCover` draws the final state.
 * `f_setData` raises no event, so it belongs before `f_configUI`, which draws the selection.
 */
import { BattleEvent } from '../../../battle/engine/BattleEvent';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { playEffect } from '../../../core/resources/playEffect';
import { Effect } from '../../../core/ui/componentParts';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { Ease, skinned, Tween } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { isAwardClaimed, isPassed, sortedAwards } from '../../../scene/campaign/progress';
import { AimTaskConst, AimTaskEvent } from '../../goals/AimTaskConst';
import type { AimTaskGodData } from '../AimTaskGodData';
import { ARTIFACT_CENTRE, CELL_DISTANCE, FLAMES, VISIBLE_CELLS } from '../layout';
import { mbxt4Skin } from '../skins';
import { FIRST_ACTIVITY_ID, SLOTS } from '../tables';
import { AimTaskGodListItem } from './AimTaskGodListItem';
import { AimTaskLevelItem } from './AimTaskLevelItem';
import { flamesOf } from './flames';
import { entriesOf, type GodAttrData, showAttrs } from './GodAttr';
import { GodSlot } from './GodSlot';

/** Width of a column. Each slot of an artifact has a column, and so has each attribute below the slots. */
const COLUMN_WIDTH = 176;
const SCREEN_WIDTH = 720;
const { $_GOD_TAB_LING, $_GOD_UP_TAB_GOD, $_GOD_UP_TAB_ACT } = AimTaskConst;
const { $_TYPE_AIM_SHENQI_GET } = GuideConst;

/**
 * Durations in milliseconds of the animation in which an artifact is awakened. A ball grows at each slot, rises, waits
 * and flies to the artifact, which bursts into light. Then a screen announces the awakened artifact. COVER is the time
 * for which the player cannot tap anything.
 */
const AwakeningMs = { COVER: 2000, GROW: 800, RISE: 500, WAIT: 400, FLY: 200, BURST: 180, ANNOUNCE: 350 } as const;

/**
 * Screen of the artifacts, shown in two tabs of the goal panel. In the first one, the player fills the slots of an
 * artifact with parts and awakens it. In the second one, he pays for making it stronger, which is called infusion.
 */
export class AimTaskGodView extends skinned(EUIView_T, mbxt4Skin) {
  /** Ordinary artifacts or those from activities: one of the `$_GOD_UP_TAB_` constants. */
  private group = 0;
  /** Id of the checkpoint whose reward is shown. */
  private checkpoint = 0;
  private god: Animation_T | null = null;
  /** Name of the effect that shows the artifact, followed by "true" if the artifact is awakened, otherwise "false". */
  private shownGod = '';
  /** Artifacts in the strip at the top. */
  private cells: AimTaskGodListItem[] = [];
  /**
   * Slots from the last `drawSlots`. `playAwakening` starts one ball from each of them, so they
   * must be up to date before it runs.
   */
  private slots: GodSlot[] = [];
  /**
   * Shared by both tabs, which is why `drawSelected` empties it before it draws either of them.
   */
  private attributes: EUIView_T[] = [];
  /**
   * The three buttons exist only after `f_configUI`, hence the `?.` wherever they are used.
   */
  private activeButton: EUIButton | null = null;
  private claimButton: EUIButton | null = null;
  private infuseButton: EUIButton | null = null;
  /** Ids of the awakened artifacts whose animation the player has already seen. */
  private seenAwake: Set<number> = new Set();

  private get model() {
    return models.f_getAimTask();
  }
  private get table() {
    return GameManager.cvo.f_getAimTaskGod();
  }
  private get info(): AimTaskGodData {
    return this.model.f_selectGodInfo();
  }
  private get isInfusion(): boolean {
    return this.model.$_godTab === $_GOD_TAB_LING;
  }
  private get ids(): readonly number[] {
    return this.group === $_GOD_UP_TAB_ACT ? this.table.$_actIdList : this.table.$_idList;
  }
  /** Selects the last awakened artifact in the infusion tab, or the first one not awakened in the other tab. */
  f_setData(): void {
    const { model } = this;
    model.$_selectGodId = this.isInfusion ? model.f_getLastJihuo() : model.f_getFirstNoJihuo();
  }

  override f_configUI(): void {
    super.f_configUI();
    // Artifacts that are already awake when the screen opens count as seen. Otherwise the next
    // `$_UPDATE_GOD` would play the animation for an old one.
    for (const [id, { $_activeProgressAll }] of this.model.$_godInfoMap)
      if ($_activeProgressAll) this.seenAwake.add(id);
    this.button(() => this.switchGroup($_GOD_UP_TAB_GOD), this.$_upTab1, this.$_upLabel1);
    this.button(() => this.switchGroup($_GOD_UP_TAB_ACT), this.$_upTab2, this.$_upLabel2);
    this.button(this.f_onNext, this.$_nextBtn);
    this.button(() => this.step(-1), this.$_backBtn);
    this.button(() => this.step(1), this.$_goBtn);
    this.activeButton = this.button(this.f_onActive, this.$_activeBack, this.$_activeLabel);
    this.claimButton = this.button(this.f_onClaim, this.$_claimBack, this.$_claimLabel);
    this.infuseButton = this.button(this.f_onInfuse, this.$_lingBtnBack, this.$_lingBtnLabel);
    this.button(() => open(ViewId.CHECK_POINT_TASK), this.$_previewBack, this.$_previewLabel);
    this.button(() => open(ViewId.AIM_TASK_GOD_ATTR_TIP, this.info.id), this.$_lingAttrBack, this.$_lingAttrLabel);
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { model } = this;
    // Not simply `redraw`, because this event can also mean that the selected artifact has just
    // been awakened.
    this.f_addE(model, AimTaskEvent.$_UPDATE_GOD, this.f_onInfo);
    this.follow(model, [AimTaskEvent.$_UPDATE_GOD_SELECT], this.redraw);
    this.f_addE(model, AimTaskEvent.$_GOD_PIN_SUCCESS, () => this.play('god_eff_jihuo'));
    this.follow(model, [AimTaskEvent.$_BOX_REWARD_RED], this.drawReds);
    this.followHoldings(this.redraw);
    this.follow(models.f_getBattle(), [BattleEvent.$_BATTLE_CP_STAGE_AWARD], this.drawCheckpointReward);
  }
  private play(name: string): void {
    const { x, y } = ARTIFACT_CENTRE;
    // The callback uses `effect` itself, so it must not run before this assignment is done. It
    // releases the effect when it has finished, so that effects do not pile up while the screen
    // stays open.
    const effect = this.own(playEffect(name, this.$_effects, x, y, () => void this.own(null, effect), this));
  }

  // Selection

  private f_drawData(): void {
    // Id 999 would give the ordinary group, 1000 the one from activities. This has to come before
    // `fillStrip`, because `ids` depends on the group.
    this.group = this.info.id < FIRST_ACTIVITY_ID ? $_GOD_UP_TAB_GOD : $_GOD_UP_TAB_ACT;
    this.model.$_childTabIdx = this.model.$_godTab;
    this.fillStrip();
    this.drawSelected();
    this.drawCheckpointReward();
    this.f_checkShowGuide();
  }
  private fillStrip(): void {
    const { ids } = this;
    this.cells = this.own(
      ids.map((id) => new AimTaskGodListItem().f_setData(id)),
      this.cells,
    );
    for (const [i, cell] of this.cells.entries()) {
      cell.x = i * CELL_DISTANCE;
      this.$_stripRow.addChild(cell);
    }
    // The cells behind the selected one are shifted right by this extra spacing. Without it, the
    // last cell would stick out of the row.
    this.$_stripRow.width = ids.length * CELL_DISTANCE + AimTaskConst.$_GOD_ITEM_WIDTH_SPACING;
    const index = ids.indexOf(this.info.id);
    // Leaves one cell visible before the selected one, except near the end, where the last cells
    // fill the strip. If four cells were visible out of ten, index 3 would scroll to cell 2 and
    // index 7 to cell 6. Index 0 gives -1, which `scrollTo` raises to 0.
    this.scrollTo(index >= ids.length - VISIBLE_CELLS ? ids.length - VISIBLE_CELLS : index - 1);
  }
  private scrollTo(cells: number): void {
    this.$_strip.stopAnimation();
    this.$_strip.viewport.scrollH = Math.max(0, cells * CELL_DISTANCE);
  }
  private select(id: number): void {
    this.model.$_selectGodId = id;
    // Setting the id alone draws nothing. The event makes this screen and the cells of the strip
    // follow, just as after a tap on a cell.
    this.model.raise(AimTaskEvent.$_UPDATE_GOD_SELECT);
  }
  private switchGroup(group: number): void {
    const [first] = group === $_GOD_UP_TAB_ACT ? this.table.$_actIdList : this.table.$_idList;
    // An empty group has no first artifact, so its tab does nothing.
    if (!first || group === this.group) return;
    // Set before `select`, because the drawing that follows the event takes the pictures of the
    // tabs from the group.
    this.group = group;
    this.select(first);
    this.fillStrip();
    this.scrollTo(0);
  }
  private f_onNext(): void {
    const next = this.model.f_getNextGodId(this.info.id);
    if (next < 0) {
      FloatMsg.f_show(word('aimTaskIV11'));
      return;
    }
    this.select(next);
    // Scroll position at which the next artifact is the last visible cell.
    const target = Math.max(0, this.ids.indexOf(next) - VISIBLE_CELLS + 1);
    const firstVisible = this.$_strip.viewport.scrollH / CELL_DISTANCE;
    // The strip stays where it is if the next cell lies between the outermost visible ones. If
    // four cells were visible and the next index were 6, the target would be 3, and the strip
    // would stay only if its first cell lay between 3 and 6.
    if (firstVisible <= target || firstVisible >= target + VISIBLE_CELLS - 1) this.scrollTo(target);
  }
  private step(by: 1 | -1): void {
    const index = this.ids.indexOf(this.info.id);
    // Undefined beyond either end, also for index -1, and then a message appears instead of a new
    // selection.
    const id = this.ids[index + by];
    if (!id) FloatMsg.f_show(word(by > 0 ? 'aimTaskIV11' : 'aimTaskIV10'));
    // The forward arrow stops at the artifact after the last awakened one. The player can still select later artifacts
    // in the strip and step on from there.
    else if (by > 0 && this.ids[index - 1] === this.model.$_nowGodId) FloatMsg.f_show(word('aimTaskIV12'));
    else this.select(id);
  }

  // Drawing

  private drawReds(): void {
    // One flag for each pair of group and tab: 1 and 2 belong to the ordinary artifacts, 3 and 4
    // to those from activities. The even ones are for infusion.
    const { $_godRed1, $_godRed2, $_godRed3, $_godRed4 } = this.model;
    this.$_upRed1.visible = this.isInfusion ? $_godRed2 : $_godRed1;
    this.$_upRed2.visible = this.isInfusion ? $_godRed4 : $_godRed3;
  }
  /** Redraws the screen, but not during the awakening animation, which redraws it at its end. */
  private redraw(): void {
    if (!this.$_cover.visible) this.drawSelected();
  }
  private drawSelected(): void {
    const { info, isInfusion } = this;
    const { cvo } = info;
    if (!cvo) return;
    const isGod = this.group === $_GOD_UP_TAB_GOD;
    // The number in the picture's name stands for the state and not for the tab: 1 is the chosen
    // tab, 2 the other one.
    this.$_upTab1.source = `mbxt_god_tab_0${isGod ? 1 : 2}_png`;
    this.$_upTab2.source = `mbxt_god_tab_0${isGod ? 2 : 1}_png`;
    this.drawReds();
    this.$_nameImg.source = `${cvo.$_nameRes}_png`;
    const isLast = !info.f_pinNextCVO;
    const grade = info.f_nowPinLv();
    // Grade 0 shows neither the number nor the maximum mark. Above that, exactly one of them is
    // visible.
    this.$_grade.visible = grade > 0 && !isLast;
    this.$_grade.value = `+${grade}`;
    this.$_maxImg.visible = grade > 0 && isLast;
    // During the awakening the data already says that the artifact is awake, but it stays grey
    // until the cover is gone.
    this.drawGod(cvo.$_godEff, info.$_activeProgressAll && !this.$_cover.visible);
    this.$_activeLayer.visible = !isInfusion;
    this.$_lingLayer.visible = this.$_fires.visible = isInfusion;
    // The old attributes go before new ones are drawn into the same groups.
    this.attributes = this.own([], this.attributes);
    if (isInfusion) this.drawInfusion(info, isLast);
    else this.drawSlots(info);
  }
  private drawGod(name: string, isAwake: boolean): void {
    // Keep the running animation if the artifact has not changed.
    const newGod = `${name}${isAwake}`;
    if (newGod === this.shownGod) return;
    this.shownGod = newGod;
    const effect = GameManager.$_animation.f_createEffect(name, false);
    this.god = this.own(effect, this.god);
    for (const layer of effect.f_layers) this.$_godLayer.addChild(layer);
    // An artifact that has not been awakened shows only the first frame, in grey.
    if (!isAwake) effect.f_indexPlay((player) => player.f_stop());
    // The layer outlives the single effects, so the grey filter of the artifact shown before has
    // to be cleared.
    if (isAwake) this.$_godLayer.filters = null;
    else FilterUtil_T.f_setGrayFilter(this.$_godLayer);
  }
  private drawSlots(info: AimTaskGodData): void {
    const { cvo, $_activeProgressAll: isAwake } = info;
    if (!cvo) return;
    const slots = SLOTS.filter((slot) => cvo.f_getItem(slot));
    this.slots = this.own(
      slots.map((slot) => new GodSlot().f_setData(info, slot)),
      this.slots,
    );
    for (const [i, slot] of this.slots.entries()) {
      // Centres the columns. Three slots need 528 pixels, so they start at (720 - 528) / 2 = 96
      // and stand at 96, 272 and 448; four start at 8.
      slot.x = (SCREEN_WIDTH - slots.length * COLUMN_WIDTH) / 2 + i * COLUMN_WIDTH;
      // An awakened artifact no longer shows its slots, but they have to stay during the
      // animation, because the balls rise from them.
      slot.visible = !isAwake || this.$_cover.visible;
      this.$_slots.addChild(slot);
    }
    const slotAttributes = slots.flatMap((slot) =>
      entriesOf(cvo.f_getAttr(slot), 1).map((entry) => ({
        ...entry,
        isFaint: !info.f_getActiveProgress(slot),
      })),
    );
    const godAttributes = entriesOf(cvo.$_godAttr, 4).map((entry) => ({ ...entry, isFaint: !isAwake }));
    this.$_attrTitle.source = cvo.$_godDescRes ? `${cvo.$_godDescRes}_png` : 'mbxt_shuxing_png';
    this.attributes = this.own([
      ...showAttrs(this.$_slotAttrs, slotAttributes, COLUMN_WIDTH),
      ...showAttrs(this.$_godAttrs, godAttributes, COLUMN_WIDTH),
    ]);
    for (const part of [this.$_activeBack, this.$_activeLabel]) part.visible = !isAwake;
    this.$_activeLight.visible = !isAwake && info.f_isFull;
    this.activeButton?.f_setGray(!info.f_isFull);
  }
  private drawInfusion(info: AimTaskGodData, isLast: boolean): void {
    const { cvo, id } = info;
    this.$_maxList.f_initBtnListData(AimTaskLevelItem, cvo?.$_maxDesc, 330, 100);
    this.$_lingTitle.source = `${cvo?.$_pinRes}_png`;
    // After the last step there is no next cost, so the icon keeps showing that of the current
    // step.
    this.$_cost.item = (info.f_pinNextCVO ?? info.f_pinCVO)?.$_cost;
    // If step 10 is the first one with grade 1, an artifact with 4 steps at grade 0 shows "4/10".
    // The text is hidden after the last step, where no higher grade exists.
    const stepOfNextGrade = GameManager.cvo.f_getAimTaskGodPin().f_getPinAllProgress(id, info.f_nowPinLv() + 1);
    this.$_progress.visible = !isLast;
    this.$_progress.text = word('aimTaskIV24', `${info.$_pinCount}/${stepOfNextGrade}`);
    const isReady = info.f_canUpPin();
    this.$_lingBtnLabel.source = isLast ? 'label_btn_yimanji_png' : 'label_mbxt_zl_png';
    this.$_lingBtnBack.source = isReady ? Pic.BUTTON : Pic.BUTTON_BLUE;
    this.$_lingLight.visible = this.$_lingRed.visible = isReady;
    this.infuseButton?.f_setGray(isLast);
    this.drawGains(info, isLast);
    this.drawFlames(info);
  }
  private drawGains(info: AimTaskGodData, isLast: boolean): void {
    const now = info.f_nowPinAddAttr();
    const next = info.f_nextPinAddAttr();
    const all = info.f_allPinAddAttr();
    const shown: GodAttrData[] = (isLast ? all : next).f_keys.map((id) => ({
      id,
      value: now.f_getAttrValue(id),
      gain: next.f_getAttrValue(id),
    }));
    // Each row has two attributes. Three rows only fit with less distance between them.
    const [top, rowHeight] = shown.length > 4 ? [-8, 30] : [0, 40];
    // Two columns, and at most six attributes; further ones are left out. With five, the last one
    // has index 4 and lies at x 0 and y -8 + 2 * 30 = 52, so its row still ends inside the
    // background.
    this.attributes = this.own(
      shown.slice(0, 6).map((data, i) => {
        const [attribute] = showAttrs(this.$_gains, [data]);
        return Object.assign(attribute, { x: (i % 2) * 320, y: top + Math.floor(i / 2) * rowHeight });
      }),
    );
    // Must stay last: nothing may read the three sets once they are back in the pool. `shown`
    // already holds the values it needs.
    for (const attributes of [now, next, all]) attributes.f_pool();
  }
  private drawFlames(info: AimTaskGodData): void {
    const steps = GameManager.cvo.f_getAimTaskGodPin();
    // Grade after the last step. An artifact without infusion steps has no such row and gets 0.
    const last = steps.f_getCVO(info.id, steps.$_pinCountMap[info.id])?.$_pinLv ?? 0;
    this.$_fires.removeChildren();
    for (const { place, color, burns } of flamesOf(info.f_nowPinLv(), last)) {
      // `place` counts from 1, the array from 0.
      const [x, y] = FLAMES[place - 1];
      const flame = Object.assign(new Effect(), { effect: `god_fire_${color}`, x, y, isStill: !burns });
      if (!burns) FilterUtil_T.f_setGrayFilter(flame);
      this.$_fires.addChild(flame);
    }
  }

  // Checkpoint rewards. Many of them are artifact parts

  private drawCheckpointReward(): void {
    const table = GameManager.cvo.f_getCheckPoint();
    const checkpoints = sortedAwards();
    // Relies on the order of `sortedAwards`, in which unclaimed rewards come first: if the first
    // one is claimed, all are. Then the last checkpoint is shown with the claimed mark. An empty
    // list gives checkpoint 0 and no row.
    const areAllClaimed = checkpoints.length > 0 && isAwardClaimed(checkpoints[0]);
    this.checkpoint = (areAllClaimed ? checkpoints.at(-1) : checkpoints[0]) ?? 0;
    const row = table.f_getCVO(this.checkpoint);
    const isReady = !areAllClaimed && isPassed(this.checkpoint);
    this.$_boardDesc.text = word('aimTaskIV9', row?.$_name ?? '');
    this.$_boardDesc.textColor = isReady ? GameColor.$_GREEN3 : 0xfff3d5;
    this.$_awards.items = row?.$_stageAward.slice(0, 2);
    this.$_claimBack.visible = this.$_claimLabel.visible = !areAllClaimed;
    this.$_claimed.visible = areAllClaimed;
    this.$_claimLight.visible = isReady;
    this.claimButton?.f_setGray(!isReady);
  }
  f_onClaim(): void {
    const guide = models.f_getGuide();
    // Checked here as well as in the drawing, because the guide can call this method directly.
    if (isAwardClaimed(this.checkpoint) || !isPassed(this.checkpoint)) {
      FloatMsg.f_show(word(isAwardClaimed(this.checkpoint) ? 'aimTaskIV14' : 'commonIV102'));
      guide.f_continueGuide($_TYPE_AIM_SHENQI_GET);
      return;
    }
    controls.$_battle.f_getStageAward(this.checkpoint);
    guide.f_checkHideGuide($_TYPE_AIM_SHENQI_GET);
  }
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    // Without a stage the view is not on display, and the guide would have nothing to point at.
    if (this.stage && guide.f_toCheckShowGuide($_TYPE_AIM_SHENQI_GET))
      guide.pointAt(this, this.$_claimBack, () => this.f_onClaim());
  }

  // Awakening and infusing

  f_onActive(): void {
    const { info } = this;
    // Only sends the request. The screen changes when `$_UPDATE_GOD` arrives and calls `f_onInfo`.
    if (!info.$_activeProgressAll && info.f_isFull) controls.$_aimTask.f_reqActiveGod(info.id, 0);
    else FloatMsg.f_show(word('aimTaskIV13'));
  }
  f_onInfuse(): void {
    const { info } = this;
    const next = info.f_pinNextCVO;
    // The order decides which message appears: the end of the steps comes before the missing
    // awakening, and the cost is checked only when neither applies.
    if (!next) FloatMsg.f_show(word('aimTaskIV25'));
    else if (!info.$_activeProgressAll) FloatMsg.f_show(word('aimTaskIV26'));
    else if (next.$_cost?.f_isEnough(true, true)) controls.$_aimTask.f_reqPinGod(info.id);
  }
  private f_onInfo(): void {
    const { info } = this;
    const isAwake = info.$_activeProgressAll && info.f_isFull;
    if (this.isInfusion && isAwake) this.play('god_eff_jihuo');
    // After a reconnect, the server sends all artifacts again. So play the animation only for a newly awakened one.
    const isNew = isAwake && !this.seenAwake.has(info.id);
    // Also noted in the infusion tab, where no awakening is played, so that the animation does not
    // come up later in the other tab.
    if (isNew) this.seenAwake.add(info.id);
    if (!isNew || this.isInfusion) {
      this.redraw();
      return;
    }
    // The cover has to be visible before `drawSelected`, which then keeps the slots on screen and
    // the artifact grey. `playAwakening` in turn needs the slots drawn here.
    this.$_cover.visible = true;
    this.drawSelected();
    this.playAwakening();
  }
  private playAwakening(): void {
    const { $_render } = Manager_T;
    // This timer does not depend on the balls, so taps work again after 2000 ms in any case. The
    // balls call for the burst after 800 + 500 + 400 = 1700 ms. It starts at 1880 and the
    // announcement follows at 2230, so the artifact is already drawn awake behind the light.
    $_render.f_add(this.removeCover, this, AwakeningMs.COVER, 1, null, true);
    for (const [i, slot] of this.slots.entries()) {
      slot.f_glow();
      // 85 and 45 are the centre of the icon in a slot: 42 + 86 / 2 and 90 / 2.
      const ball = Object.assign(new Effect(), { effect: 'god_boll', x: slot.x + 85, y: this.$_slots.y + 45 });
      Object.assign(ball, { scaleX: 0.2, scaleY: 0.2 });
      this.$_effects.addChild(ball);
      Tween.get(ball)
        .to({ scaleX: 1.3, scaleY: 1.3 }, AwakeningMs.GROW)
        .to({ y: ball.y - 90 }, AwakeningMs.RISE)
        .wait(AwakeningMs.WAIT)
        .call(() => {
          // Only the first ball starts the burst.
          if (!i) $_render.f_add(this.burst, this, AwakeningMs.BURST, 1, null, true);
        })
        .to({ ...ARTIFACT_CENTRE }, AwakeningMs.FLY, Ease.circIn)
        .call(() => ball.removeFromParent());
    }
  }
  private burst(): void {
    this.play('god_boom');
    Manager_T.$_render.f_add(this.announce, this, AwakeningMs.ANNOUNCE, 1, null, true);
  }
  private announce(): void {
    // Usually the timer has already removed the cover, and this call then returns at once.
    this.removeCover();
    open(ViewId.AIM_GOD_UN_LOCK_TIP, this.info);
  }
  private removeCover(): void {
    // Two callers can get here, the timer and `announce`. Only the first one redraws.
    if (!this.$_cover.visible) return;
    // Hidden before the drawing, because `drawSelected` reads this flag to decide between grey and
    // colour.
    this.$_cover.visible = false;
    this.drawSelected();
  }

  override f_dispose(): void {
    // Timers that are still waiting would otherwise draw on a disposed view or open the
    // announcement after the player has left.
    for (const fun of [this.removeCover, this.burst, this.announce]) Manager_T.$_render.f_remove(fun, this);
    const balls = this.$_effects?.$children ?? [];
    // Removing the timers is not enough, because the tween of the first ball could still add the
    // one for `burst`.
    for (const ball of balls) Tween.removeTweens(ball);
    super.f_dispose();
  }
}
