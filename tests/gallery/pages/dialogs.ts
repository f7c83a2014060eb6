/*
 * Fills a gallery page with buttons that open alerts, toasts, tips and loading covers on demand.
 * The answers to an alert go through the page's message line, where tests can read them. Alerts
 * and tips are shown first and then changed through the object that the show call returns. The
 * loading covers have no control to close them here, so a timed callback takes them down.
 */
import { AlertPanel } from '../../../src/core/ui/AlertPanel';
import { BaseTip2 } from '../../../src/core/ui/BaseTip2';
import { FloatMsg } from '../../../src/core/ui/FloatMsg';
import { TextTip2 } from '../../../src/core/ui/TextTip2';
import { Manager_T } from '../../../src/framework/Manager_T';
import type { BatchLoader_T } from '../../../src/framework/res/BatchLoader_T';
import { ViewLoading_T } from '../../../src/framework/ui/ViewLoading_T';
import { ViewLoadingPropress_T } from '../../../src/framework/ui/ViewLoadingPropress_T';
import { AlignType_T } from '../../../src/framework/ui/widgets/looks/AlignType_T';
import { GameColor } from '../../../src/framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../../src/framework/util/HtmlUtil_T';
import type { Page } from '../Page';

const { $_CLOSE, $_SUER, YES, NO, $_CHECK } = AlertPanel;
const PARAGRAPH = '圣殿的守卫已经沉睡千年，只有集齐三枚印记的冒险者才能唤醒他们，并获得进入内殿的资格。';

export default function dialogs(page: Page): void {
  // Returns the opened alert so that a caller can still change its labels. The callbacks turn the
  // answer into a message: a refusal with `outside` set starts with "outside" instead of "no".
  const ask = (text: string, flags: number | null, align: number = AlignType_T.$_MIDDLE) =>
    AlertPanel.f_show(
      text,
      page,
      (isCheck, params) => page.showMessage(`yes ${isCheck} ${params}`),
      (isCheck, params, outside) => page.showMessage(`${outside ? 'outside' : 'no'} ${isCheck} ${params}`),
      flags,
      align,
      true,
      'more',
    );

  const price = HtmlUtil_T.f_addColorTag(280, GameColor.$_YELLOW_3);
  page.button('plain', () => ask('网络连接已断开', null));
  page.button('close', () => ask('您的公会已解散', $_CLOSE));
  page.button('sure', () => ask('背包已满，请先清理', $_SUER));
  page.button('yes and no', () => ask(`是否花费${price}钻石刷新商店？`, YES | NO));
  page.button('check', () => ask(`是否花费${price}钻石购买一次挑战次数？`, YES | NO | $_CHECK | $_CLOSE));
  page.button('other texts', () => {
    const alert = ask('您还有未保存的阵容', YES | NO | $_CLOSE);
    alert.f_setTitleLabel('阵容', false);
    alert.f_setYesBtnLabel('保存', false);
    alert.f_setNoBtnLabel('放弃', false);
  });
  page.button('countdown', () => ask('重置后无法恢复', YES | NO).f_setTimeoutBtn(3, '重置', false));
  // Twelve paragraphs, each followed by an empty line, make a text far longer than those of the
  // other alerts.
  page.button('long', () => ask(`${PARAGRAPH}\n\n`.repeat(12), $_SUER | $_CLOSE, AlignType_T.$_LEFT));

  page.newRow();
  page.button('toast', () => FloatMsg.f_show('金币不足'));
  page.button('toasts', () => {
    FloatMsg.f_show(`获得${HtmlUtil_T.f_addColorTag('传说宝箱', GameColor.$_ORANGE)}×1`);
    FloatMsg.f_show('强化成功', GameColor.$_GREEN3);
    FloatMsg.f_show(PARAGRAPH, GameColor.$_RED);
  });

  page.newRow();
  page.button('text tip', () => {
    const tip = Manager_T.$_tip.f_show(TextTip2);
    tip.f_setData(PARAGRAPH);
    tip.f_move(137, 400);
  });
  page.button('long tip', () => {
    const tip = Manager_T.$_tip.f_show(TextTip2);
    tip.f_setData(PARAGRAPH.repeat(5));
    tip.f_move(137, 300);
  });
  page.button('titled tip', () => {
    const tip = Manager_T.$_tip.f_show(BaseTip2);
    tip.f_title = 'label_btn_tishi_png';
    tip.f_move(128, 300);
  });

  page.newRow();
  page.button('spinner', () => {
    ViewLoading_T.f_getInstance().f_show();
    // The arrow function needs no `this`, and it fetches the instance when it runs.
    Manager_T.$_render.f_add(() => ViewLoading_T.f_getInstance().f_hide(), page, 2000, 1);
  });
  page.button('loading', () => {
    const cover = ViewLoadingPropress_T.f_getInstance();
    // The cover gets a bare object with nothing but `f_persent`, hence the cast. Any other loader
    // member would be undefined.
    cover.f_show({ f_persent: [3, 8] } as unknown as BatchLoader_T);
    // `f_hide` is passed unbound here, so `cover` has to go along as its context.
    Manager_T.$_render.f_add(cover.f_hide, cover, 2000, 1);
  });
}
