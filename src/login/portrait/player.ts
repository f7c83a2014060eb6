import { open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ComponentPart, Digits, digits } from '../../core/ui/componentParts';
import { ViewId } from '../../core/ViewId';
import {
  custom,
  type DisplayObject,
  type EngineEvent,
  EventType,
  image,
  Label,
  label,
  type Part,
  type PartBuilder,
  type Rect,
  type SkinData,
  skin,
  type Values,
} from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { CompositePart } from '../../framework/ui/widgets/parts/CompositePart';
import type { ArenaLookRole } from '../../social/playercard/ArenaLookRole';
import { HeadIcon2 } from './HeadIcon2';

/** Data of a player for lists and battle reports. Records of players have a getter `player` that returns it. */
export interface Player {
  id: number;
  name: string;
  sex: number;
  icon: number;
  frame: number;
  /** If set, the portrait shows the level. */
  level?: number;
  power?: number;
  /** Returns the content of the player's card. If missing, the client requests the content from the server. */
  card?: () => ArenaLookRole;
}

/** The player himself, for his own row in a list. */
export function ownPlayer(): Player | null {
  const { $_role: role, f_icon: portraits } = models;
  if (!role) return null;
  return {
    id: role.id,
    name: role.f_showNickName,
    sex: role.$_career,
    icon: portraits.$_iconBase,
    frame: portraits.$_iconBackBase,
    level: role.f_level,
    power: role.f_fight,
  };
}

/** Opens a player's card. `from` tells the server where it was opened, which determines the buttons on it. */
export function openPlayerCard(player: Pick<Player, 'id' | 'card'>, from: number): void {
  if (player.card) open(ViewId.ARENA_LOOK_ROLE, player.card());
  else controls.$_arena.f_lookRole(from, player.id);
}

/** Opens the player's card when the part is tapped. */
function openCard(e: EngineEvent, capture: boolean, { player, from }: { player: Player | null; from?: number }): void {
  if (e.type === EventType.TOUCH_TAP && !capture && player && from !== undefined) openPlayerCard(player, from);
}

/** A player's round portrait with its frame. Without a player it is empty. */
export class Portrait extends ComponentPart<HeadIcon2> {
  #player: Player | null = null;
  #from?: number;

  constructor() {
    super();
    this.touchChildren = false;
  }
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    openCard(e, capture, this);
  }
  get player(): Player | null {
    return this.#player;
  }
  set player(v: Player | null | undefined) {
    this.#player = v ?? null;
    this.updateComponent();
  }
  /**
   * Tells the server where the player's card was opened, see `openPlayerCard`. If undefined, taps do not open the card,
   * but go to the object below.
   */
  get from(): number | undefined {
    return this.#from;
  }
  set from(v: number | undefined) {
    this.#from = v;
    this.touchEnabled = v !== undefined;
  }

  private get size(): number {
    const { explicitWidth, explicitHeight } = this;
    if (explicitWidth >= 0) return explicitWidth;
    return explicitHeight >= 0 ? explicitHeight : HeadIcon2.$_SIZE;
  }
  protected override measureContent(out: Rect): Rect {
    return out.setTo(0, 0, this.size, this.size);
  }
  /** Ignores taps outside the portrait, because the effects of frames may be much larger. */
  protected override hitSelf(x: number, y: number): DisplayObject | null {
    return Math.min(x, y) >= 0 && Math.max(x, y) < this.size ? super.hitSelf(x, y) : null;
  }
  protected createComponent(): HeadIcon2 {
    return Manager_T.$_pool.f_create(HeadIcon2);
  }
  protected applyProperties(component: HeadIcon2): void {
    component.scaleX = component.scaleY = this.size / HeadIcon2.$_SIZE;
    const player = this.#player;
    if (!player) {
      component.f_clearIcon();
      return;
    }
    component.f_setSex(player.sex);
    component.f_setData(player.icon, player.frame);
    component.f_setLev(player.level ?? 0);
  }
}

/**
 * The icon and the digits of a power value. `x` and `y` are the position of the digits relative to the icon. `size` is
 * the width and height of the icon.
 */
export const powerParts = (x: number, y: number, size = 28) => ({
  _sign: image(Pic.POWER, { width: size, height: size }),
  _power: digits(NumImageConfig.$_TYPE_FIGHT2, { x, y }),
});
const PowerSkin = skin({}, powerParts(32, 3));

/** A power value with its icon. */
export class Power extends CompositePart {
  #value = 0;

  get value(): number {
    return this.#value;
  }
  set value(v: number) {
    this.#value = v;
    this.dataChanged();
  }
  protected get defaultSkin(): SkinData {
    return PowerSkin;
  }
  protected show(): void {
    for (const piece of this.pieces(Digits)) piece.value = this.#value;
  }
}

export const portrait = (set?: Values<Portrait>): Part<Portrait> => custom(Portrait, set);
export const power: PartBuilder<Power> = (set, parts) => custom(Power, set, parts);

const nameStyle = { x: 120, width: 250, size: 24, bold: true, textColor: GameColor.$_DARK };
const PlayerSkin = skin(
  { width: 380, height: 112 },
  {
    _portrait: portrait({ x: 12, y: 12, width: 88 }),
    _name: label({ ...nameStyle, y: 20 }),
    _power: power({ x: 118, y: 60 }),
  },
);

/**
 * Shows a player in a row: portrait, name and power, or only those parts that the skin lists.
 *
 *   $_userInfo: player({ x: 100, y: 10, from: 3 }),                 this.$_userInfo.player = entry.player;
 *   $_holder: player({ x: 20, from: 4, emptyText: 'qmzmIV10' }, {
 *     $_iconBack: portrait({ width: 80 }),
 *     $_playerName: label({ x: 96, y: 30 }),
 *   }),
 *
 * If `from` is set, a tap opens the player's card. The name is shown as plain text. If your view sets the `html` of the
 * label instead, escape the name with `HtmlUtil_T.f_escape`.
 */
export class PlayerPart extends CompositePart {
  #player: Player | null = null;
  #from?: number;
  #emptyText = '';
  #emptyLabel: Label | null = null;

  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    openCard(e, capture, this);
  }
  get player(): Player | null {
    return this.#player;
  }
  set player(v: Player | null | undefined) {
    this.#player = v ?? null;
    this.dataChanged();
  }
  get from(): number | undefined {
    return this.#from;
  }
  set from(v: number | undefined) {
    this.#from = v;
    this.touchEnabled = v !== undefined;
  }
  /** Key of the text that is shown instead of an empty portrait if there is no player. */
  get emptyText(): string {
    return this.#emptyText;
  }
  set emptyText(v: string) {
    this.#emptyText = v;
    this.dataChanged();
  }

  protected get defaultSkin(): SkinData {
    return PlayerSkin;
  }
  protected show(): void {
    const player = this.#player;
    const name = this.pieces(Label).find((piece) => piece !== this.#emptyLabel);
    if (name) name.text = player?.name ?? '';
    for (const piece of this.pieces(Portrait)) {
      piece.player = player;
      piece.visible = !!player || !this.#emptyText;
    }
    for (const piece of this.pieces(Power)) {
      piece.value = player?.power ?? 0;
      piece.visible = player?.power !== undefined;
    }
    this.showEmptyText(name);
  }
  private showEmptyText(name?: Label): void {
    const isEmpty = !this.#player && !!this.#emptyText;
    if (isEmpty && !this.#emptyLabel) {
      const { size, bold, textColor } = name ?? nameStyle;
      this.#emptyLabel = Object.assign(new Label(), { size, bold, textColor, verticalCenter: 0 });
      this.#emptyLabel.x = this.pieces(Portrait)[0]?.x ?? 0;
      this.addChild(this.#emptyLabel);
    }
    if (!this.#emptyLabel) return;
    this.#emptyLabel.text = word(this.#emptyText);
    this.#emptyLabel.visible = isEmpty;
  }
}

export const player: PartBuilder<PlayerPart> = (set, parts) => custom(PlayerPart, set, parts);
