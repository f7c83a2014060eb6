import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { playSound } from '../../../core/resources/playSound';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { type EngineEvent, EventType, Image, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuildEvent } from '../../core/GuildConst';
import type { GuildTargetRewardCVO } from '../../core/tables';
import { GuildHyTargetTaskItemSkin, GuildHyTargetViewSkin, GuildTargetBoxSkin } from '../skins';

const MAX_BOXES = 6;
/** Horizontal position of the first box. */
const FIRST_BOX_X = 140;
/** Distance from the first to the last box. */
const BOXES_WIDTH = 460;
/** Type of the red packets that targets bring. */
const PACKET_TYPE = 4;
/**
 * Icon of a red packet, which is below a box. `x` is measured from the box. All icons together move down by `distance`
 * pixels in `ms` milliseconds, then up again.
 */
const PACKET_ICON = { x: 5, y: 830, size: 50, distance: 20, ms: 500 };
/** Vertical positions of the boxes and the bar. The second layout has room for red packets between them. */
const LAYOUTS = { withoutPackets: { boxes: 776, bar: 866 }, withPackets: { boxes: 752, bar: 896 } };
/** Distance from the top of the bar to the texts below it. */
const TEXT_OFFSET = 30;
const BAR_WIDTH = 552;
const PROGRESS_COLOR = '#579F17';

const model = () => models.f_getGuild();
const table = () => GameManager.cvo.f_getGuildTarget();
const boxRows = () => table().$_rewardData.f_values.sort((a, b) => a.id - b.id);
/** Returns the red packet that the members get at this number of points. */
const packetAt = (points: number) => GameManager.cvo.f_getGuildRP().f_getInfo(PACKET_TYPE, points);
const playClick = () => playSound('btn_click');

/** Returns the width of the filled part of the bar in pixels. `needed` contains the points that each box requires. */
export function filledWidth(points: number, needed: readonly number[]): number {
  const sectionWidth = BAR_WIDTH / needed.length;
  const next = needed.findIndex((value) => value > points);
  if (next < 0) return BAR_WIDTH;
  const previous = needed[next - 1] ?? 0;
  const ratio = (points - previous) / (needed[next] - previous);
  if (!ratio) return next * sectionWidth;
  // The filled part ends at least `start` pixels after the previous box (or the start of the bar), and at least `end`
  // pixels before the next box.
  const [start, end] = next ? [35, 21] : [32, 26];
  return next * sectionWidth + start + (sectionWidth - start - end) * ratio;
}

/** Page with the weekly targets, on which all members work together, and the boxes that each member can open. */
export class GuildHyTargetView extends skinned(EUIView_T, GuildHyTargetViewSkin) {
  declare private list: Rows<number>;
  declare private boxes: GuildTargetBox[];
  /** Icons of the red packets, with the points that bring them. */
  declare private packets: { icon: Image; needed: number }[];

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, GuildHyTargetTaskItem);
    const rows = boxRows();
    this.boxes = [];
    this.packets = [];
    for (const [i, row] of rows.slice(0, MAX_BOXES).entries()) {
      const box = this.$_points.addChild(this.own(new GuildTargetBox(row)));
      box.x = boxX(i, rows.length);
      this.boxes.push(box);
      if (packetAt(row.$_pointCount)) this.addPacket(box.x, row.$_pointCount);
    }
    const { distance, ms } = PACKET_ICON;
    Tween.get(this.$_packets, { loop: true }).to({ y: distance }, ms).to({ y: 0 }, ms);
    this.button(() => {
      playClick();
      explain(word('guildIV151'));
    }, this.$_msgImg);
    this.button(() => this.showPacket(0), this.$_redPacketGroup);
    this.drawTime();
    this.every(1000, this.drawTime);
    this.drawTasks();
    this.drawPoints();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_GUILD_TARGET_POINT_UPDATE, $_GUILD_TARGET_AWARD_UPDATE, $_GUILD_TARGET_TASK_UPDATE } = GuildEvent;
    this.follow(model(), [$_GUILD_TARGET_POINT_UPDATE, $_GUILD_TARGET_AWARD_UPDATE], this.drawPoints);
    // Draw the list again only if all targets have changed. Otherwise each item updates its own progress.
    this.f_addE(model(), $_GUILD_TARGET_TASK_UPDATE, (haveAllChanged?: boolean) => {
      if (haveAllChanged) this.drawLater(this.drawTasks);
    });
  }
  private drawTime(): void {
    this.$_timeTxt.end = model().f_getWeekEndTime;
  }
  private drawTasks(): void {
    const known = [...model().$_targetTaskInfoMap.values()].filter(({ cvo }) => cvo);
    const ids = known.sort((a, b) => Number(a.f_isFinish) - Number(b.f_isFinish) || a.id - b.id).map(({ id }) => id);
    this.list.show(ids);
  }
  private drawPoints(): void {
    const { $_targetPoints: points } = model();
    const rows = boxRows();
    this.$_pointAllTxt.text = `${points}`;
    this.$_progressImg.width = filledWidth(
      points,
      rows.map(({ $_pointCount }) => $_pointCount),
    );
    // A red packet is only shown while it can still be reached.
    for (const { icon, needed } of this.packets) icon.visible = points < needed;
    const layout = this.packets.some(({ icon }) => icon.visible) ? LAYOUTS.withPackets : LAYOUTS.withoutPackets;
    this.$_points.y = layout.boxes;
    this.$_bar.y = layout.bar;
    for (const box of this.boxes) {
      box.$_pointTxt.y = layout.bar + TEXT_OFFSET - layout.boxes;
      box.draw();
    }
  }

  /** Adds the icon of the red packet that the members get at this number of points. */
  private addPacket(left: number, needed: number): void {
    const { x, y, size } = PACKET_ICON;
    const place = { x: left + x, y, width: size, height: size };
    const icon = this.$_packets.addChild(Object.assign(new Image(), { source: 'jthb_icon_png', ...place }));
    this.button(() => this.showPacket(needed), icon);
    this.packets.push({ icon, needed });
  }
  /** Shows the content of the red packet for this number of points. Hides the window if `points` is 0. */
  private showPacket(points: number): void {
    const packet = points ? packetAt(points) : undefined;
    this.$_redPacketGroup.visible = !!packet;
    if (packet) this.$_rPDesc.text = word('guildIV180', points, packet.$_total);
  }
  override f_dispose(): void {
    Tween.removeTweens(this.$_packets);
    super.f_dispose();
  }
}
const boxX = (i: number, count: number) => FIRST_BOX_X + (BOXES_WIDTH * i) / Math.max(1, count - 1);

/** A box that each member can open when the guild has reached its points. */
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
    playClick();
    if (this.isReady) controls.$_guild.f_getTargReward(this.row.id);
    else open(ViewId.PRE_GAIN_TIP, this.row.$_reward, '');
  }
}

/** Item of the list: a weekly target. The data is its id. */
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
    this.$_taskProgress.html = `${HtmlUtil_T.f_addColorTag(`${$_progress}`, PROGRESS_COLOR)}/${cvo.$_progressAll}`;
    this.$_taskProgress.visible = !f_isFinish;
    this.$_finishImg.visible = f_isFinish;
  }
}
