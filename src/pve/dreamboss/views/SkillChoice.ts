import type { DisplayObject, Image, Label } from '../../../engine';
import { SkillBaseCVO } from '../../../hero/screens/skills/SkillBaseCVO';
import type { SkillIcon } from '../../../hero/screens/skills/skillIcon';
import type { SxmjBossCVO } from '../tables';

/** Parts of a skin that show the three skills of a boss. */
export interface SkillParts {
  readonly $_skillBack1: Image;
  readonly $_skillBack2: Image;
  readonly $_skillBack3: Image;
  readonly $_skill1: SkillIcon;
  readonly $_skill2: SkillIcon;
  readonly $_skill3: SkillIcon;
  readonly $_selectImg: DisplayObject;
}
/** Distance between the edge of the selection frame and the icon, in pixels. */
const FRAME_EDGE = 5;
/** Index of the skill that is selected when a view opens. */
export const FIRST_SELECTED = 1;

/** Shows the skills of a boss, and in `text` the description of the selected one. `selected` is its index. */
export function showSkills(parts: SkillParts, boss: SxmjBossCVO, selected: number, text: Label): void {
  const icons = [parts.$_skill1, parts.$_skill2, parts.$_skill3];
  for (const [i, { icon, desc }] of boss.f_skills.entries()) {
    icons[i].skill = new SkillBaseCVO({ id: i + 1, $_skillIcon: icon, f_desc: desc });
    if (i !== selected) continue;
    parts.$_selectImg.x = icons[i].x - FRAME_EDGE;
    text.html = desc;
  }
}
