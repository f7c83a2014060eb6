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
 * Positions of the figures: first between the names of the buildings, then on the meadow. Figures in the foreground come
 * last, so that they are drawn on top.
 */
const SPOTS = [
  [567, 702],
  [782, 702],
  [352, 702],
  [540, 1112],
  [780, 1112],
  [420, 1118],
  [660, 1118],
  [900, 1118],
] as const;
const SCALE = 0.55;
const SIZE = 110;
/** Vertical offset of the name, in pixels. */
const NAME_OFFSET = -34;
/** Levels from which the main hero looks different. */
const STAGES = [60, 80];

/** Shows the guild's online members as figures on the guild grounds. */
export class GuildGround {
  readonly hashCode = nextHashCode();
  private readonly crowd = Object.assign(new Group(), { touchChildren: true });

  constructor(private readonly guild: GuildModel) {
    EventFunManager.f_addFun(models.f_getScene(), SceneEvent.$_UPD_SCENE_ID, this.enter, this);
    for (const event of [GuildEvent.$_GUILD_MEM_LIST, GuildEvent.$_DEPART]) {
      EventFunManager.f_addFun(guild, event, this.drawSoon, this);
    }
  }
  private get isThere(): boolean {
    return !!this.guild.id && models.f_getScene().f_isInScene(SceneConst.$_SCENE_TYPE_GUILD);
  }
  private enter(): void {
    if (this.isThere) controls.$_guild.f_memList();
    this.drawSoon();
  }
  /** Draws the figures in the next frame, because the layers of the scene have to be created first. */
  private drawSoon(): void {
    Manager_T.$_render.f_add(this.draw, this, 1, 1);
  }
  private draw(): void {
    this.crowd.removeChildren();
    this.crowd.removeFromParent();
    if (!this.isThere) return;
    const { $_buildings, $_images } = controls.map.f_mapScene.f_mapScene;
    const [building] = $_buildings.f_buildings;
    const layer = building && $_images.f_mapImages[building.$_cvo.$_layerIdx]?.$_buildLayer;
    const here = this.guild.$_memList.filter(({ $_isOnline }) => $_isOnline);
    for (const [i, [x, y]] of SPOTS.entries()) if (here[i]) this.crowd.addChild(standing(here[i], x, y));
    // Draw the figures behind the names and badges of the buildings.
    if (building) layer?.addChildAt(this.crowd, layer.getChildIndex(building.f_layers[Level.BACK]));
  }
}

/** The player himself wears his costume. The costumes of other members are unknown. */
function modelOf({ id, lev, sex }: GuildMemInfo) {
  const self = id === models.$_role?.id ? models.f_getHero().f_getItemByPos(HeroConst.$_HERO_POS_MASTER) : undefined;
  if (self) return self.f_heroCVO?.f_getCardModel();
  const stage = STAGES.filter((level) => lev >= level).length;
  const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(2 * stage + (sex === 1 ? 2 : 1));
  return card?.f_getCardModel(0, false);
}
function standing(member: GuildMemInfo, x: number, y: number): Group {
  const one = Object.assign(new Group(), {
    x: x - SIZE / 2,
    y: y - SIZE,
    width: SIZE,
    height: SIZE,
    touchEnabled: true,
  });
  const figure = Object.assign(new Figure(), { x: SIZE / 2, y: SIZE, scaleX: SCALE, scaleY: SCALE });
  figure.look = modelOf(member)?.$_resource ?? '';
  const name = Object.assign(new Label(), { ...outlined, size: 18, textColor: 0xfff4d8, text: member.$_name });
  one.addChild(figure);
  one.addChild(Object.assign(name, { horizontalCenter: 0, y: NAME_OFFSET }));
  one.on(EventType.TOUCH_TAP, () => openPlayerCard(member.player, LookContext.GUILD));
  return one;
}
