import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { Figure } from '../../core/ui/componentParts';
import { EventType, Group, Label, nextHashCode } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { outlined } from '../../framework/ui/widgets/looks/styles';
import { HeroConst } from '../../hero/cards/HeroConst';
import { openPlayerCard } from '../../login/portrait/player';
import { LookContext } from '../../pvp/arena/ArenaLookRole';
import { Level } from '../../scene/buildings/SceneJianzuItem';
import { SceneConst, SceneEvent } from '../../scene/scenes/SceneConst';
import { GuildEvent } from './GuildConst';
import type { GuildModel } from './GuildModel';
import type { GuildMemInfo } from './records';

/**
 * Positions of the figures on the map, in pixels. The first three are between the names of the buildings, the others on
 * the meadow in the foreground. Later figures are drawn on top of earlier ones.
 */
const POSITIONS = [
  [567, 702],
  [782, 702],
  [352, 702],
  [540, 1112],
  [780, 1112],
  [420, 1118],
  [660, 1118],
  [900, 1118],
] as const;
/** Scale of the figures. */
const SCALE = 0.3;
/** Width and height of the area in which a figure reacts to taps, in pixels. */
const TAP_SIZE = 110;
/** y of the name, relative to the top of the area that reacts to taps, in pixels. */
const NAME_OFFSET = -18;
/** Role levels from which a main role looks different. */
const NEW_LOOK_LEVELS = [60, 80];

/** Shows the members who are online as figures on the guild grounds, the scene with the buildings of the guild. */
export class GuildGround {
  readonly hashCode = nextHashCode();
  private readonly figures = Object.assign(new Group(), { touchChildren: true });

  constructor(private readonly guild: GuildModel) {
    EventFunManager.f_addFun(models.f_getScene(), SceneEvent.$_UPD_SCENE_ID, this.enter, this);
    for (const event of [GuildEvent.$_GUILD_MEM_LIST, GuildEvent.$_DEPART]) {
      EventFunManager.f_addFun(guild, event, this.drawSoon, this);
    }
  }
  private get isOnGuildGrounds(): boolean {
    return !!this.guild.id && models.f_getScene().f_isInScene(SceneConst.$_SCENE_TYPE_GUILD);
  }
  private enter(): void {
    if (this.isOnGuildGrounds) controls.$_guild.f_memList();
    this.drawSoon();
  }
  /** Draws the figures in the next frame, because the layers of the scene have to be created first. */
  private drawSoon(): void {
    Manager_T.$_render.f_add(this.draw, this, 1, 1);
  }
  private draw(): void {
    this.figures.removeChildren();
    this.figures.removeFromParent();
    if (!this.isOnGuildGrounds) return;
    const { $_buildings, $_images } = controls.map.f_mapScene.f_mapScene;
    const [building] = $_buildings.f_buildings;
    const layer = building && $_images.f_mapImages[building.$_cvo.$_layerIdx]?.$_buildLayer;
    const online = this.guild.$_memList.filter(({ $_isOnline }) => $_isOnline);
    for (const [i, [x, y]] of POSITIONS.entries()) {
      if (online[i]) this.figures.addChild(createFigure(online[i], x, y));
    }
    // Draw the figures behind the names and badges of the buildings.
    if (building) layer?.addChildAt(this.figures, layer.getChildIndex(building.f_layers[Level.BACK]));
  }
}

/**
 * Returns the look of a member's main role. Only the player himself wears his costume, because those of others are
 * unknown.
 */
function modelOf({ id, lev, sex }: GuildMemInfo) {
  const self = id === models.$_role?.id ? models.f_getHero().f_getItemByPos(HeroConst.$_HERO_POS_MASTER) : undefined;
  if (self) return self.f_heroCVO?.f_getCardModel();
  // Each look has two cards: an odd one for women and an even one for men.
  const look = NEW_LOOK_LEVELS.filter((level) => lev >= level).length;
  const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(2 * look + (sex === 1 ? 2 : 1));
  return card?.f_getCardModel(0, false);
}
/** Creates the figure of a member with his name. `x` and `y` are the position of his feet. */
function createFigure(member: GuildMemInfo, x: number, y: number): Group {
  const group = Object.assign(new Group(), {
    x: x - TAP_SIZE / 2,
    y: y - TAP_SIZE,
    width: TAP_SIZE,
    height: TAP_SIZE,
    touchEnabled: true,
  });
  const figure = Object.assign(new Figure(), { x: TAP_SIZE / 2, y: TAP_SIZE, scaleX: SCALE, scaleY: SCALE });
  figure.look = modelOf(member)?.$_resource ?? '';
  const name = Object.assign(new Label(), { ...outlined, size: 18, textColor: 0xfff4d8, text: member.$_name });
  group.addChild(figure);
  group.addChild(Object.assign(name, { horizontalCenter: 0, y: NAME_OFFSET }));
  group.on(EventType.TOUCH_TAP, () => openPlayerCard(member.player, LookContext.GUILD));
  return group;
}
