import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { type EngineEvent, EventType, Image, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuildEvent } from '../../core/GuildConst';
import type { GuildTargetRewardCVO } from '../../core/tables';
import { GuildHyTargetTaskItemSkin, GuildHyTargetViewSkin, GuildTargetBoxSkin } from '../skins';

const MAX_BOXES = 6;
/** Horizontal position of the first box, and the distance to the last one. */
const FIRST_BOX_X = 140;
const BOXES_WIDTH = 460;
/** Red packets are shown below their boxes. The second layout leaves room for them. */
const PACKET = { type: 4, x: 5, y: 830, swing: 20, size: 50, ms: 500 };
const HEIGHTS = { plain: { boxes: 776, bar: 866 }, packets: { boxes: 752, bar: 896 } };
const BELOW_BAR = 30;
const WIDTH = 552;
const DONE = '#579F17';

const model = () => models.f_getGuild();
const table = () => GameManager.cvo.f_getGuildTarget();
const boxes = () => table().$_rewardData.f_values.sort((a, b) => a.id - b.id);
const packetAt = (points: number) => GameManager.cvo.f_getGuildRP().f_getInfo(PACKET.type, points);
const click = () => Manager_T.$_sound.f_playEffectSound(GameManager.$_path.f_getSoundPath('btn_click'));

/**
 * Width of the filled part of the bar. It grows faster below a box than between two, so that it reaches each box exactly at
 * its points.
 */
export function filledBar(points: number, steps: readonly number[]): number {
  const part = WIDTH / steps.length;
  const next = steps.findIndex((step) => step > points);
  if (next < 0) return WIDTH;
  const low = steps[next - 1] ?? 0;
  const way = (points - low) / (steps[next] - low);
  if (!way) return next * part;
  return next ? next * part + 35 + (part - 56) * way : 32 + (part - 58) * way;
}

/** Weekly targets of all members, and the boxes that each member can open. */
export class GuildHyTargetView extends skinned(EUIView_T, GuildHyTargetViewSkin) {
  declare private list: Rows<number>;
  declare private boxes: GuildTargetBox[];

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, GuildHyTargetTaskItem);
    const rows = boxes().slice(0, MAX_BOXES);
    this.boxes = rows.map((row, i) => {
      const box = this.$_points.addChild(this.own(new GuildTargetBox(row)));
      box.x = placeOf(i, rows.length);
      return box;
    });
    this.button(() => {
      click();
      explain(word('guildIV151'));
    }, this.$_msgImg);
    this.button(() => this.showPacket(0), this.$_redPacketGroup);
    this.drawTasks();
    this.drawPoints();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_GUILD_TARGET_POINT_UPDATE, $_GUILD_TARGET_AWARD_UPDATE, $_GUILD_TARGET_TASK_UPDATE } = GuildEvent;
    this.follow(model(), [$_GUILD_TARGET_POINT_UPDATE, $_GUILD_TARGET_AWARD_UPDATE], this.drawPoints);
    // Rebuild the list only for a new week. Otherwise each row updates its own progress.
    this.f_addE(model(), $_GUILD_TARGET_TASK_UPDATE, (isWhole?: boolean) => {
      if (isWhole) this.drawLater(this.drawTasks);
    });
  }
  private drawTasks(): void {
    this.$_timeTxt.end = model().f_getWeekEndTime;
    const known = [...model().$_targetTaskInfoMap.values()].filter(({ cvo }) => cvo);
    const ids = known.sort((a, b) => Number(a.f_isFinish) - Number(b.f_isFinish) || a.id - b.id).map(({ id }) => id);
    this.list.show(ids);
  }
  private drawPoints(): void {
    const { $_targetPoints: points } = model();
    const rows = boxes();
    this.$_pointAllTxt.text = `${points}`;
    this.$_progressImg.width = filledBar(
      points,
      rows.map(({ $_pointCount }) => $_pointCount),
    );
    this.drawPackets(
      rows.map(({ $_pointCount }) => (points < $_pointCount && packetAt($_pointCount) ? $_pointCount : 0)),
    );
    for (const box of this.boxes) box.draw();
  }

  private drawPackets(thresholds: readonly number[]): void {
    for (const old of this.$_packets.$children) Tween.removeTweens(old);
    this.$_packets.removeChildren();
    const { boxes: top, bar } = thresholds.some(Boolean) ? HEIGHTS.packets : HEIGHTS.plain;
    this.$_points.y = top;
    this.$_bar.y = bar;
    for (const box of this.boxes) box.$_pointTxt.y = bar + BELOW_BAR - top;
    for (const [i, points] of thresholds.entries()) {
      if (!points) continue;
      const { size, y, swing, ms } = PACKET;
      const x = placeOf(i, thresholds.length) + PACKET.x;
      const icon = Object.assign(new Image(), { source: 'jthb_icon_png', x, y, width: size, height: size });
      this.$_packets.addChild(icon);
      this.button(() => this.showPacket(points), icon);
      Tween.get(icon, { loop: true })
        .to({ y: y + swing }, ms)
        .to({ y }, ms);
    }
  }
  /** Shows the content of the red packet at these points; 0 hides it. */
  private showPacket(points: number): void {
    const packet = points ? packetAt(points) : undefined;
    this.$_redPacketGroup.visible = !!packet;
    if (packet) this.$_rPDesc.text = word('guildIV180', points, packet.$_total);
  }
  override f_dispose(): void {
    for (const icon of this.$_packets.$children) Tween.removeTweens(icon);
    super.f_dispose();
  }
}
const placeOf = (i: number, count: number) => FIRST_BOX_X + (BOXES_WIDTH * i) / Math.max(1, count - 1);

class GuildTargetBox extends skinned(EUIView_T, GuildTargetBoxSkin) {
  constructor(private readonly row: GuildTargetRewardCVO) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_pointTxt.text = `${this.row.$_pointCount}`;
    this.button(this.open, this.$_touch);
    this.draw();
  }
  private get isClaimed(): boolean {
    return model().$_targetAwardList.includes(this.row.id);
  }
  private get isReady(): boolean {
    return !this.isClaimed && model().$_targetPoints >= this.row.$_pointCount;
  }
  draw(): void {
    this.$_pointImg.source = this.isClaimed ? this.row.$_iconOff : this.row.$_iconOn;
    this.$_glow.visible = this.isReady;
  }
  private open(): void {
    click();
    if (this.isReady) controls.$_guild.f_getTargReward(this.row.id);
    else open(ViewId.PRE_GAIN_TIP, this.row.$_reward, '');
  }
}

/** Row of a target. The data is the id of its task. */
class GuildHyTargetTaskItem extends skinned(ScrollerItem2<number>, GuildHyTargetTaskItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const { $_link } = GameManager;
    this.f_addE(this.$_taskDesc, EventType.LINK, ({ data }: EngineEvent) =>
      $_link.f_linkStr(`${data}`, ViewOpenType_T.$_GOTO),
    );
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_GUILD_TARGET_TASK_UPDATE], this.drawTask);
  }
  override f_drawData(): void {
    this.drawTask();
  }
  private drawTask(): void {
    const task = model().$_targetTaskInfoMap.get(this.$_data ?? 0);
    if (!task?.cvo) return;
    const { cvo, $_progress, f_isFinish } = task;
    this.$_taskDesc.html = table().f_taskDesc(cvo);
    this.$_taskPoint.text = `${cvo.$_pointCount}`;
    this.$_taskProgress.html = `${HtmlUtil_T.f_addColorTag(`${$_progress}`, DONE)}/${cvo.$_progressAll}`;
    this.$_taskProgress.visible = !f_isFinish;
    this.$_finishImg.visible = f_isFinish;
  }
}
