import { activity } from './activity';
import { battle } from './battle';
import { charge } from './charge';
import { core } from './core';
import { growth } from './growth';
import { guild } from './guild';
import { hero } from './hero';
import { home } from './home';
import { items } from './items';
import { login } from './login';
import { portrait } from './login/portrait';
import { settings } from './login/settings';
import { platform } from './platform';
import { share } from './platform/share';
import { pve } from './pve';
import { pvp } from './pvp';
import { scene } from './scene';
import { social } from './social';
import { tasks } from './tasks';
import type { WorldFeature } from './WorldFeature';

/** All features of the sample world, in the order in which they add their data to a new role. */
export const features: readonly WorldFeature[] = [
  core,
  login,
  portrait,
  settings,
  share,
  platform,
  ...items,
  ...hero,
  ...battle,
  ...scene,
  ...home,
  ...activity,
  ...tasks,
  ...charge,
  ...pvp,
  ...social,
  ...guild,
  ...growth,
  ...pve,
];
