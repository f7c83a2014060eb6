import type { WorldFeature } from '../WorldFeature';
import { art, remote } from './art';
import { roleNames } from './roleNames';
import { login as server } from './server';
import { loginIV } from './texts';

export const login: WorldFeature = { remote, server, tables: { f_getName: [roleNames] }, texts: { loginIV }, art };
