/*
 * Draws one entry of the arena ladder and offers the ways to fight. Texts, frame and buttons are
 * drawn at once, while the figure and the title follow after a delay. An attack is played with the
 * figures of the row itself, and `onAttackEnd` is set for as long as it runs, which also keeps a
 * redraw from resetting the pose. Clearing or disposing of the row ends a running attack first, so
 * whoever waits for the callback is still called.
 */
import { GameConst } from '../../../core/config/GameConst';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { EffGiltter } from '../../../framework/anim/EffGiltter';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerItem } from '../../../framework/ui/scroll/ScrollerItem';
import { openPlayerCard } from '../../../login/portrait/player';
import { LookContext } from '../../../social/playercard/ArenaLookRole';
import { ArenaLabel } from '../ArenaConst';
import { challenge, offerAttempts } from '../challenge';
import type { ArenaRankInfo } from '../records';
import { ArenaItemSkin } from '../skins';

const FIRST_ROW_HEIGHT = 234;
const ROW_HEIGHT = 245;
const DIVIDED_ROW_HEIGHT = 252;
/** From this rank on, all rows have the same flag and background. */
const FIRST_COMMON_RANK = 4;
/** Milliseconds until the figure and the title of a new entry appear. */
const FIGURE_DELAY = 300;
const PULSE_MS = 700;
const PULSE_MIN_ALPHA = 0.25;
/** Maximum duration of the attack animation in milliseconds. It ends then even if the figure has not been loaded. */
const MAX_ATTACK_MS = 3000;

/** Row of the ladder: a player with the buttons to attack him. */
export class ArenaItem extends skinned(ScrollerItem<ArenaRankInfo>, ArenaItemSkin) {
  private glitter: EffGiltter | null = null;
  private title: Animation_T | null = null;
  /** Called when the attack animation ends. */
  private onAttackEnd: (() => void) | null = null;

  private get model() {
    return models.f_getArena();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.quickFight, this.$_btn1);
    this.button(this.fight, this.$_btn2);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // The entry is read at the time of the tap, because the row may show another player by then.
    this.f_addE(this.$_back, EventType.TOUCH_TAP, () => {
      if (this.$_data) openPlayerCard({ id: this.$_data.rid }, LookContext.RIVALS);
    });
  }

  /** Sets the height of the row. */
  override f_itemRepaint(): void {
    // Without an entry the rank is 0 and the row gets the ordinary height. The dividing line is
    // checked first, so it takes precedence over the height for rank 1.
    const rank = this.$_data?.$_rank ?? 0;
    this.$_height = this.hasDividingLine ? DIVIDED_ROW_HEIGHT : rank === 1 ? FIRST_ROW_HEIGHT : ROW_HEIGHT;
  }
  /**
   * With a `$_maxRank` of 100, an entry with rank 119 has the line and one with rank 100 does not.
   */
  private get hasDividingLine(): boolean {
    return !!this.$_data && this.$_data.$_rank > this.model.$_maxRank;
  }

  /**
   * Postpones the figure and the title. If the row is cleared within the delay, `f_clearData`
   * cancels the call and they are not loaded for that entry.
   */
  override f_dataChange(entry: ArenaRankInfo): void {
    super.f_dataChange(entry);
    Manager_T.$_render.f_add(this.f_drawRemote, this, FIGURE_DELAY, 1);
  }
  override f_drawData(entry: ArenaRankInfo): void {
    // Rank 2 uses `arena_back_2_png`, while rank 57 is reduced to 4 and uses `arena_back_4_png`.
    const look = Math.min(entry.$_rank, FIRST_COMMON_RANK);
    this.$_back.source = `arena_back_${look}_png`;
    this.$_flag.source = `arena_qizi_${look}_png`;
    this.$_separator.url = this.hasDividingLine ? GameManager.$_path.f_getArenaPath('back_rank', 'png') : null;
    this.$_rank.text = `${entry.$_rank}`;
    this.$_name.text = entry.f_name;
    this.$_name.textColor = entry.f_heroCVO?.f_getColor(entry.$_masterStar) ?? 0;
    this.$_power.value = entry.fc;
    this.drawOwnFrame(entry.$_isSelf);
    this.drawButtons(entry);
  }
  /**
   * Runs after the delay, or directly from `f_showEff`. Removing the pending call first keeps a
   * direct call from being followed by a second drawing.
   */
  private f_drawRemote(): void {
    Manager_T.$_render.f_remove(this.f_drawRemote, this);
    const { $_data: entry } = this;
    if (!entry) return;
    this.drawFigure(entry);
    this.drawTitle(entry.$_isSelf ? models.f_getTitleModel().$_nowTitleId : entry.$_titleId);
  }
  private drawFigure(entry: ArenaRankInfo): void {
    // During an attack the mirrored, fallen figure has to stay as it is.
    if (!this.onAttackEnd) this.resetFigures();
    const hero = entry.f_heroCVO?.f_getCardModel(entry.$_dressBase, entry.$_isSelf);
    // In mobile browsers a picture of the head replaces the figure. Both fields are set each time,
    // so a reused row does not keep the other one.
    const { $_isMobilWeb: isLight } = GameConst;
    this.$_figure.look = (!isLight && hero?.$_resource) || '';
    this.$_head.url = isLight && hero ? GameManager.$_path.f_getHeadPath(hero.$_headIcon) : null;
  }
  /**
   * A title of 0, or one without an effect, hides the image and replaces the previous animation
   * with null. `f_clearData` relies on this.
   */
  private drawTitle(title: number): void {
    const effect = title ? GameManager.cvo.f_getTitles().f_getCvo(title)?.$_effect : '';
    this.$_titleImg.visible = !!effect;
    this.title = this.own(effect ? GameManager.$_animation.f_createEffect(effect, false) : null, this.title);
    if (!this.title) return;
    this.f_addViewChild(this.title);
    models.f_getTitleModel().f_setAnim(this.title, this, title, this.$_titleImg, false, true);
  }
  private drawOwnFrame(isOwn: boolean): void {
    this.$_own.visible = isOwn;
    this.glitter = this.own(isOwn ? Manager_T.$_pool.f_create(EffGiltter) : null, this.glitter);
    if (!this.glitter) return;
    this.glitter.f_addDisplayObj(this.$_own);
    this.glitter.f_duration = PULSE_MS;
    this.glitter.f_play(1, PULSE_MIN_ALPHA);
  }
  private drawButtons({ $_rank, $_isSelf }: ArenaRankInfo): void {
    const { $_rank: own } = this.model;
    const lowestQuickRank = GameManager.cvo.f_getArena().f_number(ArenaLabel.QUICK_RANK);
    // Quick fights are for weaker opponents only. With an own rank of 5 and a limit of 10, the
    // button shows at rank 8 but not at rank 3 or in the own row. With an own rank of 12, or none
    // (0), it shows nowhere.
    this.$_btn1.visible = own > 0 && own <= lowestQuickRank && $_rank > own;
    this.$_btn2.visible = !$_isSelf;
  }

  private quickFight(): void {
    // With 7 attempts left and a maximum of 5, this starts 5 fights. With no attempts left, the
    // player is offered more instead.
    const count = Math.min(this.model.f_leftCnt, GameManager.cvo.f_getArena().f_number(ArenaLabel.MAX_QUICK_FIGHTS));
    if (count) controls.$_arena.f_quickCombat(count);
    else offerAttempts();
  }
  private fight(): void {
    if (this.model.f_leftCnt) challenge(this.$_data);
    else offerAttempts();
  }

  /** Plays the animation in which the player strikes down the opponent of this row. */
  f_showEff({ f_heroCVO: card }: ArenaRankInfo, onEnd: () => void): void {
    // The delay may not have passed yet, so the opponent is drawn now. This comes before
    // `onAttackEnd` is set, so that the figures are still reset.
    this.f_drawRemote();
    this.$_attacker.look = card?.f_getCardModel()?.$_resource ?? '';
    // Using the absolute value makes the figure face the same way however often this runs.
    this.$_figure.scaleX = -Math.abs(this.$_figure.scaleX);
    // The defeated opponent stays down until the new order is shown.
    this.$_figure.rest = '';
    this.$_figure.action = FigureAction.$_DEAD;
    this.onAttackEnd = onEnd;
    // The end of the animation and the timer both lead to `endAttack`. Whichever comes first
    // clears the callback, so the other has no effect.
    this.$_attacker.act(FigureAction.$_ATTACK1, () => this.endAttack());
    Manager_T.$_render.f_add(this.endAttack, this, MAX_ATTACK_MS, 1);
  }
  /** Ends the attack animation and calls its callback. Also called when the row is removed during the animation. */
  private endAttack(): void {
    const { onAttackEnd } = this;
    if (!onAttackEnd) return;
    // Cleared before the call, because the callback may lead to this row being cleared, which
    // would end the attack again.
    this.onAttackEnd = null;
    Manager_T.$_render.f_remove(this.endAttack, this);
    onAttackEnd();
  }
  /**
   * Undoes what `f_showEff` did: removes the attacker, turns the opponent back and makes him
   * stand.
   */
  private resetFigures(): void {
    this.$_attacker.look = '';
    this.$_figure.scaleX = Math.abs(this.$_figure.scaleX);
    this.$_figure.rest = this.$_figure.action = FigureAction.$_STAND;
  }
  override f_clearData(): void {
    // Comes first, so that the callback runs before the figures and the entry are gone.
    this.endAttack();
    Manager_T.$_render.f_remove(this.f_drawRemote, this);
    // The row may be reused for another player.
    this.resetFigures();
    this.$_figure.look = '';
    this.$_head.url = null;
    this.drawTitle(0);
    super.f_clearData();
  }
  override f_dispose(): void {
    this.endAttack();
    // A pending call would otherwise draw into a row that has been disposed of.
    Manager_T.$_render.f_remove(this.f_drawRemote, this);
    super.f_dispose();
  }
}
