// Chat, friends, mail and rankings.
import './chat';
import './friends';
import './mail';
import './rankings';
import './showoff';
