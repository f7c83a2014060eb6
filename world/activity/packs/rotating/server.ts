import { XjhlCMD } from '../../../../src/activity/packs/rotating/messages';
import { endOf } from '../../../content/spans';
import { PayKind, registerOffers } from '../../../core/payments';
import { rewardAndShow } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { rotatingPacks } from './tables';

declare module '../../../server/World' {
  interface Role {
    /** Ids of the bought packs. Each pack is sold only once. */
    rotatingPacks: number[];
  }
}

const toMessage = ({ rotatingPacks: $_ids }: Role) => ({ $_ids });

registerOffers(
  PayKind.ROTATING_PACKS,
  rotatingPacks.rows,
  (server, role, { id, $_gain }) => {
    role.rotatingPacks.push(id);
    server.push(XjhlCMD, toMessage(role), role);
    rewardAndShow(server, role, $_gain);
  },
  { refuses: (server, role, pack) => role.rotatingPacks.includes(pack.id) || !endOf(server, role, pack) },
);

export const rotatingServer: Feature = ({ answer, rolePart }) => {
  rolePart('rotatingPacks', () => []);
  answer(XjhlCMD, toMessage);
};
