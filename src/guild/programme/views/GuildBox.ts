import type { GainLossVO } from '../../../core/config/GainLossVO';
import { type Group, skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ChooseDiamond2 } from '../../../items/icons/ChooseDiamond';
import { Diamond } from '../../../items/icons/Diamond';
import { GuildBoxSkin } from '../skins';

const BoxState = { LOCKED: 0, OPENED: 1, READY: 2 } as const;
type State = (typeof BoxState)[keyof typeof BoxState];

/** Table row of a box. */
interface BoxRow {
  /** 1-based. */
  id: number;
  /** Progress at which the player can open the box. */
  $_progress: number;
  $_gain: readonly GainLossVO[];
}

/** A box on a `BoxBar`. */
export class GuildBox extends skinned(EUIView_T, GuildBoxSkin) {
  private state: State = BoxState.LOCKED;
  private box: BoxRow | null = null;
  /** The first reward. It is marked as selected when the box has been opened. */
  declare private icon: ChooseDiamond2;

  constructor(private readonly claim: (box: BoxRow) => void) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.icon = this.$_icon.addChild(this.own(new ChooseDiamond2()));
    this.button(this.f_click, this.$_touch);
  }

  f_setData(box: BoxRow): void {
    this.box = box;
    this.$_txtValue.text = `${box.$_progress}`;
    this.icon.f_gainLoss = box.$_gain[0];
  }
  f_setStatus(state: State): void {
    this.state = state;
    const isOpen = state === BoxState.OPENED;
    const picture = (this.box?.id ?? 1) - 1;
    this.$_boxImg.source = isOpen ? `zhaomu_box_open_${picture}_png` : `zhaomu_box_${picture}_png`;
    this.icon.f_select(isOpen);
    this.$_ani.effect = state === BoxState.READY ? 'daily_box' : '';
    this.$_ani.visible = state === BoxState.READY;
  }
  private f_click(): void {
    if (!this.box) return;
    const [gain] = this.box.$_gain;
    if (this.state === BoxState.READY) this.claim(this.box);
    else if (gain.cvo) Diamond.f_showItemInfoTips(gain.cvo, null, gain.num);
  }
}

// Positions of the three boxes, in pixels
const BOX_X = [291, 418, 544];
const BOX_Y = 877;
/** Width of the bar from one box to the next. */
const SECTION_WIDTH = 125;

/** The data of three boxes and the progress that opens them. */
interface Boxes {
  row(id: number): BoxRow | undefined;
  progress(): number;
  /** Returns the ids of the opened boxes. */
  opened(): readonly number[];
  open(id: number): void;
  /** Shows the rewards in a box. Called if the box still looks ready, but midnight has reset the progress. */
  showContent(box: BoxRow): void;
}
/** Three boxes on a progress bar. The skin contains the bar itself. */
export class BoxBar {
  private readonly boxes: GuildBox[];

  /** Adds the boxes to `group`. `own` is the method `own` of the view, which disposes of them. */
  constructor(
    group: Group,
    private readonly data: Boxes,
    own: (box: GuildBox) => GuildBox,
    scale = 1,
  ) {
    this.boxes = BOX_X.map((x, i) => {
      const box = group.addChild(own(new GuildBox((row) => this.claim(row))));
      Object.assign(box, { x, y: BOX_Y, scaleX: scale, scaleY: scale });
      const row = data.row(i + 1);
      if (row) box.f_setData(row);
      return box;
    });
  }
  private claim(row: BoxRow): void {
    if (this.data.opened().includes(row.id)) return;
    if (this.data.progress() >= row.$_progress) this.data.open(row.id);
    else this.data.showContent(row);
  }
  draw(): void {
    for (const [i, box] of this.boxes.entries()) box.f_setStatus(this.stateOf(i + 1));
  }
  private stateOf(id: number): State {
    if (this.data.opened().includes(id)) return BoxState.OPENED;
    const needed = this.data.row(id)?.$_progress ?? Number.POSITIVE_INFINITY;
    return this.data.progress() >= needed ? BoxState.READY : BoxState.LOCKED;
  }
  /** Width of the filled part of the bar, in pixels. */
  get filledWidth(): number {
    const progress = this.data.progress();
    const needed = this.boxes.map((_, i) => this.data.row(i + 1)?.$_progress ?? 0);
    const next = needed.findIndex((value) => value > progress);
    if (next < 0) return SECTION_WIDTH * needed.length;
    const previous = needed[next - 1] ?? 0;
    const section = Math.floor((SECTION_WIDTH * (progress - previous)) / (needed[next] - previous));
    return SECTION_WIDTH * next + section;
  }
}
