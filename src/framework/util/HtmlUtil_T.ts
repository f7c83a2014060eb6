import { escapeMarkup, TextField } from '../../engine';
import { colorText } from './ColorUtil_T';
import type { HtmlFormatData_T } from './HtmlFormatData_T';

/** Label with rich text. `textWidth` and `textHeight` are correct as soon as `html` has been set. */
export type RichText = Pick<TextField, 'html' | 'width' | 'height' | 'textWidth' | 'textHeight'>;

/**
 * Creates and shows markup. The texts passed to the tag functions may contain markup themselves. If the player has
 * typed a text on this device, pass it through `f_escape` first. Texts from the game server are already safe.
 */
export class HtmlUtil_T {
  /** Escapes a text, so that it is shown literally. */
  static f_escape(text: string): string {
    return escapeMarkup(text);
  }

  static f_setHtml(label: RichText, markup: string): void {
    label.html = markup;
  }

  /**
   * Shows markup in a label that is as wide as its text. Lines are wrapped at `startWidth`, or at the present width of
   * the label if `startWidth` is 0.
   */
  static f_setHtmlW(label: RichText, markup: string, startWidth = 720): void {
    if (startWidth !== 0) label.width = startWidth;
    label.html = markup;
    label.width = Math.ceil(label.textWidth);
  }

  /** Shows markup in a label that is as high as its text. */
  static f_setHtmlH(label: RichText, markup: string): void {
    label.html = markup;
    label.height = Math.ceil(label.textHeight);
  }

  /** Like `f_setHtmlW`, but also sets the height. */
  static f_setHtmlWH(label: RichText, markup: string, startWidth = 720): void {
    HtmlUtil_T.f_setHtmlW(label, markup, startWidth);
    label.height = Math.ceil(label.textHeight);
  }

  /** Wraps the text in the tags that the style requires. A font family alone does not create a tag. */
  static f_addTag(text: Content, format: HtmlFormatData_T): string {
    const { $_font, $_color, $_size, $_event, $_stroke, $_strokeColor } = format;
    let markup = `${text}`;
    if (format.$_underline) markup = HtmlUtil_T.f_addUTag(markup);
    if (format.$_blob) markup = HtmlUtil_T.f_addBTag(markup);
    if ($_event) markup = HtmlUtil_T.f_addATag(markup, $_event);
    if ($_color || $_size || $_stroke || $_strokeColor) {
      let attributes = '';
      if ($_font) attributes += ` font='${$_font}'`;
      if ($_color) attributes += ` color='${$_color}'`;
      if ($_size) attributes += ` size='${$_size}'`;
      if ($_stroke && $_strokeColor) attributes += ` stroke='${$_stroke}' strokeColor='${$_strokeColor}'`;
      markup = `<font${attributes}>${markup}</font>`;
    }
    if (format.$_autoPool) format.f_pool();
    return markup;
  }

  static f_addBTag(text: Content): string {
    return `<b>${text}</b>`;
  }

  static f_addUTag(text: Content): string {
    return `<u>${text}</u>`;
  }

  static f_addFontTag(text: Content, font: string): string {
    return `<font fontFamily='${font}'>${text}</font>`;
  }

  static f_addColorTag(text: Content, color: number | string): string {
    return `<font color='${colorText(color)}'>${text}</font>`;
  }

  /** Sets the colour and size of a text. Size 0 means the default size. */
  static f_addColorSizeTag(text: Content, color: number | string, size = 0): string {
    return `<font color='${colorText(color)}' size='${size || TextField.defaultSize}'>${text}</font>`;
  }

  static f_addSizeTag(text: Content, size = 0): string {
    return `<font size='${size || TextField.defaultSize}'>${text}</font>`;
  }

  /** Creates a link. A tap on it raises `EventType.LINK` with the text `event`. */
  static f_addATag(text: Content, event = ''): string {
    return `<a href = 'event:${HtmlUtil_T.f_escape(event)}'>${text}</a>`;
  }

  static f_addColorUATag(text: Content, color: string, event = ''): string {
    return HtmlUtil_T.f_addATag(`<u><font color='${color}'>${text}</font></u>`, event);
  }
}

type Content = number | string;
