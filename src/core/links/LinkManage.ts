import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { ViewOpenType } from '../../framework/ui/ViewConst';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { QualityConst } from '../config/QualityConst';
import type { LinkParams } from '../config/ViewLinkCVO';
import { GameManager } from '../GameManager';
import { models } from '../registry/models';
import { LinkType } from './LinkType';
import { openTarget } from './linkTargets';
import { type NoticeParam, SysNoticeParamType as Param } from './notices';

const PANEL = 'panel|';
const TEACHER_COLOR = '#12bb01';

/** The functions of the activity framework that links need. */
interface HubTabs {
  /** Returns whether a tab is visible, and the id of its red dot. */
  f_getParams(tab: number): { $_isShow: boolean; $_redId: number } | undefined;
  /** Returns the hub that contains a tab. */
  f_getParentViewIdByView(tab: number): number;
}

/** Converts a parameter of a link text to a number if it is one, because the views expect numbers. */
const parseParam = (param: string | number) => (/^-?\d+$/.test(`${param}`) ? Number(param) : param);

/**
 * Opens links to features. Also fills the placeholders of notices and mails, and turns players and items there into
 * links.
 *
 * A link text consists of the type of the link (`LinkType`) and its parameters, separated by "|", such as "9|1". It may
 * begin with "panel|", which has no effect. Type 1 refers to a row of the jump-link table: "1|7000".
 */
export class LinkManage {
  /** Set by `activity/framework`, because `core` must not import features. */
  static $_hubTabs?: HubTabs;

  /** Name of the last player in the latest notice. */
  $_linkRoleName: string | null = null;

  f_linkStr(link: string | null | undefined, type: ViewOpenType): void {
    if (!link) return;
    const [linkType, ...params] = link.replaceAll(PANEL, '').split('|');
    this.f_link(Number.parseInt(linkType, 10), type, ...params);
  }

  /**
   * Opens the target of a link. Returns false if there is no target, or if the row of the jump-link table is locked.
   */
  f_link(linkType: number, type: ViewOpenType, ...params: LinkParams): boolean {
    if (linkType === LinkType.$_VIEW_LINK) return this.followRow(params, type);
    return openTarget(linkType, params.map(parseParam), type);
  }
  private followRow([id, ...params]: LinkParams, type: ViewOpenType): boolean {
    const row = GameManager.cvo.f_getViewLink().f_getCvo(Number.parseInt(`${id}`, 10));
    if (row) return row.f_openView(params, type);
    Manager_T.$_log.f_trace(LogType_T.$_ERROR, `未实现的界面链接类型:${LinkType.$_VIEW_LINK}`);
    return false;
  }

  /** Opens an activity hub at its first visible tab with a red dot. `hub` is the number of the hub in the tables. */
  f_openPanelIndex(view: number, hub: number, type: ViewOpenType): void {
    const { red } = models;
    const tab = GameManager.cvo
      .f_getViewIndex()
      .f_getInfoArr(hub)
      .find(({ id }) => {
        const params = LinkManage.$_hubTabs?.f_getParams(id);
        return params?.$_isShow && red.f_isRed(params.$_redId);
      });
    const opened = Manager_T.$_view.f_show(view, null, type);
    if (tab) opened?.f_setData?.(tab.id, 0);
  }

  /**
   * Fills the placeholders of a notice or mail. If `withLinks` is false, names have their colours but are no links.
   */
  f_parseLink(template: string, params: readonly NoticeParam[], withLinks = true): string {
    this.$_linkRoleName = null;
    const values: string[] = [];
    let value = '';
    for (const { $_type, $_content } of params) {
      // A colour fills two placeholders: the first with its code, such as "#ff6c00", the second with the text of the
      // previous parameter. A parameter of an unknown type also fills its placeholder with that text.
      if ($_type === Param.$_COLOR_ITEM) values.push(QualityConst.f_getHtmlColor(parseParam($_content)));
      value = this.fill($_type, $_content, withLinks) ?? value;
      values.push(value);
    }
    // Replace all placeholders in one pass, because a player's name may contain "{1}".
    return template.replace(/\{(\d+)\}/g, (place, i) => values[i] ?? place);
  }

  /** Returns the text for one placeholder, or undefined if the type is unknown or a colour. */
  private fill(type: number, content: string, withLinks: boolean): string | undefined {
    const values = content.split(',');
    const itemAt = (index: number) =>
      this.f_parseGoodStr(this.$_linkRoleName, withLinks, values[index], values[index + 1], values[index + 2]);
    switch (type) {
      case Param.$_PLAYER: {
        const [role, unused, name = '', quality = QualityConst.$_GREEN] = values;
        this.$_linkRoleName = name;
        const color = QualityConst.f_getColor(parseParam(quality));
        const colored = HtmlUtil_T.f_addColorTag(HtmlUtil_T.f_escape(name), color);
        return withLinks ? underlined(`human|${name}|${unused}|${role}`, colored) : colored;
      }
      case Param.$_GOODS:
        return itemAt(0);
      case Param.$_GOODS_LIST:
        return values.flatMap((_, i) => (i % 3 ? [] : itemAt(i))).join('，');
      case Param.$_NUMBER:
      case Param.$_STRING:
        return content;
      case Param.$_WAR_COLLEGE_TEACHER: {
        const link = anchor(`warcollege|${content}`, Manager_T.$_lang.f_getContent('zzxyIV19'));
        return `<u>${HtmlUtil_T.f_addColorTag(link, TEACHER_COLOR)}</u>`;
      }
      case Param.$_GJUDIAN_ID:
        return GameManager.cvo.f_getGPoint().f_getPointCVO(Number(content))?.$_name ?? '';
      case Param.$_GJUDIAN_DEGREE: {
        const row = GameManager.cvo.f_getGPoint().f_getDiffCVO(Number(content));
        return `${row ? Math.floor(row.$_upPercent / 100) : 100}%`;
      }
      default:
        return undefined;
    }
  }

  /** Returns the name and the count of an item. If the item is a main role, `roleName` replaces its name. */
  f_parseGoodStr(roleName: string | null, withLinks: boolean, id: string, unused: string, count: string): string {
    const item = GameManager.cvo.f_getItem().f_getCvo(Number(id));
    if (!item) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `error goods id:${id}`);
      return `good_id:${id}`;
    }
    const name = item.f_heroCVO?.f_getColorName(roleName) ?? item.f_colorName;
    const label = withLinks ? underlined(`prop|${id}|${unused}|${count}`, name) : name;
    return Number(count) > 1 ? `${label}*${count}` : label;
  }
}

function anchor(event: string, content: string): string {
  return `<a href='event:${HtmlUtil_T.f_escape(event)}'>${content}</a>`;
}
function underlined(event: string, content: string): string {
  return `<u>${anchor(event, content)}</u>`;
}
