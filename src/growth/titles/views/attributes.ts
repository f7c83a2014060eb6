import { GameManager } from '../../../core/GameManager';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { TitleCVO } from '../tables';

/** Returns the attributes of a title with their icons. */
export function attributesOf(title: TitleCVO): { icon: string; html: string }[] {
  const attributes = title.f_getAttrVO;
  return attributes.f_keys.map((id) => {
    const info = GameManager.cvo.f_getAttr().f_getInfo(id);
    const value = HtmlUtil_T.f_addColorTag(attributes.f_getValueShowStr(id), GameColor.$_GREEN4);
    return { icon: info?.$_icon ?? '', html: `${info?.$_name ?? ''}：${value}` };
  });
}
