import { IconConst } from '../../../src/login/portrait/IconConst';
import { RoleIconActiveCMD, RoleIconListCMD, RoleIconSwitchCMD } from '../../../src/login/portrait/messages';
import type { Feature } from '../../server/GameServer';
import { COMMON_FRAME, COMMON_PORTRAIT } from './tables';

declare module '../../server/World' {
  interface Role {
    /** What the role owns of the tables of portraits and frames. */
    portraits: { icons: number[]; backs: number[] };
  }
}

export const portraits: Feature = ({ answer, push, rolePart, eachRole, eachEntry }) => {
  rolePart('portraits', () => ({ icons: [], backs: [] }));
  eachRole((role) => {
    role.values.$_icon ||= COMMON_PORTRAIT;
    role.values.$_iconBack ||= COMMON_FRAME;
  });
  eachEntry((role) => {
    const { icons, backs } = role.portraits;
    push(RoleIconListCMD, { $_icons: icons, $_backs: backs }, role);
  });
  answer(RoleIconActiveCMD, ({ portraits }, { $_type, id }) => {
    const owned = $_type === IconConst.$_ICON_INDEX ? portraits.icons : portraits.backs;
    if (!owned.includes(id)) owned.push(id);
    return { $_type, id };
  });
  answer(RoleIconSwitchCMD, ({ values }, { $_type, id }) => {
    if ($_type === IconConst.$_ICON_INDEX) values.$_icon = id;
    else values.$_iconBack = id;
    return { $_type, id };
  });
};
