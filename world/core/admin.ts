import { GMCmdListCMD, GMCmdRequestCMD, type GMCommand } from '../../src/core/console/GM';
import type { Feature, GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { levels } from './tables';
import { type RoleValues, setValues } from './values';

export interface AdminCommand extends GMCommand {
  /** Gives back what the console shows. */
  run(server: GameServer, role: Role, value: number): string;
}

function setter(cmd: string, name: keyof RoleValues, desc: string, least: number, most: number): AdminCommand {
  const range = `${least} ~ ${most}`;
  return {
    ...{ type: '角色', cmd, desc: `${desc} ${range}`, example: `${cmd} ${most}` },
    run(server, role, value) {
      if (!Number.isInteger(value) || value < least || value > most) return range;
      setValues(server, role, { [name]: value });
      return `${desc} ${value}`;
    },
  };
}

/** Features add their own. */
export const adminCommands: AdminCommand[] = [
  setter('level', 'f_level', '等级', 1, levels.rows.length),
  setter('vip', 'f_vipLevel', 'VIP等级', 0, 15),
  setter('gold', 'f_gold', '钻石', 0, 1e9),
  setter('coin', 'f_coin', '金币', 0, 1e12),
  {
    ...{ type: '系统', cmd: 'midnight', desc: '跨天', example: 'midnight' },
    run(server) {
      for (const role of server.world.roles) {
        role.day = 0;
        server.renew(role);
      }
      return '跨天完成';
    },
  },
];

/** The commands of the developer console. In this world everyone may use them. */
export const admin: Feature = (server) => {
  server.answer(GMCmdListCMD, (_, { str }) => ({ $_list: adminCommands.filter(({ cmd }) => cmd.includes(str)) }));
  server.answer(GMCmdRequestCMD, (role, { str }) => {
    const [word, value] = str.trim().split(/\s+/);
    const command = adminCommands.find(({ cmd }) => cmd === word);
    return { $_reply: command?.run(server, role, Number(value)) ?? `没有这个命令: ${word}` };
  });
};
