import { PassiveSkillCVO } from '../../../battle/skills/tables';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { Component, custom, group, image, label, type Part, skin, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { fill } from '../../../framework/ui/widgets/looks/styles';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { heroParts } from '../../lineup/heroParts';
import { skillIcon } from '../../screens/skills/skillIcon';
import type { EqmBaowuSkillCVO } from '../treasureTables';

/** Stands for a locked socket in place of the id of a skill. */
const LOCKED = -1;

const size = { width: 86, height: 92 };
const SocketSkin = skin(
  { width: 94, height: 130 },
  {
    $_upChoose: image(Pic.CHOSEN, { x: -5, y: -5, width: 96, height: 102, visible: false }),
    $_clickBack: group({ ...size, touchEnabled: true }),
    $_skillBg: image('comN2_diamond_png', size),
    $_lockIcon: image(Pic.LOCK, { x: 31, y: 32, width: 24, height: 28 }),
    $_add: image(Pic.ADD, { x: 21, y: 24, width: 44, height: 44 }),
    $_skill: skillIcon({ imageSize: 77.28, hasTip: false }),
    $_red: image(Pic.RED, { x: 63, y: -6 }),
    $_lockTxt: label({ y: 98, width: size.width, textAlign: 'center', size: 20, textColor: GameColor.$_DARK }),
  },
);

/** A socket for a skill, which can be locked, empty or filled. */
class Socket extends skinned(Component, SocketSkin) {
  /**
   * `skill` is -1 if the socket is locked, and 0 if it is empty. `isOther` is true if the treasure belongs to another
   * player.
   */
  f_show(skill: number, isOther: boolean): void {
    this.$_skillBg.visible = skill <= 0;
    this.$_lockIcon.visible = skill === LOCKED;
    this.$_lockTxt.text = skill === LOCKED ? word('eqmIV39') : '';
    this.$_add.visible = skill === 0;
    if (isOther) FilterUtil_T.f_setGrayFilter(this.$_add);
    else this.$_add.filters = null;
    this.$_skill.visible = skill > 0;
    this.$_skill.skill = skill > 0 ? asPassive(GameManager.cvo.f_getEqmBaowuSkillDic().f_getCVOById(skill)) : null;
  }
}
const socket = (): Part<Socket> => custom(Socket, { visible: false });

const SocketRowSkin = skin(
  { width: 520, height: 130 },
  {
    // Hidden sockets take up no space, so the others are centred.
    _row: group(
      { ...fill, layout: 'horizontal', align: 'center', gap: 11 },
      {
        $_skillClickBtn1: socket(),
        $_skillClickBtn2: socket(),
        $_skillClickBtn3: socket(),
        $_skillClickBtn4: socket(),
        $_skillClickBtn5: socket(),
      },
    ),
  },
);

/** Shows all sockets of a treasure. */
export class SocketRow extends skinned(Component, SocketRowSkin) {
  /** The views of the sockets. The socket with the number n has the index n - 1. */
  get sockets(): readonly Socket[] {
    const { $_skillClickBtn1, $_skillClickBtn2, $_skillClickBtn3, $_skillClickBtn4, $_skillClickBtn5 } = this;
    return [$_skillClickBtn1, $_skillClickBtn2, $_skillClickBtn3, $_skillClickBtn4, $_skillClickBtn5];
  }
  f_drawSkill(treasure: ItemsModelInfo, isOther = false): void {
    const skills = treasure.f_getBaowuSkillMap();
    for (const [i, socket] of this.sockets.entries()) {
      const skill = skills.get(i + 1);
      socket.visible = skill !== undefined;
      if (skill === undefined) continue;
      socket.f_show(skill, isOther);
      socket.$_red.visible = !isOther && models.eqm.f_isRed(treasure, i + 1);
    }
  }
  f_select(selected: number): void {
    for (const [i, socket] of this.sockets.entries()) socket.$_upChoose.visible = i + 1 === selected;
  }
}
export const socketRow = (set: { x?: number; y?: number; horizontalCenter?: number }): Part<SocketRow> =>
  custom(SocketRow, set);

/** Converts a treasure skill for use in icons and tips. */
function asPassive(row: EqmBaowuSkillCVO | undefined): PassiveSkillCVO | null {
  if (!row) return null;
  return new PassiveSkillCVO({ id: row.id, $_name: row.$_name, $_des0: row.$_desc, $_skillIcon: row.$_icon });
}
/** Shows the tip of the skill in a socket. Returns false if the socket contains no skill. */
export function f_checkSkillTip(treasure: ItemsModelInfo, socket: number): boolean {
  const row = GameManager.cvo.f_getEqmBaowuSkillDic().f_getCVOById(treasure.f_getBaowuSkillMap().get(socket) ?? 0);
  const skill = asPassive(row);
  if (!skill) return false;
  const tip = Manager_T.$_tip.f_show(heroParts.get('SkillTip'));
  // `f_unLockDesc` replaces the line "Type: passive skill" in the tip. Skills without `$_skillId` only add attributes,
  // so leave this line blank for them.
  tip.f_unLockDesc = row?.$_skillId ? '' : ' ';
  tip.f_cvo = skill;
  return true;
}
