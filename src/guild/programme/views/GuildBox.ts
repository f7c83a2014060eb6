import type { GainLossVO } from '../../../core/config/GainLossVO';
import { type Group, skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { Diamond } from '../../../items/icons/Diamond';
import { GuildBoxSkin } from '../skins';

export const BoxState = { LOCKED: 0, OPENED: 1, READY: 2 } as const;
type State = (typeof BoxState)[keyof typeof BoxState];

/** Table row of a box. */
interface BoxRow {
  id: number;
  $_progress: number;
  $_gain: readonly GainLossVO[];
}

/** A box that opens when the members have reached its progress. */
export class GuildBox extends skinned(EUIView_T, GuildBoxSkin) {
  private state: State = BoxState.LOCKED;
  private box: BoxRow | null = null;

  constructor(private readonly claim: (box: BoxRow) => void) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_click, this.$_touch);
  }

  f_setData(box: BoxRow): void {
    this.box = box;
    this.$_txtValue.text = `${box.$_progress}`;
    this.$_gain.item = box.$_gain[0].$_baseId;
  }
  f_setStatus(state: State): void {
    this.state = state;
    const isOpen = state === BoxState.OPENED;
    const look = (this.box?.id ?? 1) - 1;
    this.$_boxImg.source = isOpen ? `zhaomu_box_open_${look}_png` : `zhaomu_box_${look}_png`;
    this.$_gain.visible = !isOpen;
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

// Three boxes on a bar of three equal parts

const PLACES = [291, 418, 544];
const TOP = 877;
const PART = 125;

interface Boxes {
  row(id: number): BoxRow | undefined;
  value(): number;
  opened(): readonly number[];
  open(id: number): void;
  /** Called for a box that cannot be opened. It can still look ready if a new day has begun. */
  tell(box: BoxRow): void;
}
export class BoxBar {
  private readonly boxes: GuildBox[];

  constructor(
    group: Group,
    private readonly of: Boxes,
    own: (box: GuildBox) => GuildBox,
    scale = 1,
  ) {
    this.boxes = PLACES.map((x, i) => {
      const box = group.addChild(own(new GuildBox((row) => this.claim(row))));
      Object.assign(box, { x, y: TOP, scaleX: scale, scaleY: scale });
      const row = of.row(i + 1);
      if (row) box.f_setData(row);
      return box;
    });
  }
  private claim(row: BoxRow): void {
    if (this.of.opened().includes(row.id)) return;
    if (this.of.value() >= row.$_progress) this.of.open(row.id);
    else this.of.tell(row);
  }
  draw(): void {
    const { of } = this;
    for (const [i, box] of this.boxes.entries()) {
      const isReady = of.value() >= (of.row(i + 1)?.$_progress ?? Number.POSITIVE_INFINITY);
      box.f_setStatus(of.opened().includes(i + 1) ? BoxState.OPENED : isReady ? BoxState.READY : BoxState.LOCKED);
    }
  }
  /** Width of the filled part of the bar, in pixels. */
  get length(): number {
    const value = this.of.value();
    const steps = this.boxes.map((_, i) => this.of.row(i + 1)?.$_progress ?? 0);
    const next = steps.findIndex((step) => step > value);
    if (next < 0) return PART * steps.length;
    const low = steps[next - 1] ?? 0;
    return PART * next + Math.floor((PART * (value - low)) / (steps[next] - low));
  }
}
