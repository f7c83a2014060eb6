import { IconConst } from '../../../src/login/portrait/IconConst';
import { RoleIconActiveCMD, RoleIconListCMD, RoleIconSwitchCMD } from '../../../src/login/portrait/messages';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { spend } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { backs, COMMON_FRAME, COMMON_PORTRAIT, icons } from './tables';

declare module '../../server/World' {
  interface Role {
    /** Ids of the portraits and frames that the role has unlocked. */
    portraits: { icons: number[]; backs: number[] };
  }
}

const rowOf = (type: number, id: number) => (type === IconConst.$_ICON_INDEX ? icons : backs).find(id);
const ownedOf = ({ portraits }: Role, type: number) =>
  type === IconConst.$_ICON_INDEX ? portraits.icons : portraits.backs;

/** Whether the role may use a portrait or frame. The ids of heroes that it has owned are also portrait ids. */
function canWear(role: Role, type: number, id: number): boolean {
  const row = rowOf(type, id);
  if (!row) return type === IconConst.$_ICON_INDEX && role.heroes.known.includes(id);
  const [, level = 0] = row.$_actCond.split(',').map(Number);
  return row.$_actType === IconConst.$_ICON_TYPE_LIMIT
    ? role.values.f_level >= level
    : ownedOf(role, type).includes(id);
}

export const portraits: Feature = (server) => {
  const { answer, push, rolePart, eachRole, onEnter } = server;
  rolePart('portraits', () => ({ icons: [], backs: [] }));
  eachRole((role) => {
    role.values.$_icon ||= COMMON_PORTRAIT;
    role.values.$_iconBack ||= COMMON_FRAME;
  });
  onEnter((role) => {
    const { icons, backs } = role.portraits;
    push(RoleIconListCMD, { $_icons: icons, $_backs: backs }, role);
  });
  answer(RoleIconActiveCMD, (role, { $_type, id }) => {
    const row = rowOf($_type, id);
    const price = row?.$_actType === IconConst.$_ICON_TYPE_LOSS ? row.$_actLoss : undefined;
    if (!price) refuse(server, role, Refusal.NOT_DONE);
    else if (ownedOf(role, $_type).includes(id)) refuse(server, role, Refusal.CLAIMED);
    else if (!spend(server, role, price)) refuse(server, role, Refusal.ITEMS);
    else {
      ownedOf(role, $_type).push(id);
      return { $_type, id };
    }
    return undefined;
  });
  answer(RoleIconSwitchCMD, (role, { $_type, id }) => {
    const field = $_type === IconConst.$_ICON_INDEX ? '$_icon' : '$_iconBack';
    if (canWear(role, $_type, id)) role.values[field] = id;
    else refuse(server, role, Refusal.NOT_DONE);
    return { $_type, id: role.values[field] };
  });
};
