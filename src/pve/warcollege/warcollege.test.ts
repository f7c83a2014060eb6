import { expect, it } from 'vitest';
import { foe as foeCard } from '../../../world/content/ids';
import { growTo } from '../../../world/core/testers';
import { BLUE_ORB } from '../../../world/pve/warcollege/goods';
import { FULL } from '../../../world/pve/warcollege/tables';
import { reward } from '../../../world/core/values';
import { foe } from '../../battle/flow/combatants';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { AttrType } from '../../hero/attributes/AttrType';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { periodOf, qualityWindow } from './hours';
import { WarCollegeAttackCMD, WarCollegeHurtCMD } from './messages';
import { SummonType, WarCollegeConst } from './WarCollegeConst';

const REACTION = 500;
const WEDNESDAY = new Date(2024, 4, 8, 10, 0, 0);
let game: Game;
const model = () => models.f_getWarCollege();
const own = () => game.role.college;
const teachers = () => game.world.world.college?.teachers ?? [];

async function begin(date = WEDNESDAY): Promise<void> {
  game = await play({ openDay: 9, login: false, date });
  growTo(game.world, game.role, 9);
  game.enter();
  game.run(REACTION);
}

it('debug', async () => {
  await begin();
  game.open(ViewId.WAR_COLLEGE, WarCollegeConst.$_TAB_CHALLENGE);
  game.run(REACTION);
  console.log(model().$_focusList.map((t) => [t.$_monsterId, t.$_attrs.f_attrs]), game.part<{ look: string }>('$_boss').look);
});
void [foeCard, BLUE_ORB, FULL, reward, foe, GameManager, AttrType, fightOut, isOpen, periodOf, qualityWindow, WarCollegeAttackCMD, WarCollegeHurtCMD, SummonType, own, teachers];
