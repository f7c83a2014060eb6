import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Effects } from '../../../core/resources/Effects';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import type { ShenwenInfo } from '../records';
import { Strengthening } from '../ShenwenConst';
import { ShenwenQianghuaSkin2 } from '../skins';
import { RUNE_ATTRIBUTES } from './attributes';
import { RunePage } from './RunePage';

/** Action of the button: raise five levels or one, or say why it is not possible. */
const Mode = { FIVE: 1, ONE: 2, NONE: 3 } as const;
const FIVE = 5;
const BAR = 461;
const EFFECT = { x: 105, y: 233, step: 104 };

/** Strengthens a rune. */
export class ShenwenQianghuaView2 extends skinned(RunePage, ShenwenQianghuaSkin2) {
  $_type: number = Mode.NONE;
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
  private get materials(): [item: number, exp: number][] {
    return [...GameManager.cvo.f_getShenwenConst().getInfo().strength_loss].slice(0, this.icons.length);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.strengthenButton = this.repeatingButton(this.f_qianghua, this.$_btnBack, this.$_btnLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.followHoldings(this.f_reInfo);
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_COIN], this.f_reInfo);
  }

  protected override drawRune(line: ShenwenInfo): void {
    const { model, $_curPos: kind } = this;
    const { $_strengLv: level, base } = line;
    const next = GameManager.cvo.f_getShenwenStreng().f_getInfo(level + 1);
    this.$_lv.text = `${word('shenwenIV9')}:${level}/${base?.$_maxStreng ?? 0}`;
    const mode = this.modeOf(level);
    // Compare with the level that the button leads to.
    const wanted = level + (mode === Mode.FIVE ? FIVE : 1);
    const now = [this.$_curHp, this.$_curAtk, this.$_curDef, this.$_curMdef];
    const then = [this.$_nextHp, this.$_nextAtk, this.$_nextDef, this.$_nextMdef];
    for (const [i, attribute] of RUNE_ATTRIBUTES.entries()) {
      now[i].text = `${model.f_getQianghuaAttr(kind, attribute)}`;
      then[i].text = next ? `${model.f_getQianghuaAttr(kind, attribute, wanted)}` : '';
    }
    this.$_maxIcon.visible = !next;
    this.$_nextGroup.visible = !!next;
    this.$_proLabel.text = next ? `${line.$_strengExp}/${next.exp}` : '';
    this.$_proImg.width = next ? Math.min(BAR, Math.floor((BAR * line.$_strengExp) / next.exp)) : BAR;
    this.drawMaterials(!!next);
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
    if (model.f_isCanQianghua(kind, FIVE) && model.f_qianghuaIsEnoughUp(level, FIVE)) return Mode.FIVE;
    return model.f_isCanQianghua(kind) && model.f_qianghuaIsEnoughUp(level) ? Mode.ONE : Mode.NONE;
  }

  get f_type(): number {
    return this.$_type;
  }
  set f_type(mode: number) {
    this.$_type = mode;
    const { line } = this;
    if (!line) return;
    const { $_strengLv: level, base } = line;
    const cost = this.model.f_getNeedCoin(level, mode === Mode.FIVE ? FIVE : 1);
    const isShort = mode === Mode.NONE && (models.$_role?.f_coin ?? 0) < (cost ?? 0);
    const isAtCap = mode === Mode.NONE && !!base?.next && level >= base.$_maxStreng;
    this.$_btnLabel.text = word(mode === Mode.FIVE ? 'shenwenIV38' : 'shenwenIV39');
    this.$_redPoint.visible = mode !== Mode.NONE;
    this.$_needIcon.visible = !isAtCap && cost !== undefined;
    this.$_coin.text = isAtCap || cost === undefined ? '' : `${cost}`;
    this.$_coin.textColor = isShort ? GameColor.$_RED : GameColor.$_DEF;
    this.$_quaDesc.text = isAtCap ? word('shenwenIV49', base.next?.$_grade) : '';
    this.strengthenButton.f_setGray(isAtCap);
    this.$_max.visible = isAtCap;
    this.$_max.text = word('shenwenIV72');
  }

  /** Returns false if strengthening is not possible, so that the player gets only one message while he holds the button. */
  f_qianghua(): boolean {
    const { model, line, $_curPos: kind, $_type: mode } = this;
    const isPossible =
      !!line &&
      (mode !== Mode.NONE ||
        (model.f_isCanQianghua(kind, 1, true) && model.f_qianghuaIsEnoughUp(line.$_strengLv, 1, true)));
    if (!isPossible) return false;
    const amount = mode === Mode.FIVE ? Strengthening.FIVE : Strengthening.ONE;
    if (!controls.$_shenwen.f_streng(line.$_itemId, amount) || mode === Mode.NONE) return true;
    for (const [i, [item]] of this.materials.entries()) {
      if (!models.f_getItems().f_getCountByBase(item)) continue;
      this.effects.play('shenwen_qianghua', { x: EFFECT.x + EFFECT.step * i, y: EFFECT.y });
    }
    return true;
  }
}
