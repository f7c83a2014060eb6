import { GameManager } from '../../core/GameManager';
import { word } from '../../framework/LangManager_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';

/** Value of `$_format` for rates. */
const RATE = 1;
/** The values of the attributes 38 to 45 are in thousandths. The sample world has no attributes with these ids. */
const isThousandths = (id: number) => id >= 38 && id <= 45;

/** An attribute with a value for display. */
export class AttrVoInfo {
  /** Undefined for an unknown attribute. */
  id?: number;
  $_name = '';
  $_shortName = '';
  $_format = 0;
  num = 0;

  f_setInfo(id: number | undefined, num: number): void {
    const row = id === undefined ? undefined : GameManager.cvo.f_getAttr().f_getInfo(id);
    this.id = row?.id;
    this.$_name = row?.$_name ?? '';
    this.$_format = row?.$_format ?? 0;
    this.num = num;
  }
  /**
   * Returns the name and the value as one text. `langIndex` selects the text of the language table that joins them:
   * `attr1`, `attr2` and so on. `color` applies to the value, or to the whole text if `colorWhole` is true.
   */
  f_desc(short = false, color: number | null = null, prefix = '', langIndex = 1, colorWhole = false): string {
    if (this.id === undefined) return '';
    const value = `${prefix}${this.valueText}`;
    const isColored = color !== null && !colorWhole;
    const text = word(
      `attr${langIndex}`,
      short ? this.$_shortName : this.$_name,
      isColored ? HtmlUtil_T.f_addColorTag(value, color) : value,
    );
    return color && colorWhole ? HtmlUtil_T.f_addColorTag(text, color) : text;
  }
  private get valueText(): string {
    // In this class, rates are per 1,000. In all other code, rates are per 10,000.
    if (this.$_format === RATE) return `${Math.round(10 * this.num) / 100}%`;
    return `${isThousandths(this.id as number) ? this.num / 1000 : this.num}`;
  }

  f_clearData(): void {
    Object.assign(this, new AttrVoInfo());
    this.id = undefined;
  }
  f_clone(): AttrVoInfo {
    const copy = new AttrVoInfo();
    copy.f_setInfo(this.id, this.num);
    return copy;
  }
}
