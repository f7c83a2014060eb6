import type { ArenaHeroCombat } from '../../../battle/pvp/ArenaHeroCombat';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { openPlayerCard } from '../../../login/portrait/player';
import type { TopTeamRole } from '../records';
import { TopTeamTeamItemSkin } from '../skins';
import { LOOK_CONTEXT, TopTeamConst } from '../TopTeamConst';

const PULSE_MS = 500;

/** A member of the player's team, or an empty place. */
export class TopTeamTeamItem extends skinned(EUIView_T, TopTeamTeamItemSkin) {
  private index = 0;

  override f_configUI(): void {
    super.f_configUI();
    Tween.get(this.$_add, { loop: true })
      .to({ scaleX: 0.8, scaleY: 0.8 }, PULSE_MS)
      .to({ scaleX: 1, scaleY: 1 }, PULSE_MS);
    this.drawMember();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_touch, EventType.TOUCH_TAP, this.openCard);
    const recruit = () => open(ViewId.TOP_TEAM_APPLY, TopTeamConst.$_TYPE_INVITE);
    this.f_addE(this.$_add, EventType.TOUCH_TAP, recruit);
  }
  f_setData(index: number): void {
    this.index = index;
    this.drawLater(this.drawMember);
  }
  private get member(): TopTeamRole | undefined {
    return models.f_getTopTeam().$_teamInfo[this.index];
  }
  private openCard(): void {
    const { member } = this;
    if (member && member.rid !== models.$_role?.id) openPlayerCard({ id: member.rid }, LOOK_CONTEXT);
  }

  private drawMember(): void {
    const { member } = this;
    const isSelf = member?.rid === models.$_role?.id;
    this.$_add.visible = this.$_red.visible = !member;
    for (const part of [this.$_scoreBack, this.$_score, this.$_powerSign, this.$_power]) part.visible = !!member;
    this.$_name.visible = this.$_nameBack.visible = !!member && !isSelf;
    this.$_self.visible = !!member && isSelf;
    this.$_touch.visible = !!member;
    this.$_figure.look = member ? figureOf(member) : '';
    if (!member) return;
    this.$_name.text = member.f_showName;
    this.$_score.text = word('topTeamIV7', member.$_score);
    this.$_power.value = member.fc;
  }
  override f_dispose(): void {
    Tween.removeTweens(this.$_add);
    super.f_dispose();
  }
}

/** Returns the resource name of the figure of a player's strongest hero. */
function figureOf({ $_heroCombats }: TopTeamRole): string {
  const heroes = $_heroCombats.filter((hero) => !hero.f_isJingling);
  let best: ArenaHeroCombat | undefined = heroes[0];
  for (const hero of heroes) if (hero.f_fight > best.f_fight) best = hero;
  return best?.f_heroCVO?.f_getCardModel(best.$_dressBase, false)?.$_resource ?? '';
}
