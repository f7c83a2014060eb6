import { QualityConst } from '../../../core/config/QualityConst';
import { GameManager } from '../../../core/GameManager';
import type { Image, Label } from '../../../engine';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';

/** The parts that all cards of buffs have. */
interface Card {
  $_name: Label;
  $_des: Label;
  $_icon: Image;
  $_side: Image;
  $_frame: Image;
  $_price: Label;
}
/** A buff of quality 1 has the colour of an item of quality 3, and so on. */
const QUALITY_OFFSET = 2;

/** Draws a buff on a card in a shop or in the list of bought buffs. */
export function drawBuff(card: Card, buff: number): void {
  const table = GameManager.cvo.f_getDiLaoBuff();
  const row = GameManager.cvo.f_getBuff().f_getCVO(buff);
  const quality = table.f_getQuality(buff);
  card.$_name.text = row?.$_name ?? '';
  card.$_name.textColor = QualityConst.f_getColor(quality + QUALITY_OFFSET);
  HtmlUtil_T.f_setHtml(card.$_des, row?.des ?? '');
  card.$_icon.source = `${table.f_getIcon(buff)}_png`;
  card.$_side.source = table.f_getIsSelf(buff) ? 'qxdl_buff_png' : 'qxdl_debuff_png';
  card.$_frame.source = `qxdl_k0${quality}_png`;
  card.$_price.text = `X${table.f_getPrice(buff)}`;
}
