import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { ItemCountType } from '../../items/stores/ItemsConst';
import type { ItemsCVO } from '../../items/stores/tables';
import { GameManager } from '../GameManager';
import { controls } from '../registry/controls';
import { models } from '../registry/models';
import { playSound } from '../resources/playSound';
import { GameUtil } from '../role/GameUtil';
import { column } from './columns';

/**
 * One reward or cost in a table row: an item ("item,1001,5") or an amount of a currency ("coin,300"). Lists are
 * separated by "|".
 */
export class GainLossVO {
  static readonly $_ITEM = 'item';

  /** "item" or the label of the currency. Undefined for an empty text, which costs nothing. */
  $_type?: string;
  /** Item id. Currencies have one, too. */
  $_baseId = 0;
  num = 0;
  /** Type of the currency, or 0 for an item. */
  $_moneyType = 0;
  $_contentStr = '';
  /** Effect that is shown on the icon. */
  $_showEffectPath = '';
  /** Image of a badge on the icon. */
  $_showUpIcon = '';

  constructor(text = '') {
    if (!text) return;
    this.$_contentStr = text;
    const [type, first, second] = text.split(',');
    this.$_type = type;
    if (type === GainLossVO.$_ITEM) {
      this.$_baseId = Number(first);
      this.num = Number(second);
      return;
    }
    this.num = Number(first);
    const money = GameManager.cvo.f_getMoneyIcon().f_getByLabel(type);
    if (money) {
      this.$_baseId = money.$_itemId;
      this.$_moneyType = money.$_moneyType;
    } else {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `--------------------------- 未定义的资产类型:${type}`);
    }
  }

  toString(): string {
    return this.$_contentStr;
  }

  get f_isMoney(): boolean {
    return this.$_moneyType !== 0;
  }
  get f_selfCount(): number {
    return models.f_getItems().f_getSelfCount(this.$_baseId, ItemCountType.$_DEF_EXCLUDE);
  }

  /**
   * Whether the player has at least `times` the amount. If he does not, `show` opens the tip of the item with a message
   * above it, or for diamonds, asks whether he wants to buy some. With `showText` false, the message is omitted.
   */
  f_isEnough(show = false, showText?: boolean, times = 1): boolean {
    if (this.$_type === undefined || this.f_selfCount >= this.num * times) return true;
    if (show) {
      playSound('dianjicuowu');
      const total = times === 1 ? this : Object.assign(this.f_clone(), { num: this.num * times });
      controls.$_money.f_showNotEnoughTips(total, showText);
    }
    return false;
  }
  /**
   * Opens the tip of the item, or for diamonds, asks whether the player wants to buy some. With `check`, it also tells
   * him if he does not have enough.
   */
  f_showItemTips(check = true): void {
    controls.$_money.f_showNotEnoughTips(this, check && !this.f_isEnough());
  }

  get cvo(): ItemsCVO | undefined {
    return this.$_baseId ? GameManager.cvo.f_getItem().f_getCvo(this.$_baseId) : undefined;
  }
  get f_name(): string {
    return this.cvo?.f_name ?? '';
  }
  get f_colorName(): string {
    return this.cvo?.f_colorName ?? '';
  }
  /** Image of the currency's icon. Empty for items. */
  get f_iconSource(): string {
    return GameManager.cvo.f_getMoneyIcon().f_getByItem(this.$_baseId)?.$_source ?? '';
  }

  /** Returns a copy without the badge. */
  f_clone(): GainLossVO {
    return Object.assign(new GainLossVO(), this, { $_showUpIcon: '' });
  }

  /** Parses a list of rewards or costs. It is empty for an empty text and for "0". */
  static f_parse(text: string | null | undefined, separator = '|'): GainLossVO[] {
    return text && text !== '0' ? text.split(separator).map((piece) => new GainLossVO(piece)) : [];
  }
  static f_parseOne(text: string | null | undefined, separator = '|'): GainLossVO | undefined {
    return GainLossVO.f_parse(text, separator)[0];
  }

  /** Whether the player has enough of everything. If not and `show` is true, tells him the first missing item. */
  static f_isAllEnough(
    list: readonly GainLossVO[] | null | undefined,
    show = false,
    showText?: boolean,
    times = 1,
  ): boolean {
    return !list?.some((entry) => !entry.f_isEnough(show, showText, times));
  }
  static f_cloneArr(list: readonly GainLossVO[]): GainLossVO[] {
    return list.map((entry) => entry.f_clone());
  }

  /** Adds the entries to `target`, with their amounts multiplied by `times`. Entries of the same item are merged. */
  static f_addGains(target: GainLossVO[], added: readonly GainLossVO[] | null | undefined, times = 1): GainLossVO[] {
    if (!added) return target;
    const byItem = new Map(target.map((entry) => [entry.$_baseId, entry]));
    for (const entry of added) {
      let sum = byItem.get(entry.$_baseId);
      if (!sum) {
        sum = Object.assign(entry.f_clone(), { num: 0 });
        byItem.set(entry.$_baseId, sum);
        target.push(sum);
      }
      sum.num += entry.num * times;
    }
    return target;
  }

  /**
   * Formats the amount that the player has and the amount needed, such as "50/90". The colour shows whether he can pay
   * once, regardless of `times`.
   */
  static f_getLossLabelTxt(entry: GainLossVO, color: number = GameColor.$_MOREN_COLOR, times = 1): string {
    const held = GameUtil.f_getNumShortStr3(entry.f_selfCount);
    const needed = GameUtil.f_getNumShortStr3(entry.num * times);
    return `${HtmlUtil_T.f_addColorTag(held, entry.f_isEnough() ? color : GameColor.$_RED)}/${needed}`;
  }
}

const findFault = (text: string) =>
  text && text !== '0' && !text.split('|').every((piece) => /^(item, *\d+|(?!item,)\w+), *\d+ *$/.test(piece))
    ? `"${text}" is no list of "item,id,count" and "money,count"`
    : undefined;

/** Column type for a list of rewards or costs. */
export const gains = column((text) => GainLossVO.f_parse(text), findFault);
/** Column type for a single reward or cost. */
export const gain = column((text) => GainLossVO.f_parseOne(text), findFault);
