import type { WorldFeature } from '../WorldFeature';
import { chat } from './chat';
import { friends } from './friends';
import { mail } from './mail';
import { playerCard } from './playercard';
import { rankings } from './rankings';
import { showoff } from './showoff';

export const social: readonly WorldFeature[] = [chat, friends, mail, playerCard, rankings, showoff];
