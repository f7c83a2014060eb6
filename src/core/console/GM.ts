import { BaseControl_T } from '../../framework/BaseControl_T';
import { list, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import type { HeroView } from '../../hero/screens/views/HeroView';
import type { ItemsCVO } from '../../items/stores/tables';
import { GameManager } from '../GameManager';
import { goTo } from '../links/open';
import { type Answer, fields, message, send } from '../net/message';
import { Protocol } from '../net/Protocol';
import { models } from '../registry/models';
import { ViewId } from '../ViewId';
import { GMView } from './GMView';

/** A command that a tester can send to the server. */
export interface GMCommand {
  /** Group in which it is listed. */
  type: string;
  cmd: string;
  desc: string;
  /** A complete line, which is copied to the input when the tester selects the command. */
  example: string;
}

/** Milliseconds after which the hero screen has drawn the selected hero. */
const HERO_DRAW_TIME = 500;

export class GMCmdListCMD extends message(Protocol.$_CMD_ADMIN_ALL, {
  ask: { str: text },
  answer: { $_list: list(fields({ type: text, cmd: text, desc: text, example: text })) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    GM.f_instance.f_getCMDList($_list);
  }
}

export class GMCmdRequestCMD extends message(Protocol.$_CMD_ADMIN_REQUEST, {
  ask: { str: text },
  answer: { $_reply: text },
}) {
  protected override f_onAnswer({ $_reply }: Answer<this>): void {
    GM.f_instance.f_updateRequest($_reply);
  }
}

export class GMControl extends BaseControl_T {
  override f_initCMD(): void {
    this.f_addCMD(GMCmdListCMD.protocol, GMCmdListCMD);
    this.f_addCMD(GMCmdRequestCMD.protocol, GMCmdRequestCMD);
  }
  f_gmList(): void {
    send(GMCmdListCMD, { str: '' });
  }
  f_gmListRequest(line: string): void {
    send(GMCmdRequestCMD, { str: line });
  }
}

/**
 * The tester's console. It sends the entered line to the server as a command, except for these two, which run in the
 * client:
 *
 *   英雄模型 7     shows the figure of card model 7 on the hero screen
 *   英雄动作 run   plays this animation of the figure
 *
 * The output is kept while the console is closed.
 */
export class GM {
  /** Created by the key manager, which exists only if the setting `isRelease` is false. */
  static f_instance: GM;

  readonly $_controller = new GMControl();
  /** Names of the groups, in the order in which the server lists them. */
  $_btnTxtList2: string[] = [];
  /** The commands of each group. */
  $_btnDir3 = new Map<string, GMCommand[]>();
  /** Index of the selected group, or -1. */
  $_selectIndex = -1;
  /** Lines of the output. */
  $_contentList: string[] = [];
  $_view: GMView | null = null;

  f_switch(): void {
    if (this.$_view) this.f_close();
    else {
      this.$_view = new GMView(this);
      Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_GM, this.$_view);
    }
  }
  f_close(): void {
    this.$_view?.f_dispose();
    this.$_view = null;
    this.$_selectIndex = -1;
  }

  /** Called with all commands that the server has. */
  f_getCMDList(commands: GMCommand[]): void {
    this.$_btnDir3.clear();
    for (const command of commands) {
      const group = this.$_btnDir3.get(command.type);
      if (group) group.push(command);
      else this.$_btnDir3.set(command.type, [command]);
    }
    this.$_btnTxtList2 = [...this.$_btnDir3.keys()];
    this.$_view?.f_drawTypes();
  }
  /** Called with the server's reply to a command. */
  f_updateRequest(reply: string): void {
    this.f_print(...this.$_contentList, ...reply.split('\n').filter(Boolean));
  }
  /** Replaces the output. */
  f_print(...lines: string[]): void {
    this.$_contentList = lines;
    this.$_view?.f_drawContent();
  }

  f_submit(line: string): void {
    const [command, argument] = line.split(' ');
    if (command === '英雄模型') this.showModel(Number(argument));
    else if (command === '英雄动作') this.playAction(argument);
    else this.$_controller.f_gmListRequest(line);
    this.$_selectIndex = -1;
    this.f_print(...this.$_contentList, '已提交');
  }
  private showModel(id: number): void {
    const model = GameManager.cvo.f_getCardModelCVO().f_getCVO(id);
    if (!model) return;
    applyTwice(openHero(), ({ $_figure }) => {
      $_figure.f_path = GameManager.$_path.f_getClothesPath(model.$_resource);
    });
  }
  private playAction(name: string): void {
    applyTwice(openHero(), ({ $_figure }) => {
      try {
        $_figure.f_play(name, true, 0);
      } catch {
        // The figure does not have this action.
      }
    });
  }

  /** Prints the number of heroes outside the line-up and the number of fragments, by quality. */
  f_countHeroes(): void {
    const store = models.f_getItems().f_getHeroStore();
    const items = GameManager.cvo.f_getItem();
    const heroes = new Tally();
    const fragments = new Tally();
    for (const id of store.f_heroIdList) {
      const hero = store.f_getItemById(id);
      if (hero && !(hero.pos > 0)) heroes.add(qualityOf(hero.cvo), 1);
    }
    for (const id of store.f_heroClipIdList) {
      const fragment = store.f_getItemById(id);
      if (!fragment) continue;
      const hero = items.f_getCvo(GameManager.cvo.f_getHecheng().f_clipToItemBase(fragment.f_base_id));
      fragments.add(qualityOf(hero ?? fragment.cvo), fragment.$_quantity);
    }
    this.f_print(`英雄品质统计：${heroes}`, `英雄碎片品质统计：${fragments}`);
  }
}

/**
 * Calls `change` at once, and a second time after `HERO_DRAW_TIME`, because the view undoes the first change when it
 * draws the selected hero.
 */
function applyTwice(view: HeroView | undefined, change: (view: HeroView) => void): void {
  if (!view) return;
  change(view);
  Manager_T.$_render.f_add(() => view.stage && change(view), view, HERO_DRAW_TIME, 1);
}
function openHero(): HeroView | undefined {
  return goTo(ViewId.HERO);
}

function qualityOf(item: ItemsCVO | undefined): string {
  return item?.f_heroCVO?.$_quality || `${item?.f_quality ?? 0}`;
}

/** Counts heroes or fragments by quality. */
class Tally {
  private total = 0;
  private readonly byQuality: Record<string, number> = {};

  add(quality: string, count: number): void {
    this.total += count;
    this.byQuality[quality] = (this.byQuality[quality] ?? 0) + count;
  }
  toString(): string {
    return `${this.total}, ${JSON.stringify(this.byQuality)}`;
  }
}
