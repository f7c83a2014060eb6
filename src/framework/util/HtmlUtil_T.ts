import { escapeMarkup, TextField } from '../../engine';
import { colorText } from './ColorUtil_T';
import type { HtmlFormatData_T } from './HtmlFormatData_T';

/** Whatever shows rich text and can tell its extent at once. */
export type RichText = Pick<TextField, 'html' | 'width' | 'height' | 'textWidth' | 'textHeight'>;

/**
 * Builds rich-text markup and shows it. The texts handed to the tag builders may hold markup themselves. Whatever came
 * from the game server is text in any place; what the player types here goes through `f_escape` first.
 */
export class HtmlUtil_T {
  /** Makes a text show as it stands: it can neither end a tag nor begin one. */
  static f_escape(text: string): string {
    return escapeMarkup(text);
  }

  static f_setHtml(label: RichText, markup: string): void {
    label.html = markup;
  }

  /** Lays the markup out in the start width (0: the label's own), then narrows the label to its text. */
  static f_setHtmlW(label: RichText, markup: string, startWidth = 720): void {
    if (startWidth !== 0) label.width = startWidth;
    label.html = markup;
    label.width = Math.ceil(label.textWidth);
  }

  static f_setHtmlH(label: RichText, markup: string): void {
    label.html = markup;
    label.height = Math.ceil(label.textHeight);
  }

  static f_setHtmlWH(label: RichText, markup: string, startWidth = 720): void {
    HtmlUtil_T.f_setHtmlW(label, markup, startWidth);
    label.height = Math.ceil(label.textHeight);
  }

  /** Wraps the text as the record says; a font face alone is no reason for a tag. */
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

  /** Size 0 is the default text size. */
  static f_addColorSizeTag(text: Content, color: number | string, size = 0): string {
    return `<font color='${colorText(color)}' size='${size || TextField.defaultSize}'>${text}</font>`;
  }

  static f_addSizeTag(text: Content, size = 0): string {
    return `<font size='${size || TextField.defaultSize}'>${text}</font>`;
  }

  /** A link: a tap on the text reports the event text as it was given here. */
  static f_addATag(text: Content, event = ''): string {
    return `<a href = 'event:${HtmlUtil_T.f_escape(event)}'>${text}</a>`;
  }

  static f_addColorUATag(text: Content, color: string, event = ''): string {
    return HtmlUtil_T.f_addATag(`<u><font color='${color}'>${text}</font></u>`, event);
  }
}

type Content = number | string;
