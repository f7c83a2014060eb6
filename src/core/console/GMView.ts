import { Collection, EventType, type Group, skinned } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import type { ServerTimeInfo } from '../net/ServerTimeInfo';
import { controls } from '../registry/controls';
import { models } from '../registry/models';
import { RoleEvent } from '../role/RoleEvent';
import type { GM, GMCommand } from './GM';
import { GMBtn } from './GMBtn';
import { GMContentItem } from './GMContentItem';
import { GMSkin } from './skins';

/** Milliseconds between updates of the clocks. */
const INFO_INTERVAL = 30;

/** The window of the tester's console. */
export class GMView extends skinned(EUIView_T, GMSkin) {
  constructor(private readonly gm: GM) {
    super();
  }

  override f_configUI(): void {
    super.f_configUI();
    const { gm } = this;
    Manager_T.$_stage.f_layoutCenter(this);
    this.$_lines.itemRenderer = GMContentItem;
    this.addButton('一级菜单', 100, 50, () => {
      this.$_types.visible = !this.$_types.visible;
    });
    // Only a heading for the list of commands.
    this.addButton('二级菜单', 300, 50, () => {});
    this.addButton('Send', 460, 750, () => gm.f_submit(this.$_input.text));
    this.addButton('clear', 460, 820, () => gm.f_print());
    this.addButton('英雄统计输出', 60, 820, () => gm.f_countHeroes());
    this.f_drawInfo();
    this.f_drawTypes();
    this.f_drawContent();
  }
  private addButton(text: string, x: number, y: number, run: () => void): void {
    const button = this.$_buttons.addChild(new GMBtn(text));
    button.x = x;
    button.y = y;
    this.f_addE(button, EventType.TOUCH_TAP, run);
  }

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_input, EventType.FOCUS_IN, this.hideLists);
    Manager_T.$_render.f_add(this.f_drawInfo, this, INFO_INTERVAL);
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_RECONNECT, this.f_askCrossTime);
    this.f_askCrossTime();
    this.gm.$_controller.f_gmList();
  }
  f_askCrossTime(): void {
    controls.$_login.f_crossTime();
  }

  /** Shows the total recharge and the server clocks. */
  f_drawInfo(): void {
    const login = models.f_getLogin();
    const today = models.find('f_getCharge')?.$_dailyGold ?? 0;
    this.$_charge.text = `充值元宝数 当天：${today}, 总共:${models.$_role?.f_chargeAll ?? 0}`;
    const clocks = [`本服时间: ${timeOf(login.$_serverTimeInfo)}`];
    if (login.f_crossTimeInfo.f_serverSecond > 0) clocks.push(`跨服时间: ${timeOf(login.f_crossTimeInfo)}`);
    this.$_clocks.text = clocks.join('\n');
  }

  f_drawTypes(): void {
    this.fill(this.$_typeButtons, this.gm.$_btnTxtList2, this.pickType);
  }
  private pickType(type: string): void {
    this.gm.$_selectIndex = this.gm.$_btnTxtList2.indexOf(type);
    this.fill(this.$_cmdButtons, this.gm.$_btnDir3.get(type) ?? [], this.pickCommand);
    this.$_cmds.visible = true;
  }
  private pickCommand({ desc, example }: GMCommand): void {
    this.gm.f_print(desc, `例子：${example}`, '='.repeat(26));
    this.$_input.text = example;
    this.hideLists();
  }
  private hideLists(): void {
    this.$_types.visible = false;
    this.$_cmds.visible = false;
  }
  /** Replaces the buttons of a list. */
  private fill<T extends string | GMCommand>(group: Group, entries: readonly T[], pick: (entry: T) => void): void {
    group.removeChildren();
    for (const entry of entries) {
      const button = group.addChild(new GMBtn(entry, 2));
      button.on(EventType.TOUCH_TAP, () => pick.call(this, entry));
    }
  }

  f_drawContent(): void {
    this.$_lines.dataProvider = new Collection(this.gm.$_contentList);
  }

  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.f_drawInfo, this);
    super.f_dispose();
  }
}

function timeOf(clock: ServerTimeInfo): string {
  return DateUtil_T.f_formatDate(clock.f_serverSecond, DateUtil_T.$_YYYY_MM_DD_HH_MM_SS);
}
