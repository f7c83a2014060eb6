/*
 * Compares a rune's attributes before and after strengthening, and sends the request for it. Each
 * drawing works out afresh whether five levels, one or none can be added, and that mode sets the
 * preview, the cost and the look of the button. `drawRune` assigns the mode last, through the
 * setter of `f_type`, which draws everything around the button. A tap then acts on the stored
 * mode, so the request matches what the player saw.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Effects } from '../../../core/resources/Effects';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import type { ShenwenInfo } from '../records';
import { Strengthening } from '../ShenwenConst';
import { ShenwenQianghuaSkin2 } from '../skins';
import { RUNE_ATTRIBUTES } from './attributes';
import { RunePage } from './RunePage';

/** Effect of the button: it adds five levels or one, or tells the player why strengthening is not possible. */
const Mode = { FIVE: 1, ONE: 2, NONE: 3 } as const;
const FIVE_LEVELS = 5;
const BAR_WIDTH = 461;
/** Position of the effect on the first material, and distance to the next one. */
const EFFECT = { x: 105, y: 233, step: 104 };

/** Page of the rune screen that strengthens a rune. */
export class ShenwenQianghuaView2 extends skinned(RunePage, ShenwenQianghuaSkin2) {
  /** One of `Mode`. */
  $_type: number = Mode.NONE;
  /**
   * `declare` gives only the type and creates no field, so a value assigned while the base
   * constructor runs is not reset afterwards.
   */
  declare private strengthenButton: EUIButton;
  declare private effects: Effects;

  override f_start(): void {
    super.f_start();
    this.effects = this.own(new Effects(() => this.$_aniLayer));
  }
  private get icons() {
    return [this.$_icon0, this.$_icon1, this.$_icon2, this.$_icon3];
  }
  private get labels() {
    return [this.$_itemExpTxt0, this.$_itemExpTxt1, this.$_itemExpTxt2, this.$_itemExpTxt3];
  }
  /**
   * Pairs of an item and the experience it gives. Entries beyond the four icons are cut off, and
   * with fewer entries the spare icons are hidden by `drawMaterials`.
   */
  private get materials(): [item: number, exp: number][] {
    return [...GameManager.cvo.f_getShenwenConst().getInfo().strength_loss].slice(0, this.icons.length);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.strengthenButton = this.button(this.f_qianghua, this.$_btnBack, this.$_btnLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // The server may send the new coins after the rune.
    this.followHoldings(this.f_reInfo);
  }

  protected override drawRune(rune: ShenwenInfo): void {
    const { model, $_curPos: kind } = this;
    const { $_strengLv: level, base } = rune;
    // Undefined after the last level of the table. The page then hides the preview and materials
    // and shows a full bar.
    const next = GameManager.cvo.f_getShenwenStreng().f_getInfo(level + 1);
    this.$_lv.text = `${word('shenwenIV9')}:${level}/${base?.$_maxStreng ?? 0}`;
    const mode = this.modeOf(level);
    // Compare the present attributes with those after a tap on the button.
    const targetLevel = level + (mode === Mode.FIVE ? FIVE_LEVELS : 1);
    const currentLabels = [this.$_curHp, this.$_curAtk, this.$_curDef, this.$_curMdef];
    const nextLabels = [this.$_nextHp, this.$_nextAtk, this.$_nextDef, this.$_nextMdef];
    for (const [i, attribute] of RUNE_ATTRIBUTES.entries()) {
      currentLabels[i].text = `${model.f_getQianghuaAttr(kind, attribute)}`;
      nextLabels[i].text = next ? `${model.f_getQianghuaAttr(kind, attribute, targetLevel)}` : '';
    }
    this.$_maxIcon.visible = !next;
    this.$_nextGroup.visible = !!next;
    this.$_proLabel.text = next ? `${rune.$_strengExp}/${next.exp}` : '';
    // Rounded down to whole pixels. With 150 of 400 experience, the bar is 461 * 150 / 400 =
    // 172.875, so 172 wide.
    this.$_proImg.width = next ? Math.floor((BAR_WIDTH * rune.$_strengExp) / next.exp) : BAR_WIDTH;
    this.drawMaterials(!!next);
    // This is a setter, not a plain field: it draws the cost, the label and the red point of the
    // button.
    this.f_type = mode;
  }
  private drawMaterials(isShown: boolean): void {
    const items = models.f_getItems();
    for (const [i, icon] of this.icons.entries()) {
      const [item, exp] = this.materials[i] ?? [];
      icon.visible = this.labels[i].visible = isShown && !!item;
      if (!item) continue;
      const count = items.f_getCountByBase(item);
      icon.item = [item, count];
      icon.gray = !count;
      this.labels[i].text = `${exp}${word('shenwenIV10')}`;
    }
  }
  private modeOf(level: number): number {
    const { model, $_curPos: kind } = this;
    // Five levels are tried first, and both checks must pass for that amount. If either fails, the
    // same two checks decide about a single level.
    if (model.f_isCanQianghua(kind, FIVE_LEVELS) && model.f_qianghuaIsEnoughUp(level, FIVE_LEVELS)) return Mode.FIVE;
    return model.f_isCanQianghua(kind) && model.f_qianghuaIsEnoughUp(level) ? Mode.ONE : Mode.NONE;
  }

  get f_type(): number {
    return this.$_type;
  }
  /**
   * Without a rune, the mode is stored and nothing is drawn.
   */
  set f_type(mode: number) {
    this.$_type = mode;
    const { rune } = this;
    if (!rune) return;
    const { $_strengLv: level, base } = rune;
    // Undefined if there is no cost for the level, in which case the icon and the amount are
    // hidden. Modes `ONE` and `NONE` both show the cost of one level.
    const cost = this.model.f_getNeedCoin(level, mode === Mode.FIVE ? FIVE_LEVELS : 1);
    // Red is used only if nothing can be done. With 500 coins and a cost of 900 in mode `NONE`,
    // the amount is red.
    const lacksCoins = mode === Mode.NONE && (models.$_role?.f_coin ?? 0) < (cost ?? 0);
    // The rune must reach the next grade before it can be strengthened again.
    const isAtMaximum = mode === Mode.NONE && !!base?.next && level >= base.$_maxStreng;
    this.$_btnLabel.text = word(mode === Mode.FIVE ? 'shenwenIV38' : 'shenwenIV39');
    this.$_redPoint.visible = mode !== Mode.NONE;
    this.$_costBack.visible = isAtMaximum || cost !== undefined;
    this.$_needIcon.visible = !isAtMaximum && cost !== undefined;
    this.$_coin.text = isAtMaximum || cost === undefined ? '' : `${cost}`;
    this.$_coin.textColor = lacksCoins ? GameColor.$_RED : GameColor.$_MOREN_COLOR;
    this.$_quaDesc.text = isAtMaximum ? word('shenwenIV49', base.next?.$_grade) : '';
    // Missing coins or materials do not grey the button, since a tap on it still explains what is
    // lacking.
    this.strengthenButton.f_setGray(isAtMaximum);
    this.$_max.visible = isAtMaximum;
    this.$_max.text = word('shenwenIV72');
  }

  /** Strengthens the rune, or tells the player why that is not possible. */
  f_qianghua(): void {
    const { model, rune, $_curPos: kind, $_type: mode } = this;
    // In mode `NONE`, the checks run again with `true` as their last argument, so that the player
    // gets the reason. The second check is skipped if the first one fails.
    const isPossible =
      !!rune &&
      (mode !== Mode.NONE ||
        (model.f_isCanQianghua(kind, 1, true) && model.f_qianghuaIsEnoughUp(rune.$_strengLv, 1, true)));
    if (!isPossible) return;
    const amount = mode === Mode.FIVE ? Strengthening.FIVE : Strengthening.ONE;
    // The effects are skipped if the request was not made. They are also skipped in mode `NONE`,
    // which gets this far only if the checks pass now although they failed at the last drawing.
    if (!controls.$_shenwen.f_streng(rune.$_itemId, amount) || mode === Mode.NONE) return;
    for (const [i, [item]] of this.materials.entries()) {
      // Only materials in stock get an effect. The index still counts the others, so the third
      // material is always at x = 105 + 104 * 2 = 313.
      if (!models.f_getItems().f_getCountByBase(item)) continue;
      this.effects.play('shenwen_qianghua', { x: EFFECT.x + EFFECT.step * i, y: EFFECT.y });
    }
  }
}
